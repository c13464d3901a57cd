/*
 * Builds a crossword from Rows and opens its words. OnCreated makes one cell per letter and files
 * it in lines under both its row and its column, so crossing words share the same object. Words
 * are read anew from those lines at each use, and a cell counts as open while its Letter child is
 * active; no separate record of found words exists. Rows must be filled before OnCreated, since
 * Max throws on an empty list.
 */
using System.Numerics;

namespace Petalwheel.DevTools;

/// <summary>Words that cross each other. Its rows are written as they look, with a dot where nothing stands.</summary>
public sealed class TrialBoard : Component
{
    const char Nothing = '.';
    const float Step = 71, BetweenLetters = 0.07f, Jump = 0.3f;

    [Bind("Cell")] SceneObject cell = null!;

    /// <summary>All cells along each line, rows first, with none where nothing stands.</summary>
    readonly List<SceneObject?[]> lines = [];

    public List<string> Rows { get; set; } = [];

    /// <summary>What a cell is made of once its letter has been found.</summary>
    public Sprite? Found { get; set; }

    public int WordCount => Words.Count();

    /// <summary>
    /// A word whose letters were all opened through crossing words counts as found too, without
    /// having been laid.
    /// </summary>
    public int FoundCount => Words.Count(static word => word.All(IsOpen));

    IEnumerable<SceneObject[]> Words => lines.SelectMany(WordsOn);

    /// <summary>Opens a word, letter by letter. False when it does not stand here, or is open already.</summary>
    public bool Lay(string word)
    {
        if (Words.FirstOrDefault(cells => string.Concat(cells.Select(static one => one.Name)) == word) is not { } found || found.All(IsOpen))
            return false;

        foreach (var (number, one) in found.Index())
        {
            // An open crossing letter is passed over but keeps its number, so the third letter
            // still jumps after 2 * 0.07 = 0.14.
            if (IsOpen(one))
                continue;

            Open(one, Found);
            one.PunchScale(new Vector3(0.25f), Jump, 1).After(number * BetweenLetters);
        }

        return true;
    }

    public void Close()
    {
        foreach (var one in Words.SelectMany(static word => word))
            Open(one, null);
    }

    protected override void OnCreated()
    {
        var (width, height) = (Rows.Max(static row => row.Length), Rows.Count);
        var cells = new SceneObject?[height, width];
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < Rows[row].Length; column++)
            {
                // Centres the grid on the board: with five columns, column 0 lies at (0 - 2) * 71
                // = -142 and column 4 at 142. Row 0 gets the largest y.
                if (Rows[row][column] != Nothing)
                    cells[row, column] = Make(Rows[row][column], new Vector2(column - (width - 1) / 2f, (height - 1) / 2f - row) * Step);
            }
        }

        for (var row = 0; row < height; row++)
            lines.Add([.. Enumerable.Range(0, width).Select(column => cells[row, column])]);

        for (var column = 0; column < width; column++)
            lines.Add([.. Enumerable.Range(0, height).Select(row => cells[row, column])]);
    }

    SceneObject Make(char letter, Vector2 at)
    {
        var copy = cell.Copy(Object);
        copy.Name = letter.ToString();
        copy.Child("Letter")!.Get<Text>()!.Value = copy.Name;
        copy.Box.AnchoredPosition = at;
        copy.Active = true;
        return copy;
    }

    /// <summary>
    /// Null means closed: the letter is hidden and the template's sprite returns. Lay passes Found,
    /// so Found must be set for a word to open.
    /// </summary>
    void Open(SceneObject one, Sprite? found)
    {
        one.Child("Letter")!.Active = found is not null;
        one.Get<Picture>()!.Sprite = found ?? cell.Get<Picture>()!.Sprite;
    }

    static bool IsOpen(SceneObject one) => one.Child("Letter")!.Active;

    static IEnumerable<SceneObject[]> WordsOn(SceneObject?[] line)
    {
        List<SceneObject> word = [];
        // The added null ends a word that runs to the end of the line, which would otherwise not
        // be returned.
        foreach (var one in line.Append(null))
        {
            if (one is not null)
            {
                word.Add(one);
                continue;
            }

            // A lone letter belongs only to a word in the other direction. The word is copied
            // because the list is cleared for the next one.
            if (word.Count > 1)
                yield return [.. word];

            word.Clear();
        }
    }
}

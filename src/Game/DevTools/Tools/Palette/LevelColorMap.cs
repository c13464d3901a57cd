/*
 * Turns one row of a level table into a grid of cells and a verdict for each colour. The
 * constructor of LevelColorMap does all the work: it lays the places onto blank cells, sums up in
 * td which lengths each colour needs, and then deals the words out to the colours. ColorTargetData
 * compares a colour's words with those lengths.
 */
namespace Petalwheel.DevTools;

/// <summary>A palette level as its table has it, with everything that can be wrong in it.</summary>
public sealed class LevelColorMap
{
    /// <summary>
    /// Positions of the columns in a row, which therefore needs at least eight entries.
    /// </summary>
    const int Number = 0, Letters = 1, LetterColors = 2, Words = 3, Places = 7;

    readonly Dictionary<string, TargetData> td = [];

    public LevelColorMap(string sheet, string[] row)
    {
        (ID, Title) = (LevelTables.NumberIn(row[Number]), $"{sheet}: {row[Number]} {row[Letters]}");
        var layout = new LevelColorLayout(ID, row[Places]);
        Cells = new ColorCell[layout.row, layout.col];
        // One counter runs through both dimensions: with 4 columns, i = 6 is row 1, column 2.
        for (var i = 0; i < Cells.Length; i++)
            Cells[i / layout.col, i % layout.col] = new ColorCell();

        var (lastRow, lastColumn) = (0, 0);
        foreach (var place in layout.layoutData)
        {
            for (var i = 0; i < place.Length; i++)
            {
                var (line, column) = place.isHorizontal ? (place.firstLetterRow, place.firstLetterCol + i) : (place.firstLetterRow + i, place.firstLetterCol);
                (lastRow, lastColumn) = (Math.Max(lastRow, line), Math.Max(lastColumn, column));
                // Cells beyond the grid are not painted, but they have already counted towards
                // lastRow and lastColumn, so IsFilled turns out false for such a level.
                if (line < layout.row && column < layout.col)
                    Cells[line, column].Init(place.OriginalHtmlColorId, place.ColorId);
            }

            AddTarget(place.OriginalHtmlColorId, place.Length);
        }

        IsFilled = (lastRow, lastColumn) == (layout.row - 1, layout.col - 1);
        // Pairs the nth colour with the nth letter: "1,1,2" with "abc" gives a and b to 1 and c to
        // 2. A colour without letters yields an empty sequence instead of an exception.
        var letters = row[LetterColors].Split(',').Zip(row[Letters]).ToLookup(static pair => pair.First, static pair => pair.Second);
        var words = row[Words].Split('|', StringSplitOptions.RemoveEmptyEntries).ToList();
        foreach (var (color, target) in td)
        {
            // A word belongs to the first colour that has its first letter.
            var own = words.FindAll(word => letters[color].Contains(word[0]));
            // Taken words are out of reach for the colours that follow. Reading word[0] relies on
            // empty entries having been removed above.
            words.RemoveAll(own.Contains);
            Colors.Add(new ColorTargetData(color, string.Join(',', letters[color]), own, target));
        }
    }

    public int ID { get; }
    public string Title { get; }
    public ColorCell[,] Cells { get; }

    /// <summary>The places reach the last row and the last column.</summary>
    public bool IsFilled { get; }
    public List<ColorTargetData> Colors { get; } = [];

    void AddTarget(string colorId, int length)
    {
        td.TryAdd(colorId, new TargetData());
        td[colorId].Add(length);
    }
}

/// <summary>Whether a colour has enough words for its places, length by length.</summary>
public sealed class ColorTargetData
{
    public ColorTargetData(string colorId, string letters, List<string> words, TargetData data)
    {
        (ColorId, Letters, Target) = (colorId, letters, data.Target);
        // Each entry of Dic is a word length with the number of places that need it. For length 3
        // with 2 places, the words cat, dog and bird give "cat,dog" and true.
        Answers = [.. data.Dic.Select(places =>
        {
            var fitting = words.FindAll(word => word.Length == places.Key);
            return (fitting.Count > 0 ? string.Join(',', fitting) : $"No word with {places.Key} letters", fitting.Count >= places.Value);
        })];
        IsOk = letters != "" && words.Count > 0 && Answers.TrueForAll(static length => length.IsEnough);
    }

    public string ColorId { get; }
    public string Letters { get; }

    /// <summary>How many cells have this colour.</summary>
    public int Target { get; }
    public List<(string Words, bool IsEnough)> Answers { get; }
    public bool IsOk { get; }
}

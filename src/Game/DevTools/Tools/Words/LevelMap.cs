namespace Petalwheel.DevTools;

/// <summary>A cell of a board as the viewer shows it.</summary>
public readonly record struct LetterCell(char Letter, bool IsCrossing, bool IsWrong);

/// <summary>A level of crossing words as its table has it, with everything that can be wrong in it.</summary>
public sealed class LevelMap
{
    const int LevelIndex = 0, AnswersIndex = 2, LayoutIndex = 5, Columns = 11;

    readonly Dictionary<Int2, LetterCell> cells = [];

    public LevelMap(string[] row)
    {
        if (row.Length < Columns)
            Log.Error(string.Join('\t', row));

        Index = LevelTables.NumberIn(row[LevelIndex]);
        var data = new LevelData();
        data.LoadLevelData(Index, row[LayoutIndex]);
        (Letters, Size) = (data.levelLayout.answer, new Int2(data.levelLayout.row, data.levelLayout.col));
        var places = Array.ConvertAll(data.levelLayout.layoutData, static word => (word.answer, Cells: CellsOf(word)));
        foreach (var (word, place) in places)
        {
            foreach (var (letter, at) in word.Zip(place))
                cells[at] = cells.TryGetValue(at, out var crossed) ? crossed with { IsCrossing = true } : new LetterCell(letter, false, !Letters.Contains(letter));
        }

        var answers = row[AnswersIndex].ToUpperInvariant().Split('|', StringSplitOptions.RemoveEmptyEntries).ToList();
        foreach (var (word, place) in places)
        {
            answers.Remove(word);
            var isInside = Array.Exists(places, other => other.Cells != place && place.All(other.Cells.Contains));
            if (isInside)
            {
                Log.Error($"{Index}=> {word}");
                foreach (var at in place)
                    cells[at] = cells[at] with { IsWrong = true };
            }

            Words.Add((word, isInside || word.Any(letter => !Letters.Contains(letter))));
        }

        Unplaced = answers;
    }

    public int Index { get; }

    /// <summary>Those of the wheel.</summary>
    public string Letters { get; }

    /// <summary>Rows and columns.</summary>
    public Int2 Size { get; }

    /// <summary>By row and column.</summary>
    public IReadOnlyDictionary<Int2, LetterCell> Cells => cells;

    /// <summary>The words of the board. Wrong is one that the wheel cannot spell, or that lies wholly in another.</summary>
    public List<(string Word, bool IsWrong)> Words { get; } = [];

    /// <summary>Words of the table that the board does not have.</summary>
    public List<string> Unplaced { get; }

    static Int2[] CellsOf(AnswerLayout word) =>
        [.. Enumerable.Range(0, word.answer.Length).Select(i => word.isHorizontal ? new Int2(word.firstLetterRow, word.firstLetterCol + i) : new Int2(word.firstLetterRow + i, word.firstLetterCol))];
}

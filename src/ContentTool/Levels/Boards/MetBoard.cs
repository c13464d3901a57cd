namespace Petalwheel.ContentTool;

/// <summary>Letters and answers that players meet at a main level, from whichever sheet.</summary>
sealed record MetBoard(int Level, string Letters, IReadOnlyCollection<string> Answers)
{
    public static IEnumerable<MetBoard> Of(IEnumerable<Chain> chains) =>
        chains.Zip(ChainMaker.Levels, (chain, level) => new MetBoard(level, WheelCatalog.Sort(chain.Wheel), chain.Answers));

    /// <summary>Where another kind of level stands, nobody sees the board of the main sheet.</summary>
    public static IEnumerable<MetBoard> Of(LevelSheet sheet, IEnumerable<Board> boards) => boards
        .Select((board, index) => new MetBoard(sheet.MetAt!(index + 1), WheelCatalog.Sort(board.Wheel), [.. board.Answers.Select(answer => answer.Word)]))
        .Where(board => sheet != LevelSheets.Main || MainLevels.IsSeen(board.Level));
}

/*
 * Turns each sheet of boards and of palettes, as read back from the content folder, into one text
 * file with a row per level. Run goes through the sheets, the two Row methods lay out the cells,
 * and Write puts the head above them. Existing tables are overwritten.
 */
namespace Petalwheel.ContentTool;

/// <summary>Writes the levels as tab-separated tables, the form in which the level viewers of the game look at them.</summary>
static class LevelTablesExport
{
    /// <summary>Where the viewers look for them.</summary>
    public const string UsualFolder = "out/WordTable";

    const string Language = "EN", Palette = "Palette";

    /// <summary>
    /// Names pair with cells by position only, so a column added or moved here needs the same
    /// change in the matching Row below.
    /// </summary>
    static readonly string[] boardColumns = ["Level", "Letters", "Answers", "Words", "Alone", "Layout", "Digest", "Reward", "ComboNum", "ComboReward", "Star", "Collect"];
    static readonly string[] paletteColumns = ["Level", "Letters", "LetterColor", "Answers", "TargetColor", "Target", "Digest", "Layout"];

    public static int Run(string content, string folder)
    {
        // Creates the folders above it too, so the board tables also find theirs.
        Directory.CreateDirectory(Path.Combine(folder, Language, Palette));
        foreach (var sheet in LevelSheets.All)
            Write(Path.Combine(folder, Language, sheet.Name + ".txt"), sheet.Name, boardColumns, LevelFiles.ReadSheet(content, sheet.Name).Select(Row));
        // Mosaics have numbers for names, from 1 to Count; the palette sheets follow under their
        // own names.
        foreach (var name in Enumerable.Range(1, PaletteMaker.Count).Select(number => $"{number}").Concat(PaletteMaker.Sheets))
            Write(Path.Combine(folder, Language, Palette, name + ".txt"), name, paletteColumns, LevelFiles.ReadPalettes(content, name).Select(Row));

        Console.WriteLine($"{LevelSheets.All.Length} tables of boards and {PaletteMaker.Count + PaletteMaker.Sheets.Length} of palette levels are in {Path.GetFullPath(folder)}.");
        return 0;
    }

    /// <summary>The viewers skip three lines: the name, the columns, and one for notes.</summary>
    static void Write(string file, string name, string[] columns, IEnumerable<object[]> rows) =>
        File.WriteAllLines(file, [name, string.Join('\t', columns), "", .. rows.Select(row => string.Join('\t', row))]);

    /// <summary>
    /// Lists are joined with bars, which keeps them in one cell. Words is the number of answers,
    /// and Alone repeats those answers that stand alone.
    /// </summary>
    static object[] Row(LevelRecord level) =>
    [
        level.Id, level.Board.Wheel, string.Join('|', level.Board.Answers.Select(answer => answer.Word)), level.Board.Answers.Count,
        string.Join('|', level.Board.Answers.Where(answer => answer.IsAlone).Select(answer => answer.Word)),
        level.Layout, level.Md5, level.Reward, level.ComboNum, level.ComboReward, level.Star, level.Collect,
    ];

    /// <summary>
    /// Here Digest comes before Layout, the other way round than for boards. Colours and targets
    /// are joined with commas, answers with bars.
    /// </summary>
    static object[] Row(PaletteLevel level) =>
    [
        level.Id, level.Wheel, string.Join(',', level.LetterColors), string.Join('|', level.Answers),
        string.Join(',', level.TargetColors), string.Join(',', level.Targets), level.Digest, level.Layout,
    ];
}

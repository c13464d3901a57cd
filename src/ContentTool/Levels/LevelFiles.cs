/*
 * Knows the paths of the level files and parses them into sheets, boards, palettes and counts for
 * the rest of the tool. All reading goes through Read, which opens the file anew on each call, so
 * callers see what was last written.
 */
namespace Petalwheel.ContentTool;

/// <summary>Where the made levels stand, and how to read them back.</summary>
public static class LevelFiles
{
    const string Configuration = "GameData/LevelData/Level_En.json";

    public static string DailyBoard(int number) => $"LevelData/daily_level/Daily_level_{number}.json";

    /// <summary>
    /// Keeps the order of the file, so index + 1 is the place in the sheet.
    /// </summary>
    public static IReadOnlyList<LevelRecord> ReadSheet(string content, string sheet) => [.. Levels(content, sheet).Select(LevelRecord.Parse)];

    /// <summary>
    /// A daily file is one bare layout, without the list that sheets have.
    /// </summary>
    public static Board ReadDailyBoard(string content, int number) => LayoutText.ToBoard(Read(content, DailyBoard(number)));

    internal static IReadOnlyList<PaletteLevel> ReadPalettes(string content, string sheet) => [.. Levels(content, sheet).Select(PaletteLevel.Parse)];

    /// <summary>How many levels each sheet says it has.</summary>
    internal static Dictionary<string, int> ReadConfiguration(string content) =>
        Read(content, Configuration)["list"].ToDictionary(sheet => sheet["SheetName"].Text, sheet => sheet["Max"].Int);

    /// <summary>
    /// Counts entries without parsing them as levels, so it suits palettes too.
    /// </summary>
    internal static int CountLevels(string content, string sheet) => Levels(content, sheet).Count;

    static JsonTree Levels(string content, string sheet) => Read(content, LevelSheet.PathOf(sheet))["CommonGameWord"];

    static JsonTree Read(string content, string path) => JsonTree.Parse(File.ReadAllText(Path.Combine(content, path)));
}

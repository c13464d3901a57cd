namespace Petalwheel.DevTools;

/// <summary>The levels as tables with tabs, as the content tool writes them with <c>levels export</c>.</summary>
public static class LevelTables
{
    const int HeadLines = 3;

    public static string Folder => Path.Combine(ToolFiles.Folder, "WordTable");

    /// <summary>What to do when there are none.</summary>
    public static string Missing => $"There are no tables in {Folder}. Make them: dotnet run --project src/ContentTool -- levels export";

    /// <summary>The names of all tables in a folder, by their numbers. Drafts begin with an exclamation mark.</summary>
    public static List<string> List(string folder) => !Directory.Exists(folder) ? [] :
    [
        .. Directory.GetFiles(folder, "*.txt").Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(static name => name[0] != '!' && !name.EndsWith("Weight", StringComparison.Ordinal))
            .OrderBy(NumberIn).ThenBy(static name => name, StringComparer.Ordinal),
    ];

    /// <summary>Each level is a row of columns.</summary>
    public static List<string[]> Read(string folder, string name) =>
        [.. File.ReadLines(Path.Combine(folder, name + ".txt")).Skip(HeadLines).Where(static line => line != "").Select(static line => Array.ConvertAll(line.Split('\t'), static column => column.Trim('"')))];

    public static int NumberIn(string text) => int.TryParse(text, out var number) ? number : 0;
}

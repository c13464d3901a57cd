namespace Petalwheel.Events;

/// <summary>The event configuration on this device, a file for each sheet, and the number of its version.</summary>
static class SheetCache
{
    static string Root => FilePathTools.persistentDataPath_Platform + "/GMData";
    static string Folder => Root + "/GMTable";
    static string VersionFile => Root + "/GMState/GMState.json";

    /// <summary>0 when there is none.</summary>
    public static long Version
    {
        get => File.Exists(VersionFile) && JsonTree.TryParse(File.ReadAllText(VersionFile), out var state) ? state[0]["state"].Long : 0;
        private set => Files.Replace(VersionFile, $$"""[{"state":"{{value}}"}]""");
    }

    /// <summary>Replaces everything. Whoever is interrupted here finds no version next time and fetches it again.</summary>
    public static void Replace(long version, IEnumerable<(string Name, string Rows)> sheets)
    {
        Version = 0;
        Files.DeleteFolder(Folder);
        foreach (var (name, rows) in sheets)
            Files.Replace($"{Folder}/{Path.GetFileName(name)}.json", rows);

        Version = version;
    }

    public static void Forget() => Version = 0;

    public static IEnumerable<(string Name, string Rows)> Read() =>
        FileUtil.GetFiles(Folder).Select(file => (Path.GetFileNameWithoutExtension(file.Name), File.ReadAllText(file.FullName)));

    public static string? Read(string name) => File.Exists($"{Folder}/{name}.json") ? File.ReadAllText($"{Folder}/{name}.json") : null;
}

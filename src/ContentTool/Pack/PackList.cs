using Petalwheel.Boot;

namespace Petalwheel.ContentTool;

/// <summary>In which bundle each asset goes, and in which group: the settings name folders, and the deepest one that fits counts.</summary>
sealed class PackList(IEnumerable<BundleGroup> groups)
{
    /// <summary>What the game reads before it has bundles, with the content of its own server; and what only the tools read.</summary>
    static readonly string[] early = ["Scenes", "Server", "Settings", "Words"], sources = ["Art", "Sources"];

    readonly (BundleGroup Group, MultiBundleInfo Entry)[] entries =
        [.. groups.SelectMany(group => group.bundleInfos.Select(entry => (group, entry))).OrderByDescending(pair => pair.entry.Path.Length)];

    /// <summary>Whether a file lies beside the bundles in the finished game.</summary>
    public static bool IsEarly(string path) => !path.Contains('/') || early.Contains(TopOf(path));

    /// <summary>The folder that becomes the bundle with this asset; null when it goes into none.</summary>
    public string? FolderOf(string path)
    {
        if (IsEarly(path) || sources.Contains(TopOf(path)) || Find(path) is not ({ } entry, _))
            return null;

        if (!entry.Multiple)
            return entry.Path;

        var end = path.IndexOf('/', entry.Path == "" ? 0 : entry.Path.Length + 1);
        return end < 0 ? path : path[..end];
    }

    public (MultiBundleInfo? Entry, BundleGroup? Group) Find(string path)
    {
        var (group, entry) = entries.FirstOrDefault(pair => pair.Entry.Path == "" || (path + "/").StartsWith(pair.Entry.Path + "/", StringComparison.OrdinalIgnoreCase));
        return (entry, group);
    }

    static string TopOf(string path) => path[..path.IndexOf('/')];
}

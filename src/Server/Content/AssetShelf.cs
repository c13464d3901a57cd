using System.Text.Json;

namespace Petalwheel.Server.Content;

/// <summary>A file that clients may fetch.</summary>
public sealed record AssetFile(string Path, string Digest);

/// <summary>
/// The published versions of the game's downloadable content, a folder each. The packing tool writes "Version.txt" last:
/// a version is offered once it is there, and never changes afterwards.
/// </summary>
sealed class AssetShelf(string? folder, Action<string> warn)
{
    const int Offered = 3;

    /// <summary>Computers with little memory ask for an edition of their own. None is packed, and the usual one serves them too.</summary>
    const string Small = "_low";

    public const string Index = "Version.txt";

    sealed record Edition(Version Number, Dictionary<string, AssetFile> Files);

    readonly Lock gate = new();
    readonly HashSet<string> damaged = [];
    Dictionary<string, Edition> editions = [];

    /// <summary>The newest version, or null when nothing has been published.</summary>
    public string? Newest => Look().Values.MaxBy(edition => edition.Number)?.Number.ToString(3);

    /// <summary>The file of a version, if that version lists it. Names are looked up, never joined to a path.</summary>
    public AssetFile? Find(string version, string name)
    {
        var number = version.EndsWith(Small, StringComparison.Ordinal) ? version[..^Small.Length] : version;
        return (editions.GetValueOrDefault(number) ?? Look().GetValueOrDefault(number))?.Files.GetValueOrDefault(name);
    }

    Dictionary<string, Edition> Look()
    {
        lock (gate)
        {
            if (folder is null || !Directory.Exists(folder))
                return editions;

            var there = from path in Directory.GetDirectories(folder)
                        where Version.TryParse(Path.GetFileName(path), out var number) && number.Build >= 0 && File.Exists(Path.Combine(path, Index))
                        orderby Version.Parse(Path.GetFileName(path)) descending
                        select path;
            return editions = there.Select(path => editions.GetValueOrDefault(Path.GetFileName(path)) ?? TryRead(path)).OfType<Edition>().Take(Offered)
                .ToDictionary(static edition => edition.Number.ToString(3));
        }
    }

    /// <summary>One that has been copied only in part is not offered yet; players go on with the one before it.</summary>
    Edition? TryRead(string path)
    {
        try
        {
            return Read(path);
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException or KeyNotFoundException or InvalidOperationException)
        {
            if (damaged.Add(path))
                warn($"{path} is not offered until it is whole. If nobody is copying it there now, copy it once more. ({fault.Message})");

            return null;
        }
    }

    static Edition Read(string path)
    {
        var index = Path.Combine(path, Index);
        var files = new Dictionary<string, AssetFile> { [Index] = new(index, $"{File.GetLastWriteTimeUtc(index).Ticks:x}") };
        using var json = JsonDocument.Parse(File.ReadAllBytes(index));
        foreach (var group in json.RootElement.GetProperty("assetBundleGroups").EnumerateObject())
            foreach (var bundle in group.Value.GetProperty("AssetBundles").EnumerateObject())
                if (Inside(path, bundle.Name) is { } file)
                    files[bundle.Name] = new AssetFile(file, bundle.Value.GetProperty("HashString").GetString() ?? "");
        return new Edition(Version.Parse(Path.GetFileName(path)), files);
    }

    static string? Inside(string folder, string name)
    {
        var file = Path.GetFullPath(name, folder);
        return !file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? null
            : File.Exists(file) ? file
            : throw new FileNotFoundException($"{name} is missing");
    }
}

using System.IO.Compression;
using System.Security.Cryptography;
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>What the game must know of a bundle before it has it.</summary>
public sealed record PackedBundle(string Name, IReadOnlyList<string> Dependencies, int Kilobytes, string Md5);

/// <summary>
/// Packs assets into bundles, one for each folder that directly holds some, together with what lies below it: a bundle's name is its path on the
/// disk too. Equal content gives equal files. Refuses two assets of one name in a bundle, and bundles that need each other in a circle.
/// </summary>
public sealed class BundlePacker(AssetSource assets)
{
    static readonly DateTimeOffset anyDay = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly SortedDictionary<string, List<(AssetKind Kind, AssetFile File)>> folders = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> folderOfPlace = [];
    readonly Dictionary<string, SortedSet<string>> needs = [];

    /// <param name="isPacked">Tells whether a folder comes in a bundle; the others stay with the program.</param>
    /// <returns>Those of deeper folders first.</returns>
    /// <exception cref="InvalidDataException">Names everything that is wrong.</exception>
    public IReadOnlyList<PackedBundle> Pack(string target, Func<string, bool> isPacked)
    {
        Collect(isPacked);
        foreach (var (folder, files) in folders)
            needs[folder] = FindNeeds(folder, files);

        var faults = folders.SelectMany(folder => FindDoubles(folder.Key, folder.Value)).Concat(FindCircles()).ToArray();
        if (faults.Length > 0)
            throw new InvalidDataException(string.Join('\n', faults));

        return [.. folders.Select(folder => Write(target, folder.Key, folder.Value))
            .OrderByDescending(static bundle => bundle.Name.Count(static letter => letter == '/')).ThenBy(static bundle => bundle.Name, StringComparer.Ordinal)];
    }

    void Collect(Func<string, bool> isPacked)
    {
        var files = Enum.GetValues<AssetKind>().SelectMany(kind => assets.PathsOf(kind).Select(path => (Kind: kind, File: assets.Find(kind, path)!)))
            .Where(entry => AssetFile.FolderOf(entry.File.Path) is { Length: > 0 } folder && isPacked(folder)).ToArray();
        var holders = files.Select(static entry => AssetFile.FolderOf(entry.File.Path)).ToHashSet();
        foreach (var entry in files)
        {
            var home = HomeOf(entry.File.Path, holders);
            folderOfPlace.TryAdd(entry.File.Place, home);
            if (!folders.TryGetValue(home, out var list))
                folders.Add(home, list = []);

            list.Add(entry);
        }
    }

    /// <summary>The topmost folder above a path that holds anything directly; empty when none does.</summary>
    static string HomeOf(string path, IReadOnlyCollection<string> holders)
    {
        for (var at = path.IndexOf('/'); at > 0; at = path.IndexOf('/', at + 1))
        {
            if (holders.Contains(path[..at]))
                return path[..at];
        }

        return "";
    }

    static IEnumerable<string> FindDoubles(string folder, List<(AssetKind Kind, AssetFile File)> files) =>
        files.GroupBy(static entry => entry.File.Name, StringComparer.OrdinalIgnoreCase).Where(static group => group.Count() > 1)
            .Select(group => $"{folder} has several assets called {group.Key}: {string.Join(", ", group.Select(static entry => Path.GetFileName(entry.File.Place)))}");

    SortedSet<string> FindNeeds(string folder, List<(AssetKind Kind, AssetFile File)> files)
    {
        var found = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var (kind, file) in files)
        {
            foreach (var word in kind == AssetKind.Template ? WordsOf(file) : [])
            {
                foreach (var wanted in Enum.GetValues<AssetKind>())
                {
                    if (assets.Find(wanted, word) is not { } other)
                        continue;

                    // Another name leads to where the file really lies.
                    var home = HomeOf(word, folders.Keys) is { Length: > 0 } direct ? direct : folderOfPlace.GetValueOrDefault(other.Place, folder);
                    if (home != folder)
                        found.Add(home);
                }
            }
        }

        return found;
    }

    /// <summary>Everything in a template, and in the styles that it uses, that may be a path.</summary>
    IEnumerable<string> WordsOf(AssetFile file)
    {
        using var content = file.Open();
        var elements = XDocument.Load(content).Descendants().ToList();
        for (var i = 0; i < elements.Count; i++)
        {
            if (elements[i].Attribute("style") is { } style && assets.Theme.StylesOf(elements[i].Name.LocalName, style.Value) is { } styles)
                elements.AddRange(styles.SelectMany(static one => one.DescendantsAndSelf()).Except(elements));
        }

        return elements.Attributes().SelectMany(static attribute => attribute.Value.Split(';', StringSplitOptions.TrimEntries)).Select(assets.Theme.Path).Where(static word => word.Contains('/'));
    }

    IEnumerable<string> FindCircles()
    {
        HashSet<string> done = [];
        List<string> way = [];
        return needs.Keys.Select(Visit).OfType<string>().ToArray();

        string? Visit(string folder)
        {
            if (way.IndexOf(folder) is >= 0 and var start)
                return $"these need each other: {string.Join(" → ", way.Skip(start).Append(folder))}";

            if (!done.Add(folder))
                return null;

            way.Add(folder);
            var fault = needs[folder].Select(Visit).FirstOrDefault(static found => found is not null);
            way.RemoveAt(way.Count - 1);
            return fault;
        }
    }

    PackedBundle Write(string target, string folder, List<(AssetKind Kind, AssetFile File)> files)
    {
        var name = folder.ToLowerInvariant();
        var path = Path.Combine(target, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var dependencies = needs[folder].Select(static other => other.ToLowerInvariant()).ToArray();
        using (var archive = new ZipArchive(File.Create(path), ZipArchiveMode.Create))
        {
            using (var index = new StreamWriter(Add(archive, Bundle.IndexName, CompressionLevel.Optimal)) { NewLine = "\n" })
            {
                index.WriteLine($"folder\t{folder}");
                if (dependencies.Length > 0)
                    index.WriteLine($"needs\t{string.Join('\t', dependencies)}");

                foreach (var (kind, file) in files)
                    index.WriteLine($"asset\t{EntryName(folder, file)}\t{(kind == AssetKind.Sprite ? PictureWords.Write(assets.FindPicture(file.Path)!) : "")}");
            }

            foreach (var (_, file) in files)
            {
                using var source = file.Open();
                using var entry = Add(archive, EntryName(folder, file), Path.GetExtension(file.Place) is ".webp" or ".png" ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                source.CopyTo(entry);
            }
        }

        const int kilobyte = 1024;
        var content = File.ReadAllBytes(path);
        return new PackedBundle(name, dependencies, (content.Length + kilobyte - 1) / kilobyte, Convert.ToHexStringLower(MD5.HashData(content)));
    }

    static string EntryName(string folder, AssetFile file) => file.Path[(folder.Length + 1)..] + Path.GetExtension(file.Place);

    static Stream Add(ZipArchive archive, string name, CompressionLevel level)
    {
        var entry = archive.CreateEntry(name, level);
        entry.LastWriteTime = anyDay;
        return entry.Open();
    }
}

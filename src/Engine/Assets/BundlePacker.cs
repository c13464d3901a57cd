/*
 * Sorts assets into bundle folders, works out which bundles each one needs, and writes each as a
 * sealed ZIP archive that Bundle can read. Pack keeps a fixed order: Collect fills the folders,
 * FindNeeds reads the templates against them, the checks look for faults, and only then does Write
 * touch the target. The dictionaries carry results from step to step and are not cleared, so one
 * packer serves one Pack call. Sorted collections and a fixed entry time keep the output stable.
 */
using System.IO.Compression;
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>What the game must know of a bundle before it has it.</summary>
public sealed record PackedBundle(string Name, IReadOnlyList<string> Dependencies, int Kilobytes, string Md5);

/// <summary>
/// Packs assets into bundles. A bundle's name is its path on the disk too, so none can lie inside another one. Equal content gives equal files.
/// Refuses two assets of one name in a bundle, and bundles that need each other in a circle.
/// </summary>
/// <param name="folderOf">Tells in which bundle an asset goes: a folder above it, or its own path. Null leaves it with the program.</param>
public sealed class BundlePacker(AssetSource assets, Func<string, string?> folderOf)
{
    static readonly DateTimeOffset anyDay = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly SortedDictionary<string, List<(AssetKind Kind, AssetFile File)>> folders = new(StringComparer.Ordinal);
    /// <summary>
    /// Leads from a file's Place to its bundle, for files that a template names by an alias. Where
    /// several paths share a Place, the first collected counts.
    /// </summary>
    readonly Dictionary<string, string> folderOfPlace = [];
    readonly Dictionary<string, SortedSet<string>> needs = [];

    /// <returns>Those of deeper folders first.</returns>
    /// <exception cref="InvalidDataException">Names everything that is wrong.</exception>
    public IReadOnlyList<PackedBundle> Pack(string target)
    {
        Collect();
        foreach (var (folder, files) in folders)
            needs[folder] = FindNeeds(folder, files);

        var faults = folders.SelectMany(folder => FindDoubles(folder.Key, folder.Value)).Concat(FindNested()).Concat(FindCircles()).ToArray();
        if (faults.Length > 0)
            throw new InvalidDataException(string.Join('\n', faults));

        return [.. folders.Select(folder => Write(target, folder.Key, folder.Value))
            .OrderByDescending(static bundle => bundle.Name.Count(static letter => letter == '/')).ThenBy(static bundle => bundle.Name, StringComparer.Ordinal)];
    }

    void Collect()
    {
        foreach (var (kind, file) in Enum.GetValues<AssetKind>().SelectMany(kind => assets.PathsOf(kind).Select(path => (kind, assets.Find(kind, path)!))))
        {
            if (folderOf(file.Path) is not { } folder)
                continue;

            folderOfPlace.TryAdd(file.Place, folder);
            if (!folders.TryGetValue(folder, out var list))
                folders.Add(folder, list = []);

            list.Add((kind, file));
        }
    }

    /// <summary>
    /// Bundle finds paths without ending or case, so a/coin.svg and a/Coin.json clash though their
    /// kinds differ.
    /// </summary>
    static IEnumerable<string> FindDoubles(string folder, List<(AssetKind Kind, AssetFile File)> files) =>
        files.GroupBy(static entry => entry.File.Path, StringComparer.OrdinalIgnoreCase).Where(static group => group.Count() > 1)
            .Select(group => $"{folder} has several assets called {AssetFile.NameOf(group.Key)}: {string.Join(", ", group.Select(static entry => Path.GetFileName(entry.File.Place)))}");

    IEnumerable<string> FindNested() =>
        from outer in folders.Keys
        from inner in folders.Keys
        where inner.StartsWith(outer + "/", StringComparison.OrdinalIgnoreCase)
        select $"{inner} cannot be a bundle inside the bundle {outer}";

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
                    var home = folderOf(word) is { } direct && folders.ContainsKey(direct) ? direct : folderOfPlace.GetValueOrDefault(other.Place, folder);
                    // A file whose Place is in no bundle fell back to this folder above, so
                    // neither it nor the bundle's own files become a need.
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
        // The list grows while it is walked, so styles that use styles are followed too. Except
        // keeps elements already listed from being added again.
        for (var i = 0; i < elements.Count; i++)
        {
            if (elements[i].Attribute("style") is { } style && assets.Theme.StylesOf(elements[i].Name.LocalName, style.Value) is { } styles)
                elements.AddRange(styles.SelectMany(static one => one.DescendantsAndSelf()).Except(elements));
        }

        // One attribute may hold several paths parted by semicolons; words without a slash are
        // dropped.
        return elements.Attributes().SelectMany(static attribute => attribute.Value.Split(';', StringSplitOptions.TrimEntries)).Select(assets.Theme.Path).Where(static word => word.Contains('/'));
    }

    IEnumerable<string> FindCircles()
    {
        HashSet<string> done = [];
        List<string> way = [];
        return needs.Keys.Select(Visit).OfType<string>().ToArray();

        string? Visit(string folder)
        {
            // Must come before the check of done: a folder on the way is in done as well and would
            // pass as finished. If a needs b and b needs a, the way is a, b when a comes again,
            // which gives a → b → a.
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
            // The comment is the last field of a ZIP file, so these 64 spaces hold the place of
            // the seal, which can be worked out only once the archive is complete.
            archive.Comment = new string(' ', Bundle.SealLength);
            using (var index = new StreamWriter(Add(archive, Bundle.IndexName, CompressionLevel.Optimal)) { NewLine = "\n" })
            {
                // Must come before the asset lines: Bundle checks each asset's path against the
                // folder read so far.
                index.WriteLine($"folder\t{folder}");
                // An empty list would otherwise be read back as one dependency with an empty name.
                if (dependencies.Length > 0)
                    index.WriteLine($"needs\t{string.Join('\t', dependencies)}");

                // The reader wants three cells, so the tab stays even where there are no picture
                // notes.
                foreach (var (kind, file) in files)
                    index.WriteLine($"asset\t{EntryName(file)}\t{(kind == AssetKind.Sprite ? PictureWords.Write(assets.FindPicture(file.Path)!) : "")}");
            }

            foreach (var (_, file) in files)
            {
                using var source = file.Open();
                using var entry = Add(archive, EntryName(file), Path.GetExtension(file.Place) is ".webp" or ".png" ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                source.CopyTo(entry);
            }
        }

        const int kilobyte = 1024;
        // Read only after the archive is disposed, which writes its directory and comment. The
        // seal then replaces the 64 spaces, so the length and the ZIP structure stay as they are.
        var content = File.ReadAllBytes(path);
        Bundle.Seal(content).CopyTo(content, content.Length - Bundle.SealLength);
        File.WriteAllBytes(path, content);
        // Rounds up: 1024 bytes give 1, 1025 give 2. The MD5 covers the seal too.
        return new PackedBundle(name, dependencies, (content.Length + kilobyte - 1) / kilobyte, Files.Md5(content));
    }

    /// <summary>
    /// The ending comes from Place, as Path has none: a path ending in coin, taken from 1fa99.webp,
    /// is packed as coin.webp.
    /// </summary>
    static string EntryName(AssetFile file) => file.Path + Path.GetExtension(file.Place);

    static Stream Add(ZipArchive archive, string name, CompressionLevel level)
    {
        var entry = archive.CreateEntry(name, level);
        entry.LastWriteTime = anyDay;
        return entry.Open();
    }
}

namespace Petalwheel.Engine;

/// <summary>What files there are, by kind and path, so that nobody has to ask the disk. Other names lead to them as well.</summary>
sealed class AssetIndex(Action<string> report)
{
    const int LongestChain = 4;
    const string ArtFolder = "Art/";

    static readonly Dictionary<string, AssetKind> kinds = new()
    {
        [".xml"] = AssetKind.Template,
        [".svg"] = AssetKind.Sprite, [".webp"] = AssetKind.Sprite, [".png"] = AssetKind.Sprite,
        [".synth"] = AssetKind.Sound, [".score"] = AssetKind.Sound,
        [".motion"] = AssetKind.Motion,
        [".puppet"] = AssetKind.Puppet,
        [".json"] = AssetKind.Data,
        [".txt"] = AssetKind.Text, [".tsv"] = AssetKind.Text, [".csv"] = AssetKind.Text,
    };

    /// <summary>Stands before the name of one group of a drawing, which is then seen alone.</summary>
    const char GroupMark = '#';

    /// <summary>Of pictures that differ only in their ending, the first of these counts.</summary>
    static readonly string[] pictures = [".svg", ".webp", ".png"];

    readonly Dictionary<(AssetKind Kind, string Path), AssetFile> files = [];
    readonly Dictionary<(AssetKind Kind, string Path), AssetFile?> standIns = [];
    readonly Aliases aliases = new();
    PictureFolder? looseFolder;

    /// <inheritdoc cref="AssetSource.OpenFor"/>
    public Func<string, bool> OpenFor { get; set; } = static _ => false;

    /// <summary>What a file with this ending is; null for what the game does not load.</summary>
    public static AssetKind? KindOf(string ending) => kinds.TryGetValue(ending, out var kind) ? kind : null;

    public IEnumerable<string> PathsOf(AssetKind kind) => files.Keys.Where(key => key.Kind == kind).Select(key => key.Path).Order(StringComparer.Ordinal);

    public AssetFile? Find(AssetKind kind, string path) => FindOwn(kind, path) ?? FindStandIn(kind, path, LongestChain);

    public PictureFile? FindPicture(string path)
    {
        if (path.Split(GroupMark) is [var drawing, var group])
            return FindPicture(drawing) is { } whole ? whole with { Name = group, Open = () => SvgGroup.Cut(whole.Open(), group), MeasuredBy = whole.MeasuredBy ?? whole } : null;

        if (Find(AssetKind.Sprite, path) is not { } file)
            return null;

        var picture = new PictureFile(file.Name, file.Place, file.Open) { MeasuredBy = file.MeasuredBy };
        return file.PictureNotes is { } notes ? PictureWords.Read(picture, notes.Split(' ', StringSplitOptions.RemoveEmptyEntries)) : looseFolder?.Describe(picture) ?? picture;
    }

    /// <summary>Takes in all files below a folder, then the names and pictures that its lists tell.</summary>
    public void AddFolder(string folder)
    {
        looseFolder = new PictureFolder(folder);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).OrderByDescending(static file => Array.IndexOf(pictures, Path.GetExtension(file))))
            Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), file, () => File.OpenRead(file));

        if (Find(AssetKind.Text, "Aliases") is { } names)
            aliases.Read(names, report);

        foreach (var list in PathsOf(AssetKind.Text).Where(static path => path.StartsWith(ArtFolder, StringComparison.Ordinal)).ToArray())
        {
            // Our own drawing of a thing comes before that of a package.
            foreach (var picture in ArtCatalog.Read(files[(AssetKind.Text, list)], FindPicture, report))
                files.TryAdd((AssetKind.Sprite, picture.Path), picture);
        }
    }

    /// <param name="name">With ending.</param>
    public void Add(string name, string place, Func<Stream> open)
    {
        var ending = Path.GetExtension(name);
        if (KindOf(ending) is { } kind)
            Add(kind, new AssetFile(name[..^ending.Length], place, open));
    }

    public void Add(AssetKind kind, AssetFile file)
    {
        files[(kind, file.Path)] = file;
        standIns.Clear();
    }

    public void Remove(AssetKind kind, string path)
    {
        files.Remove((kind, path));
        standIns.Clear();
    }

    AssetFile? FindOwn(AssetKind kind, string path) =>
        files.TryGetValue((kind, path), out var file) || (OpenFor(path) && files.TryGetValue((kind, path), out file)) ? file : null;

    /// <summary>The file that another name leads to, under the name that was asked for.</summary>
    AssetFile? FindStandIn(AssetKind kind, string path, int chain)
    {
        if (standIns.TryGetValue((kind, path), out var known))
            return known;

        foreach (var target in chain > 0 ? aliases.TargetsOf(path) : [])
        {
            if ((FindOwn(kind, target) ?? FindStandIn(kind, target, chain - 1)) is { } found)
                return standIns[(kind, path)] = found with { Path = path };
        }

        return standIns[(kind, path)] = null;
    }
}

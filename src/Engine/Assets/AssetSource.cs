namespace Petalwheel.Engine;

/// <summary>
/// Everything that the game loads by path: "/" between folders, no ending. An index answers what there is, so asking for what is missing is cheap.
/// Templates are copied, all else is shared.
/// </summary>
public sealed class AssetSource
{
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

    readonly Dictionary<(AssetKind Kind, string Path), AssetFile> files = [];
    readonly Dictionary<string, Template?> templates = [];
    readonly Dictionary<Type, Shelf> shelves = [];
    readonly HashSet<string> reported = [];
    PictureFolder? pictures;

    internal AssetSource(GameLoop loop)
    {
        loop.Pictures.Find = path => Find(AssetKind.Sprite, path) is { } file ? Describe(file) : null;
        loop.Sounds.Find = path => Find(AssetKind.Sound, path) is { } file ? new SoundFile(file.Name, file.Place, file.ReadText()) : null;
        AddKind(AssetKind.Template, GetTemplate);
        AddKind(AssetKind.Sprite, loop.Pictures.Get);
        AddKind(AssetKind.Sound, loop.Sounds.Get);
        AddKind(AssetKind.Text, path => GetText(path));
        shelves.Add(typeof(Look), new Shelf(null, loop.Looks.Find));
    }

    /// <summary>Which components templates may name: the engine's own, and whatever the game adds.</summary>
    public ClassBook Classes { get; } = new();

    /// <summary>From the file "Theme".</summary>
    public Theme Theme => field ??= new Theme(Find(AssetKind.Template, "Theme") is { } file ? TemplateFile.Read(file, Report) : null, Report);

    /// <summary>Takes in all files below a folder.</summary>
    public void AddFolder(string folder)
    {
        pictures = new PictureFolder(folder);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), file, () => File.OpenRead(file));
    }

    /// <summary>Adds one file by its text: <c>Add("UIs/Hello.xml", "&lt;Screen/&gt;")</c>.</summary>
    public void Add(string name, string text) => Add(name, name, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text), writable: false));

    public bool Has(AssetKind kind, string path) => files.ContainsKey((kind, path));

    public AssetFile? Find(AssetKind kind, string path) => files.GetValueOrDefault((kind, path));

    /// <summary>All there is of a kind.</summary>
    public IEnumerable<string> PathsOf(AssetKind kind) => files.Keys.Where(key => key.Kind == kind).Select(key => key.Path).Order(StringComparer.Ordinal);

    /// <summary>A template, sprite, sound, look or whatever else was told by <see cref="AddKind"/>. Null when it is missing: then the log has a line, once.</summary>
    public T? Get<T>(string path) where T : class => (T?)Get(typeof(T), path);

    /// <summary>Copies a template into the scene.</summary>
    public SceneObject? Copy(string path, SceneObject? parent = null) => Get<Template>(path)?.Copy(parent);

    /// <summary>A text or data file as it is written.</summary>
    public string? GetText(string path)
    {
        var file = Find(AssetKind.Text, path) ?? Find(AssetKind.Data, path);
        if (file is null)
            Miss("text", path);

        return file?.ReadText();
    }

    /// <summary>Tells how a type is loaded, so that <see cref="Get{T}"/> and the fields of templates know it.</summary>
    public void AddKind<T>(AssetKind kind, Func<string, T?> load) where T : class => shelves.Add(typeof(T), new Shelf(kind, load));

    internal bool CanGet(Type type) => shelves.ContainsKey(type);

    internal bool Has(Type type, string path) =>
        shelves[type].Kind is not { } kind || Has(kind, path) || (kind == AssetKind.Sprite && path == Sprite.Plain.Name);

    internal object? Get(Type type, string path) =>
        shelves.TryGetValue(type, out var shelf) ? shelf.Load(path) : throw new ArgumentException($"A {type.Name} is nothing that is loaded by path.");

    internal string Hint(Type type, string path) => shelves[type].Kind is { } kind ? Spelling.Hint(path, PathsOf(kind)) : "";

    /// <summary>Writes a mistake in a file, once.</summary>
    internal void Report(string problem)
    {
        if (reported.Add(problem))
            Log.Error(problem);
    }

    void Add(string name, string place, Func<Stream> open)
    {
        var ending = Path.GetExtension(name);
        if (!kinds.TryGetValue(ending, out var kind))
            return;

        var path = name[..^ending.Length];
        files[(kind, path)] = new AssetFile(path, ending, place, open);
        if (kind == AssetKind.Template)
            templates.Remove(path);
    }

    Template? GetTemplate(string path)
    {
        if (templates.TryGetValue(path, out var known))
            return known;

        if (Find(AssetKind.Template, path) is not { } file)
            Miss("template", path);
        else if (TemplateFile.Read(file, Report) is { Root: not null } read)
            known = new Template(this, read);

        return templates[path] = known;
    }

    void Miss(string kind, string path)
    {
        if (reported.Add($"{kind} {path}"))
            Log.Warning($"There is no {kind} {path}");
    }

    PictureFile Describe(AssetFile file)
    {
        var picture = new PictureFile(file.Name, file.Place, file.Open);
        return pictures?.Describe(picture) ?? picture;
    }

    /// <summary>Where things of one type are found; without a kind no file stands behind them.</summary>
    readonly record struct Shelf(AssetKind? Kind, Func<string, object?> Load);
}

using System.Text;

namespace Petalwheel.Engine;

/// <summary>
/// Everything that the game loads by path: "/" between folders, no ending. An index answers what there is, so asking for what is missing is cheap.
/// Templates are copied, all else is shared.
/// </summary>
public sealed class AssetSource
{
    readonly AssetIndex index;
    readonly Dictionary<string, Template?> templates = [];
    readonly Dictionary<string, DataAsset?> data = [];
    readonly Dictionary<string, MotionSet?> motions = [];
    readonly Dictionary<string, PuppetData?> puppets = [];
    readonly Dictionary<Type, Shelf> shelves = [];
    readonly HashSet<string> reported = [];
    readonly Queue<(string File, Task<Bundle> Reading, Action<Bundle?> Done)> opening = new();
    readonly GameLoop loop;

    internal AssetSource(GameLoop loop)
    {
        this.loop = loop;
        index = new AssetIndex(Report);
        loop.Pictures.Find = index.FindPicture;
        loop.Sounds.Find = path => Find(AssetKind.Sound, path) is { } file ? new SoundFile(file.Name, file.Place, file.ReadText()) : null;
        loop.Scenes.Build = BuildScene;
        AddKind(AssetKind.Template, GetTemplate);
        AddKind(AssetKind.Sprite, loop.Pictures.Get);
        AddKind(AssetKind.Sound, loop.Sounds.Get);
        AddKind(AssetKind.Motion, path => motions.TryGetValue(path, out var known) ? known : motions[path] = Find(AssetKind.Motion, path) is { } file ? new MotionReader(file, Report).Read() : null);
        AddKind(AssetKind.Sprite, path => Get<SheetLayers>("Avatar/Layers")?.ModelOf(path));
        shelves.Add(typeof(Look), new Shelf(static _ => true, loop.Looks.Find));
        shelves.Add(typeof(PuppetData), new Shelf(path => Has(AssetKind.Puppet, path) || PictureOfPuppet(path) is not null, GetPuppet));
        loop.Join(FramePhase.Input, DeliverBundles);
    }

    /// <summary>Which classes templates and data may name: the engine's own, and whatever the game adds.</summary>
    public ClassBook Classes { get; } = new();

    /// <summary>Asked for a path that has no file yet: opens the bundle in which it lies, or answers false.</summary>
    public Func<string, bool> OpenFor { set => index.OpenFor = value; }

    /// <summary>From the file "Theme".</summary>
    public Theme Theme => field ??= new Theme(Find(AssetKind.Template, "Theme") is { } file ? TemplateFile.Read(file, Report) : null, Report);

    /// <summary>Takes in all files below a folder.</summary>
    public void AddFolder(string folder) => index.AddFolder(folder);

    /// <summary>Adds one file by its text: <c>Add("UIs/Hello.xml", "&lt;Screen/&gt;")</c>.</summary>
    public void Add(string name, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        index.Add(name, name, () => new MemoryStream(bytes, writable: false));
        Forget(Path.ChangeExtension(name, null));
    }

    /// <summary>Opens a bundle, so that all in it can be loaded by path. Null when it cannot be read: then the log tells why.</summary>
    public Bundle? Open(string file) => Admit(file, () => Bundle.Read(this, file));

    /// <summary>The same beside the frame. Answers come once each, in the order of the requests.</summary>
    public void OpenBeside(string file, Action<Bundle?> done) => opening.Enqueue((file, Task.Run(() => Bundle.Read(this, file)), done));

    /// <summary>Forgets what can be loaded from a bundle. Whatever was taken from it stays alive.</summary>
    public void Close(Bundle bundle)
    {
        foreach (var (kind, file) in bundle.Files)
        {
            index.Remove(kind, file.Path);
            Forget(file.Path);
        }
    }

    public bool Has(AssetKind kind, string path) => Find(kind, path) is not null;

    public AssetFile? Find(AssetKind kind, string path) => index.Find(kind, path);

    internal PictureFile? FindPicture(string path) => index.FindPicture(path);

    /// <summary>All there is of a kind, as far as its bundles are open.</summary>
    public IEnumerable<string> PathsOf(AssetKind kind) => index.PathsOf(kind);

    /// <summary>
    /// A template, sprite, sound, look, data asset or whatever else was told by <see cref="AddKind"/>. Null when it is missing: then the log has a line, once.
    /// </summary>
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
    public void AddKind<T>(AssetKind kind, Func<string, T?> load) where T : class => shelves.Add(typeof(T), new Shelf(path => Has(kind, path), load) { Kind = kind });

    internal bool CanGet(Type type) => ShelfOf(type) is not null;

    /// <summary>Whether something of this type can be loaded from a path.</summary>
    public bool Has(Type type, string path) =>
        ShelfOf(type) is { } shelf && (shelf.Has(path) || (type == typeof(Sprite) && path == Sprite.Plain.Name));

    internal object? Get(Type type, string path) =>
        ShelfOf(type) is { } shelf ? shelf.Load(path) : throw new ArgumentException($"A {type.Name} is nothing that is loaded by path.");

    internal string Hint(Type type, string path) => ShelfOf(type)?.Kind is { } kind ? Spelling.Hint(path, PathsOf(kind)) : "";

    /// <summary>Writes a mistake in a file, once.</summary>
    internal void Report(string problem)
    {
        if (reported.Add(problem))
            Log.Error(problem);
    }

    Bundle? Admit(string file, Func<Bundle> read)
    {
        try
        {
            var bundle = read();
            foreach (var (kind, asset) in bundle.Files)
            {
                index.Add(kind, asset);
                Forget(asset.Path);
            }

            return bundle;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Report($"The bundle {file} cannot be opened: {error.Message}");
            return null;
        }
    }

    void DeliverBundles()
    {
        while (opening.TryPeek(out var next) && next.Reading.IsCompleted)
            Deliver(opening.Dequeue());
    }

    void Deliver((string File, Task<Bundle> Reading, Action<Bundle?> Done) answer)
    {
        var bundle = Admit(answer.File, () => answer.Reading.GetAwaiter().GetResult());
        GameLoop.Guard(answer.Done.Target as EngineObject, () => answer.Done(bundle));
    }

    /// <summary>The next one who asks gets it from its file.</summary>
    void Forget(string path)
    {
        templates.Remove(path);
        loop.Pictures.Forget(path);
        loop.Sounds.Forget(path);
        data.Remove(path);
        motions.Remove(path);
        puppets.Remove(path);
    }

    Shelf? ShelfOf(Type type)
    {
        if (shelves.TryGetValue(type, out var shelf))
            return shelf;

        return type.IsAssignableTo(typeof(DataAsset)) ? shelves[type] = new Shelf(path => Has(AssetKind.Data, path), path => GetData(type, path)) { Kind = AssetKind.Data } : null;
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

    /// <summary>There is one for each path; a type that it is not gets none.</summary>
    object? GetData(Type type, string path)
    {
        if (!data.TryGetValue(path, out var known))
        {
            if (Find(AssetKind.Data, path) is not { } file)
                Miss("data", path);
            else
                known = new DataReader(this, file).Read(type);

            data[path] = known;
        }

        return type.IsInstanceOfType(known) ? known : null;
    }

    /// <summary>Where only a picture stands, it becomes a figure of one piece.</summary>
    PuppetData? GetPuppet(string path)
    {
        if (puppets.TryGetValue(path, out var known))
            return known;

        if (Find(AssetKind.Puppet, path) is { } file)
            known = new PuppetReader(this, path).Read(file);
        else if (PictureOfPuppet(path) is { } picture)
            known = PuppetReader.Wrap(this, path, picture);
        else
            Miss("puppet", path);

        return puppets[path] = known;
    }

    /// <summary>Tables name figures with an ending that pictures do not need.</summary>
    string? PictureOfPuppet(string path)
    {
        const string ending = "_SkeletonData";
        if (Has(AssetKind.Sprite, path))
            return path;

        return path.EndsWith(ending, StringComparison.Ordinal) && Has(AssetKind.Sprite, path[..^ending.Length]) ? path[..^ending.Length] : null;
    }

    bool BuildScene(string name)
    {
        if (!Has(AssetKind.Template, $"Scenes/{name}") || Get<Template>($"Scenes/{name}") is not { } template)
            return false;

        template.CopyAsScene();
        return true;
    }

    void Miss(string kind, string path)
    {
        if (reported.Add($"{kind} {path}"))
            Log.Warning($"There is no {kind} {path}");
    }

    /// <summary>Where things of one type are found.</summary>
    sealed record Shelf(Func<string, bool> Has, Func<string, object?> Load)
    {
        public AssetKind? Kind { get; init; }
    }
}

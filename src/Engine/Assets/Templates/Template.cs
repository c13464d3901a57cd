namespace Petalwheel.Engine;

/// <summary>
/// A screen, room, effect or cutscene from a file, of which copies can be made. The file is read once, at the first copy; from then on
/// a copy costs no more than its objects.
/// </summary>
public sealed class Template
{
    readonly AssetSource assets;
    Prototype? onCanvas, inWorld;
    bool? isForCanvas;

    /// <summary>Pictures that nobody has fetched yet, since nobody has seen a copy.</summary>
    IReadOnlyList<PictureSlot> unseen = [];

    internal Template(AssetSource assets, TemplateFile file) => (this.assets, File) = (assets, file);

    public string Name => File.Name;

    /// <summary>What becomes of a copy that is given back: "park", unless the file says "fresh" (it is destroyed) or "keep".</summary>
    public string Pool => File.Root!.Attribute("pool")?.Value ?? "park";

    /// <summary>Screens and their parts stand on a canvas, cutscenes in the world.</summary>
    public bool BelongsOnCanvas => File.Root!.Name.LocalName != "Cutscene";

    internal TemplateFile File { get; }

    /// <summary>Makes the objects, below a parent or at the top of the present scene. Below a rectangle they are rectangles too.</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var prototype = GetPrototype(parent is { IsOnCanvas: true });
        foreach (var picture in unseen)
            picture.FetchFirst();

        unseen = [];
        return Copier.Copy(prototype.Root, parent, keepWorldPlace: false, map =>
        {
            map.Find(prototype.Root).Template = this;
            prototype.FillLiveValues(map);
        });
    }

    /// <summary>Makes what stands below a root "Scene" as the things at the top of the present scene.</summary>
    internal void CopyAsScene()
    {
        if (File.Root!.Name.LocalName != "Scene")
        {
            Copy();
            return;
        }

        var prototype = GetPrototype(false);
        Copier.CopyAsScene(prototype.Root, prototype.FillLiveValues);
    }

    /// <summary>Reads the file, if nobody did yet. Whatever is wrong in it is in the log afterwards. Its pictures wait for the first copy.</summary>
    public void Prepare()
    {
        if (onCanvas is null && inWorld is null)
            unseen = GameLoop.Current.Pictures.HoldBack(() => GetPrototype(false));
    }

    /// <summary>Whether copies have something at a path.</summary>
    public bool Has(string path)
    {
        Prepare();
        return (onCanvas ?? inWorld)!.Root.Child(path) is not null;
    }

    Prototype GetPrototype(bool belowCanvas)
    {
        if (belowCanvas || (isForCanvas ??= TemplateBuilder.IsForCanvas(assets, File)))
            return onCanvas ??= new TemplateBuilder(assets).Build(File, onCanvas: true);

        return inWorld ??= new TemplateBuilder(assets).Build(File, onCanvas: false);
    }
}

/// <summary>The objects that copies are made of. No step ever runs in them.</summary>
/// <param name="LiveValues">Values that name things of the live scene, so that each copy looks for them anew.</param>
sealed record Prototype(SceneObject Root, IReadOnlyList<LiveValue> LiveValues)
{
    public void FillLiveValues(CopyMap map)
    {
        foreach (var value in LiveValues)
            value.Fill(map);
    }
}

sealed record LiveValue(Component Target, Member Member, string Text, SceneObject FileRoot, AssetSource Assets)
{
    public void Fill(CopyMap map)
    {
        var target = map.Find(Target);
        Member.Set(target, new ValueReader(Assets, target.Object, map.Find(FileRoot)).Read(Text, Member.Type));
    }
}

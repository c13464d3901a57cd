namespace Petalwheel.Boot;

/// <summary>
/// Loads everything that has a path, and takes it back. Of a template (<see cref="SceneObject"/>) each caller gets a copy and owns it until giving it back;
/// it is parked then, and the next caller finds its fields as they were. Everything else is shared.
/// </summary>
public sealed class Res : MonoSingleton<Res>
{
    const string NotReady = "Res has not initialised,It can be used after initialised in GameController !";

    readonly Dictionary<object, CachedObject> assetBook = new(ReferenceEqualityComparer.Instance);
    CachedEditorObjectContainer? _cachedEditorObjectContainer;
    SceneObject unactiveContainer = null!;
    bool _init;

    public static bool UsesBundles => false;

    static Res Ready => instance is { _init: true } ready ? ready : throw new InvalidOperationException(NotReady);

    /// <summary>Holds parked copies, switched off.</summary>
    static SceneObject UnactiveContainer => instance.unactiveContainer;

    public new void Init() => _init = true;

    /// <summary>The asset at a path or, of a template, a copy; none when it is missing.</summary>
    public static T? LoadResource<T>(string name) where T : class => GameController.ApplicationQuit ? null : Ready.Load<T>(name);

    /// <summary>Gives back what was loaded; false when it is not out.</summary>
    public static bool Recycle(object? uObject) => !GameController.ApplicationQuit && Ready.TakeBack(uObject);

    public void RecycleDelay(object uObject, float delay) => Run(WaitAndTakeBack(uObject, delay));

    /// <summary>Lets go of everything that nobody uses.</summary>
    public void Release()
    {
        Ready._cachedEditorObjectContainer?.Release();
        foreach (var lost in assetBook.Keys.Where(static asset => asset is EngineObject { IsAlive: false }).ToArray())
            assetBook.Remove(lost);
    }

    public static void Unactive(SceneObject gameObject) => gameObject.SetParent(UnactiveContainer, keepWorldPlace: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        Loop.Scenes.Keep(Object);
        _cachedEditorObjectContainer = new CachedEditorObjectContainer();
        DebugUtil.Log("==Res Create CachedEditorObjectContainer");
        unactiveContainer = new SceneObject("UnactiveContainer", Object) { Active = false };
    }

    T? Load<T>(string path) where T : class
    {
        if (_cachedEditorObjectContainer?.LoadCachedObject<T>(path) is not { } entry || entry.GetAsset<T>() is not { } asset)
            return null;

        assetBook[asset] = entry;
        return asset;
    }

    bool TakeBack(object? asset)
    {
        if (asset is null or EngineObject { IsAlive: false })
            return false;

        if (!assetBook.TryGetValue(asset, out var entry))
        {
            Log.Error($"{NameOf(asset)},   The Object is not in assetBook when Res Recyle");
            return false;
        }

        var taken = entry.Recycle(asset);
        if (entry.rt == CachedObject.ResourceType.Multi || entry.RefCount == 0)
            assetBook.Remove(asset);

        return taken;
    }

    IEnumerator<Wait> WaitAndTakeBack(object asset, float seconds)
    {
        yield return Wait.Seconds(seconds);
        TakeBack(asset);
    }

    static string NameOf(object asset) => asset switch
    {
        SceneObject thing => thing.Name,
        Sprite sprite => sprite.Name,
        DataAsset data => data.Name,
        _ => asset.ToString() ?? "",
    };
}

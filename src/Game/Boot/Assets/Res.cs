namespace Petalwheel.Boot;

/// <summary>
/// Loads everything that has a path, and takes it back. Of a template (<see cref="SceneObject"/>) each caller gets a copy and owns it until giving it back;
/// it is parked then, and the next caller finds its fields as they were. Everything else is shared.
/// <code>
/// var shop = Res.LoadResource&lt;SceneObject&gt;("UIs/FunctionUIs/Shop/UIShop");
/// Res.Recycle(shop);
/// </code>
/// </summary>
public sealed class Res : MonoSingleton<Res>
{
    const string NotReady = "Res has not initialised,It can be used after initialised in GameController !";

    readonly Dictionary<object, CachedObject> assetBook = new(ReferenceEqualityComparer.Instance);

    /// <summary>None while the game plays from loose files, which is decided when the first asset is loaded.</summary>
    CachedAssetBundleContainer? cachedAssetBundleContainer;
    CachedEditorObjectContainer cachedEditorObjectContainer = null!;
    SceneObject unactiveContainer = null!;
    bool init;

    static Res Ready => instance is { init: true } ready ? ready : throw new InvalidOperationException(NotReady);

    /// <summary>Holds parked copies, switched off.</summary>
    static SceneObject UnactiveContainer => instance.unactiveContainer;

    public new void Init() => init = true;

    /// <summary>The asset at a path or, of a template, a copy; none when it is missing.</summary>
    public static T? LoadResource<T>(string name) where T : class => GameController.ApplicationQuit ? null : Ready.Load<T>(name);

    /// <summary>A loose file as it is now.</summary>
    public static T? LoadResourceWithoutCache<T>(string name) where T : class =>
        GameController.ApplicationQuit || Ready.cachedAssetBundleContainer is not null ? null : Ready.cachedEditorObjectContainer.LoadWithOutCache<T>(name) as T;

    /// <summary>The same beside the frame. The callback comes exactly once, perhaps inside this call, and with nothing when the asset is missing.</summary>
    public void LoadResourcesAsync<T>(string assetName, Action<T?> OnLoadedResourceCallback) where T : class
    {
        var bundle = Ready.cachedAssetBundleContainer is null ? null : AssetBundleManager.Instance.GetAssetBundleNameByAssetName(assetName);
        if (bundle is null)
            OnLoadedResourceCallback(Load<T>(assetName));
        else
            AssetEvents.LoadAssetBundleEvent.SafeInvoke(bundle, (_, _) => OnLoadedResourceCallback(Load<T>(assetName)));
    }

    /// <summary>Gives back what was loaded; false when it is not out.</summary>
    public static bool Recycle(object? uObject) => !GameController.ApplicationQuit && Ready.TakeBack(uObject);

    public void RecycleDelay(object uObject, float delay) => Loop.Routines.After(delay, () => TakeBack(uObject), this);

    /// <summary>Lets go of everything that nobody uses.</summary>
    public void Release()
    {
        Ready.cachedAssetBundleContainer?.Release();
        cachedEditorObjectContainer.Release();
        foreach (var lost in assetBook.Keys.Where(static asset => asset is EngineObject { IsAlive: false }).ToArray())
            assetBook.Remove(lost);
    }

    /// <summary>Closes all bundles, so that newer ones can take their place. What is on the screen stays.</summary>
    public void UnloadAll(bool unloadAllLoadedObject)
    {
        if (Ready.cachedAssetBundleContainer is not { } bundles)
            return;

        bundles.UnloadAll(false);
        cachedEditorObjectContainer.UnloadAll();
    }

    /// <summary>Lets go of all parked copies. The next caller gets a new one, with nothing of what was written on the old.</summary>
    public static void ForgetParked() => UnactiveContainer.Children.ToList().ForEach(static copy => copy.DestroyNow());

    public static void Unactive(SceneObject gameObject) => gameObject.Park(UnactiveContainer);

    /// <summary>What follows the last slash.</summary>
    public static string ParseAssetName(string path)
    {
        var name = FilePathTools.NormalizePath(path);
        if (name.LastIndexOf('/') is > 0 and var slash)
            return name[(slash + 1)..];

        Log.Error("can't parse assetPureName,path is " + path);
        return "";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Loop.Scenes.Keep(Object);
        AssetModule.Instance.Init();
        cachedEditorObjectContainer = new CachedEditorObjectContainer();
        if (AssetBundleConfig.Instance is { UseAssetBundle: true })
            cachedAssetBundleContainer = new CachedAssetBundleContainer();

        DebugUtil.Log("==Res Create {0}", cachedAssetBundleContainer is null ? nameof(CachedEditorObjectContainer) : nameof(CachedAssetBundleContainer));
        unactiveContainer = new SceneObject("UnactiveContainer", Object) { Active = false };
    }

    protected override void Update() => AssetModule.Instance.Update();

    T? Load<T>(string path) where T : class
    {
        if (Find<T>(path) is not { } entry || entry.GetAsset<T>() is not { } asset)
            return null;

        assetBook[asset] = entry;
        return asset;
    }

    /// <summary>In a bundle; else among the files that came with the game, or under another name.</summary>
    CachedObject? Find<T>(string path) where T : class
    {
        if (cachedAssetBundleContainer is not null && AssetBundleManager.Instance.GuessBundleByAssetName(path) is { isEmpty: false } bundle && ParseAssetName(path) != ""
            && cachedAssetBundleContainer.LoadCachedAssetBundle(bundle)?.LoadCachedObject<T>(path) is { } entry)
            return entry;

        return cachedEditorObjectContainer.LoadCachedObject<T>(path);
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

        if (asset is SceneObject copy)
            copy.LentEffects().Where(assetBook.ContainsKey).ToList().ForEach(effect => TakeBack(effect));

        var taken = entry.Recycle(asset);
        if (entry.rt == CachedObject.ResourceType.Multi || entry.RefCount == 0)
            assetBook.Remove(asset);

        return taken;
    }

    static string NameOf(object asset) => asset switch
    {
        SceneObject thing => thing.Name,
        Sprite sprite => sprite.Name,
        DataAsset data => data.Name,
        _ => asset.ToString() ?? "",
    };
}

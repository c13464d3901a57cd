namespace Petalwheel.Boot;

/// <summary>An open bundle and what was loaded from it, by path.</summary>
public sealed class CachedAssetBundle(Bundle bundle, AssetBundleInfo info) : IdleClass
{
    public readonly string AssetBundleName = bundle.Name;
    public readonly AssetBundleInfo bundleInfo = info;
    readonly Dictionary<string, CachedObject> cachedObjectDictionary = [];

    /// <summary>None once it was closed.</summary>
    public Bundle? assetBundle { get; private set; } = bundle;

    public CachedObject? LoadCachedObject<T>(string assetName) where T : class
    {
        if (GetCachedObject(assetName) is { } known)
            return known;

        return assetBundle?.PathOf(assetName) is { } path && AssetHelper.Load<T>(path) is { } asset ? RegisterRawObject(assetName, asset) : null;
    }

    public T? LoadAsset<T>(string assetName) where T : class => LoadCachedObject<T>(assetName)?.GetAsset<T>();

    public CachedObject? GetCachedObject(string assetName) => cachedObjectDictionary.GetValueOrDefault(assetName);

    public CachedObject RegisterRawObject(string assetName, object rawObjectFromBundle) =>
        cachedObjectDictionary[assetName] = new CachedObject(rawObjectFromBundle, this);

    /// <summary>Unused when everything from it is.</summary>
    public override void CheckIdle() => Idle = cachedObjectDictionary.Values.All(static entry => entry.Idle);

    /// <summary>Keeps only what is in use.</summary>
    public void Release()
    {
        foreach (var (name, entry) in cachedObjectDictionary)
        {
            entry.Release();
            entry.CheckIdle();
            if (!entry.Idle)
                continue;

            entry.Unload(true);
            cachedObjectDictionary.Remove(name);
            CheckIdle();
        }
    }

    /// <summary>Closes the bundle. What was taken from it goes on living, unless copies in use are to be destroyed too.</summary>
    public void Unload(bool unloadallLoadedObjects)
    {
        if (assetBundle is not null)
            GameLoop.Current.Assets.Close(assetBundle);

        assetBundle = null;
        foreach (var entry in cachedObjectDictionary.Values)
            entry.Unload(unloadallLoadedObjects);

        cachedObjectDictionary.Clear();
    }
}

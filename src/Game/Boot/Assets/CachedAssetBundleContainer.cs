namespace Petalwheel.Boot;

/// <summary>The open bundles, by name. Whoever looks for an asset that lies in a closed one has it opened.</summary>
public sealed class CachedAssetBundleContainer : IdleClass
{
    readonly Dictionary<string, CachedAssetBundle> cachedAssetBundleDictionary = [];

    public CachedAssetBundleContainer()
    {
        AssetAdapter.AssetAdapterEvents.OnLoadedAssetBundleEvent += RegisterLoadedAssetBundle;
        AssetAdapter.AssetAdapterEvents.GetCachedAssetBundle += GetCachedAssetBundle;
        GameLoop.Current.Assets.OpenFor = OpenFor;
    }

    public bool CheckAssetBundleExists(string assetBundleName) => cachedAssetBundleDictionary.ContainsKey(assetBundleName);

    public CachedAssetBundle? GetCachedAssetBundle(string assetBundleName) => cachedAssetBundleDictionary.GetValueOrDefault(assetBundleName);

    /// <summary>Opens a bundle and all that it needs, unless they are open.</summary>
    public CachedAssetBundle? LoadCachedAssetBundle(AssetBundleInfo bundleInfo)
    {
        LoadBundle(bundleInfo);
        return GetCachedAssetBundle(bundleInfo.AssetBundleName ?? "");
    }

    public void LoadBundle(string assetBundleName) => LoadBundle(AssetBundleManager.Instance.GetAssetBundleInfo(assetBundleName));

    public void LoadBundle(AssetBundleInfo bundleInfo)
    {
        if (bundleInfo.AssetBundleName is not { } name || CheckAssetBundleExists(name) || Open(name) is not { } bundle)
            return;

        cachedAssetBundleDictionary.Add(name, new CachedAssetBundle(bundle, bundleInfo));
        foreach (var needed in bundleInfo.DependenciesBundleNames ?? [])
            LoadBundle(needed);
    }

    /// <summary>Takes in a bundle that was opened beside the frame.</summary>
    public void RegisterLoadedAssetBundle(string assetBundleFullName, Bundle loadedAssetBundle)
    {
        var name = loadedAssetBundle.Name;
        if (!CheckAssetBundleExists(name))
            cachedAssetBundleDictionary.Add(name, new CachedAssetBundle(loadedAssetBundle, AssetBundleManager.Instance.GetAssetBundleInfo(name)));
    }

    /// <summary>Whether another open bundle needs this one.</summary>
    public bool IsDepended(string bundleName) =>
        cachedAssetBundleDictionary.Values.Any(other => other.bundleInfo.DependenciesBundleNames?.Contains(bundleName) == true);

    public void Unload(string assetBundleName)
    {
        if (cachedAssetBundleDictionary.Remove(assetBundleName, out var entry))
            entry.Unload(true);
    }

    /// <summary>Closes the bundles that nobody uses, and keeps of the others only what is in use.</summary>
    public void Release()
    {
        List<string> unused = [];
        foreach (var (name, entry) in cachedAssetBundleDictionary)
        {
            if (entry.bundleInfo.releaseMode == ReleaseMode.Persistent)
                continue;

            if (entry.Idle && !IsDepended(name))
                unused.Add(name);
            else
                entry.Release();
        }

        unused.ForEach(Unload);
    }

    public void UnloadAll(bool unloadAllLoadedObject)
    {
        foreach (var entry in cachedAssetBundleDictionary.Values)
            entry.Unload(unloadAllLoadedObject);

        cachedAssetBundleDictionary.Clear();
    }

    /// <summary>One that was damaged on the device goes, so that it is fetched again; what came with the game serves meanwhile.</summary>
    static Bundle? Open(string name)
    {
        var path = AssetAdapter.GetAssetBundlePath(name);
        var bundle = AssetUtils.LoadLocalAssetBundle(path);
        if (bundle is not null || !FileUtil.IsFileExisted(name))
            return bundle;

        File.Delete(path);
        return AssetUtils.LoadLocalAssetBundle(AssetAdapter.GetAssetBundlePath(name));
    }

    bool OpenFor(string path)
    {
        var bundle = AssetBundleManager.Instance.GuessBundleByAssetName(path);
        if (bundle.isEmpty || CheckAssetBundleExists(bundle.AssetBundleName!))
            return false;

        LoadBundle(bundle);
        return CheckAssetBundleExists(bundle.AssetBundleName!);
    }
}

namespace Petalwheel.Boot;

/// <summary>Opens bundles without holding up a frame. <see cref="Res"/> steps it.</summary>
public sealed class AssetModule : Singleton<AssetModule>
{
    AssetLoaderManager? loaderManager;

    AssetLoaderManager Loaders => loaderManager ?? throw new InvalidOperationException("The asset module has not been initialised.");

    public void Init()
    {
        loaderManager = new AssetLoaderManager();
        AssetEvents.LoadAssetBundleEvent += LoadAssetBundleAsync;
    }

    public void Update() => loaderManager?.Update();

    public void Dispose() => AssetEvents.LoadAssetBundleEvent -= LoadAssetBundleAsync;

    /// <summary>Opens a bundle with all that it needs. The callback comes once, at once when it is open already, and without a bundle when it cannot be opened.</summary>
    public void LoadAssetBundleAsync(string assetBundleName, Action<string, Bundle?>? OnPreloadAssetBundleCallback)
    {
        if (AssetAdapter.AssetAdapterEvents.GetCachedAssetBundle.SafeInvoke(assetBundleName) is { } open)
        {
            OnPreloadAssetBundleCallback?.Invoke(assetBundleName, open.assetBundle);
            return;
        }

        var loader = Loaders.GetLoader<AssetBundleLoader>(assetBundleName);
        if (!Loaders.IsActive(loader))
            loader.AddAssetbundleLoadedCallback(Register);

        loader.AddAssetbundleLoadedCallback(OnPreloadAssetBundleCallback);
        Loaders.AddLoader(loader);
    }

    /// <summary>Opens many bundles. Progress runs from 0 to 1; the end is told once, in a later frame, whether all could be opened or not.</summary>
    public void PreloadAssetBundles(List<string> preloadAssetBundleList, Action<float>? progressCallback, Action? onPreloadFinishCallback)
    {
        var loader = Loaders.GetLoader<AssetBundleGroupPreloader>(preloadAssetBundleList);
        loader.AddPreloadAssetBundleGroupCallback(onPreloadFinishCallback);
        loader.SetPreloadProgressCallback(progressCallback);
        Loaders.AddLoader(loader);
    }

    /// <summary>Opens the bundles in which these assets lie.</summary>
    public void PreloadAssetBelongAssetBundleGroup(IEnumerable<string> preloadAssetList, Action? onPreloadFinishCallback) =>
        PreloadAssetBundles(
            [.. preloadAssetList.Where(path => AssetAdapter.GetCachedAssetObject(path) is null)
                .Select(path => AssetAdapter.AssetAdapterEvents.GetAssetBelongBundleName.SafeInvoke(path) ?? "").Where(name => name != "").Distinct()],
            null, onPreloadFinishCallback);

    /// <summary>Loads one asset when its bundle is open.</summary>
    public void GetAssetAsync<T>(string assetName, Action<string, T?> onGotAssetFromAssetBundleCallback) where T : class
    {
        if (AssetAdapter.GetCachedAssetObject(assetName) is { } known)
        {
            onGotAssetFromAssetBundleCallback(assetName, known.GetAsset<T>());
            return;
        }

        var loader = Loaders.GetLoader<AssetBundleAssetLoader>(assetName);
        if (!Loaders.IsActive(loader))
        {
            loader.Read = AssetHelper.Load<T>;
            loader.AddOnGotAssetCallback(Register);
        }

        loader.AddOnGotAssetCallback((path, _) => onGotAssetFromAssetBundleCallback(path, AssetAdapter.GetCachedAssetObject(path)?.GetAsset<T>()));
        Loaders.AddLoader(loader);
    }

    /// <summary>The cache knows a bundle before anybody hears that it is open.</summary>
    static void Register(string name, Bundle? bundle)
    {
        if (bundle is not null)
            AssetAdapter.AssetAdapterEvents.OnLoadedAssetBundleEvent.SafeInvoke(name, bundle);
    }

    static void Register(string path, object? asset)
    {
        if (asset is not null)
            AssetAdapter.RegisterLoadedAssetAdapter(path, asset);
    }
}

namespace Petalwheel.Boot;

/// <summary>What the loaders ask of the caches.</summary>
public static class AssetAdapter
{
    /// <summary>On the device or, until it was copied there, where it came with the game.</summary>
    public static string GetAssetBundlePath(string assetBundleName) =>
        FilePathTools.GetBundleLoadPath(assetBundleName) is var path && File.Exists(path) ? path : $"{FilePathTools.streamingAssetsPath_Platform}/{assetBundleName}";

    public static AssetBundleInfo GetAssetBundleInfo(string assetBundleName) => AssetBundleManager.Instance.GetAssetBundleInfo(assetBundleName);

    public static string[]? GetDependencyBundleList(string assetBundleName) => GetAssetBundleInfo(assetBundleName).DependenciesBundleNames;

    /// <summary>What was loaded beside the frame from this path.</summary>
    public static CachedObject? GetCachedAssetObject(string assetName) => GetCachedBundleByAssetName(assetName)?.GetCachedObject(assetName);

    public static void RegisterLoadedAssetAdapter(string assetName, object loadedRawObject) => GetCachedBundleByAssetName(assetName)?.RegisterRawObject(assetName, loadedRawObject);

    /// <summary>The open bundle in which an asset lies.</summary>
    static CachedAssetBundle? GetCachedBundleByAssetName(string assetName) =>
        AssetAdapterEvents.GetAssetBelongBundleName.SafeInvoke(assetName) is { Length: > 0 } bundle ? AssetAdapterEvents.GetCachedAssetBundle.SafeInvoke(bundle) : null;

    /// <summary>Answered by the cache of bundles and by the <see cref="AssetBundleManager"/>.</summary>
    public static class AssetAdapterEvents
    {
        static readonly LoopLocal<SafeAction<string, Bundle>> loaded = new();
        static readonly LoopLocal<SafeFunc<string, CachedAssetBundle?>> cached = new();
        static readonly LoopLocal<SafeFunc<string, string?>> home = new();

        public static ref SafeAction<string, Bundle> OnLoadedAssetBundleEvent => ref loaded.Value;
        public static ref SafeFunc<string, CachedAssetBundle?> GetCachedAssetBundle => ref cached.Value;
        public static ref SafeFunc<string, string?> GetAssetBelongBundleName => ref home.Value;
    }
}

/*
 * Asks for each bundle of a list through LoadAssetBundleEvent and strikes its name from a set when
 * the answer comes. The first Update sends the requests; a later one finds the set empty and
 * finishes, so even an empty list ends only in a later Update.
 */
namespace Petalwheel.Boot;

/// <summary>Opens many bundles and tells how far it is.</summary>
public sealed class AssetBundleGroupPreloader : AssetLoaderBase
{
    readonly HashSet<string> preloadAssetBundleSet = [];
    int preloadCount;
    Action<float>? loadProgressCallback;
    Action? onPreloadedFinishCallback;

    List<string> PreloadAssetBundleList => (List<string>)AssetName;

    public void AddPreloadAssetBundleGroupCallback(Action? onPreloadFinish) => onPreloadedFinishCallback += onPreloadFinish;

    public void SetPreloadProgressCallback(Action<float>? progress01) => loadProgressCallback = progress01;

    public override void Update()
    {
        if (m_assetLoaderState == AssetLoaderState.NONE)
            BeginLoad();
        else if (preloadAssetBundleSet.Count == 0)
            Finish();
    }

    public override void OnAssetLoaded()
    {
        var finished = onPreloadedFinishCallback;
        (onPreloadedFinishCallback, loadProgressCallback) = (null, null);
        finished?.Invoke();
    }

    void BeginLoad()
    {
        m_assetLoaderState = AssetLoaderState.LOADING;
        preloadAssetBundleSet.UnionWith(PreloadAssetBundleList);
        preloadCount = preloadAssetBundleSet.Count;
        // An open bundle answers inside this call and shrinks the set, hence the loop over a copy.
        foreach (var name in preloadAssetBundleSet.ToArray())
            AssetEvents.LoadAssetBundleEvent.SafeInvoke(name, OnPreloadAssetBundle);
    }

    void OnPreloadAssetBundle(string name, Bundle? bundle)
    {
        preloadAssetBundleSet.Remove(name);
        // Failed bundles count as well: of 4 names, the first answer gives 1 - 3/4 = 0.25.
        loadProgressCallback?.Invoke(1 - (float)preloadAssetBundleSet.Count / preloadCount);
    }
}

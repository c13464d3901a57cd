namespace Petalwheel.Boot;

/// <summary>Opens many bundles and tells how far it is.</summary>
public sealed class AssetBundleGroupPreloader : AssetLoaderBase
{
    readonly HashSet<string> m_preloadAssetBundleSet = [];
    int m_preloadCount;
    Action<float>? m_loadProgressCallback;
    Action? m_onPreloadedFinishCallback;

    public void AddPreloadAssetBundleGroupCallback(Action? onPreloadFinish) => m_onPreloadedFinishCallback += onPreloadFinish;

    public void SetPreloadProgressCallback(Action<float>? progress01) => m_loadProgressCallback = progress01;

    public override void Update()
    {
        if (m_assetLoaderState == AssetLoaderState.NONE)
            BeginLoad();
        else if (m_preloadAssetBundleSet.Count == 0)
            Finish();
    }

    public override void OnAssetLoaded()
    {
        var finished = m_onPreloadedFinishCallback;
        (m_onPreloadedFinishCallback, m_loadProgressCallback) = (null, null);
        finished?.Invoke();
    }

    void BeginLoad()
    {
        m_assetLoaderState = AssetLoaderState.LOADING;
        m_preloadAssetBundleSet.UnionWith((List<string>)AssetName);
        m_preloadCount = m_preloadAssetBundleSet.Count;
        foreach (var name in m_preloadAssetBundleSet.ToArray())
            AssetEvents.LoadAssetBundleEvent.SafeInvoke(name, OnPreloadAssetBundle);
    }

    void OnPreloadAssetBundle(string name, Bundle? bundle)
    {
        m_preloadAssetBundleSet.Remove(name);
        m_loadProgressCallback?.Invoke(1 - (float)m_preloadAssetBundleSet.Count / m_preloadCount);
    }
}

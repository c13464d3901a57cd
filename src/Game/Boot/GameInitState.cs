namespace Petalwheel.Boot;

/// <summary>Takes one step after the other, each when the last one has ended, and tells when all are done.</summary>
public sealed class GameInitState
{
    readonly Queue<Action> m_gameInitQueue = [];
    Action? m_onInitFinishCallback;

    public void StartInitGame(Action? onFinish)
    {
        m_gameInitQueue.Enqueue(PreloadMapResources);
        m_onInitFinishCallback = onFinish;
        NextLoad();
    }

    void NextLoad()
    {
        if (m_gameInitQueue.TryDequeue(out var step))
            step();
        else
            m_onInitFinishCallback?.Invoke();
    }

    /// <summary>Opens the bundles of the villa's ground.</summary>
    void PreloadMapResources() => AssetModule.Instance.PreloadAssetBelongAssetBundleGroup([MapConst.getMapRootPath(MapConst.MapDefaultRoot)], NextLoad);
}

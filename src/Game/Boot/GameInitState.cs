namespace Petalwheel.Boot;

/// <summary>Takes one step after the other, each when the last one has ended, and tells when all are done.</summary>
public sealed class GameInitState
{
    readonly Queue<Action> gameInitQueue = [];
    Action? onInitFinishCallback;

    public void StartInitGame(Action? onFinish)
    {
        gameInitQueue.Enqueue(PreloadMapResources);
        onInitFinishCallback = onFinish;
        NextLoad();
    }

    void NextLoad()
    {
        if (gameInitQueue.TryDequeue(out var step))
            step();
        else
            onInitFinishCallback?.Invoke();
    }

    /// <summary>Opens the bundles of the villa's ground.</summary>
    void PreloadMapResources() => AssetModule.Instance.PreloadAssetBelongAssetBundleGroup([MapConst.getMapRootPath(MapConst.MapDefaultRoot)], NextLoad);
}

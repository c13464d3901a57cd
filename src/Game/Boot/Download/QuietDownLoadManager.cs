namespace Petalwheel.Boot;

/// <summary>
/// Fetches bundles while the player plays: those that will be needed soon, unless a feature asks for its own, which then come first.
/// <code>
/// if (QuietDownLoadManager.Instance.IsHereOrComes(DownloadKey.AVATAR))
///     UIManager.Instance.ShowUI(UIModuleEnum.UIDress);
/// </code>
/// </summary>
public sealed class QuietDownLoadManager : D_MonoSingleton<QuietDownLoadManager>
{
    enum Step { Began, Done, Aborted }

    bool startLoad, isSpecified;
    AssetBundleBatchLoadHelperItem? batchDownloadHelper;

    /// <summary>False until the start of the game has found out where bundles come from.</summary>
    public bool isAllowed { get; set; }

    /// <summary>What a feature asked for last; its tags as a text.</summary>
    public string CurDownloadKey { get; set; } = "";
    public string CurDownloadTag { get; set; } = "";

    /// <summary>Begins to fetch what is needed soon. False when there is nothing to do.</summary>
    public bool StartQuietDownload()
    {
        var url = AssetBundleManager.Instance.assetUrl;
        if (!CanDownload || startLoad || url == "" || AssetBundleManager.Instance.GetPreloadBundles().Distinct().ToList() is not { Count: > 0 } bundles)
            return false;

        DebugUtil.Log("Download_Test preloadBundle actual count ::{0}", bundles.Count);
        (isSpecified, CurDownloadKey, CurDownloadTag) = (false, "", "");
        Begin(url, bundles);
        return true;
    }

    /// <summary>Fetches what belongs to a key, before everything else. False when all of it is here, or on its way.</summary>
    public bool StartSpecifiedDownload(string key)
    {
        var url = AssetBundleManager.Instance.assetUrl;
        if (!CanDownload || (startLoad && key != "" && key == CurDownloadKey) || url == "" || AssetBundleManager.Instance.GetSpecifiedBundles(key).Distinct().ToList() is not { Count: > 0 } bundles)
            return false;

        DebugUtil.Log("Download_Test specified bundle count ::{0}", bundles.Count);
        Abort();
        (isSpecified, CurDownloadKey, CurDownloadTag) = (true, key, string.Join(" | ", AssetAssignConfig.Instance.GetTags(key)));
        Begin(url, bundles);
        return true;
    }

    /// <summary>Whether all that belongs to a key is here. If not, it comes next, and the player sees how far it is.</summary>
    public bool IsHereOrComes(string key)
    {
        if (AssetBundleManager.Instance.IsAssetDone(key, check: true))
            return true;

        Fetch(key);
        return false;
    }

    /// <summary>Fetches what belongs to a key, and shows how far it is, or says that nothing comes without a server.</summary>
    public void Fetch(string key)
    {
        StartSpecifiedDownload(key);
        if (GetProgressInfo() is null)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIABDownload);
    }

    /// <summary>Gives up what is under way.</summary>
    public void Abort()
    {
        if (!startLoad)
            return;

        Report(Step.Aborted);
        Pause();
        Clear();
    }

    public void Pause()
    {
        if (!batchDownloadHelper.Exists())
            return;

        batchDownloadHelper.Pause();
        EventDispatcher.TriggerEvent(EventKey.QuietLoadStatusChanged);
    }

    public void Resume()
    {
        if (!batchDownloadHelper.Exists())
            return;

        batchDownloadHelper.Resume();
        EventDispatcher.TriggerEvent(EventKey.QuietLoadStatusChanged);
    }

    /// <summary>How far it is; none when nothing is under way.</summary>
    public ProgressInfo? GetProgressInfo() => batchDownloadHelper.Existing()?.progressInfo;

    protected override void Initialize() => EventDispatcher.AddEventListener(EventKey.AssetBundleBatchLoadSucess, OnAllHere);

    protected override void OnDestroyed() => EventDispatcher.RemoveEventListener(EventKey.AssetBundleBatchLoadSucess, OnAllHere);

    bool CanDownload => isAllowed && AssetBundleConfig.Instance.UseAssetBundle;

    void Begin(string url, List<string> bundles)
    {
        startLoad = true;
        batchDownloadHelper = new SceneObject("Download", Object).Add<AssetBundleBatchLoadHelperItem>();
        batchDownloadHelper.setData(url, bundles, false);
        batchDownloadHelper.Load();
        Report(Step.Began);
    }

    void OnAllHere()
    {
        Report(Step.Done);
        AssetBundleManager.Instance.CheckBundles();
        Clear();
        if (!isSpecified)
            return;

        isSpecified = false;
        StartQuietDownload();
    }

    void Clear()
    {
        batchDownloadHelper.Existing()?.Object.Destroy();
        (batchDownloadHelper, startLoad) = (null, false);
    }

    /// <summary>Only what a feature asked for is told.</summary>
    void Report(Step step)
    {
        if (isSpecified)
            TableBI.SpecificDownload(CurDownloadTag, (int)step, (int)(GetProgressInfo()?.totalSize ?? 0), GameLoop.Current.Clocks.Device.DateTime.Ticks);
    }
}

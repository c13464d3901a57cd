namespace Petalwheel.Events;

/// <summary>Leads to the events. It shows their pictures in turn, and opens the one that is seen. While these are not on the device, it fetches them.</summary>
public sealed class SideButtonActivityEntry : BaseSideButton
{
    public float timeInterval = 5;

    /// <summary>What it shows while the pictures have to be fetched, and when all events that run have buttons of their own.</summary>
    public Sprite? download, usual;

    /// <summary>Those that have one. Their pictures are not shown twice.</summary>
    public ActivityId[] elsewhere = [];

    [Bind("Icon")] Picture icon = null!;

    [NotCopied] List<ActivityEntryConfig> entries = [];
    [NotCopied] int curPage;
    [NotCopied] double untilNext;

    public override bool IsEnable() => ActivityManager.Instance.SetActivityEntryConfig().Count > 0 || ActivityManager.Instance.IsWaiteLoadAsset;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.RemoveEventListener(EventKey.AssetBundleBatchLoadSucess, OnDownloadFinished);
        EventDispatcher.AddEventListener(EventKey.AssetBundleBatchLoadSucess, OnDownloadFinished);
        RefreshStatus();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.RemoveEventListener(EventKey.AssetBundleBatchLoadSucess, OnDownloadFinished);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventDispatcher.RemoveEventListener(EventKey.AssetBundleBatchLoadSucess, OnDownloadFinished);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (ActivityManager.Instance.IsWaiteLoadAsset)
            OpenDownload();
        else if ((entries.ElementAtOrDefault(curPage) ?? ActivityManager.Instance.SetActivityEntryConfig().FirstOrDefault()) is { logic.IsShow: true } entry)
            entry.logic.Show();
    }

    protected override void Update()
    {
        if (entries.Count < 2 || (untilNext -= Clocks.GameStep) > 0)
            return;

        curPage = (curPage + 1) % entries.Count;
        ShowEvent();
    }

    void RefreshStatus()
    {
        entries = ActivityManager.Instance.SetActivityEntryConfig().FindAll(entry => !elsewhere.Contains((ActivityId)entry.activityType));
        curPage = 0;
        ShowEvent();
    }

    void ShowEvent()
    {
        untilNext = timeInterval;
        icon.Sprite = entries.ElementAtOrDefault(curPage)?.logic.EnterEnterIcon ?? (ActivityManager.Instance.IsWaiteLoadAsset ? download : usual);
    }

    static void OpenDownload()
    {
        QuietDownLoadManager.Instance.StartSpecifiedDownload(DownloadKey.ACTIVITY);
        UIManager.Instance.ShowUI(UIModuleEnum.UIABDownload);
    }

    /// <summary>Events that had to wait for their pictures begin now.</summary>
    void OnDownloadFinished()
    {
        ActivityManager.Instance.RequestActy();
        RefreshStatus();
    }
}

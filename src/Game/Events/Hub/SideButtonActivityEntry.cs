namespace Petalwheel.Events;

/// <summary>
/// Leads to the events. It shows their pictures in turn, first of those in which something can be done, and opens the one that is seen; they can be swiped, round
/// and round. While a present waits in one of them, it has a badge and comes back to that one. While the pictures are not on the device, it fetches them.
/// </summary>
public sealed class SideButtonActivityEntry : BaseSideButton
{
    public float timeInterval = 5;

    /// <summary>What it shows while the pictures have to be fetched, and when all events that run have buttons of their own.</summary>
    public Sprite? download, usual;

    /// <summary>Those that have one. Their pictures are not shown twice.</summary>
    public ActivityId[] elsewhere = [];

    /// <summary>Nearer than this to its place a page stands still.</summary>
    const float Arrived = 0.002f;

    [Bind("Pages")] CommonPageView pageView = null!;
    [Bind("Pages/Viewport/Content")] SceneObject parent = null!;
    [Bind("Pages/Viewport/Content/Page")] SceneObject model = null!;

    [Bind("Badge")] SceneObject badge = null!;

    [NotCopied] readonly List<SceneObject> pages = [];
    [NotCopied] List<ActivityEntryConfig> entries = [];
    [NotCopied] double untilNext;
    [NotCopied] ScheduledCall? nextEnd;

    bool isMore => entries.Count > 1;

    /// <summary>The event that is seen. Before the first of several stands the last once more, and after the last the first.</summary>
    ActivityEntryConfig? Current => entries.ElementAtOrDefault(isMore ? (pageView.CurPageIndex + entries.Count - 1) % entries.Count : 0);

    public override bool IsEnable() => ActivityManager.Instance.SetActivityEntryConfig().Count > 0 || ActivityManager.Instance.IsWaiteLoadAsset;

    public override bool GetRedPointState() => badge.Active;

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
        nextEnd?.Stop();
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
        else if ((Current ?? ActivityManager.Instance.SetActivityEntryConfig().FirstOrDefault()) is { logic.IsShow: true } entry)
            entry.logic.Show();
    }

    protected override void OnCreated()
    {
        model.Active = false;
        pageView.OnPageChanged = _ => untilNext = timeInterval;
    }

    protected override void Update()
    {
        if (!isMore)
            return;

        if ((untilNext -= Clocks.GameStep) <= 0)
            pageView.TurnToPage(badge.Active ? 1 : Math.Min(pageView.CurPageIndex + 1, entries.Count + 1));

        if (pageView.CurPageIndex is var page && (page == 0 || page > entries.Count) && pageView.GetPosDiffValue() < Arrived)
            pageView.TurnToPage(page == 0 ? entries.Count : 1, immediately: true);
    }

    void RefreshStatus()
    {
        entries = [.. ActivityManager.Instance.SetActivityEntryConfig().Where(entry => !elsewhere.Contains((ActivityId)entry.activityType))
            .OrderBy(static entry => entry.logic switch { { CallsPlayer: true } => 0, { IsOpen: true, IsFinish: false } => 1, _ => 2 })];
        badge.Active = entries is [{ logic.CallsPlayer: true }, ..];
        pages.ForEach(static page => page.Destroy());
        pages.Clear();
        if (isMore)
            AddPage(entries[^1].logic.EnterEnterIcon);

        entries.ForEach(entry => AddPage(entry.logic.EnterEnterIcon));
        if (isMore)
            AddPage(entries[0].logic.EnterEnterIcon);
        else if (entries.Count == 0)
            AddPage(ActivityManager.Instance.IsWaiteLoadAsset ? download : usual);

        pageView.InitPage();
        pageView.TurnToPage(isMore ? 1 : 0, immediately: true);
        WaitForEnd();
    }

    /// <summary>An event that is over loses its picture, and with the last one the button goes too.</summary>
    void WaitForEnd()
    {
        nextEnd?.Stop();
        if (ActivityManager.Instance.SetActivityEntryConfig() is { Count: > 0 } running)
            nextEnd = Loop.Routines.After(running.Min(static entry => entry.logic.SecondsLeft), DropEnded, this, realTime: true);
    }

    void DropEnded()
    {
        if (IsEnable())
            RefreshStatus();
        else
            SetVisible(false, false);
    }

    void AddPage(Sprite? picture)
    {
        var page = model.Copy(parent);
        page.Active = true;
        page.Child<Picture>("Icon")!.Sprite = picture;
        pages.Add(page);
    }

    static void OpenDownload() => QuietDownLoadManager.Instance.Fetch(DownloadKey.ACTIVITY);

    /// <summary>Events that had to wait for their pictures begin now.</summary>
    void OnDownloadFinished()
    {
        ActivityManager.Instance.RequestActy();
        RefreshStatus();
    }
}

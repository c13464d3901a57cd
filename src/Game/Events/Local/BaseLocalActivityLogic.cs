using System.Diagnostics.CodeAnalysis;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>
/// An event that the game schedules by itself. <see cref="LocalActivityManager"/> gives it an entry of the list, a record of the save and its own
/// rows; from then on it tells the player, opens its screen and ends by the device's clock.
/// </summary>
public abstract class BaseLocalActivityLogic(int typeId, int groupId) : IActivityLogic
{
    /// <summary>Keys of the record. Whoever writes them says what their number tells; most only have to be there.</summary>
    public const int ActivateLevel = 0, FirstEnter = -1, PopEveryday = -2, FinishSymbol = -6, LastCutSceneSymbol = -9, StartTime = -10, Finish = -11, CurrentProgressSymbol = -12;

    protected const string Hub = "UIActivityEntry";

    const string AnnouncementUI = "UITipActivity", Bundle = "Activity";
    const int NoAnnouncement = 0, DailyAnnouncement = 2;

    ActivityItem? _activityInfo;

    /// <summary>The event is known to everyone whom it concerns, and has its deadline.</summary>
    bool _isActivityDataInit;

    public bool IsLocal => true;
    public int TypeID => typeId;
    public int GroupId => groupId;
    public int ID => ActyConfig?.Id ?? 0;
    public abstract DataAction BIAction { get; }

    /// <summary>The entry, the record and the rows of the run; none before the first one.</summary>
    public ActivityConfigData? ActyConfig { get; private set; }
    public LimitActivityData? ActivityData { get; private set; }
    protected DataAsset? ActyTable { get; private set; }

    public string UIName => ActyConfig?.UIName ?? "";
    public int PreCutScene => ActyConfig?.PreTaskId ?? 0;
    public int FinishCutScene => ActyConfig?.LastTaskId ?? 0;
    public Sprite? EnterEnterIcon => ActyConfig is { } entry ? Res.LoadResource<Sprite>(PathMapper.getActivityEnterIcon(entry.EnterIcon)) : null;

    public bool IsAssetDown => AssetBundleManager.Instance.IsAssetDone(Bundle);
    public bool IsShow => TryGetActivity(out _);
    public bool IsOpen => TryGetActivity(out var run) && SystemClock.Now < run.activity_end;
    public bool IsShowEndOpen => IsShow && !IsOpen;

    /// <summary>The player takes part.</summary>
    public bool IsEnter => IsAssetDown && IsShow && Has(FirstEnter);
    public bool IsEnterNotAsset => !IsAssetDown && (IsOpen || (IsShow && Has(FirstEnter)));

    /// <summary>Nothing is left to do in it.</summary>
    public virtual bool IsFinish => _isActivityDataInit && Has(Finish);

    /// <summary>Its time is up, or the player has got everything.</summary>
    public bool IsEnd => Has(FinishSymbol);

    /// <summary>What reports of the event's goods say about it.</summary>
    public Dictionary<string, string> Report => Const.FormatAction(BIAction, $"{ID}");

    /// <summary>The times between which the event can be seen now.</summary>
    public bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run)
    {
        run = _activityInfo is { } known && known.activity_show_start <= SystemClock.Now && SystemClock.Now <= known.activity_show_end ? known : null;
        return run is not null;
    }

    public virtual void Init()
    {
    }

    /// <summary>Begins a run or goes on with one. While it runs, each scene asks for it again.</summary>
    public virtual void Activate(ActivityConfigData entry, LimitActivityData record, DataAsset? table, bool isReset)
    {
        (ActyConfig, ActivityData, ActyTable) = (entry, record, table);
        _activityInfo = new ActivityItem(entry.Id, typeId, record[StartTime], entry.Duration);
        if (_isActivityDataInit)
            return;

        if (!IsAssetDown)
        {
            ActivityManager.Instance.ActivateAsset = true;
            return;
        }

        record[ActivateLevel] = DataManager.userInfo.Level;
        if (entry.PopAnnouncementType == NoAnnouncement)
            HandlePreCutSceneData();

        if (entry.IsInActivityEntry)
            ActivityManager.Instance.EnPool(new ActivityEntryConfig(entry.Id, _activityInfo.activity_end, entry.Priority, entry.UIName, this));

        RegisterOnlyOneEvent();
        LocalActivityManager.Instance.AddTimeTask(entry.Id, _activityInfo.activity_end, TimeEnd);
        _isActivityDataInit = true;
        if (UICommonLogic.IsOnMap)
            OnSceneFinish(SceneName.MapScene);
    }

    /// <summary>The player opens the event.</summary>
    public void Show()
    {
        if (ActyConfig is not { } entry)
            return;

        if (!Has(FirstEnter))
            Join();
        else if (entry.IsInActivityEntry)
            UIManager.Instance.ShowUI(Hub, entry.Id);
        else
            UIManager.Instance.ShowUI(entry.UIName);
    }

    /// <summary>Another account has taken over.</summary>
    public void Refresh()
    {
        if (_isActivityDataInit)
            UnRegisterEvent();

        (_isActivityDataInit, _activityInfo) = (false, null);
    }

    /// <summary>Its time is up. A second call finds nothing to end.</summary>
    public void TimeEnd()
    {
        if (!_isActivityDataInit || ActyConfig is not { } entry || ActivityData is not { } record)
            return;

        DebugUtil.Log("<color=#EF6B0B>活动结束 {0}=>{1}</color>", entry.Id, DataManager.userInfo.Level - record[ActivateLevel]);
        LocalActivityManager.End(entry, record);
        ActivityManager.Instance.DePool(entry.Id);
        LocalActivityManager.Instance.AddDelTaskTime(entry.Id);
        Refresh();
        EventDispatcher.TriggerEvent(EventKey.LocalActivityFinishOrEnd, entry);
    }

    /// <summary>After the end: the closing cutscene, for who has not seen it.</summary>
    public void PlayLastCutScene()
    {
        if (ActivityData is not { } record || Has(LastCutSceneSymbol) || Table.Task.Get(FinishCutScene) is not { } task)
            return;

        record[LastCutSceneSymbol] = DataManager.userInfo.Level;
        DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);
        if (task.TaskMail != 0)
            ActivityManager.Instance.MailLogic.AddNewMail(task.TaskMail);

        Play(task.Id, isFollowed: false);
    }

    /// <summary>The player has got everything. The event can still be looked at until its time is up.</summary>
    protected void TriggerFinish()
    {
        TableBI.ActLocal(ID, typeId, 3, ActyConfig!.LevelCount, ActyConfig.LevelCount);
        ActivityData![FinishSymbol] = SystemClock.Now;
    }

    /// <summary>The player takes part from now on.</summary>
    protected virtual void HandlePreCutSceneData()
    {
        if (Has(FirstEnter))
            return;

        if (PreCutScene != 0)
            DataManager.taskInfo.AddTaskIdToFinishedList(PreCutScene);

        ActivityData![FirstEnter] = DataManager.userInfo.Level;
        ActivityData[PopEveryday] = SystemClock.Now;
    }

    protected virtual void RegisterOnlyOneEvent() => EventDispatcher.AddEventListener<string>(EventKey.SceneFinishedLoading, OnSceneFinish);

    protected virtual void UnRegisterEvent() => EventDispatcher.RemoveEventListener<string>(EventKey.SceneFinishedLoading, OnSceneFinish);

    protected virtual void OnSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene || !IsOpen || ActyConfig is not { PopAnnouncementType: not NoAnnouncement } entry)
            return;

        if (!Has(FirstEnter))
            PopStackManager.Instance.EnActivityQueue(AnnouncementUI, entry.Rank, Announcement(entry, Join));
        else if (entry.PopAnnouncementType == DailyAnnouncement && !SystemClock.Instance.SameDay(ActivityData![PopEveryday], SystemClock.Now))
            PopStackManager.Instance.Push(AnnouncementUI, Announcement(entry, ComeBack));
    }

    object?[] Announcement(ActivityConfigData entry, Action whenRead) =>
        [LanguageTool.Get(entry.Title), LanguageTool.Get(entry.AnnouncementText), LanguageTool.Get("Button_ok"), _activityInfo, whenRead, PathMapper.getAnnouncementImage(entry.AnnouncementImagePath)];

    void Join()
    {
        HandlePreCutSceneData();
        Play(PreCutScene, isFollowed: true);
    }

    void ComeBack()
    {
        ActivityData![PopEveryday] = SystemClock.Now;
        Play(0, isFollowed: true);
    }

    /// <summary>Shows the cutscene of a task, if there is one, and then the event's screen, if wanted.</summary>
    void Play(int taskId, bool isFollowed)
    {
        var queue = PopStackManager.Instance;
        var screen = !isFollowed ? "" : ActyConfig!.IsInActivityEntry ? Hub : UIName;
        if (Table.Task.Get(taskId)?.EndBuild is { Length: > 0 } cutscene)
            queue.EnQueueCutScene(new PopCutSceneData(cutscene, screen, null, null, ID, true));
        else if (screen != "")
            queue.EnQueue(screen, ID, true);

        queue.Pop();
    }

    protected bool Has(int key) => ActivityData?.ContainsKey(key) ?? false;
}

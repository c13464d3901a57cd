namespace Petalwheel.Events;

/// <summary>
/// Runs events that need no server, by the device's clock: of each group one at a time, with a rest after it. Whenever a scene is there, it goes on
/// with what runs and begins what is due.
/// </summary>
public sealed partial class LocalActivityManager : D_MonoSingleton<LocalActivityManager>
{
    /// <summary>Where the list of all events stands, and the rows of each.</summary>
    public const string Folder = "GameData/LocalActivityData/", List = Folder + "LocalActivityConfigNew";

    const string LocalCDGroupSymbol = "LocalCDGroupSymbol";
    const int FirstTask = 10001;

    /// <summary>By group, the events that may begin.</summary>
    readonly SortedDictionary<int, List<ActivityConfigData>> waitActy = [];
    bool isInit;

    /// <summary>By group, the event that runs.</summary>
    public Dictionary<int, ActivityConfigData> RunActy { get; } = [];

    public static LocalActivityConfig ConfigNew => Res.LoadResource<LocalActivityConfig>(List) ?? new();

    public LocalTradeActivityLogic LocalTradeActivityLogic { get; } = new((int)ActivityId.Trade, 1);
    public LocalAccumulationActivityLogic LocalAccumulationActivityLogic { get; } = new((int)ActivityId.Accumulation, 1);
    public LocalThemeActivityLogic LocalThemeActivityLogic { get; } = new((int)ActivityId.Theme, 2);
    public LocalBallActivityLogic LocalBallActivityLogic { get; } = new((int)ActivityId.Ball, 1);
    public LocalTraffickingSellLogic LocalTraffickingSellLogic { get; } = new((int)ActivityId.TraffickingSell, 1);
    public LocalSlotMachineActivityLogic LocalSlotMachineActivityLogic { get; } = new((int)ActivityId.SlotMachine, 1);

    BaseLocalActivityLogic[] Logics => field ??= [LocalTradeActivityLogic, LocalAccumulationActivityLogic, LocalThemeActivityLogic, LocalBallActivityLogic, LocalTraffickingSellLogic, LocalSlotMachineActivityLogic];

    static StorageDictionary<string, int> CDDic => StorageManager.User.CDRecord;
    static StorageDictionary<string, LimitActivityData> careerActivityData => StorageManager.Instance.GetStorage<StorageActivityInfo>().CareerActivityData;

    public void Init()
    {
        if (isInit)
            return;

        isInit = true;
        EventDispatcher.AddEventListener(EventKey.OnRoomUnlock, _ => UpdateActivity());
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, _ => UpdateActivity());
        EventDispatcher.AddEventListener(EventKey.TaskFinished, OnTaskFinished);
        EventDispatcher.AddEventListener(EventKey.LocalActivityFinishOrEnd, OnLocalActivityFinish);
        Array.ForEach(Logics, static logic => logic.Init());
    }

    /// <summary>Another account has taken over. Its events go on at the next scene.</summary>
    public void Refresh()
    {
        waitActy.Clear();
        RunActy.Clear();
        timeTasks.Clear();
        tempTimeTasks.Clear();
        delTimeTasks.Clear();
        Array.ForEach(Logics, static logic => logic.Refresh());
    }

    public bool IsRunActy(int id) => RunActy.Values.Any(entry => entry.Id == id);

    public bool isRunActyType(int typeId) => RunActy.Values.Any(entry => entry.ActivityType == typeId);

    public IReadOnlyList<BaseLocalActivityLogic> AllEvents => Logics;

    public BaseLocalActivityLogic? GetActivityLogic(int type) => Array.Find(Logics, logic => logic.TypeID == type);

    public static DataAsset? GetActivityData(ActivityConfigData? config) => config is null ? null : Res.LoadResource<DataAsset>(Folder + config.sheet);

    /// <summary>Counts all events of a room as over that come once, whether they have been or not.</summary>
    public static void SetFinishRoom(string roomId)
    {
        if (!ConfigNew.RoomDic.TryGetValue(roomId, out var events))
            return;

        foreach (var entry in events)
        {
            careerActivityData.Remove(KeyOf(entry));
            NewRecord(entry)[BaseLocalActivityLogic.FinishSymbol] = SystemClock.Now;
        }

        Log.Info(roomId + " Finish");
    }

    /// <summary>Goes on with the events that run, and lets each free group begin one of those that wait.</summary>
    public void UpdateActivity()
    {
        waitActy.Clear();
        ConfigNew.activityConfigs.ForEach(HandleData);
        foreach (var (group, waiting) in waitActy.Reverse())
        {
            if (!RunActy.ContainsKey(group) && waiting.Find(MayBegin) is { } next)
                SetRunningActy(next);
        }
    }

    /// <summary>An event that has begun goes on until its time is up. Those that come again and again wait for their next turn meanwhile.</summary>
    void HandleData(ActivityConfigData entry)
    {
        if (GetActivityLogic(entry.ActivityType) is null)
        {
            DebugUtil.LogError("The local event {0} is of the kind {1}, which does not exist", entry.Id, entry.ActivityType);
            return;
        }

        var record = RecordOf(entry);
        if (record is null || entry.IsLowestAward)
            AddWaiteList(entry);

        if (record is null)
            return;

        if (!IsActivityEnd(entry, record))
            GoOn(entry, record);
        else if (IsRunActy(entry.Id))
            LogicOf(entry).TimeEnd();
        else if (record.ContainsKey(BaseLocalActivityLogic.StartTime))
            LogicOf(entry).EndAway(entry, record, GetActivityData(entry));
    }

    /// <summary>An event begins only while the player has some levels ahead, and not for a prize that is there already.</summary>
    void AddWaiteList(ActivityConfigData entry)
    {
        if (!LevelManager.HasLevelsAhead(Table.GameConst.LockLocalActivityLevel))
            return;

        if (!entry.IsLowestAward && IsExistAward(entry))
        {
            NewRecord(entry)[BaseLocalActivityLogic.FinishSymbol] = SystemClock.Now;
            return;
        }

        if (!waitActy.TryGetValue(entry.GroupId, out var waiting))
            waitActy[entry.GroupId] = waiting = [];

        waiting.Add(entry);
    }

    /// <summary>Its condition holds, its group has rested, and the server has no event of the same kind.</summary>
    static bool MayBegin(ActivityConfigData entry) =>
        ConditionManager.Instance.CheckCondition(entry.Condition) && !IsResting(entry) && LikelyServerTime >= ActivityManager.GetGMActyEndTime(entry.ActivityType)
        && ActivityManager.Instance.GetActivityLogic(entry.ActivityType) is not { IsExpected: true };

    internal void SetRunningActy(ActivityConfigData entry)
    {
        var record = RecordOf(entry) ?? NewRecord(entry);
        record.Clear();
        record[BaseLocalActivityLogic.StartTime] = SystemClock.Now;
        TableBI.ActLocal(entry.Id, entry.ActivityType, 1, entry.LevelCount, 0);
        DebugUtil.Log("<color=#EF6B0B>新活动开始 {0}</color>", entry.Id);
        ActivateActy(entry, record, isReset: true);
    }

    void GoOn(ActivityConfigData entry, LimitActivityData record)
    {
        if (RunActy.TryGetValue(entry.GroupId, out var running) && running != entry)
        {
            DebugUtil.LogWarning("{0} is running", running.Id);
            return;
        }

        // The player has set the clock back: the event would lie in the future.
        if (record[BaseLocalActivityLogic.StartTime] > SystemClock.Now)
            record[BaseLocalActivityLogic.StartTime] = SystemClock.Now;

        ActivateActy(entry, record, isReset: false);
    }

    void ActivateActy(ActivityConfigData entry, LimitActivityData record, bool isReset)
    {
        var logic = LogicOf(entry);
        RunActy[entry.GroupId] = entry;
        SetCDTime(entry.GroupId, record[BaseLocalActivityLogic.StartTime] + entry.Duration + entry.CD);
        DebugUtil.Log("<color=#EF6B0B>激活活动 {0}</color>", entry.Id);
        logic.Activate(entry, record, GetActivityData(entry), isReset);
    }

    /// <summary>The group begins its next event when it has rested.</summary>
    void OnLocalActivityFinish(ActivityConfigData entry)
    {
        if (!RunActy.Remove(entry.GroupId))
            DebugUtil.LogError("运行活动id错误{0}", entry.Id);

        DebugUtil.Log("<color=#EF6B0B>活动完成 {0}</color>", entry.Id);
    }

    void OnTaskFinished(int task)
    {
        if (task == FirstTask)
            UpdateActivity();
    }

    BaseLocalActivityLogic LogicOf(ActivityConfigData entry) => GetActivityLogic(entry.ActivityType)!;

    static LimitActivityData? RecordOf(ActivityConfigData entry) => careerActivityData.GetValueOrDefault(KeyOf(entry));

    static LimitActivityData NewRecord(ActivityConfigData entry)
    {
        var record = new LimitActivityData { ActivityType = entry.ActivityType, ID = entry.Id };
        careerActivityData.Add(KeyOf(entry), record);
        return record;
    }

    static string KeyOf(ActivityConfigData entry) => $"{entry.ActivityType}_{entry.Id}";

    static bool IsActivityEnd(ActivityConfigData entry, LimitActivityData record) => SystemClock.Now - record[BaseLocalActivityLogic.StartTime] >= entry.Duration;

    /// <summary>Without a server the device's clock has to do, or one of its events would keep the game's own away for ever.</summary>
    static int LikelyServerTime => SystemClock.ServerTime is > 0 and var time ? time : SystemClock.Now;

    static bool IsExistAward(ActivityConfigData entry) => entry.AwardList.Exists(DataManager.userInfo.IsOwn);

    /// <summary>From when on a group may begin its next event.</summary>
    static int GetCDTime(int group) => CDDic.GetValueOrDefault(GetGroupCdSymbol(group));

    static void SetCDTime(int group, int time) => CDDic[GetGroupCdSymbol(group)] = time;

    static string GetGroupCdSymbol(int group) => $"{LocalCDGroupSymbol}_{group}";

    /// <summary>A rest that would be longer than any event with its rest was noted by a clock that has been set back since.</summary>
    static bool IsResting(ActivityConfigData entry)
    {
        var left = GetCDTime(entry.GroupId) - SystemClock.Now;
        return left > 0 && left <= ConfigNew.activityConfigs.Where(other => other.GroupId == entry.GroupId).Max(static other => other.Duration + other.CD);
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>
/// An event that the server schedules. It waits until the calendar lists a run of its kind, the run's rows are here, and the player has come far
/// enough; then it takes the run on. When that is over it waits for the next one.
/// </summary>
public abstract class BaseActivityLogic(int typeId) : ActivityLogic(typeId)
{
    const string FromLibrary = "_";

    /// <summary>Key of the record: when the run began.</summary>
    const int RunStart = -13;

    static EventEndEmailLogic Seasons => ActivityManager.Instance.EventEndEmailLogic;
    static StorageDictionary<string, LimitActivityData> Records => StorageManager.Instance.GetStorage<StorageActivityInfo>().LimitActivity_Data;

    public override bool IsLocal => false;
    public override int Now => SystemClock.ServerTime;

    public override int LevelsLeft =>
        IsOpen && LevelManager.GetLevelSheet(TypeID, ID) != "" && LevelManager.GetActivityLevelProgress(TypeID, ID) is var levels ? Math.Max(0, levels.field2 - levels.field1) : 0;

    /// <summary>So many levels of the story lead to its last target. It does not begin for who has fewer left; 0 when others can take their place.</summary>
    protected virtual int LivesOnStory => 0;

    /// <summary>The player can join a run now or soon. Until it is over, the game's own event of that kind does not begin.</summary>
    public bool IsExpected => TypeID != (int)ActivityId.Ball && ServerDataManager.activityInfo.TryGetActivityItem(TypeID, out var run) && run.activity_show_end >= Now
        && GMTable.ActivityConfig.Get(run.activity_id_int) is { } config && IsFor(config);

    /// <summary>Its runs have a sheet of their own, without which they cannot begin.</summary>
    protected internal virtual bool HasSheet => true;

    /// <summary>Looks for a run. Asked whenever the player comes into the villa.</summary>
    public void RequestActivity()
    {
        if (!TryGetActivity(out _))
            ReissueLastSeasonEmailReward();
    }

    /// <summary>The run that can be seen now. One that has not been taken on yet is taken on.</summary>
    public override bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run)
    {
        if (Run is not null && !IsShow)
            Leave();

        if (Run is null && FindRun() is var (item, config))
            Begin(item, config);

        return base.TryGetActivity(out run);
    }

    /// <summary>The sheet with the levels of this run; none before there is one.</summary>
    public virtual string? GetLevelSheet() => ActivityData?.LevelSheet;

    /// <summary>The player may take part in a run: it can begin, or has begun and goes on whatever has become of its condition since.</summary>
    public bool IsFor(GMTableActivityConfig config) => HasBegun(config.Id) || CanBegin(config);

    protected virtual bool HasBegun(int run) => Records.ContainsKey(KeyOf(run));

    /// <summary>The player has come far enough for a run, and not too far.</summary>
    protected internal virtual bool CanBegin(GMTableActivityConfig config) =>
        ConditionManager.Instance.CheckCondition(config.Condition) && (LivesOnStory == 0 || LevelManager.HasLevelsAhead(LivesOnStory));

    /// <summary>Nobody sees the run any more. What only its pages needed can go.</summary>
    protected virtual void Forget(int run)
    {
    }

    /// <summary>Hears of each level that is won: those of the story, and when it has none left, those of events.</summary>
    protected void HearOfLevels(Action won)
    {
        Hear(EventKey.MainLevelChange, (_, _) => won());
        Hear(EventKey.ActyLevelChange, (activity, before, now, reward) =>
        {
            if (LevelManager.CompleteAllLevel())
                won();
        });
    }

    protected override void OnSceneFinish(string scene)
    {
        base.OnSceneFinish(scene);
        if (scene == SceneName.MapScene && IsShowEndOpen)
            SendLeftovers();
    }

    /// <summary>The event speaks for itself.</summary>
    protected override void JoinUnasked() => Join();

    void Begin(ActivityItem item, GMTableActivityConfig config)
    {
        using var rest = new PlayCounts.Rest();
        ReissueLastSeasonEmailReward(next: item.activity_id_int);
        var record = RecordOf(item, out var isNew);
        SetActivityConfig(config, record, item);
        if (isNew)
            NewActyHandle();

        Seasons.AddNewEventJoinedData(ID, TypeID, item.activity_end);
        ActivityManager.SetGMActyEndTime(TypeID, item.activity_show_end);
        InitLevelSheet(config, record);
        Begin();
    }

    /// <summary>What the save knows of a run. A new one gets an empty record.</summary>
    protected LimitActivityData RecordOf(ActivityItem run, out bool isNew)
    {
        var key = KeyOf(run.activity_id_int);
        isNew = !Records.ContainsKey(key);
        if (isNew)
        {
            Records.Add(key, new LimitActivityData { ActivityType = TypeID, ID = run.activity_id_int });
            Records[key][RunStart] = run.activity_start;
        }

        return Records[key];
    }

    /// <summary>For an event whose runs get no such letter: forgets those that began over a month ago.</summary>
    protected void DropOldRecords()
    {
        foreach (var (key, _) in Records.Where(entry => entry.Value.ActivityType == TypeID && entry.Value[RunStart] <= EventEndEmailLogic.OldestKept).ToArray())
            Records.Remove(key);
    }

    /// <summary>
    /// Sends what is left of runs that ended while the player was away. For that the event has their rows once more. Their records stay for another month.
    /// </summary>
    void ReissueLastSeasonEmailReward(int next = 0)
    {
        foreach (var season in Seasons.TakeOld(TypeID))
        {
            Records.Remove(KeyOf(season.ActivityId));
            StorageManager.Instance.GetStorage<StorageActivityInfo>().KeyChallenge_Data.Remove(season.ActivityId);
        }

        foreach (var season in Seasons.GetEnded(TypeID).Where(season => season.ActivityId != next).ToList())
        {
            if (!Records.TryGetValue(KeyOf(season.ActivityId), out var record) || GMTable.ActivityConfig.Get(season.ActivityId) is not { } config
                || (SheetCache.Read(config.sheet) is var rows && rows is null && HasSheet))
                continue;

            Seasons.UpdateSendEventEndEmail(season.ActivityId);
            SetActivityConfig(config, record, new ActivityItem(season.ActivityId, TypeID, record[RunStart], season.ActivityEndTime - record[RunStart]));
            GMTable.Lend(GetSheetName(config.sheet), rows ?? "[]", SendLeftovers);
            Forget(season.ActivityId);
        }
    }

    string KeyOf(int run) => $"{TypeID}_{run}";

    (ActivityItem, GMTableActivityConfig)? FindRun()
    {
        if (!ActivityManager.IsActivityConfigInit || !ServerDataManager.activityInfo.TryGetActivityItem(TypeID, out var item)
            || item.activity_show_start > Now || item.activity_show_end < Now
            || GMTable.ActivityConfig.Get(item.activity_id_int) is not { } config
            || (HasSheet && !GMManager.TableIsInit(GetSheetName(config.sheet)))
            || !IsFor(config)
            || (TypeID != (int)ActivityId.Ball && LocalActivityManager.Instance.isRunActyType(TypeID)))
            return null;

        ActivityManager.Instance.ActivateAsset = true;
        return IsAssetDown ? (item, config) : null;
    }

    /// <summary>The kind of rows that a run needs, without its number.</summary>
    static string GetSheetName(string sheet) => sheet[..Math.Max(0, sheet.LastIndexOf('_'))];

    /// <summary>The library of levels may choose by how far the player is; it is asked again each time.</summary>
    static void InitLevelSheet(GMTableActivityConfig config, LimitActivityData record)
    {
        var chosen = config.LevelSheet != FromLibrary
            ? config.LevelSheet
            : Table.LevelLib.GetAll().Find(row => row.ActyId == config.Id && ConditionManager.Instance.CheckCondition(row.Conditon))?.LevelSheet ?? record.LevelSheet;
        if (record.LevelSheet != chosen)
            record.LevelSheet = chosen;
    }
}

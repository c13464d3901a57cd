namespace Petalwheel.Events;

/// <summary>
/// An event that the game schedules by itself. <see cref="LocalActivityManager"/> gives it an entry of the list, a record of the save and its own
/// rows; it ends by the device's clock.
/// </summary>
public abstract class BaseLocalActivityLogic(int typeId, int groupId) : ActivityLogic(typeId)
{
    public const int StartTime = -10, CurrentProgressSymbol = -12;

    public override bool IsLocal => true;
    public override int GroupId => groupId;
    public override ActivityConfigData? ActyConfig => Config as ActivityConfigData;
    public override int Now => SystemClock.Now;

    /// <summary>Its time is up, or the player has got everything.</summary>
    public bool IsEnd => Has(FinishSymbol);

    /// <summary>The player has got everything, and the closing scene waits until no screen is open.</summary>
    public bool IsClosing => IsEnd && HasClosing;

    protected DataAsset? ActyTable { get; private set; }

    /// <summary>A run has ended while the game was closed.</summary>
    public void EndAway(ActivityConfigData entry, LimitActivityData record, DataAsset? table)
    {
        SetActivityConfig(entry, record, RunOf(entry, record));
        ActyTable = table;
        End();
        Leave();
    }

    /// <summary>Begins a run or goes on with one. While it runs, each scene asks for it again.</summary>
    public virtual void Activate(ActivityConfigData entry, LimitActivityData record, DataAsset? table, bool isReset)
    {
        using var rest = new PlayCounts.Rest();
        var run = RunOf(entry, record);
        SetActivityConfig(entry, record, run);
        ActyTable = table;
        if (isReset)
            NewActyHandle();

        if (IsActivityDataInit)
            return;

        if (!IsAssetDown)
        {
            ActivityManager.Instance.ActivateAsset = true;
            return;
        }

        record[ActivateLevel] = DataManager.userInfo.Level;
        LocalActivityManager.Instance.AddTimeTask(entry.Id, run.activity_end, OnTimeUp);
        Begin();
    }

    /// <summary>Whoever is in a level finds the end in the villa: until then what lies in the level counts, and the closing scene has its place there.</summary>
    void OnTimeUp()
    {
        if (SceneLoadManager.GetActiveSceneName() != SceneName.GamePlayScene)
            TimeEnd();
    }

    /// <summary>Its time is up. A second call finds nothing to end.</summary>
    public void TimeEnd()
    {
        if (Run is null || ActyConfig is not { } entry || ActivityData is not { } record)
            return;

        DebugUtil.Log("<color=#EF6B0B>活动结束 {0}=>{1}</color>", entry.Id, DataManager.userInfo.Level - record[ActivateLevel]);
        End();
        HandleActivityFinish(entry);
    }

    /// <summary>Its page and its button go, and its group is free for the next event.</summary>
    void HandleActivityFinish(ActivityConfigData entry)
    {
        ActivityManager.Instance.DePool(entry.Id);
        LocalActivityManager.Instance.AddDelTaskTime(entry.Id);
        Refresh();
        EventDispatcher.TriggerEvent(EventKey.LocalActivityFinishOrEnd, entry);
    }

    /// <summary>Hears of each level of the story that is won. The one that was under way when the time was up is the last.</summary>
    protected void HearOfStory(Action won)
    {
        var counts = true;
        Hear(EventKey.MainLevelChange, (_, _) =>
        {
            if (counts)
                won();

            counts = IsOpen;
        });
    }

    protected override void AnnounceAgain(string screen, int rank, object?[] about) => PopStackManager.Instance.PushWhenQuiet(screen, about);

    ActivityItem RunOf(ActivityConfigData entry, LimitActivityData record) => new(entry.Id, TypeID, record[StartTime], entry.Duration);

    /// <summary>Without a start no clock that is set back can bring the run again.</summary>
    void End()
    {
        SendLeftovers();
        if (SeesClosing)
            PlayLastCutScene();

        var record = ActivityData!;
        record[FinishSymbol] = SystemClock.Now;
        record.RemoveKey(StartTime);
        TableBI.ActLocal(ID, TypeID, 2, ActyConfig!.LevelCount, record[CurrentProgressSymbol]);
    }

    /// <summary>The player has got everything. The event can still be looked at until its time is up.</summary>
    protected void TriggerFinish()
    {
        TableBI.ActLocal(ID, TypeID, 3, ActyConfig!.LevelCount, ActyConfig.LevelCount);
        ActivityData![FinishSymbol] = SystemClock.Now;
        PlayLastCutScene();
    }
}

/*
 * Runs the race on the game's own record and leaves the rules to IRace, for which it supplies
 * rows, runners and storage. Activate notes the player's level at the start, and Won counts from
 * there. Each story level that is won goes through OnLevelFinish to UpdateLevel, which moves the
 * runners and writes Places.
 */
namespace Petalwheel.Events;

/// <summary>The race that the game holds by itself. Every main level that is won is a step.</summary>
public sealed class LocalBallActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), IRace
{
    const int ChoiceMade = -8;

    public override DataAction BIAction => DataAction.ActTouchdown;
    public IReadOnlyList<IRaceGift> Rows => (ActyTable as BallTable)?.GetAll() ?? [];
    public string[] Runners => Table.string2ArrayString(ActyConfig?.ExtraParams);
    /// <summary>
    /// Without a config the end lies out of reach, so no runner can finish.
    /// </summary>
    public int GetEndPointLevelNum => ActyConfig?.LevelCount ?? int.MaxValue;
    /// <summary>
    /// Begun at level 40 and now at 47, the player has won 7. The value may pass the end;
    /// UpdPlayerProcess caps it.
    /// </summary>
    public int Won => DataManager.userInfo.Level - ActivityData!.BallInitialLevel;
    public override bool CallsPlayer => ((IRace)this).Waiting.Any();
    public bool ShouldShowBallNotifyTip => !Has(ChoiceMade);

    string? IRace.Chosen { get => ActivityData?.BallSelectTextureName; set => ActivityData!.BallSelectTextureName = value; }
    string? IRace.Given { get => ActivityData?.BallAwardRecord; set => ActivityData!.BallAwardRecord = value; }
    int IRace.FirstDayLevels { get => ActivityData!.BallFirstDayCompleteLevel; set => ActivityData!.BallFirstDayCompleteLevel = value; }
    int IRace.LastStep { get; set; }
    int? IRace.Seen { get; set; }

    string? IRace.Places
    {
        get => ActivityData?.BallProgress;
        set
        {
            ActivityData!.BallProgress = value;
            // Has to follow the line above, because GetProcessList reads Places back. The own
            // runner is first, so "8,4,6" records a progress of 8.
            ActivityData[CurrentProgressSymbol] = ((IRace)this).GetProcessList().FirstOrDefault();
        }
    }

    void IRace.SetSelectBallTipShowState() => ActivityData![ChoiceMade] = DataManager.userInfo.Level;

    public override void Activate(ActivityConfigData entry, LimitActivityData record, DataAsset? table, bool isReset)
    {
        base.Activate(entry, record, table, isReset);
        // Zero means that this record has no start yet. A record that is activated again keeps its
        // first level, or the steps won so far would be lost.
        if (record.BallInitialLevel != 0)
            return;

        record.BallInitialLevel = DataManager.userInfo.Level;
        record.BallInitialDate = SystemClock.Now;
    }

    void IRace.EnterLevel() => LevelManager.EnterGamePlay();

    void IRace.Finish() => TriggerFinish();

    protected override List<Goods> TakeLeftovers() => ((IRace)this).TakeReached();

    protected override void CheckActivityData() => ((IRace)this).Seen = null;

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfStory(OnLevelFinish);
    }

    /// <summary>Opens the event when the level has brought a gift.</summary>
    void OnLevelFinish()
    {
        // UpdateLevel has to run for every level, as it moves the race on; only its answer decides
        // about the news.
        if (((IRace)this).UpdateLevel())
            ActivityManager.Instance.News.Add(this);
    }
}

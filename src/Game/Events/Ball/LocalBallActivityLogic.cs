using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>The race that the game holds by itself. Every main level that is won is a step.</summary>
public sealed class LocalBallActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId)
{
    const int ChoiceMade = -8, SecondDay = 2, SecondsBetweenHurries = 800;

    /// <summary>When the race last went on in this run of the game.</summary>
    int _lastStamp;

    public override DataAction BIAction => DataAction.ActTouchdown;
    public IReadOnlyList<BallData> Rows => (ActyTable as BallTable)?.GetAll() ?? [];
    public string HelpDesc => ActyConfig?.HelpDesc ?? "";

    /// <summary>How many levels lead to the end.</summary>
    public int GetEndPointLevelNum => ActyConfig?.LevelCount ?? int.MaxValue;

    /// <summary>The player has not chosen a runner yet.</summary>
    public bool ShouldShowBallNotifyTip => !Has(ChoiceMade);

    static Random Chance => GameLoop.Current.Random;

    /// <summary>The runners, the player's own first.</summary>
    public List<string> GetBallTextureList() =>
        [.. Table.string2ArrayString(ActyConfig?.ExtraParams).OrderBy(name => name == ActivityData?.BallSelectTextureName ? 0 : 1)];

    /// <summary>Where they are.</summary>
    public List<int> GetProcessList() => [.. Table.string2ArrayInt(ActivityData?.BallProgress)];

    public void ConfirmSelectBallTexture(string name)
    {
        ActivityData!.BallSelectTextureName = name;
        ActivityData[ChoiceMade] = DataManager.userInfo.Level;
    }

    public override void Activate(ActivityConfigData entry, LimitActivityData record, DataAsset? table, bool isReset)
    {
        base.Activate(entry, record, table, isReset);
        if (record.BallInitialLevel != 0)
            return;

        record.BallInitialLevel = DataManager.userInfo.Level;
        record.BallInitialDate = SystemClock.Now;
    }

    /// <summary>Brings the race up to date: after a level, or when it is looked at.</summary>
    public void UpdPlayerProcess(bool completeLevel)
    {
        var (end, places, runners) = (GetEndPointLevelNum, GetProcessList(), GetBallTextureList().Count);
        if (!IsOpen || runners == 0 || places.FirstOrDefault() >= end)
            return;

        var own = Math.Min(end, DataManager.userInfo.Level - ActivityData!.BallInitialLevel);
        var isBehind = IsInSpecialState;
        var most = Math.Min(end - 1, isBehind ? 2 * (end / TotalDays) : completeLevel ? own : 0);
        if (isBehind)
            RaceField.Hurry(places, most, Chance);

        _lastStamp = SystemClock.Now;
        ActivityData[CurrentProgressSymbol] = own;
        ActivityData.BallProgress = string.Join(',', RaceField.Step(places, own, runners, most, Chance));
    }

    public bool IsGetReward(BallData row) => Table.string2ArrayInt(ActivityData?.BallAwardRecord).Contains(row.Id);

    /// <summary>Gives the gifts that the player has come past, each once.</summary>
    public List<Triangle<int, int, int>> GetRewards()
    {
        List<Triangle<int, int, int>> rewards = [];
        var place = GetProcessList().FirstOrDefault();
        foreach (var row in Rows.Where(row => row.ProcessNum <= place && !IsGetReward(row)))
        {
            ActivityData!.BallAwardRecord += $",{row.Id}";
            rewards.AddRange(row.Reward);
        }

        if (rewards.Count == 0)
            return rewards;

        DataManager.userInfo.ChangeGoodsCountWithFly(rewards);
        DataManager.userInfo.ChangeGoodsCount(rewards, Report, Const.LocalSource);
        CommonUtil.SetUserInfoSkinAndSetMapNotMoveCam(rewards);
        if (Rows.All(IsGetReward))
            TriggerFinish();

        return rewards;
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        EventDispatcher.AddEventListener<int, int>(EventKey.MainLevelChange, OnLevelFinish);
    }

    protected override void UnRegisterEvent()
    {
        base.UnRegisterEvent();
        EventDispatcher.RemoveEventListener<int, int>(EventKey.MainLevelChange, OnLevelFinish);
    }

    /// <summary>Opens the event when the level has brought a gift.</summary>
    void OnLevelFinish(int before, int now)
    {
        if (Today == 1)
            ActivityData!.BallFirstDayCompleteLevel++;

        UpdPlayerProcess(completeLevel: true);
        var place = GetProcessList().FirstOrDefault();
        if (Rows.Any(row => row.ProcessNum == place && !IsGetReward(row)))
            PopStackManager.Instance.EnQueue(Hub, ID);
    }

    bool IsInSpecialState => Today == SecondDay && ActivityData!.BallFirstDayCompleteLevel < GetEndPointLevelNum / TotalDays && SystemClock.Now - _lastStamp > SecondsBetweenHurries;

    /// <summary>The day of the event, counted from 1, and how many it has.</summary>
    int Today => DaysUntil(SystemClock.Now);
    int TotalDays => TryGetActivity(out var run) ? DaysUntil(run.activity_end) : 1;

    int DaysUntil(int time) => TryGetActivity(out var run) ? (SystemClock.SecondToDateTime(time).Date - SystemClock.SecondToDateTime(run.activity_start).Date).Days + 1 : 0;
}

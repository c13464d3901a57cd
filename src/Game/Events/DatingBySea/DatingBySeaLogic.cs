namespace Petalwheel.Events;

/// <summary>Letters from the sea: levels of the story wash up one after the other, each with a gift. Who has read all of them gets what they led to.</summary>
public sealed class DatingBySeaLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int MainLevel = -100;

    public override DataAction BIAction => DataAction.DatingBySea;

    /// <summary>How many levels were won since it began, or paid for.</summary>
    public int CurMainLvlNum { get => ActivityData?[MainLevel] ?? 0; set => ActivityData![MainLevel] = value; }

    /// <summary>The player has gone to the next level from the event's page and wants to come back there.</summary>
    [NotSaved] public bool IsEnterMainLvlFromUIBtn { get; set; }

    public override bool CallsPlayer => GetDue() is not null;

    public override bool IsFinish => GetFinalRewardInfo() is { } final && CheckGiftIsGot(final.Id);

    /// <summary>The letters in their order, without what they lead to.</summary>
    public static List<GMTableDatingBySea> GetAllStageData() => [.. GMTable.DatingBySea.GetAll().Where(static row => row.LevelNum != 0).OrderBy(static row => row.Id)];

    public static GMTableDatingBySea? GetFinalRewardInfo() => GMTable.DatingBySea.GetAll().LastOrDefault(static row => row.LevelNum == 0);

    /// <summary>The letter that comes next; none when all have been read.</summary>
    public GMTableDatingBySea? GetCurStageTable() => GetAllStageData().Find(stage => !CheckGiftIsGot(stage.Id));

    public int GetFinishedStageCount() => GetAllStageData().Count(stage => CheckGiftIsGot(stage.Id));

    /// <summary>How many levels count for the next letter, how many it needs, and which it is. What was won beyond a letter counts for the one after it.</summary>
    public Int3 GetCurStageSchedule()
    {
        var (won, next) = (CurMainLvlNum - GetAllStageData().Where(stage => CheckGiftIsGot(stage.Id)).Sum(static stage => stage.LevelNum), GetCurStageTable());
        return new Int3(Math.Max(0, won), next?.LevelNum ?? 0, next?.Id ?? 0);
    }

    /// <summary>A letter has been read, or the player has what all of them lead to.</summary>
    public bool CheckGiftIsGot(int row) => Has(row);

    public NormalRewardGetState CheckStageGiftState(GMTableDatingBySea stage)
    {
        var way = GetCurStageSchedule();
        return CheckGiftIsGot(stage.Id) ? NormalRewardGetState.IsGot
            : way.field3 == stage.Id && way.field1 >= way.field2 ? NormalRewardGetState.UnLock
            : NormalRewardGetState.Lock;
    }

    /// <summary>Of what all letters lead to.</summary>
    public NormalRewardGetState CheckFinalGiftState() =>
        IsFinish ? NormalRewardGetState.IsGot : GetCurStageTable() is null ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;

    /// <summary>What waits for the player now.</summary>
    public GMTableDatingBySea? GetDue()
    {
        var next = GetCurStageTable();
        var state = next is null ? CheckFinalGiftState() : CheckStageGiftState(next);
        return state == NormalRewardGetState.UnLock ? next ?? GetFinalRewardInfo() : null;
    }

    /// <summary>Pays for the levels that the next letter still needs, if any. The wallet asks first; the answer tells whether it was paid.</summary>
    public void BuyLevels(GMTableDatingBySea stage, Action<bool> answer)
    {
        if (GetDue() == stage)
        {
            answer(true);
            return;
        }

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.ACoin, -stage.Consume, 0, BIDatingBySea(stage.Id), Source, isPaid =>
        {
            if (isPaid)
                TryRefreshMainLvlNum(stage);

            answer(isPaid);
        });
    }

    /// <summary>Gives what is due, once.</summary>
    public bool Take(GMTableDatingBySea row)
    {
        if (row != GetDue())
            return false;

        UpdateGetRewardData(row);
        DataManager.userInfo.Give(row.Reward, BIDatingBySea(row.Id), Source);
        WonFurniture.ChooseAndShow(row.Reward);
        return true;
    }

    protected override List<Goods> TakeLeftovers()
    {
        List<Goods> left = [];
        while (GetDue() is { } row)
        {
            UpdateGetRewardData(row);
            left.AddRange(row.Reward);
        }

        return left;
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(OnMainLevelFinish);
    }

    /// <summary>Opens the event while a letter waits, and when the player came from there.</summary>
    void OnMainLevelFinish()
    {
        if (!IsOpen || IsFinish)
            return;

        CurMainLvlNum++;
        if (IsEnterMainLvlFromUIBtn || GetDue() is not null)
            OpenSoon();

        IsEnterMainLvlFromUIBtn = false;
    }

    Dictionary<string, string> BIDatingBySea(int row) => Const.FormatAction(BIAction, $"{ID}", $"{row}");

    /// <summary>All levels up to a letter count as won.</summary>
    void TryRefreshMainLvlNum(GMTableDatingBySea stage) =>
        CurMainLvlNum = Math.Max(CurMainLvlNum, GetAllStageData().TakeWhile(other => other.Id <= stage.Id).Sum(static other => other.LevelNum));

    void UpdateGetRewardData(GMTableDatingBySea row)
    {
        ActivityData![row.Id] = row.PostCutSceneId;
        DataManager.taskInfo.AddTaskIdToFinishedList(row.PostCutSceneId);
    }
}

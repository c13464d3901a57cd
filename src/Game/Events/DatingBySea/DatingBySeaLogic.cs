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

    public override bool IsFinish => GetFinalRewardInfo() is { } final && Has(final.Id);

    /// <summary>The letters in their order, without what they lead to.</summary>
    public static List<GMTableDatingBySea> GetAllStageData() => [.. GMTable.DatingBySea.GetAll().Where(static row => row.LevelNum != 0).OrderBy(static row => row.Id)];

    public static GMTableDatingBySea? GetFinalRewardInfo() => GMTable.DatingBySea.GetAll().LastOrDefault(static row => row.LevelNum == 0);

    /// <summary>The letter that comes next; none when all have been read.</summary>
    public GMTableDatingBySea? GetCurStageTable() => GetAllStageData().Find(stage => !Has(stage.Id));

    public int GetFinishedStageCount() => GetAllStageData().Count(stage => Has(stage.Id));

    /// <summary>How many levels count for the next letter. What was won beyond a letter counts for the one after it.</summary>
    public int GetProgress() => Math.Max(0, CurMainLvlNum - GetAllStageData().Where(stage => Has(stage.Id)).Sum(static stage => stage.LevelNum));

    public NormalRewardGetState GetGiftState(GMTableDatingBySea row)
    {
        if (Has(row.Id))
            return NormalRewardGetState.IsGot;

        var next = GetCurStageTable();
        var isDue = row.LevelNum == 0 ? next is null : row == next && GetProgress() >= row.LevelNum;
        return isDue ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;
    }

    /// <summary>What waits for the player now.</summary>
    public GMTableDatingBySea? GetDue() => (GetCurStageTable() ?? GetFinalRewardInfo()) is { } row && GetGiftState(row) == NormalRewardGetState.UnLock ? row : null;

    /// <summary>Pays for the levels that the next letter still needs. The wallet asks first; the answer tells whether it was paid.</summary>
    public void BuyLevels(GMTableDatingBySea stage, Action<bool> answer) =>
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.ACoin, -stage.Consume, 0, BIDatingBySea(stage.Id), Source, isPaid =>
        {
            if (isPaid && stage == GetCurStageTable())
                CurMainLvlNum += Math.Max(0, stage.LevelNum - GetProgress());

            answer(isPaid);
        });

    /// <summary>Gives what is due, once.</summary>
    public bool Take(GMTableDatingBySea row)
    {
        if (GetGiftState(row) != NormalRewardGetState.UnLock)
            return false;

        Mark(row);
        DataManager.userInfo.Give(row.Reward, BIDatingBySea(row.Id), Source);
        WonFurniture.ChooseAndShow(row.Reward);
        return true;
    }

    protected override List<Goods> TakeLeftovers()
    {
        List<Goods> left = [];
        while (GetDue() is { } row)
        {
            Mark(row);
            left.AddRange(row.Reward);
        }

        return left;
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(OnLevelFinish);
    }

    /// <summary>Opens the event when this level has brought a letter, or when the player came from there.</summary>
    void OnLevelFinish()
    {
        if (!IsOpen || IsFinish)
            return;

        var hadLetter = GetDue() is not null;
        CurMainLvlNum++;
        if (IsEnterMainLvlFromUIBtn || (!hadLetter && GetDue() is not null))
            OpenSoon();

        IsEnterMainLvlFromUIBtn = false;
    }

    Dictionary<string, string> BIDatingBySea(int row) => Const.FormatAction(BIAction, $"{ID}", $"{row}");

    void Mark(GMTableDatingBySea row)
    {
        ActivityData![row.Id] = row.PostCutSceneId;
        DataManager.taskInfo.AddTaskIdToFinishedList(row.PostCutSceneId);
    }
}

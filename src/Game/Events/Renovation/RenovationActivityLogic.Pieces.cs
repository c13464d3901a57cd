namespace Petalwheel.Events;

// What can be had for paint, and the gifts for having enough of it.
public sealed partial class RenovationActivityLogic
{
    const int FinalStage = -1, FirstGift = -100;

    /// <summary>Keys of the record, less the number of the piece: the player had it before the run, and has bought it once more.</summary>
    const int HadBefore = -1000, BoughtAgain = -2000;

    /// <summary>The player has opened the page because something could be bought, and has closed it again: the badge leaves them in peace.</summary>
    public bool IsRedPointOpenUICanExchangSkin { get; set; }
    public bool IsRedPointCloseUINotExchangedSkin { get; set; }

    public override bool IsFinish => GetAllStageList().TrueForAll(IsTaken);

    /// <summary>The next pieces to go on sale belong to this stage; -1 when all are.</summary>
    public int CurShowCDStageIndex => Rows.Find(row => !IsSkinObtained(row) && SaleStart(row) > Now)?.Stage ?? FinalStage;

    /// <summary>The stage whose gift comes next; the last one when all have been taken.</summary>
    public int CurShowingRewardStageIndex => GetAllStageList() is { Count: > 0 } stages ? stages.Find(stage => !IsTaken(stage)) is > 0 and var next ? next : stages[^1] : FinalStage;

    /// <summary>By the stage in which they go on sale.</summary>
    static List<GMTableRenovation> Rows => [.. GMTable.Renovation.GetAll().Where(static row => row.Stage != FinalStage).OrderBy(static row => row.Stage).ThenBy(static row => row.Id)];

    /// <summary>What all pieces cost that can still be bought in this run.</summary>
    public int PotsWanted => Rows.Where(row => !IsSkinObtained(row)).Sum(static row => Math.Abs(row.ConsumeNum.Count));

    int ObtainedCount => Rows.Count(IsSkinObtained);

    /// <summary>In this run: who has the furniture of an earlier year can buy it again, and is paid for what is there twice.</summary>
    public bool IsSkinObtained(GMTableRenovation row) => DataManager.userInfo.IsOwn(row.SkinReward) && (!Has(HadBefore - row.Id) || Has(BoughtAgain - row.Id));

    /// <summary>The finest piece comes with the last gift.</summary>
    public static GMTableRenovation? GetFinaleRewardDataTable() => GMTable.Renovation.GetAll().Find(static row => row.Stage == FinalStage);

    /// <summary>It was won, and the villa shows it.</summary>
    public bool IsFinaleInVilla => IsFinish && GetFinaleRewardDataTable() is { SkinReward.Item: var style } && Player.GetSkinIndex(DataTransfer.GetSkinId(style)) == DataTransfer.GetSkinIdx(style);

    /// <summary>What the player does not have yet comes first.</summary>
    public List<RenovationItemDataInfo> GetAllItemInfos()
    {
        var next = CurShowCDStageIndex;
        return [.. Rows.Select(row => Describe(row, next)).OrderBy(static piece => piece.obtainState)];
    }

    public RenovationItemDataInfo? GetRenoItemDataInfoById(int id) => GetAllItemInfos().Find(piece => piece.ID == id);

    public static List<int> GetAllStageList() => [.. Rows.Select(static row => row.Stage).Distinct()];

    public static List<Goods>? GetStageRewardByIndex(int stage) => FirstOf(stage)?.StageReward;

    /// <summary>Pieces fill the stages in their order, whatever stage they are of: how many count for this one, and how many it needs.</summary>
    public Int2? GetStageScheduleByIndex(int stage) =>
        FirstOf(stage) is { StageSliderNum: > 0 and var need } ? new Int2(Math.Clamp(ObtainedCount - PiecesFor(stage) + need, 0, need), need) : null;

    /// <summary>From the first piece to the gift of a stage.</summary>
    public static int PiecesFor(int stage) => GetAllStageList().TakeWhile(other => other <= stage).Sum(static other => FirstOf(other)!.StageSliderNum);

    public NormalRewardGetState GetStageRewardStateByIndex(int stage) =>
        IsTaken(stage) ? NormalRewardGetState.IsGot
        : GetStageScheduleByIndex(stage) is { } way && way.field1 >= way.field2 ? NormalRewardGetState.UnLock
        : NormalRewardGetState.Lock;

    public override bool CallsPlayer => CheckCanGetRewardRedPoint() || CheckCanExchangSkinRedPoint();

    public bool CheckCanGetRewardRedPoint() => GetStageRewardStateByIndex(CurShowingRewardStageIndex) == NormalRewardGetState.UnLock;

    public bool CheckCanExchangSkinRedPoint() => !IsRedPointCloseUINotExchangedSkin
        && GetAllItemInfos().Exists(static piece => piece is { obtainState: false, CDState: RenoSkinCDState.UnLock } && CommonUtil.IsEnough(piece.gmTable.ConsumeNum));

    /// <summary>The villa has shown the piece to the player.</summary>
    public bool IsCutScenePlayed(int row) => Has(row);

    /// <summary>The villa shows it now. Who has bought something may be told again of what else there is.</summary>
    void UpdateNodeFinishData(GMTableRenovation row)
    {
        ActivityData![row.Id] = row.PostCutSceneId;
        if (IsRedPointOpenUICanExchangSkin)
            IsRedPointCloseUINotExchangedSkin = false;
    }

    /// <summary>Buys a piece. Where it is built already, the villa has it from now on.</summary>
    public bool Buy(GMTableRenovation row)
    {
        if (!IsOpen || SaleStart(row) > Now || IsSkinObtained(row) || !CommonUtil.IsEnough(row.ConsumeNum))
            return false;

        var report = BIRenovation(SkinBought, row.SkinReward.Item);
        DataManager.userInfo.ChangeGoodsCount(row.ConsumeNum.Kind, -Math.Abs(row.ConsumeNum.Count), 0, report, Source);
        ActivityData![BoughtAgain - row.Id] = 1;
        DataManager.userInfo.ChangeGoodsCount(row.SkinReward, report, Source);
        if (DataManager.userInfo.SkinIsUnlock(row.SkinReward))
            DataManager.userInfo.SetSkin(row.SkinReward);

        TableBI.UIAction(1, 2, 42, row.SkinReward.Item);
        return true;
    }

    /// <summary>Gives the gift of a stage, once.</summary>
    public bool TakeStageReward(int stage)
    {
        if (GetStageRewardStateByIndex(stage) != NormalRewardGetState.UnLock)
            return false;

        var reward = GetStageRewardByIndex(stage)!;
        UpdateStageRewardFinishData(stage);
        DataManager.userInfo.Give(reward, BIRenovation(GiftTaken, 0, stage), Source);
        WonFurniture.Choose(reward);
        TableBI.UIAction(1, 1, 43, stage);
        return true;
    }

    protected override List<Goods> TakeLeftovers()
    {
        var due = GetAllStageList().FindAll(stage => GetStageRewardStateByIndex(stage) == NormalRewardGetState.UnLock);
        due.ForEach(UpdateStageRewardFinishData);
        return [.. due.SelectMany(static stage => GetStageRewardByIndex(stage)!), .. TakePots()];
    }

    static GMTableRenovation? FirstOf(int stage) => Rows.Find(row => row.Stage == stage);

    bool IsTaken(int stage) => Has(FirstGift - stage);

    void UpdateStageRewardFinishData(int stage) => ActivityData![FirstGift - stage] = 1;

    int SaleStart(GMTableRenovation row) => (Run?.activity_start ?? Now) + row.UnLockDays * SystemClock.secondsOfDay;

    RenovationItemDataInfo Describe(GMTableRenovation row, int nextStage) =>
        IsSkinObtained(row) ? new(row, true, RenoSkinCDState.UnLock, 0)
        : new(row, false, SaleStart(row) <= Now ? RenoSkinCDState.UnLock : row.Stage == nextStage ? RenoSkinCDState.ShowCD : RenoSkinCDState.HideCD, SaleStart(row));
}

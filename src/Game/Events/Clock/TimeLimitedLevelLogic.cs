namespace Petalwheel.Events;

/// <summary>
/// Mrs Thimble's ladder of levels that are played against the clock. Each try takes an hourglass, a solved level opens the next one, and some of them
/// have a gift.
/// </summary>
public sealed partial class TimeLimitedLevelLogic(int typeId) : BaseActivityLogic(typeId)
{
    /// <summary>The number of a board is that of its level, this many times, and one of several variants.</summary>
    public const int BoardsPerLevel = 1000, Variants = 5;

    /// <summary>No level was played again.</summary>
    public const int NoLevel = -1;

    const int FinishedActivityLevelsNum = -100;
    const string UsualPage = "page-1";
    const float UsualPageHeight = 960;

    int LastRandomLevelIndex { get; set; }

    public override DataAction BIAction => DataAction.TimeLimitedLevel;

    /// <summary>For testers who climb fast: gifts come without their screen.</summary>
    public bool TLLSkipOpenUIGetExtraAward { get; set; }

    /// <summary>From below.</summary>
    public List<TimeLimitedLvlItemPageData> PageDataList { get; private set; } = [];
    public List<TimeLimitedLvlItemLvlNodeData> ItemLvlDataList { get; private set; } = [];

    /// <summary>A solved level that was just played again. The ladder shows it once.</summary>
    public int TLLLastRefreshRecordLevelId { get; private set; } = NoLevel;

    /// <summary>Levels of the ladder that are solved.</summary>
    public int FinishedLevelsCount
    {
        get => ActivityData?[FinishedActivityLevelsNum] ?? 0;
        set
        {
            ActivityData![FinishedActivityLevelsNum] = value;
            RefreshDataInfo();
        }
    }

    /// <summary>The rules were explained in this run.</summary>
    public bool IsFinishEnterLevelTip { get => IsEnterLevelTip; set => IsEnterLevelTip = value; }

    public float GetTLLPageHeight => float.TryParse(ExtraParam(0), out var height) ? height : UsualPageHeight;

    public override int LevelsLeft => IsOpen ? Math.Clamp(ItemLvlDataList.Count - FinishedLevelsCount, 0, TicketsToday) : 0;

    /// <summary>How many boards the sheet holds for each level.</summary>
    public int GetTLLLevelRandomNum => int.TryParse(ExtraParam(1), out var boards) ? boards : Variants;

    /// <summary>The levels that so many boards make.</summary>
    public int CountLevels(int boards) => GetTLLLevelRandomNum > 0 ? boards / GetTLLLevelRandomNum : 0;

    /// <summary>The first level that is not solved, or the last one of all.</summary>
    public TimeLimitedLvlItemLvlNodeData? GetCurUnlockLevelNodeData =>
        ItemLvlDataList.Find(static node => node.LvLState == NormalRewardGetState.UnLock) ?? ItemLvlDataList.LastOrDefault();

    public override bool CallsPlayer => IsEnter && TryGetUnlockExtraRewardData is not null;

    /// <summary>The first level whose gift waits.</summary>
    public TimeLimitedLvlItemLvlNodeData? TryGetUnlockExtraRewardData => ItemLvlDataList.Find(static node => node.RewardState == AwardState.NotGain);

    public TimeLimitedLvlItemLvlNodeData? GetItemLevelNodeDataById(int level) => ItemLvlDataList.Find(node => node.ID == level);

    /// <summary>The level that the ladder shows next, instead of the one that is to be solved.</summary>
    public void SetLastEnterLevelId(int level) => TLLLastRefreshRecordLevelId = level;

    /// <summary>Gives the gift of a solved level, once.</summary>
    public bool TryUpdateLevelExtraRewardData(int level)
    {
        if (GetItemLevelNodeDataById(level) is not { RewardState: AwardState.NotGain } node)
            return false;

        ActivityData![level] = Now;
        node.UpdateStageRewardData(AwardState.Gain);
        if (!TLLSkipOpenUIGetExtraAward)
            DataManager.userInfo.ChangeGoodsCountWithFly(node.TableInfo.StageRewards);

        DataManager.userInfo.ChangeGoodsCount(node.TableInfo.StageRewards, BITimeLimitedLevel(GiftTaken, level), Const.GMSource);
        StorageManager.Instance.SaveToLocal(null);
        return true;
    }

    /// <summary>Begins a level on one of its boards.</summary>
    public void EnterActivityLvl(int level)
    {
        if (!IsOpen || GetItemLevelNodeDataById(level) is null)
            return;

        LevelManager.SetLevelCount(TypeID, ID, TransTableLevelId2SheetId(level), passed: false);
        LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.ACTIVITY);
    }

    /// <summary>Draws one of the boards of a level that is not this one.</summary>
    public static int OtherVariant(int last)
    {
        var drawn = Utils.Random.Next(1, last is > 0 and <= Variants ? Variants : Variants + 1);
        return last > 0 && drawn >= last ? drawn + 1 : drawn;
    }

    /// <summary>What players have earned and left lying.</summary>
    protected override List<Goods> TakeLeftovers()
    {
        InitialDataInfo();
        var waiting = ItemLvlDataList.FindAll(static node => node.RewardState == AwardState.NotGain);
        foreach (var node in waiting)
        {
            ActivityData![node.ID] = Now;
            node.UpdateStageRewardData(AwardState.Gain);
        }

        return [.. waiting.SelectMany(static node => node.TableInfo.StageRewards)];
    }

    protected override void CheckActivityData()
    {
        CurLevelChallengeRecord = default;
        InitialDataInfo();
        SyncStorageTop3RankData();
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, OnActivityLevelChanged);
    }

    string? ExtraParam(int place) => Config?.ExtraParams.Split(',').ElementAtOrDefault(place);

    internal void InitialDataInfo()
    {
        var rows = GMTable.TimeLimitedLvl.GetAll();
        ItemLvlDataList = [.. rows.OrderBy(static row => row.Id).Select(static row => new TimeLimitedLvlItemLvlNodeData(row))];
        PageDataList = GetAllPageData(rows);
        SetLastEnterLevelId(NoLevel);
        RefreshDataInfo();
    }

    static List<TimeLimitedLvlItemPageData> GetAllPageData(List<GMTableTimeLimitedLvl> levels) =>
    [
        .. levels.GroupBy(static row => row.Page).OrderBy(static page => page.Key).Select(static page => new TimeLimitedLvlItemPageData(
            page.Key, page.First().PageBg is { Length: > 0 } picture ? picture : UsualPage, [.. page.Select(static row => row.Id).Order()])),
    ];

    void RefreshDataInfo()
    {
        foreach (var node in ItemLvlDataList)
        {
            node.UpdateLevelRewardData(GetLevelNodeStateById(node.ID));
            node.UpdateStageRewardData(node.CheckStageGiftRewardIsNull ? AwardState.Null : GetLevelExtraGiftStateById(node.ID));
        }
    }

    NormalRewardGetState GetLevelNodeStateById(int level) =>
        level <= FinishedLevelsCount ? NormalRewardGetState.IsGot : level == FinishedLevelsCount + 1 ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;

    AwardState GetLevelExtraGiftStateById(int level) =>
        Has(level) ? AwardState.Gain : level <= FinishedLevelsCount ? AwardState.NotGain : AwardState.Not;

    /// <summary>Draws a board for a level, another one than the last time.</summary>
    int TransTableLevelId2SheetId(int level)
    {
        LastRandomLevelIndex = OtherVariant(LastRandomLevelIndex);
        return level * BoardsPerLevel + LastRandomLevelIndex;
    }

    /// <summary>A level is solved: the next one is open, and back in the villa the ladder shows it.</summary>
    void OnActivityLevelChanged(int activity, int level, int next, List<Goods> rewards)
    {
        if (activity != ID || GetCurUnlockLevelNodeData is not { } current)
            return;

        if (level == current.ID && current.LvLState == NormalRewardGetState.UnLock)
            FinishedLevelsCount++;
        else
            SetLastEnterLevelId(level);

        if (IsOpen)
            PopStackManager.Instance.Push(Config!.UIName);
    }
}

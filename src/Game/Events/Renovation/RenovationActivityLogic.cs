using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>
/// A room by design: levels of the event pay paint pots, and these buy furniture in the style of the feast. More of it goes on sale every few days, and
/// enough of it brings a gift, the last of them the finest piece.
/// </summary>
public sealed class RenovationActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int FinalStage = -1, FirstGift = -100;

    public override DataAction BIAction => DataAction.Renovation;

    /// <summary>What can be bought, in the order in which it goes on sale.</summary>
    public static List<GMTableRenovation> GetAllItemInfos() =>
        [.. GMTable.Renovation.GetAll().Where(static row => row.Stage != FinalStage).OrderBy(static row => row.Stage).ThenBy(static row => row.Id)];

    /// <summary>The first row of each stage. It holds the gift, and how many more pieces lead there.</summary>
    public static List<GMTableRenovation> GetAllStageList() => [.. GetAllItemInfos().DistinctBy(static row => row.Stage).Where(static row => row.StageSliderNum > 0)];

    public override bool IsFinish => GetAllStageList().TrueForAll(IsTaken);

    public static bool IsSkinObtained(GMTableRenovation row) => DataManager.userInfo.IsOwn(row.SkinReward);

    public static int ObtainedCount => GetAllItemInfos().Count(IsSkinObtained);

    public int SaleStart(GMTableRenovation row) => (Run?.activity_start ?? Now) + row.UnLockDays * SystemClock.secondsOfDay;

    public bool IsOnSale(GMTableRenovation row) => SaleStart(row) <= Now;

    /// <summary>Of what is not on sale yet, only the next pieces tell when they will be.</summary>
    public bool ShowsCountDown(GMTableRenovation row) => !IsOnSale(row) && row.Stage == GetAllItemInfos().Find(other => !IsOnSale(other))?.Stage;

    /// <summary>So many pieces lead to a gift. It doesn't matter of which stage they are.</summary>
    public static int PiecesFor(GMTableRenovation stage) => GetAllStageList().TakeWhile(other => other.Stage <= stage.Stage).Sum(static other => other.StageSliderNum);

    public NormalRewardGetState GetStageRewardState(GMTableRenovation stage) =>
        IsTaken(stage) ? NormalRewardGetState.IsGot : ObtainedCount >= PiecesFor(stage) ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;

    /// <summary>A gift waits, or something can be bought.</summary>
    public bool IsRedPoint => GetAllStageList().Exists(stage => GetStageRewardState(stage) == NormalRewardGetState.UnLock)
        || GetAllItemInfos().Exists(row => IsOnSale(row) && !IsSkinObtained(row) && CommonUtil.IsEnough(row.ConsumeNum));

    /// <summary>Buys a piece. The player's villa shows it from now on.</summary>
    public bool Buy(GMTableRenovation row)
    {
        if (!IsOpen || !IsOnSale(row) || IsSkinObtained(row) || !CommonUtil.IsEnough(row.ConsumeNum))
            return false;

        DataManager.userInfo.ChangeGoodsCount(row.ConsumeNum.V1, -Math.Abs(row.ConsumeNum.V2), 0, Report, Source);
        Give([row.SkinReward]);
        ActivityData![row.Id] = row.PostCutSceneId;
        return true;
    }

    /// <summary>Gives the gift of a stage, once.</summary>
    public bool TakeStageReward(GMTableRenovation stage)
    {
        if (GetStageRewardState(stage) != NormalRewardGetState.UnLock)
            return false;

        ActivityData![FirstGift - stage.Stage] = 1;
        DataManager.userInfo.ChangeGoodsCountWithFly(stage.StageReward);
        Give(stage.StageReward);
        return true;
    }

    /// <summary>Goes to the event's next level. Some of them wait until more is on sale.</summary>
    public void EnterActivityLvl()
    {
        if (!IsOpen)
            return;

        if (CheckCanEnterCurUnlockStageLevel())
            LevelManager.EnterActivityPlay(TypeID, ID, DataManager.userInfo.GetGoodsCount(CurrencyType), PlayType.ACTIVITY);
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Renovation_Tips"), GetLockLevelRemainDays()), false);
    }

    public bool CheckCanEnterCurUnlockStageLevel()
    {
        var caps = Table.string2ArrayInt(Config?.ExtraParams);
        return NextOnSale is not { } next || caps.ElementAtOrDefault(next.Stage - 2) is not (> 0 and var cap) || LevelManager.GetActivityLevel(TypeID, ID) < cap;
    }

    /// <summary>Pots of paint are good for one feast only. What is left of them turns into coins when it is over.</summary>
    protected override void NewActyHandle() => DropPots();

    protected override List<Triangle<int, int, int>> TakeLeftovers()
    {
        List<Triangle<int, int, int>> left = [];
        foreach (var stage in GetAllStageList().FindAll(stage => GetStageRewardState(stage) == NormalRewardGetState.UnLock))
        {
            ActivityData![FirstGift - stage.Stage] = 1;
            left.AddRange(stage.StageReward);
        }

        if (Table.GameConst.ExchangeLastSeasonRemainRenovation.Split('_') is [var cost, var gain]
            && (Table.string2Triangle_int_int_int(cost + ":0"), Table.string2Triangle_int_int_int(gain + ":0")) is var (pots, coins)
            && DataManager.userInfo.GetGoodsCount(pots.V1) / Math.Max(1, pots.V2) is > 0 and var times)
            left.Add(new(coins.V1, coins.V2 * times));

        DropPots();
        return left;
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        EventDispatcher.AddEventListener<int, int, int, List<Triangle<int, int, int>>>(EventKey.ActyLevelChange, OnActivityLevelChanged);
    }

    protected override void UnRegisterEvent()
    {
        base.UnRegisterEvent();
        EventDispatcher.RemoveEventListener<int, int, int, List<Triangle<int, int, int>>>(EventKey.ActyLevelChange, OnActivityLevelChanged);
    }

    GMTableRenovation? NextOnSale => GetAllItemInfos().Find(row => !IsOnSale(row));

    int GetLockLevelRemainDays() => NextOnSale is { } next ? (SaleStart(next) - Now) / SystemClock.secondsOfDay + 1 : 1;

    bool IsTaken(GMTableRenovation stage) => Has(FirstGift - stage.Stage);

    void OnActivityLevelChanged(int activity, int won, int next, List<Triangle<int, int, int>> reward)
    {
        if (IsOpen && activity == ID)
            PopStackManager.Instance.Push(Config!.UIName);
    }

    void Give(List<Triangle<int, int, int>> goods)
    {
        DataManager.userInfo.ChangeGoodsCount(goods, Report, Source);
        CommonUtil.SetUserInfoSkinAndSetMapNotMoveCam(goods);
    }

    void DropPots() => DataManager.userInfo.ChangeGoodsCount(CurrencyType, -DataManager.userInfo.GetGoodsCount(CurrencyType), 0, Report, Source);
}

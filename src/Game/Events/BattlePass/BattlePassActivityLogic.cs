namespace Petalwheel.Events;

/// <summary>
/// The album of a season: every level of the story that is won leads one step on, and so many steps open a page with a reward for everyone and one
/// for whoever has bought the album.
/// </summary>
public sealed class BattlePassActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int PaidKeys = 1000, Announced = -10, Offered = -11;
    const int Free = 0, Paid = 1;

    public override DataAction BIAction => DataAction.BattlePass;

    public static List<GMTableBattlePass> Pages => GMTable.BattlePass.GetAll();

    /// <summary>Levels won since the season began.</summary>
    public int CurrActivityProgress => CounterManager.Instance.GetCounterIdValueAndRegister(ID, 0);

    /// <summary>The screen that sells the album.</summary>
    public string OfferName => Config!.UIName + "_Buy";

    public bool HasBuyBattlePass => DataManager.userInfo.HasBuyBattlePass(ID);

    public static bool IsEmpty(Goods award) => award.Kind == 0;

    public static Goods AwardOf(GMTableBattlePass page, bool isPaid) => isPaid ? page.PayAward : page.FreeAward;

    public AwardState StateOf(GMTableBattlePass page, bool isPaid) =>
        Has(KeyOf(page, isPaid)) ? AwardState.Gain
        : CurrActivityProgress < page.UnlockCondition || (isPaid && !HasBuyBattlePass) || IsEmpty(AwardOf(page, isPaid)) ? AwardState.Not
        : AwardState.NotGain;

    /// <summary>The presents that wait on the pages reached.</summary>
    public List<(GMTableBattlePass Page, bool IsPaid)> UnclaimedAwardList() =>
        [.. Pages.SelectMany(static page => new[] { (Page: page, IsPaid: false), (Page: page, IsPaid: true) }).Where(present => StateOf(present.Page, present.IsPaid) == AwardState.NotGain)];

    public override bool CallsPlayer => IsOpen && UnclaimedAwardList().Count > 0;

    /// <summary>Gives a reward, once; who owns it already gets something else. Null when it is not to be had.</summary>
    public Goods? Take(GMTableBattlePass page, bool isPaid)
    {
        if (StateOf(page, isPaid) != AwardState.NotGain)
            return null;

        var given = Mark(page, isPaid);
        DataManager.userInfo.Give(given, BIGetAward(isPaid ? Paid : Free, page.UnlockCondition), Const.GMSource);
        return given;
    }

    /// <summary>The page up to which emeralds buy the missing steps now.</summary>
    public (GMTableBattlePass? Page, int Price) ForSale => Shortcut.ToNew(
        Pages.Where(page => page.UnlockCondition > CurrActivityProgress),
        page => page.FreeAward.IsWorthEmeralds || (HasBuyBattlePass && page.PayAward.IsWorthEmeralds), static page => page.Consume);

    /// <summary>Pays for the steps that are missing to a page. The wallet may ask first.</summary>
    public void BuyProgressByTicket(GMTableBattlePass page, Action bought)
    {
        var (sold, price) = ForSale;
        if (page != sold)
            return;

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.ACoin, -price, -1, BIBuyProgressByTicket(page.UnlockCondition), Const.GMSource, isPaid =>
        {
            if (!isPaid)
                return;

            CounterManager.Instance.SetCounterValue(ID, page.UnlockCondition);
            TableBI.ReachBattlePassLevel(page.UnlockCondition);
            bought();
        });
    }

    /// <summary>Once a day, for who has no album yet.</summary>
    public bool IsDaliyFirstEnter()
    {
        if (HasBuyBattlePass || SystemClock.Instance.SameDay(ActivityData![PopEveryday], Now))
            return false;

        ActivityData[PopEveryday] = Now;
        return true;
    }

    protected override void NewActyHandle()
    {
        base.NewActyHandle();
        CounterManager.Instance.GetCounterIdValueAndRegister(ID, 0);
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(OnLevelChange);
    }

    /// <summary>The player looks at the album, or at what it costs.</summary>
    public void NoteSeen() => ActivityData![Announced] = Reached;

    public void NoteOffered() => ActivityData![Offered] = Now;

    /// <summary>Everybody takes part. On quiet visits the album is offered once, and opens by itself when a page with a great reward has been reached since it was seen.</summary>
    protected override void OnSceneFinish(string scene)
    {
        if (scene == SceneName.MapScene && IsOpen)
            HandlePreCutSceneData();

        base.OnSceneFinish(scene);
        if (scene != SceneName.MapScene || !IsOpen)
            return;

        if (!Has(Offered) && !HasBuyBattlePass)
            PopStackManager.Instance.PushOffer(OfferName);

        if (Reached > ActivityData![Announced] && UnclaimedAwardList().Count > 0)
            PopStackManager.Instance.PushWhenQuiet(Config!.UIName);
    }

    protected override List<Goods> TakeLeftovers() => UnclaimedAwardList().ConvertAll(present => Mark(present.Page, present.IsPaid));

    /// <summary>Pages with a great reward: each stage ends with one.</summary>
    int Reached => Pages.Count(page => page.UnlockCondition <= CurrActivityProgress && page.Next?.Stage != page.Stage);

    static int KeyOf(GMTableBattlePass page, bool isPaid) => isPaid ? GetBattlePassAwardKey(page.Id) : page.Id;

    static int GetBattlePassAwardKey(int page) => page + PaidKeys;

    Dictionary<string, string> BIGetAward(int getWay, int level) => Const.FormatAction(BIAction, $"{ID}", $"{getWay}", $"{level}");

    Dictionary<string, string> BIBuyProgressByTicket(int level) => Const.FormatAction(BIAction, $"{ID}", $"{level}");

    /// <summary>Notes the reward as given, and tells what it is for this player.</summary>
    Goods Mark(GMTableBattlePass page, bool isPaid)
    {
        ActivityData![KeyOf(page, isPaid)] = 0;
        var (award, instead) = isPaid ? (page.PayAward, page.PayRepeatAward) : (page.FreeAward, page.FreeRepeatAward);
        return !IsEmpty(instead) && award.IsOwned ? instead : award;
    }

    void OnLevelChange()
    {
        if (!IsOpen)
            return;

        CounterManager.Instance.ChangeCounterValueAndRegister(ID, 1, 0);
        if (Pages.Find(page => page.UnlockCondition == CurrActivityProgress) is { } page)
            TableBI.ReachBattlePassLevel(page.UnlockCondition);
    }
}

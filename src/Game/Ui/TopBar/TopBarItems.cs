namespace Petalwheel.Ui;

// The counters of the top bar, each for one of the currencies. Here stands what only one of them does.

public sealed class TopBarCoin : BaseTopBarItem
{
    public override bool IsShowRedPoint => ActivityManager.Instance.SaveMoneyCardLogic.IsTodayCollect;

    /// <summary>A savings card that is new waits open in the shop. Over the villa a gift that has not been seen comes first.</summary>
    protected override void Open(string shop)
    {
        var card = ActivityManager.Instance.SaveMoneyCardLogic.IsBeforeOpenShopPop();
        object[] place = [1, Table.Store.Get(card)?.ShopGoodType ?? 1, card];
        if (UICommonLogic.IsOnMap && PopStackManager.IsPlayerFree && !PopStackManager.Instance.IsPause && ActivityManager.Instance.FestivalLimitGiftLogic.PopGift())
        {
            PopStackManager.Instance.Push(shop, place);
            PopStackManager.Instance.Pop();
        }
        else
        {
            UIManager.Instance.ShowUI(shop, place);
        }
    }
}

public sealed class TopBarACoin : BaseTopBarItem
{
    protected override void Open(string shop) => UIShop.Open(ShopVisit.TopBar, ShopTab.Emeralds);
}

public sealed class TopBarFlower : BaseTopBarItem
{
    const int LimitCondition = 8001;

    public override int LimitNum => ConditionManager.Instance.GetConditionParam(LimitCondition);

    protected override void Open(string shop) => UIManager.Instance.PushUI(shop, CommonSpineTipsType.Flower);
}

public sealed class TopBarCrystal : BaseTopBarItem
{
    public override void EnableClick(bool isEnable) => base.EnableClick(false);
}

public sealed class TopBarTempPalette : BaseTopBarItem
{
    const int PaintDrop = 138;

    public override int GetShowNum() => Player.GetGoodsCount(PaintDrop);

    protected override string GetFlyModelPrefabName() => Models + "HonorPoint";
}

public sealed class TopBarAvatarleaderboardTicket : BaseTopBarItem
{
    static readonly LoopLocal<Action?> tap = new();

    /// <summary>What a tap does while the voting of the outfit contest is open.</summary>
    public static Action? OnTopBarClick { get => tap.Value; set => tap.Value = value; }

    protected override bool LeadsSomewhere => true;

    protected override string GetFlyModelPrefabName() => Models + "AvatarLeaderboardTicket";

    protected override void BtnClicked() => OnTopBarClick?.Invoke();
}

public sealed class TopBarRenovation : BaseTopBarItem
{
    protected override void Open(string shop) => OpenOverHelp(shop);
}

// All there is to say about these stands in the list of currencies.
public sealed class TopBarGoldTicket : BaseTopBarItem;
public sealed class TopBarHonorPoint : BaseTopBarItem;
public sealed class TopBarKey : BaseTopBarItem;
public sealed class TopBarJetton : BaseTopBarItem;
public sealed class TopBarWishingCOINS : BaseTopBarItem;

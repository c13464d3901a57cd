using System.Numerics;

namespace Petalwheel.Ui;

// The counters of the top bar, each for one kind of goods. What is not said here is as in the base.

public sealed class TopBarCoin : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeCoin; set => Player.UnIncludeCoin = value; }
    protected override string Shop => UIModuleEnum.UIShop;

    public override bool IsShowRedPoint => ActivityManager.Instance.SaveMoneyCardLogic.IsTodayCollect;

    public override int GetShowNum() => Player.ShowCoin;

    protected override string GetFlyModelPrefabName() => Models + "Coin";

    protected override bool Chinks => true;

    /// <summary>A savings card that is new waits open in the shop. Over the villa a gift that has not been seen comes first.</summary>
    protected override void Open(string shop)
    {
        var card = ActivityManager.Instance.SaveMoneyCardLogic.IsBeforeOpenShopPop();
        object[] place = [1, Table.Store.Get(card)?.ShopGoodType ?? 1, card];
        if (UICommonLogic.IsOnMap && UIManager.Instance.UIStack.Count == 0 && ActivityManager.Instance.FestivalLimitGiftLogic.PopGift())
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
    protected override int Unshown { get => Player.UnIncludeACoin; set => Player.UnIncludeACoin = value; }
    protected override string Shop => UIModuleEnum.UIShop;

    public override int GetShowNum() => Player.ShowACoins;

    protected override string GetFlyModelPrefabName() => Models + "ACoin";

    protected override void Open(string shop) => UIShop.Open(ShopVisit.TopBar, ShopTab.Emeralds);
}

public sealed class TopBarFlower : BaseTopBarItem
{
    const int LimitCondition = 8001;

    public override int LimitNum => ConditionManager.Instance.GetConditionParam(LimitCondition);

    protected override int Unshown { get => Player.UnIncludeFlower; set => Player.UnIncludeFlower = value; }
    protected override string Shop => UIModuleEnum.UICurrencyTips;

    public override int GetShowNum() => Player.ShowFlower;

    protected override string GetFlyModelPrefabName() => Models + "Flower";

    protected override void Open(string shop) => UIManager.Instance.PushUI(shop, CommonSpineTipsType.Flower);
}

public sealed class TopBarGoldTicket : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeGoldTicket; set => Player.UnIncludeGoldTicket = value; }

    public override int GetShowNum() => Player.ShowGoldTicket;

    protected override string GetFlyModelPrefabName() => Models + "GoldTicket";
}

public sealed class TopBarHonorPoint : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeHonorPoint; set => Player.UnIncludeHonorPoint = value; }

    public override int GetShowNum() => Player.ShowHonorPoint;

    protected override string GetFlyModelPrefabName() => Models + "HonorPoint";
}

public sealed class TopBarCrystal : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeCrystal; set => Player.UnIncludeCrystal = value; }

    public override int GetShowNum() => Player.ShowCrystal;

    public override void EnableClick(bool isEnable) => base.EnableClick(false);

    protected override string GetFlyModelPrefabName() => Models + "Crystal";
}

public sealed class TopBarTempPalette : BaseTopBarItem
{
    const int PaintDrop = 138;

    public override int GetShowNum() => Player.GetGoodsCount(PaintDrop);

    protected override string GetFlyModelPrefabName() => Models + "HonorPoint";
}

public sealed class TopBarKey : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeKey; set => Player.UnIncludeKey = value; }
    protected override string Shop => "Activity/KeyChallenge/UIBuyKeyTip";

    public override int GetShowNum() => Player.ShowKey;

    protected override string GetFlyModelPrefabName() => Models + "Key";

    protected override bool Chinks => true;
}

public sealed class TopBarJetton : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeJetton; set => Player.UnIncludeJetton = value; }

    public override int GetShowNum() => Player.ShowJetton;

    protected override string GetFlyModelPrefabName() => Models + "Jetton";

    protected override bool Chinks => true;
}

public sealed class TopBarAvatarleaderboardTicket : BaseTopBarItem
{
    /// <summary>What a tap does while the voting of the outfit contest is open.</summary>
    public static Action? OnTopBarClick { get; set; }

    protected override bool LeadsSomewhere => true;
    protected override int Unshown { get => Player.UnIncludeAvatarLeaderboardTicket; set => Player.UnIncludeAvatarLeaderboardTicket = value; }

    public override int GetShowNum() => Player.ShowAvatarLeaderboardTicket;

    protected override string GetFlyModelPrefabName() => Models + "AvatarLeaderboardTicket";

    protected override void BtnClicked() => OnTopBarClick?.Invoke();
}

public sealed class TopBarRenovation : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeRenovation; set => Player.UnIncludeRenovation = value; }
    protected override string Shop => UIModuleEnum.UIExchangeRenovation;

    public override int GetShowNum() => Player.ShowRenovation;

    protected override string GetFlyModelPrefabName() => Models + "Renovation";

    protected override void Open(string shop) => OpenOverHelp(shop);
}

public sealed class TopBarWishingCOINS : BaseTopBarItem
{
    protected override int Unshown { get => Player.UnIncludeWishingCOINS; set => Player.UnIncludeWishingCOINS = value; }
    protected override string Shop => UIModuleEnum.UIExchangeWishingCOINS;

    public override int GetShowNum() => Player.ShowWishingCOINS;

    protected override string GetFlyModelPrefabName() => Models + "WishingCOINS";
}

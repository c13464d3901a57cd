namespace Petalwheel.Avatar;

/// <summary>Something that can be bought: at once while it is tried on, or later together with all the rest.</summary>
public sealed class DressNeedBuyItem : AvatarMenuItem, IQuestion
{
    const int LeftOfTheList = -90;

    /// <summary>After a sale the next thing comes under the player's finger, and quick taps are not meant for it.</summary>
    const double RestAfterSale = 0.5;

    [Bind("ImageNew")] SceneObject newObj = null!;
    [Bind("ImageHot")] SceneObject hotObj = null!;
    [Bind("ImageCurrency")] Picture moneyIcon = null!;
    [Bind("ImageCurrency/Text")] Text moneyText = null!;
    [Bind("ImageSelectBuyButton")] Button selectButton = null!;
    [Bind("ImageSelectBuyButton/Icon")] Picture buyIcon = null!;
    [Bind("ImageSelectBuyButton/Price")] Text buyText = null!;
    [Bind("UnlockText")] Text unlockText = null!;

    public override void RefreshSelectState()
    {
        base.RefreshSelectState();
        selectButton.Object.Active = List.Stage.IsShown(m_currentDressID);
    }

    private protected override void Fill(DressOffer offer)
    {
        var isForSale = !offer.IsHeld && offer.Price > 0 && offer.IsUnlocked;
        moneyIcon.Object.Active = isForSale;
        moneyIcon.Sprite = buyIcon.Sprite = CommonUtil.GetItemSprite(offer.Currency);
        moneyText.Value = buyText.Value = $"{offer.Price}";

        // What a level has unlocked counts as seen, also where a new version shows it as new anyway.
        newObj.Active = isForSale && (RedPointSystem.FirstUnlock.CheckGoodsOneOffRedPoint(offer.Part, offer.Id) || RedPointSystem.NewGoods.IsNewGoodsForVersion(offer.Id));
        hotObj.Active = isForSale && offer.Mark == "hot" && !newObj.Active;
        unlockText.Object.Active = !offer.IsUnlocked;
        if (!offer.IsUnlocked)
            unlockText.Value = string.Format(LanguageTool.Get("Condition_Avatar_Level"), ConditionManager.Instance.GetConditionParam(offer.UnlockCondition));

        CommonUtil.SetImgGray(m_icon, !offer.IsUnlocked);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        selectButton.Clicked += OnBuyOneButtonClick;
    }

    protected override void OnItemClick()
    {
        if (DressOffer.Of(m_currentDressID) is { IsUnlocked: false } locked)
            UISkinShopItemLockTip.Say(ConditionManager.Instance.GetConditionDesc(locked.UnlockCondition), beside: LeftOfTheList);
        else
            base.OnItemClick();
    }

    void OnBuyOneButtonClick()
    {
        var id = m_currentDressID;
        if (!ActivityManager.Instance.DressLogic.BuyOneDress(id, out var currency, out _, TellSold))
            DressShortage.Tell(currency);

        void TellSold(bool isBought)
        {
            if (!isBought)
                return;

            var hold = Loop.InputBlocks.Hold("a sale", List);
            Loop.Routines.After(RestAfterSale, hold.Release, List);
            UISkinShopItemLockTip.Say(LanguageTool.Get("Buy Success"), isLocked: false);
            List.Sold.Raise(id);
        }
    }
}

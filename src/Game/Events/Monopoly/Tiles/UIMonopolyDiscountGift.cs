namespace Petalwheel.Events;

/// <summary>A basket at a good price. It closes when it was bought.</summary>
public sealed class UIMonopolyDiscountGift : MonopolyTileScreen
{
    [Bind("Bg/Scene")] Picture imgRewardBg = null!;
    [Bind("Bg/Goods/Item")] SceneObject rewardItem = null!;
    [Bind("Bg/Buy/Coins")] SceneObject currenty = null!;
    [Bind("Bg/Buy/Coins/Icon")] Picture imgCurrency = null!;
    [Bind("Bg/Buy/Coins/Price")] Text textCurrencyPrice = null!;
    [Bind("Bg/Buy/Money")] SceneObject money = null!;
    [Bind("Bg/Buy/Money/Old")] Text textMoneyOriPrice = null!;
    [Bind("Bg/Buy/Money/Price")] Text textMoneyPrice = null!;

    [NotCopied] readonly List<SceneObject> rewardItemList = [];
    [NotCopied] TableStore mTableStore = null!;

    protected override int Control => 49;
    protected override int About => reward.Kind;

    protected override void Show()
    {
        var gift = Table.FestivalLimitGift.Get(reward.Kind)!;
        mTableStore = Table.Store.Get(gift.StoreId)!;
        m_TopBarType = CommonUtil.GetTopbarType(mTableStore.IsCoinSale);
        imgRewardBg.Sprite = Res.LoadResource<Sprite>(PathMapper.getMonopolyIcon(gift.BG));
        ShowGoods();
        ShowPrice();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    void ShowGoods()
    {
        rewardItemList.ForEach(static item => item.Destroy());
        rewardItemList.Clear();
        rewardItem.Active = false;
        foreach (var goods in mTableStore.Content)
        {
            var item = rewardItem.Copy();
            item.Active = true;
            item.Child<Picture>("Image")!.Sprite = goods.Picture;
            item.Child<Text>("Text")!.Value = $"+{goods.Count}";
            rewardItemList.Add(item);
        }
    }

    void ShowPrice()
    {
        var isForGoods = mTableStore.IsCoinSale != 0;
        (currenty.Active, money.Active) = (isForGoods, !isForGoods);
        imgCurrency.Sprite = isForGoods ? CommonUtil.GetItemSprite(mTableStore.IsCoinSale) : null;
        textCurrencyPrice.Value = mTableStore.Price.ToString();
        textMoneyPrice.Value = Prices.Of(mTableStore.Id);
        textMoneyOriPrice.Value = Prices.Before(mTableStore.Id, out _);
        textMoneyOriPrice.Object.Active = textMoneyOriPrice.Value != "";
    }

    void OnBtnBuyClick()
    {
        if (mLogic.TellIfOver())
            return;

        if (mTableStore.IsCoinSale != 0 && !CommonUtil.IsEnough(mTableStore.IsCoinSale, mTableStore.Price))
        {
            UIShop.OpenFor(mTableStore.IsCoinSale, ShopVisit.Gift);
            return;
        }

        mLogic.LeaveTile();
        Purchaser.Buy(mTableStore.Id);
    }

    void OnPurchase(bool isSuccess, TableStore row)
    {
        if (isSuccess && row.Id == mTableStore.Id)
            Hide(true);
    }
}

/*
 * Offers the store row behind a gift tile, paid either with goods of the game or with money. Show
 * looks the row up and keeps it in tableStore, which the price display, the buy button and the
 * purchase listener all read, so it must run before any of them. Buying only starts the purchase;
 * the screen closes later, when OnPurchaseResult reports success for the same row.
 */
namespace Petalwheel.Events;

/// <summary>A basket at a good price. It closes when it was bought.</summary>
public sealed class UIMonopolyDiscountGift : MonopolyTileScreen, IQuestion
{
    [Bind("Bg/Scene")] Picture imgRewardBg = null!;
    [Bind("Bg/Goods/Item")] SceneObject rewardItem = null!;
    [Bind("Bg/Buy/Coins")] SceneObject currenty = null!;
    [Bind("Bg/Buy/Coins/Icon")] Picture imgCurrency = null!;
    [Bind("Bg/Buy/Coins/Price")] Text textCurrencyPrice = null!;
    [Bind("Bg/Buy/Money")] SceneObject money = null!;
    [Bind("Bg/Buy/Money/Old")] Text textMoneyOriPrice = null!;
    [Bind("Bg/Buy/Money/Price")] Text textMoneyPrice = null!;

    [NotCopied] TableStore tableStore = null!;

    protected override int Control => 49;
    protected override int About => reward.Kind;

    protected override void Show()
    {
        // On a gift tile, reward.Kind is the key of a FestivalLimitGift row, not a kind of goods.
        // That row leads on to the store row.
        var gift = Table.FestivalLimitGift.Get(reward.Kind)!;
        tableStore = Table.Store.Get(gift.StoreId)!;
        m_TopBarType = CommonUtil.GetTopbarType(tableStore.IsCoinSale);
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
        // Repeat gives one cell per entry of the content, and Zip pairs them in order.
        foreach (var (item, goods) in rewardItem.Repeat(tableStore.Content.Count).Zip(tableStore.Content))
        {
            item.Child<Picture>("Image")!.Sprite = goods.Picture;
            item.Child<Text>("Text")!.Value = CommonUtil.More(goods.Count);
        }
    }

    void ShowPrice()
    {
        // IsCoinSale holds the kind of goods to pay with; 0 means a price in money.
        var isForGoods = tableStore.IsCoinSale != 0;
        (currenty.Active, money.Active) = (isForGoods, !isForGoods);
        imgCurrency.Sprite = isForGoods ? CommonUtil.GetItemSprite(tableStore.IsCoinSale) : null;
        textCurrencyPrice.Value = tableStore.Price.ToString();
        textMoneyPrice.Value = Prices.Of(tableStore.Id);
        textMoneyOriPrice.Value = Prices.Before(tableStore.Id, out _);
        // Without an earlier price the text is empty, and its object is hidden with it.
        textMoneyOriPrice.Object.Active = textMoneyOriPrice.Value != "";
    }

    void OnBtnBuyClick()
    {
        if (mLogic.TellIfOver())
            return;

        if (tableStore.IsCoinSale != 0 && !CommonUtil.IsEnough(tableStore.IsCoinSale, tableStore.Price))
        {
            UIShop.OpenFor(tableStore.IsCoinSale, ShopVisit.Promenade);
            return;
        }

        // Reached only while the event runs and, for a price in goods, when the player has enough.
        // A visit to the shop therefore leaves the tile as it is.
        mLogic.LeaveTile();
        Purchaser.Buy(tableStore.Id);
    }

    void OnPurchase(bool isSuccess, TableStore row)
    {
        // The event also reports purchases of other rows, so the id is compared before closing.
        if (isSuccess && row.Id == tableStore.Id)
            Hide(true);
    }
}

/*
 * Fills one gift's panel and handles its buttons, both on the gift's own screen and in each cell
 * of the list. SetData must come before any click, since Buy and the preview read the gift it
 * stored. It sets each part anew, so the same panel can take another gift. When the countdown
 * ends, the owner is told through Ended and decides what becomes of the panel.
 */
namespace Petalwheel.Shop;

/// <summary>A gift with its picture, what it holds, how long it stays and what it costs.</summary>
public sealed class UILimitGiftItem : Component
{
    const float BesidePriceBefore = 30;

    [Bind("Scene")] Picture scene = null!;
    [Bind("Thing")] Picture thing = null!;
    [Bind("Title/Text")] Text title = null!;
    /// <summary>
    /// A layout may do without it; SetData then skips the text.
    /// </summary>
    [Bind("Description")] Text? description = null;
    [Bind("Goods/Item")] SceneObject goodsItem = null!;
    [Bind("Time")] SceneObject time = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Corner")] SceneObject corner = null!;
    [Bind("Corner/Text")] Text cornerText = null!;
    [Bind("Bonus")] SceneObject discount = null!;
    [Bind("Bonus/Text")] Text discountText = null!;
    [Bind("Left")] Text buyCount = null!;
    [Bind("Preview")] Button previewBtn = null!;
    [Bind("Buy")] Button buyBtn = null!;
    [Bind("Buy/Text")] Text price = null!;
    [Bind("Buy/Before")] SceneObject before = null!;
    [Bind("Buy/Before/Text")] Text priceBefore = null!;
    [Bind("Buy/Saving")] SceneObject saving = null!;
    [Bind("Buy/Saving/Text")] Text savingText = null!;
    [Bind("Buy/CoinPrice")] SceneObject coinGo = null!;
    [Bind("Buy/CoinPrice/Icon")] Picture currency = null!;
    [Bind("Buy/CoinPrice/Text")] Text coinPrice = null!;

    [NotCopied] FestivalGiftInfo info = null!;

    /// <summary>Its time is up while the player looks at it.</summary>
    [NotCopied] public Action? Ended { get; set; }

    public void SetData(FestivalGiftInfo info)
    {
        this.info = info;
        var (row, product) = (info.LimitGift, info.Product);
        scene.Sprite = Res.LoadResource<Sprite>($"{FestivalGiftArt.Folder}{row.BG}_bg");
        thing.Sprite = Res.LoadResource<Sprite>($"{FestivalGiftArt.Folder}{row.BG}_thing");
        title.Value = LanguageTool.Get(row.Title);
        description?.Value = LanguageTool.Get(row.Des);
        corner.Active = row.Corner != "";
        cornerText.Value = LanguageTool.Get(row.Corner);
        discount.Active = product.Bonus != "";
        discountText.Value = LanguageTool.Get(product.Bonus);
        previewBtn.Object.Active = row.IsPreview && Previews.ArePossible;
        // A local gift gives -1 and so shows no number. A server gift with CD 3 that was bought
        // once gives 2.
        var left = FestivalLimitGiftLogic.LeftToBuy(row);
        buyCount.Value = left > 0 ? string.Format(LanguageTool.Get("pack_Purchase_Limit"), left) : "";
        ShowGoods(product.Content);
        ShowPrice(product);
        // A gift without a run has no end, so the clock is hidden and no countdown starts.
        time.Active = info.ActivityItem is not null;
        if (info.ActivityItem is { } run)
            countDown.SetData(run.activity_show_end, () => Ended?.Invoke(), isServerTime: !row.IsLocal);
    }

    protected override void OnCreated()
    {
        buyBtn.Clicked += Buy;
        previewBtn.Clicked += () => Previews.Show(info.Product.Content, info.LimitGift.CamPosSize, hideList: info.LimitGift.HideList);
    }

    /// <summary>
    /// Makes one copy of the item for each of the goods and pairs them in order. Coins show their
    /// count without the "×" that other goods get.
    /// </summary>
    void ShowGoods(List<Goods> content)
    {
        foreach (var (shown, goods) in goodsItem.Repeat(content.Count).Zip(content))
        {
            shown.Child<Picture>("Icon")!.Sprite = goods.Picture;
            shown.Child<Text>("Count")!.Value = CommonUtil.GetGoodsCountStr(goods, goods.Kind == Table.GoodsId.Coin ? "" : "×");
        }
    }

    void ShowPrice(TableStore product)
    {
        // IsCoinSale is 0 for a product sold for money; otherwise it is the kind of goods that
        // pays for it, which also picks the icon.
        var isForGoods = product.IsCoinSale != 0;
        // An empty former price means there is nothing to compare with, so both it and the saving
        // are hidden.
        priceBefore.Value = Prices.Before(product.Id, out var discount);
        savingText.Value = "−" + discount;
        before.Active = saving.Active = priceBefore.Value != "";
        // The price moves to 30 to make room for the former one, and back to 0 without it, so
        // nothing is left over from an earlier gift.
        price.Box.AnchoredPosition = price.Box.AnchoredPosition with { X = before.Active ? BesidePriceBefore : 0 };
        (price.Object.Active, coinGo.Active) = (!isForGoods, isForGoods);
        if (isForGoods)
            (currency.Sprite, coinPrice.Value) = (CommonUtil.GetItemSprite(product.IsCoinSale), product.Price.ToString());
        else
            price.Value = Prices.Of(product.Id);
    }

    /// <summary>Who has too few coins or emeralds for it comes to where they are.</summary>
    void Buy()
    {
        // Only a price in goods is checked against what the player has; a product for money goes
        // straight to the purchase.
        var product = info.Product;
        if (product.IsCoinSale == 0 || CommonUtil.IsEnough(product.IsCoinSale, product.Price))
            Purchaser.Buy(product.Id);
        else
            UIShop.OpenFor(product.IsCoinSale, ShopVisit.Gift);
    }
}

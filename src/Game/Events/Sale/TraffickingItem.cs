namespace Petalwheel.Events;

/// <summary>A bundle on a sale, with its price and its button.</summary>
public sealed class TraffickingItem : Component
{
    [Bind("Icon")] Picture Icon = null!;
    [Bind("Icon/Count")] Text CountText = null!;
    [Bind("Name")] Text NameText = null!;
    [Bind("Selling")] SceneObject Selling = null!;
    [Bind("Selling/Buy/Row/Currency")] Picture CurrencyIcon = null!;
    [Bind("Selling/Buy/Row/Price")] Text Price = null!;
    [Bind("Selling/Original")] Text OriginalPrice = null!;
    [Bind("SoldOut")] SceneObject SellOut = null!;
    [Bind("Left")] Text? stock = null;
    [Bind("Preview")] SceneObject PreviewBtn = null!;
    [Bind("Discount")] SceneObject DisCount = null!;
    [Bind("Discount/Text")] Text DisCountText = null!;

    [NotCopied] ISale logic = null!;
    [NotCopied] UITraffickingSell uiTrafficking = null!;
    [NotCopied] IBundle info = null!;

    public bool IsSoldOut => logic.IsSellOut(info);

    public void Init(ISale logic, UITraffickingSell screen, IBundle bundle)
    {
        (this.logic, uiTrafficking, info) = (logic, screen, bundle);
        DisCount.Active = bundle.Discount != "";
        DisCountText.Value = bundle.Discount;
        Icon.Sprite = Picture;
        NameText.Value = Name;
        CountText.Value = bundle.Content is [{ Count: > 1 } only] ? CommonUtil.GetGoodsCountStr(only, "×") : "";
        CurrencyIcon.Sprite = bundle.Price.Picture;
        OriginalPrice.Object.Active = bundle.OriginalPrice.Count != bundle.Price.Count;
        OriginalPrice.Value = $"{bundle.OriginalPrice.Count}";
        PreviewBtn.Active = bundle.IsPreview;
        Refresh();
    }

    public void Refresh()
    {
        var left = logic.GetRemain(info, out var price);
        (Selling.Active, SellOut.Active) = (left > 0, left < 1);
        stock?.Value = left > 0 ? PointOffer.StockOf(left, info.Inventory) : "";
        Price.Value = $"{price}";
    }

    Sprite? Picture => info.Icon == "" ? info.Content[0].Picture : Res.LoadResource<Sprite>(info.Icon);

    string Name => info.Name == "" ? info.Content[0].Name : LanguageTool.Get(info.Name);

    void Preview() => Previews.Show(info.Content, hideList: info.HideList);

    void Buy()
    {
        if (logic.GetRemain(info, out var price) < 1)
            UISkinShopItemLockTip.Say(LanguageTool.Get("Fanmaiche_03"), isLocked: false);
        else if (CommonUtil.IsEnough(info.Price.Kind, price))
            UIConfirmBuy.Open(Picture, info.Price, ConfirmBuy, info.Content);
        else
            UIShop.Open(ShopVisit.Sale, info.Price.Kind == Table.GoodsId.ACoin ? ShopTab.Emeralds : ShopTab.Gifts);
    }

    void ConfirmBuy()
    {
        var missing = ISale.Missing(info);
        var isBought = logic.AddNode(info);
        uiTrafficking.Refresh();
        UIManager.Instance.HideUI(UIModuleEnum.UIConfirmBuy);
        if (isBought)
            UIGetReward.Open(missing)?.StopQueue();
    }
}

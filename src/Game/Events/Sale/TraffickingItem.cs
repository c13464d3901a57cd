/*
 * Draws one bundle of a sale and takes it from Buy to the reward screen. Init hands over the sale,
 * the screen and the bundle; the other methods read them, so it has to come first. It fills in
 * what stays the same and leaves stock, price and sold-out state to Refresh. Buy opens
 * UIConfirmBuy, which calls ConfirmBuy when the player agrees, and that refreshes the whole screen
 * through uiTrafficking.
 */
namespace Petalwheel.Events;

/// <summary>A bundle on a sale, with its price and its button.</summary>
public sealed class TraffickingItem : Component
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Icon/Count")] Text countText = null!;
    [Bind("Name")] Text nameText = null!;
    [Bind("Selling")] SceneObject selling = null!;
    [Bind("Selling/Buy/Row/Currency")] Picture currencyIcon = null!;
    [Bind("Selling/Buy/Row/Price")] Text price = null!;
    [Bind("Selling/Original")] Text originalPrice = null!;
    [Bind("SoldOut")] SceneObject sellOut = null!;
    [Bind("Left")] Text? stock = null;
    [Bind("Preview")] SceneObject previewBtn = null!;
    [Bind("Discount")] SceneObject disCount = null!;
    [Bind("Discount/Text")] Text disCountText = null!;

    [NotCopied] ISale logic = null!;
    [NotCopied] UITraffickingSell uiTrafficking = null!;
    [NotCopied] IBundle info = null!;

    public bool IsSoldOut => logic.IsSellOut(info);

    public void Init(ISale logic, UITraffickingSell screen, IBundle bundle)
    {
        (this.logic, uiTrafficking, info) = (logic, screen, bundle);
        disCountText.Value = bundle.Discount;
        icon.Sprite = Picture;
        nameText.Value = Name;
        // Several goods, or a single piece of one, leave the count blank.
        countText.Value = bundle.Content is [{ Count: > 1 } only] ? CommonUtil.GetGoodsCountStr(only, "×") : "";
        currencyIcon.Sprite = bundle.Price.Picture;
        originalPrice.Object.Active = bundle.OriginalPrice.Count != bundle.Price.Count;
        originalPrice.Value = $"{bundle.OriginalPrice.Count}";
        previewBtn.Active = bundle.IsPreview;
        Refresh();
    }

    public void Refresh()
    {
        var left = logic.GetRemain(info, out var price);
        (selling.Active, sellOut.Active, disCount.Active) = (left > 0, left < 1, left > 0 && info.Discount != "");
        stock?.Value = left > 0 ? PointOffer.StockOf(left, info.Inventory) : "";
        this.price.Value = $"{price}";
    }

    Sprite? Picture => info.Icon == "" ? info.Content[0].Picture : Res.LoadResource<Sprite>(info.Icon);

    string Name => info.Name == "" ? info.Content[0].Name : LanguageTool.Get(info.Name);

    void Preview() => Previews.Show(info.Content, hideList: info.HideList);

    void Buy()
    {
        // The price checked here is the current one from GetRemain, while UIConfirmBuy gets the
        // full price and works out any reduction itself.
        if (logic.GetRemain(info, out var price) < 1)
            UISkinShopItemLockTip.Say(LanguageTool.Get("Fanmaiche_03"), isLocked: false);
        else if (CommonUtil.IsEnough(info.Price.Kind, price))
            UIConfirmBuy.Open(Picture, info.Price, ConfirmBuy, info.Content);
        else
            UIShop.Open(ShopVisit.Sale, info.Price.Kind == Table.GoodsId.ACoin ? ShopTab.Emeralds : ShopTab.Gifts);
    }

    void ConfirmBuy()
    {
        // Read before AddNode, while the player's goods are still as they were before the
        // purchase.
        var missing = ISale.Missing(info);
        var isBought = logic.AddNode(info);
        uiTrafficking.Refresh();
        // The question stays open after its answer, so it is closed here even when AddNode
        // returned false.
        UIManager.Instance.HideUI(UIModuleEnum.UIConfirmBuy);
        if (isBought)
            UIGetReward.Open(missing)?.StopQueue();
    }
}

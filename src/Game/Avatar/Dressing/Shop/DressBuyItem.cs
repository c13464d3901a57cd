/*
 * Fills a row from the offer of its id; deleting it undoes the try-on itself, on the wall or on
 * the cart's figure.
 */
namespace Petalwheel.Avatar;

/// <summary>One thing in the cart. It can be left here.</summary>
public sealed class DressBuyItem : Component
{
    [Bind("ImageIcon")] Picture icon = null!;
    [Bind("TextName")] Text nameText = null!;
    [Bind("ImageHot")] SceneObject hotObj = null!;
    [Bind("ImageNew")] SceneObject newObj = null!;
    [Bind("ImageCurrency")] Picture moneyIcon = null!;
    [Bind("ImageCurrency/Text")] Text moneyText = null!;
    [Bind("ImageDelButton")] Button delButton = null!;

    [NotCopied] int id;

    public void SetData(int itemId)
    {
        id = itemId;
        // The id must be in the wallpaper or dress table: otherwise Of gives null and Value
        // throws.
        var offer = DressOffer.Of(id)!.Value;
        icon.Sprite = offer.Icon;
        nameText.Value = LanguageTool.Get(offer.Name);
        moneyIcon.Sprite = CommonUtil.GetItemSprite(offer.Currency);
        moneyText.Value = $"{offer.Price}";
        (hotObj.Active, newObj.Active) = (offer.Mark == "hot", offer.Mark == "new");
    }

    protected override void OnCreated() => delButton.Clicked += OnDelButtonClick;

    void OnDelButtonClick()
    {
        var wardrobe = ActivityManager.Instance.DressLogic;
        if (UserInfo.IsWallpaper(id))
        {
            UIDress.BackgroundSprite?.ShowWallpaper(DressLogic.DefaultWallpaper);
            // Marks the cart dirty, so its next reading rebuilds it from the stage. The old
            // wallpaper must be down by then, or it would be listed again.
            wardrobe.ShoppingCart!.RemoveFromShoppingCart(AvatarPartID.E_AVATAR_WALLPAPER);
        }
        else
        {
            wardrobe.RemoveAvatar(wardrobe.ShoppingCart!.ShoppingCartOwnerActor, id);
        }

        // While the dressing room is shown, this refreshes its list and then, through Changed, the
        // cart badge.
        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
        EventDispatcher.TriggerEvent(EventKey.OnShoppingCartChanged);
    }
}

namespace Petalwheel.Map;

/// <summary>Furniture is tried and put up only where it stands. For that of another area the player goes there, and finds the shop open again.</summary>
static class ShopTrip
{
    /// <summary>True when the player is there already.</summary>
    public static bool IsThere(int style, params object?[] shop)
    {
        var area = Table.MapSkin.Get(style)?.AreaID ?? AreaManager.Instance.currentAreaID;
        switch (AreaManager.Instance.openAreaWithOP(area, () => UIManager.Instance.ShowUI(UIModuleEnum.UISkinShop_New, shop)))
        {
            case 0:
                return true;
            case -1:
                UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, LanguageTool.Get("UI_AreaLock"));
                break;
        }

        return false;
    }

    /// <summary>For a suit or one of its pieces.</summary>
    public static bool IsThere(int style) => IsThere(style, SkinShopType.SuitShop, false, false, false, false);
}

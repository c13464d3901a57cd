namespace Petalwheel.Map;

/// <summary>Whoever wants something of another area finds the shop open again there.</summary>
static class ShopTrip
{
    /// <summary>True when the player is in the right area already.</summary>
    public static bool IsThere(int style, params object?[] shop) => FurnitureTrip.IsThere(style, () => UIManager.Instance.ShowUI(UIModuleEnum.UISkinShop_New, shop));

    /// <summary>For a suit or one of its pieces.</summary>
    public static bool IsThere(int style) => IsThere(style, SkinShopType.SuitShop, false, false, false, false);
}

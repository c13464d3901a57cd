namespace Petalwheel.Map;

/// <summary>Whoever wants a suit of another area, or one of its pieces, finds the shop open again there.</summary>
static class ShopTrip
{
    /// <summary>True when the player is in the right area already.</summary>
    public static bool IsThere(int style) => FurnitureTrip.IsThere(style, new AOPSkinShop(SkinShopType.SuitShop));
}

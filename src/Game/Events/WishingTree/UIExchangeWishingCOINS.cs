namespace Petalwheel.Events;

/// <summary>Wishing coins for emeralds.</summary>
public sealed class UIExchangeWishingCOINS : UIExchange
{
    protected override TopBarType Gained => TopBarType.WishingCOINS;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleWishCOINS, Table.GameConst.ExchangeLargeWishCOINS);
    protected override ActivityLogic Event => ActivityManager.Instance.WishingTreeActivityLogic;
}

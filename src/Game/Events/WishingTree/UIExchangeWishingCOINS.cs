/*
 * Sells wishing coins through the common exchange window, to which it gives the coin's bar, its
 * two rates, the event and the report data.
 */
namespace Petalwheel.Events;

/// <summary>Wishing coins for emeralds.</summary>
public sealed class UIExchangeWishingCOINS : UIExchange
{
    static WishingTreeActivityLogic Tree => ActivityManager.Instance.WishingTreeActivityLogic;

    protected override TopBarType Gained => TopBarType.WishingCOINS;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleWishCOINS, Table.GameConst.ExchangeLargeWishCOINS);
    protected override ActivityLogic Event => Tree;
    protected override Dictionary<string, string> Report => Tree.PurchaseReport;
    /// <summary>
    /// What is paid and what is gained are booked under the same source.
    /// </summary>
    protected override (int Price, int Gain) Sources => (Tree.Source, Tree.Source);

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.UIAction(1, 2, 60, 0);
    }
}

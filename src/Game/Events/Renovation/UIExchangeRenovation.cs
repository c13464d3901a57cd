/*
 * Fits the common exchange window to paint pots by supplying the event, the rates, the name and
 * the report, and refreshes the event page afterwards if that is open.
 */
namespace Petalwheel.Events;

/// <summary>Paint pots for emeralds.</summary>
public sealed class UIExchangeRenovation : UIExchange
{
    const int PotsBought = 3;

    protected override TopBarType Gained => TopBarType.Renovation;
    protected override (string Little, string Large) Rates => (Table.GameConst.ExchangeLittleRenovation, Table.GameConst.ExchangeLargeRenovation);
    protected override ActivityLogic Event => Logic;
    protected override string GainName => Logic.CurActivityRenovationName;
    protected override Dictionary<string, string> Report => Logic.BIRenovation(PotsBought);
    protected override (int Price, int Gain) Sources => (Logic.Source, Const.DefaultSource);

    static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;

    /// <summary>More can be bought on the page below.</summary>
    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // New paint may make a piece affordable, and the rows grey their buttons only when they
        // are set again.
        if (UIManager.Instance.GetUI(Logic.Config?.UIName ?? "") is UIRenovation { IsOpen: true } page)
            page.RefreshItemsState();
    }
}

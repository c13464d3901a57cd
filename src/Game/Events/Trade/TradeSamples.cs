/*
 * Samples that show the trade's page or its furniture preview, each after beginning a rehearsal of
 * the event, and one that opens the empty recipe sheet.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class TradeSamples
{
    [Sample("Activity/Trade/UITrade")]
    static void SeedSwap()
    {
        var swap = ActivityManager.Instance.TradeActivity;
        EventRehearsal.Begin(swap);
        // Set before Show, since the page writes its counter while it opens.
        DataManager.userInfo.SetGoodsCount(swap.CurrencyType, 21);
        swap.Show();
    }

    [Sample(UIModuleEnum.UIRecipe)]
    static void EmptySheet() => SROptions.Current.OpenRecipe();

    [Sample("Activity/Trade/UITrade/Everything")]
    static void AllOfIt()
    {
        var swap = ActivityManager.Instance.TradeActivity;
        ChoosingSamples.BuildHall();
        EventRehearsal.Begin(swap);
        Previews.Show(((ITrade)swap).Furniture, swap.Config!.CamPosSize, hideList: swap.Config.HideList);
    }
}

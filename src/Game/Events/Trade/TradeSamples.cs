using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class TradeSamples
{
    [Sample("Activity/Trade/UITrade")]
    static void SeedSwap()
    {
        var swap = ActivityManager.Instance.TradeActivity;
        EventRehearsal.Begin(swap);
        DataManager.userInfo.SetGoodsCount(swap.CurrencyType, 21);
        swap.Show();
    }
}

/*
 * Puts the scheduled sale on the screen for a rehearsal, with 80 ACoins to spend and the top bar
 * showing them.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class SaleSamples
{
    [Sample("Activity/TraffickingSell/UITraffickingSell")]
    static void AtticSale()
    {
        DataManager.userInfo.ACoins = 80;
        EventRehearsal.Begin(ActivityManager.Instance.TraffickingSellActivity);
        ActivityManager.Instance.TraffickingSellActivity.Show();
        UITopBar.Instance.Show(TopBarType.ACoin, false);
    }
}

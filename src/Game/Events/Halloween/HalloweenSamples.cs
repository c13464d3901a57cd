/*
 * Stages the villa for previews of the Halloween event: two court views that differ only in the
 * number given to the rehearsal, and the announcement, popped from the stack.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class HalloweenSamples
{
    [Sample("Villa/Court/Halloween")]
    static void Begun() => Show(0);

    [Sample("Villa/Court/HalloweenLate")]
    static void Late() => Show(46);

    [Sample("UITipActivity/Halloween")]
    static void Announcement()
    {
        EventRehearsal.BeginHalloween(0);
        var feast = ActivityManager.Instance.HalloweenActivityLogic;
        if (feast.IsOpen)
            feast.Announce();

        PopStackManager.Instance.Pop();
    }

    static void Show(int passed)
    {
        EventRehearsal.BeginHalloween(passed);
        MainViewSamples.KnowTheVilla();
        FeastSamples.Fill();
        // Fill refreshes only the entries of its own four events.
        MapManager.RefreshActivityEntryByActivityType(ActivityId.Halloween);
        FeastSamples.LookAtCourt();
    }
}

using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class HalloweenSamples
{
    [Sample("Villa/Court/Halloween")]
    static void Begun() => Show(0);

    [Sample("Villa/Court/HalloweenLate")]
    static void Late() => Show(46);

    static void Show(int passed)
    {
        EventRehearsal.BeginHalloween(passed);
        MainViewSamples.KnowTheVilla();
        FeastSamples.Fill();
        MapManager.RefreshActivityEntryByActivityType(ActivityId.Halloween);
        FeastSamples.LookAtCourt();
    }
}

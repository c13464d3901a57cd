/*
 * Stages two night views of the villa, the second on top of the first; a fade of 0 darkens at
 * once.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Map;

static class NightSamples
{
    [Sample("Villa/Night")]
    static void Lamps()
    {
        ChoosingSamples.BuildHall();
        MapManager.LookSkin(1003, 0, 0);
        DayCycleController.Instance.ChangeToNightMode(0);
    }

    [Sample("Villa/Halloween")]
    static void Haunted()
    {
        Lamps();
        MapManager.showHalloweenMask(true);
    }
}

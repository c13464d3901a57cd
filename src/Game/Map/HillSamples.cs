/*
 * Sets up the villa's hill area for three samples: finished by day, before its own tasks, and
 * finished at night. Build initialises the managers, finishes all tasks up to the given one, and
 * only then refreshes the areas, enters the map and places the camera.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>Glasshouse Hill, as the player finds it and as he leaves it.</summary>
static class HillSamples
{
    const int Area = 2, First = 10063, Last = 10075;

    static readonly Vector3 middle = new(-10.5f, 0, -10);

    [Sample("Villa/Hill")]
    static void Finished() => Build(Last, 0);

    [Sample("Villa/HillNeglected")]
    static void Neglected() => Build(First - 1, 0);

    [Sample("Villa/HillAtNight")]
    static void Fair() => Build(Last, 1);

    static void Build(int lastTask, int night)
    {
        UICommonLogic.Instance.Init();
        AreaManager.Instance.init();
        for (var task = 10001; task <= lastTask; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        AreaManager.Instance.refreshActiveState();
        AreaManager.Instance.changeArea(Area);
        MapManager.EntryMap();
        MapManager.LookAtPos(middle, 0);
        MapManager.SetCamSize(11, 0);
        if (night > 0)
            DayCycleController.Instance.ChangeToNightMode(0);
    }
}

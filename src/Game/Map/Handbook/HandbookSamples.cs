/*
 * Opens two handbook screens as samples for the developer tools. Each sample runs Collect before
 * it opens its screen, because the screens read the finished tasks and skins that Collect adds.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Map;

static class HandbookSamples
{
    const int Hall = 1, HallInTidewater = 1001;

    [Sample("UITask/Handbook/UISubFurnitureMapShow")]
    static void Suits()
    {
        Collect();
        UISubFurnitureMapShow.Open(Hall);
    }

    [Sample("UITask/Handbook/UISubSuitsPackage")]
    static void Pieces()
    {
        Collect();
        UISubSuitsPackage.Open(HallInTidewater);
    }

    /// <summary>The hall is built, and some of it has been bought anew.</summary>
    static void Collect()
    {
        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        DataManager.userInfo.AddSkin(1003, 1, []);
        DataManager.userInfo.AddSkin(1004, 1, []);
        // Must follow the changes above: UISubSuitsPackage doesn't refresh the handbook itself.
        Events.ActivityManager.Instance.HandBookLogic.RefreshData();
    }
}

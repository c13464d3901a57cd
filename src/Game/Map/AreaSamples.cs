/*
 * Builds the villa, the cove or the hill as it stands after a chosen task. The samples hand an
 * area and a last task to Build, which fills in the player's progress, moves to the area and
 * enters the map. Camera and night are set afterwards, on the map that was entered. The samples of
 * the furniture choice use Build as well.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>The places beyond the villa, neglected and mended.</summary>
static class AreaSamples
{
    internal const int Home = 0;
    const int Cove = 1, Hill = 2;

    [Sample("Villa/Ladder")]
    static void Ladder() => Build(Home, 10002);

    [Sample("Villa/Brushes")]
    static void Brushes() => Build(Home, 10008);

    [Sample("Villa/Umbrella")]
    static void Umbrella() => Build(Home, 10016);

    /// <summary>What was found under the stairs.</summary>
    [Sample("Villa/FeastCorner")]
    static void FeastCorner()
    {
        Build(Home, 10006);
        MapManager.LookAtPos(new Vector3(-2.6f, 0, -18.5f), 0);
    }

    [Sample("Areas/CoveNeglected")]
    static void CoveNeglected() => Build(Cove, 10050);

    [Sample("Areas/Cove")]
    static void CoveAtNight()
    {
        Build(Cove, 10062);
        DayCycleController.Instance.ChangeToNightMode(0);
    }

    [Sample("Areas/HillNeglected")]
    static void HillNeglected() => BuildWhole(Hill, 10062);

    [Sample("Areas/Hill")]
    static void HillMended() => BuildWhole(Hill, 10075);

    [Sample("Areas/HillAtNight")]
    static void Fair()
    {
        BuildWhole(Hill, 10075);
        DayCycleController.Instance.ChangeToNightMode(0);
    }

    /// <summary>Seen from as far away as the player can go.</summary>
    static void BuildWhole(int area, int lastTask)
    {
        const float farthest = 11;
        Build(area, lastTask);
        // The second argument is the time the camera takes; with 0 it does not glide.
        MapManager.SetCamSize(farthest, 0);
    }

    /// <summary>An area once all tasks up to this one are done, and their gifts taken.</summary>
    internal static void Build(int area, int lastTask)
    {
        UICommonLogic.Instance.Init();
        // The last task itself is included: 10006 finishes 10006 and what is below it. Tasks of
        // chapter 900 and above stay undone, whatever their number.
        foreach (var task in Table.Task.GetAll().Where(task => task.Id <= lastTask && task.Chapter < 900))
            DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);

        // The awards are asked for once the tasks are finished, and go straight into the list of
        // those taken, so none is left waiting over the map.
        ChapterAwardInfo.FinishedAward.AddRange(DataManager.chapterAwardInfo.GetActiveAwards());
        RoomAwardInfo.FinishedAward.AddRange(DataManager.roomAwardInfo.GetActiveAwards());
        AreaManager.Instance.init();
        // Has to follow init, which itself goes to the saved area or to area 0. changeArea does
        // not ask whether the area is open and leaves the saved area as it was, so a closed one
        // can be shown too.
        AreaManager.Instance.changeArea(area);
        MapManager.EntryMap();
    }
}

/*
 * Fills the front court for previews. Fill sets tasks as finished, begins four events and
 * refreshes their entries; after it the samples either show the feast things in the skins of a
 * season or turn the camera to the signs. The Halloween samples call Fill and LookAtCourt too.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

/// <summary>The front court with all that feasts, events and the first story pack bring there.</summary>
static class FeastSamples
{
    static readonly (int Skin, int Task)[] feast = [(8001, 30001), (8002, 30002), (8003, 30003)];

    /// <summary>
    /// The first three numbers are the place looked at, the fourth is the camera size.
    /// </summary>
    static float[] View => [-9.7f, 0, -20.5f, 7];

    [Sample("Villa/Court")]
    static void Spring() => Show(0);

    [Sample("Villa/CourtInWinter")]
    static void Winter() => Show(3);

    /// <summary>What leads to events, each with its sign.</summary>
    [Sample("Villa/Court/Signs")]
    static void Signs()
    {
        MainViewSamples.KnowTheVilla();
        Fill();
        LookAtCourt();
    }

    internal static void LookAtCourt()
    {
        MapManager.LookAtPos(new(View[0], View[1], View[2]), 0);
        MapManager.SetCamSize(View[3], 0);
    }

    static void Show(int season)
    {
        Fill();
        Previews.Show([.. feast.Select(thing => DataTransfer.SkinStyleId(thing.Skin, season))], View);
    }

    internal static void Fill()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. feast.Select(static thing => thing.Task)]);
        // Both ends count, so five tasks are added.
        for (var task = 50002; task <= 50006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedPayTaskList(task);

        var events = ActivityManager.Instance;
        BaseActivityLogic[] all = [events.AccumulationActivity, events.TradeActivity, events.ThemeActivity, events.TraffickingSellActivity];
        Array.ForEach(all, static activity => EventRehearsal.Begin(activity));
        DataManager.userInfo.SetGoodsCount(events.AccumulationActivity.CurrencyType, 12);
        ChoosingSamples.BuildHall();
        // Comes after Begin, because an ActivityEntrance whose event is not entered clears itself
        // away.
        Array.ForEach(all, static activity => MapManager.RefreshActivityEntryByActivityType((ActivityId)activity.TypeID));
    }
}

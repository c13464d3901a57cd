using Petalwheel.DevTools;

namespace Petalwheel.Events;

/// <summary>The front court with all that feasts, events and the first story pack bring there.</summary>
static class FeastSamples
{
    static readonly (int Skin, int Task)[] feast = [(8001, 30001), (8002, 30002), (8003, 30003)];

    [Sample("Villa/Court")]
    static void Spring() => Show(0);

    [Sample("Villa/CourtInWinter")]
    static void Winter() => Show(3);

    static void Show(int season)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. feast.Select(static thing => thing.Task)]);
        for (var task = 50002; task <= 50006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedPayTaskList(task);

        EventRehearsal.Begin(ActivityManager.Instance.AccumulationActivity);
        EventRehearsal.Begin(ActivityManager.Instance.TradeActivity);
        ChoosingSamples.BuildHall();
        MapManager.RefreshActivityEntryByActivityType(ActivityId.Accumulation);
        MapManager.RefreshActivityEntryByActivityType(ActivityId.Trade);
        CommonUtil.ShowPreview([.. feast.Select(thing => DataTransfer.SkinStyleId(thing.Skin, season))], [-9.7f, 0, -20.5f, 7]);
    }
}

/*
 * Opens the screens of the daily puzzle directly, the win and the calendar with made-up results.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class DailySamples
{
    [Sample("UIDailyPuzzlePlay")]
    static void Play()
    {
        DataManager.Instance.SetDefaultValue();
        LevelManager.StartDailyGame();
    }

    [Sample("UIDailyPuzzleWin")]
    static void Won() => UIDailyPuzzleWin.Open(GameLoop.Current.Clocks.Device.LocalDateTime, coins: 4, flowers: 18, stars: 2);

    /// <summary>The stars of three days, and a lamp that they have won.</summary>
    [Sample("UIDailyPuzzleCalendar")]
    static void Today()
    {
        var piece = DataTransfer.GetSkinId(Table.DailyAward.GetAll()[0].Award.Item);
        foreach (var task in Table.MapObj.GetAll().Find(thing => thing.SkinId == piece)!.TaskIds)
            StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(task);

        var today = GameLoop.Current.Clocks.Device.LocalDateTime;
        // Runs over the three days before today, which gets no stars here. The remainder gives 1
        // to 3 stars: the 10th gets 2, the 11th gets 3 and the 12th gets 1.
        for (var day = today.Date.AddDays(-3); day < today.Date; day = day.AddDays(1))
            LevelManager.SaveDailyPuzzleProgress(day.Year, day.Month, day.Day, day.Day % 3 + 1);

        UIManager.Instance.ShowUI(UIModuleEnum.UIDailyPuzzleCalendar);
    }

    [Sample("UIDailyPuzzleCalendar/Month")]
    static void Month()
    {
        // The calendar has to be open before its button can be found and pressed.
        Today();
        UIManager.Instance.GetUI(UIModuleEnum.UIDailyPuzzleCalendar)!.Object.Child<Button>("Bg/Change")!.Press();
    }
}

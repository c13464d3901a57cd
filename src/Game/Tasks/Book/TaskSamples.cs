/*
 * Brings the save into a chosen state and then opens a screen of the task book, so that each look
 * can be seen without playing up to it. The state has to be set before the screen is shown, as the
 * screens read it while they open. Prepare plays the main tasks forward until one is being built,
 * while Open and the discount samples write finished tasks straight into the save.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

/// <summary>The task book as it looks in the second week.</summary>
static class TaskSamples
{
    [Sample("UITask/UITask")]
    static void Book()
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    [Sample("UITask/Pack")]
    static void WithStoryPack()
    {
        Prepare();
        UICommonLogic.Instance.Init();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Crown, 7);
        // This mark stays only while the book opens; it is cleared after ShowUI so that it does
        // not linger in the save.
        StorageManager.User.ExistPaidCutScene.Add(1);
        TaskInfo.forceAddTaskID(50001);
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
        StorageManager.User.ExistPaidCutScene.Clear();
    }

    [Sample("UITask/PackDiscount")]
    static void CheaperPackForAFilm()
    {
        // Prepare is not called here: the level, the paid scenes and the finished tasks are all
        // set by hand.
        DataManager.userInfo.Level = 25;
        StorageManager.User.ExistPaidCutScene.AddRange([1, 501]);
        foreach (var done in (int[])[50001, 50101, 50102])
            TaskInfo.forceAddTaskID(done);

        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
        StorageManager.User.ExistPaidCutScene.Clear();
    }

    [Sample("UITask/Favours")]
    static void ForTheTown()
    {
        DataManager.userInfo.Level = 16;
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    [Sample("UITask/People")]
    static void People() => Open(YeQian.Npc);

    [Sample("UITask/Album")]
    static void Album() => Open(YeQian.Photo);

    [Sample("UITask/Furniture")]
    static void Handbook() => Open(YeQian.Furniture);

    [Sample("UIFinishRoom")]
    static void Finished()
    {
        const string room = "Hall";
        // The last task in the room's list is the point to build up to, so that the photograph has
        // a furnished room to show.
        AreaSamples.Build(AreaSamples.Home, Table.MapRoom.Get(room)!.taskId[^1]);
        UIManager.Instance.ShowUI(UIModuleEnum.UIFinishRoom, room);
    }

    /// <summary>
    /// The wheel needs a task whose chapterGift names a gift, since InitData looks that gift up at
    /// once.
    /// </summary>
    [Sample("UIDailyNews")]
    static void ChapterGift() => UIManager.Instance.ShowUI(UIModuleEnum.UIDailyNews, 10006);

    /// <summary>
    /// Prepare runs first, and the task it leaves in building is the one to hurry.
    /// </summary>
    [Sample("UIFinishTask")]
    static void Hurry() => UIFinishTask.Open(Prepare());

    static void Open(YeQian page)
    {
        // Tasks count as finished before the book opens, so the chosen page finds people,
        // photographs and furniture to show.
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002, 10003, 10004, 10005, 10006]);
        UIManager.Instance.ShowUI<UITask>(UIModuleEnum.UITask)!.ChangeYeQian(page);
    }

    [Sample("UITask/Discount")]
    static void CheaperForAFilm()
    {
        AreaManager.Instance.init();
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002, 10003, 10004, 10005]);
        // This one goes through EndTask, while those around it are only added to the list of
        // finished tasks.
        DataManager.taskInfo.EndTask(10006);
        DataManager.taskInfo.AddTaskIdToFinishedList([10007, 10008, 10009, 10010, 10011, 10012]);
        DataManager.taskInfo.Refresh();
        DataManager.userInfo.Level = 20;
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    /// <summary>Ends tasks until one is being built beside others; returns that one, or 0 when the chapter has none left.</summary>
    static int Prepare()
    {
        var tasks = DataManager.taskInfo;
        DataManager.userInfo.Stars = 40;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Card, 2);
        AreaManager.Instance.init();
        while (TaskInfo.NextMainTaskID() is not 0 and var next)
        {
            // Started for 0 stars. A task that is not building afterwards is passed over, and the
            // loop asks for the next one.
            tasks.StartTask(next, 0);
            if (tasks.TaskIsBuilding(next))
                return next;
        }

        return 0;
    }
}

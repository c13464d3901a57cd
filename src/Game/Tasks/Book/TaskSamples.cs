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

    [Sample("UITask/People")]
    static void People()
    {
        Prepare();
        UIManager.Instance.ShowUI<UITask>(UIModuleEnum.UITask)!.ChangeYeQian(YeQian.Npc);
    }

    [Sample("UIFinishTask")]
    static void Hurry() => UIManager.Instance.ShowUI(UIModuleEnum.UIFinishTask, Prepare());

    /// <summary>Ends tasks until one is being built beside others; returns that one.</summary>
    static int Prepare()
    {
        var tasks = DataManager.taskInfo;
        DataManager.userInfo.Stars = 40;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Card, 2);
        AreaManager.Instance.init();
        while (true)
        {
            var next = TaskInfo.NextMainTaskID();
            tasks.StartTask(next, 0);
            if (tasks.TaskIsBuilding(next))
                return next;
        }
    }
}

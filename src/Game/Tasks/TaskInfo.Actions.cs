namespace Petalwheel.Tasks;

// Beginning tasks, which costs stars, and ending them, which changes the villa.
public sealed partial class TaskInfo
{
    /// <summary>What a task of an event has put up is taken away, so that it can be done once more.</summary>
    public void Undo(int id)
    {
        if (Save.FinishedTask.Remove(id))
            MapManager.TakeAway(id);
    }

    /// <summary>Begins a task of the story for its price. One without a building time is done at once.</summary>
    public void StartTask(int id, int cost)
    {
        if (FindTask(id) is not { } task || TaskIsBuilding(id) || TaskIsFinshed(id) || GoThere(task, new AOPStartTask(id, cost, isPayTask: false)))
            return;

        (curChapterID, curTaskID) = (ChapterId, id);
        if (!CanPay(Table.GoodsId.Star, cost))
            return;

        if (task.BuildTime > 0)
        {
            Save.BuildingTask[id] = SystemClock.Now;
            EventDispatcher.TriggerEvent(EventKey.TaskBuilding, id);
        }

        Player.ChangeGoodsCount(Table.GoodsId.Star, -cost, -1, Reason(DataAction.Task, "taskID", id));
        TableBI.Maintask_Accept(id, task.Type, Player.Coins, Player.Stars);
        if (TaskLeftTime(id) == 0)
            EndTask(id);
    }

    /// <summary>Buys a task of a paid story, in the currency of that story.</summary>
    public void StartPayTask(int id, int cost)
    {
        if (FindTask(id) is not { } task || Save.FinishedPayTask.Contains(id) || GoThere(task, new AOPStartTask(id, cost, isPayTask: true)))
            return;

        var currency = Player.GetGoodsIDByTaskCurrencyType(task.CurrencyType);
        if (!CanPay(currency, cost))
            return;

        Save.FinishedPayTask.Add(id);
        SendLetter(task);
        var story = task.Type == FirstPaidType ? 1 : task.Type;
        var level = StorageManager.User.ActivityLevel.GetValueOrDefault(task.Type == FirstPaidType ? 10001 : 10002);
        Player.ChangeGoodsCount(currency, -cost, -1, Const.FormatAction(DataAction.PayTask, $"{story}", $"{id}", $"{Math.Max(0, level - 1)}"));
        EventDispatcher.TriggerEvent(EventKey.TaskFinished, id);
    }

    /// <summary>Ends a task whose time is over: the chapter may be complete, and rooms may open.</summary>
    public void EndTask(int id)
    {
        curTaskID = id;
        if (FindTask(id) is not { } task || GoThere(task, new AOPEndTask(id)))
            return;

        if (TaskIsBuilding(id) && TaskLeftTime(id) > 0)
        {
            UICommonLogic.Instance.ShowMessage("time has not arrived !");
            DebugUtil.LogError($"taskId {id}:  time has not arrived !");
            return;
        }

        if (TaskIsBuilding(id))
            Save.BuildingTask.Remove(id);

        if (!Save.FinishedTask.Contains(id))
            Save.FinishedTask.Add(id);

        lastFinishedTask.Add(id);
        templastFinishedTask.Add(id);
        TableBI.Maintask_Complete(id, task.Type, Player.Coins);
        SendLetter(task);
        EndChapterIfComplete();
        EventDispatcher.TriggerEvent(EventKey.TaskFinished, id);
        foreach (var room in Table.MapRoom.GetAll().Where(room => room.IsOpen && room.IsLock && room.OpenTaskID.Contains(id) && MapConfig.IsRoomOpen(room.Id)))
            EventDispatcher.TriggerEvent(EventKey.OnRoomUnlock, room.Id);
    }

    /// <summary>Pays for the rest of the building time, with coins or with a card. Whoever cannot pay waits on.</summary>
    public void TaskSkipTime(int id, string moneyType)
    {
        if (!TaskIsBuilding(id) || TaskLeftTime(id) == 0)
            return;

        var (goods, price) = moneyType switch
        {
            "Coin" => (Table.GoodsId.Coin, Table.Task.Get(id)?.SpeedUp ?? 0),
            "Card" => (Table.GoodsId.Card, Table.GameConst.ServeCardUse),
            _ => (0, 0),
        };
        if (goods == 0)
            DebugUtil.LogError("MontyType MisMatch");

        if (goods == 0 || !CommonUtil.IsEnough(goods, price))
            return;

        Player.ChangeGoodsCount(goods, -price, -1, Reason(DataAction.TaskSpeed, "taskSpeed", id));
        Save.BuildingTask[id] = Skipped;
        TableBI.Branchtask_Speedup(id);
    }

    public void TaskResetTime(int id)
    {
        if (TaskIsBuilding(id))
            Save.BuildingTask[id] = SystemClock.Now;
    }

    /// <summary>Does what a favour asks for: opens the town's notice board, or hands the player an invitation.</summary>
    public void HandleRewardTask(int id)
    {
        if (id == TASKID_FOLLOW_FB)
        {
            FBTool.LogTaskParams(FBTaskParamType.FollowTaskClick);
            ActivityManager.Instance.FbFansLogic.GoToFBFans();
        }
        else if (id == TASKID_INVITE)
        {
            FBTool.LogTaskParams(FBTaskParamType.InviteTaskClick);
            FBTool.Share(isShared =>
            {
                if (isShared)
                    AddTaskIdToFinishedList(id);
            });
        }
    }

    /// <summary>Gives what a favour brings, once for each save.</summary>
    public List<Goods> CheckTaskReward(int id)
    {
        var task = Table.Task.Get(id)!;
        List<Goods> rewards = [new(task.CurrencyType, task.Star, 0)];
        CounterManager.Instance.RegisterCounterId(id, 0);
        Player.Give(rewards, Const.FormatAction(DataAction.ExchangeOrnament, $"{(int)DataAction.ExchangeOrnament}"));
        FBTool.LogTaskParams(id == TASKID_FOLLOW_FB ? FBTaskParamType.FollowGetReward : FBTaskParamType.InviteGetReward);
        return rewards;
    }

    /// <summary>Notes a task as done that has no price: those of events, choices and areas.</summary>
    public void AddTaskIdToFinishedList(int id)
    {
        if (Table.Task.Get(id) is not { } task || Save.FinishedTask.Contains(id))
            return;

        if (isPayTask(task))
            Log.Error(" need to use TaskInfo.AddTaskIdToFinishedPayTaskList replace");
        else
            Save.FinishedTask.Add(id);
    }

    public void AddTaskIdToFinishedList(int[]? ids) => Array.ForEach(ids ?? [], AddTaskIdToFinishedList);

    public void AddTaskIdToFinishedPayTaskList(int id)
    {
        if (isPayTask(Table.Task.Get(id)) && !Save.FinishedPayTask.Contains(id))
            Save.FinishedPayTask.Add(id);
    }

    /// <summary>Notes any task as done, also one that no table knows.</summary>
    public static void forceAddTaskID(int id)
    {
        var finished = id is >= 50000 and <= 59999 ? Save.FinishedPayTask : Save.FinishedTask;
        if (id > 0 && !finished.Contains(id))
            finished.Add(id);
    }

    /// <summary>True when the player first has to go to another area; the work is done when he is there.</summary>
    static bool GoThere(TableTask task, AOPBase work) => AreaManager.Instance.openAreaWithOP(task.AreaID, work) == 1;

    static bool CanPay(int goods, int cost)
    {
        if (CommonUtil.IsEnough(goods, cost))
            return true;

        UINotEnoughCurrencyTips.Open(goods, "NotEnough_star_Title");
        return false;
    }

    static Dictionary<string, string> Reason(DataAction action, string name, int id) => new() { ["Action"] = $"{(int)action}", [name] = $"{id}" };

    /// <summary>What somebody writes because of it, if anything.</summary>
    public static void SendLetter(TableTask task)
    {
        if (task.TaskMail != 0)
            ActivityManager.Instance.MailLogic.AddNewMail(task.TaskMail);
    }

    void EndChapterIfComplete()
    {
        var chapter = Table.Task.GetAll().FindAll(task => task.Chapter == ChapterId && !isPayTask(task));
        if (chapter.Count == 0 || chapter.Exists(task => !TaskIsFinshed(task.Id)))
            return;

        TableBI.Section_Complete(ChapterId);
        var gifts = Table.ChapterAward.Get(ChapterId)?.Award ?? [];
        Player.Give(gifts, Reason(DataAction.Chapter, "chapterID", ChapterId));
        gifts.ForEach(gift => TableBI.Section_Award(ChapterId, gift.Kind, gift.Count));

        ChapterId++;
        EventDispatcher.TriggerEvent(EventKey.ChapterChange, ChapterId);
    }
}

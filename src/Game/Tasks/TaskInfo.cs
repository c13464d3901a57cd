namespace Petalwheel.Tasks;

/// <summary>How far the villa is renovated: which tasks are done, which are built, which can be begun, and what that costs.</summary>
public sealed partial class TaskInfo
{
    public const int TASKTYPE_REWARD = 2001, TASKID_FOLLOW_FB = 200001, TASKID_INVITE = 200002;

    public const int MainTask = 1;

    const int LastTypeOfStory = 2;
    const int FirstPaidType = 5;
    const int Skipped = -1;

    /// <summary>What was finished since the task book, and the screen of new rooms, last asked.</summary>
    readonly List<int> lastFinishedTask = [], templastFinishedTask = [];

    static StorageTaskInfo Save => StorageManager.Instance.GetStorage<StorageTaskInfo>();
    static UserInfo Player => DataManager.userInfo;

    /// <summary>The chapter of the story in which the last task was begun.</summary>
    public int curChapterID { get; private set; } = Save.ChapterId;

    /// <summary>The task that was begun or ended last.</summary>
    public int curTaskID { get; private set; }

    public int ChapterId { get => Save.ChapterId; private set => Save.ChapterId = value; }

    public static bool isPayTask(int type) => type is FirstPaidType or (>= 500 and <= 599);
    public static bool isPayTask(TableTask? task) => task is not null && isPayTask(task.Type);
    public static bool isActivityTask(TableTask task) => task.Active is [-1];
    public static int[] getForeTaskIDs(TableTask task) => task.Active;

    /// <summary>Whether everything is done that a task waits for.</summary>
    public static bool isAvailableTask(TableTask task) => task.Active is [] or [0] || task.Active.All(DataManager.taskInfo.TaskIsFinshed);

    /// <summary>All tasks of the same chapter that lead to a task, the earliest first.</summary>
    public static List<int> getAllForeTaskIDs(TableTask task)
    {
        var before = new List<int>();
        foreach (var id in task.Active)
        {
            if (Table.Task.Get(id) is not { } earlier || earlier.Chapter != task.Chapter)
                continue;

            before.AddRange(getAllForeTaskIDs(earlier));
            before.Add(id);
        }

        return before;
    }

    public void Refresh()
    {
        curChapterID = ChapterId;
        lastFinishedTask.Clear();
        templastFinishedTask.Clear();
    }

    public bool ChapterIsFinshed(int chapterId) => chapterId < ChapterId;
    public bool TaskIsFinshed(int id) => isPayTask(Table.Task.Get(id)) ? PayTaskIsFinshed(id) : Save.FinishedTask.Contains(id);
    public bool PayTaskIsFinshed(int id) => id < 1 || Save.FinishedPayTask.Contains(id);
    public bool PayTaskIsFinshed(int[] ids) => ids.All(PayTaskIsFinshed);
    public bool TaskIsBuilding(int id) => Save.BuildingTask.ContainsKey(id);

    /// <summary>Seconds until a task can be ended: never more than it takes, whatever the clock said when it began.</summary>
    public int TaskLeftTime(int id)
    {
        if (FindTask(id) is not { BuildTime: > 0 } task)
            return 0;

        return Save.BuildingTask.TryGetValue(id, out var begun) ? Math.Clamp(begun + task.BuildTime - SystemClock.Now, 0, task.BuildTime) : task.BuildTime;
    }

    public List<int> GetBuildingTasks() => [.. Table.Task.GetAll().Where(task => TaskIsBuilding(task.Id)).Select(task => task.Id)];
    public List<int> GetFinishedTasks() => [.. Table.Task.GetAll().Where(task => !isPayTask(task) && TaskIsFinshed(task.Id)).Select(task => task.Id)];
    public List<int> GetFinishedPayTaskIDList() => [.. Save.FinishedPayTask];

    /// <summary>A favour for the town: it costs nothing and brings goods.</summary>
    public static bool IsFavour(int id) => Table.Task.Get(id)?.Type == TASKTYPE_REWARD;

    /// <summary>The tasks that can be begun now: those of the story, and rewards whose condition holds.</summary>
    public List<int> GetActiveTasks() => [.. ActiveTasks().Select(task => task.Id)];

    /// <summary>The same, with the one that leads the story on; 0 when there is none.</summary>
    public List<int> GetBiUseActiveTaskIds(out int mainTaskId)
    {
        mainTaskId = ActiveTasks().LastOrDefault(task => task.Type == MainTask)?.Id ?? 0;
        return GetActiveTasks();
    }

    /// <summary>The next task that leads the story on; 0 when the chapter has none left.</summary>
    public static int NextMainTaskID()
    {
        var tasks = DataManager.taskInfo;
        var open = Table.Task.GetAll()
            .Where(task => task.Chapter == tasks.ChapterId && task.Type <= LastTypeOfStory && !tasks.TaskIsFinshed(task.Id) && isLastMainTaskDone(task)).ToList();
        return (open.FindLast(task => task.Type == MainTask) ?? open.FirstOrDefault())?.Id ?? 0;
    }

    /// <summary>Whether no task of the story is left, so that stars are free for other things.</summary>
    public bool IsStoryTold => !Table.Task.GetAll().Exists(task => task.Type <= LastTypeOfStory && task.Star > 0 && !TaskIsFinshed(task.Id));

    public static bool isLastMainTaskDone(TableTask task) =>
        task.Active is not [0] && task.Active.All(id => Table.Task.Get(id)?.Type != MainTask || DataManager.taskInfo.TaskIsFinshed(id));

    /// <summary>The paid stories' tasks that can be bought now.</summary>
    public List<int> GetActivePayTaskIDList() =>
    [
        .. Table.Task.GetAll().Where(task => isPayTask(task) && Player.IsExistPaidCutSceneByTaskType(task.Type)).GroupBy(task => task.Type)
            .SelectMany(story => story).Where(IsForSale).Select(task => task.Id),
    ];

    public List<int> GetActiveChristmasPayTask() => Player.IsExistPaidCutSceneByTaskType(FirstPaidType)
        ? [.. Table.Task.GetAll().Where(task => task.Type == FirstPaidType && IsForSale(task)).Select(task => task.Id)]
        : [];

    /// <summary>Whether a paid story has nothing left to buy.</summary>
    public bool IsFinishTaskType(int payType) => !Table.Task.GetAll().Exists(task => isPayTask(task) && task.Type == payType && IsForSale(task));

    /// <summary>The task that completes a piece of furniture: all others lead to it. -1 when there is none.</summary>
    public static int GetFinalTask(int[] ids)
    {
        if (ids is [var only])
            return only;

        foreach (var id in ids.OrderDescending())
        {
            if (Table.Task.Get(id) is { } task && ids.All(getAllForeTaskIDs(task).Append(id).Contains))
                return id;
        }

        return -1;
    }

    /// <summary>How many tasks were opened by what was finished since the task book last looked.</summary>
    public int GetNewTaskCount() => lastFinishedTask.Count == 0 ? 0 : NewTasks(out _).Count;

    /// <summary>Hands the task book what was finished since it last looked, and what that opened.</summary>
    public void PopLastFinishedAndNewTasks(out List<int> newIds, out List<int> lastFinishedIds, out int chapterId)
    {
        (newIds, lastFinishedIds, chapterId) = ([], [], ChapterId);
        if (lastFinishedTask.Count == 0)
            return;

        newIds = NewTasks(out chapterId);
        lastFinishedIds = [.. lastFinishedTask];
        lastFinishedTask.Clear();
    }

    public List<int> GetTempLastFinishedTasks()
    {
        List<int> finished = [.. templastFinishedTask];
        templastFinishedTask.Clear();
        return finished;
    }

    static TableTask? FindTask(int id)
    {
        if (Table.Task.Get(id) is { } task)
            return task;

        DebugUtil.LogError("未找到task ：" + id);
        return null;
    }

    bool IsForSale(TableTask task) => !Save.FinishedPayTask.Contains(task.Id) && PayTaskIsFinshed(task.Active);

    IEnumerable<TableTask> ActiveTasks()
    {
        var isOpenChapter = ChapterId <= CommonUtil.GetLimitChapterID();
        return Table.Task.GetAll().Where(task => task.Type == TASKTYPE_REWARD
            ? !TaskIsFinshed(task.Id) && ConditionManager.Instance.CheckCondition(task.AreaID)
            : isOpenChapter && task.Type <= LastTypeOfStory && task.Chapter == ChapterId && !TaskIsFinshed(task.Id) && isAvailableTask(task));
    }

    /// <summary>When a chapter has just begun, the whole of it is new.</summary>
    List<int> NewTasks(out int chapter)
    {
        var ofChapter = Table.Task.GetAll().FindAll(task => task.Chapter == ChapterId && !isPayTask(task));
        var isNewChapter = !ofChapter.Exists(task => TaskIsFinshed(task.Id));
        chapter = isNewChapter ? ChapterId - 1 : ChapterId;
        return isNewChapter ? GetActiveTasks().FindAll(static id => !IsFavour(id)) : [.. ofChapter.Where(task => !TaskIsFinshed(task.Id) && task.Active.All(lastFinishedTask.Contains)).Select(task => task.Id)];
    }
}

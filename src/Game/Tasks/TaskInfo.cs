namespace Petalwheel.Tasks;

/// <summary>How far the villa is renovated: which tasks are done, which one is next.</summary>
public sealed class TaskInfo
{
    const int MainTask = 1, LastTypeOfStory = 2;
    const int FirstPaidType = 5;

    static StorageTaskInfo Save => StorageManager.Instance.GetStorage<StorageTaskInfo>();

    public int ChapterId => Save.ChapterId;

    public static bool isPayTask(int type) => type is FirstPaidType or (>= 500 and <= 599);
    public static bool isPayTask(TableTask? task) => task is not null && isPayTask(task.Type);

    /// <summary>Whether everything is done that a task waits for.</summary>
    public static bool isAvailableTask(TableTask task) => task.Active is [] or [0] || task.Active.All(DataManager.taskInfo.TaskIsFinshed);

    public bool ChapterIsFinshed(int chapterId) => chapterId < ChapterId;

    public bool TaskIsFinshed(int id) => isPayTask(Table.Task.Get(id)) ? PayTaskIsFinshed(id) : Save.FinishedTask.Contains(id);

    public bool PayTaskIsFinshed(int id) => id < 1 || Save.FinishedPayTask.Contains(id);
    public bool PayTaskIsFinshed(int[] ids) => ids.All(PayTaskIsFinshed);

    public bool TaskIsBuilding(int id) => Save.BuildingTask.ContainsKey(id);

    /// <summary>The tasks of the story that can be begun now.</summary>
    public List<int> GetActiveTasks() => [.. ActiveTasks().Select(task => task.Id)];

    /// <summary>The same, with the one that leads the story on; 0 when there is none.</summary>
    public List<int> GetBiUseActiveTaskIds(out int mainTaskId)
    {
        mainTaskId = ActiveTasks().LastOrDefault(task => task.Type == MainTask)?.Id ?? 0;
        return GetActiveTasks();
    }

    IEnumerable<TableTask> ActiveTasks() => ChapterId > CommonUtil.GetLimitChapterID()
        ? []
        : Table.Task.GetAll().Where(task => task.Type <= LastTypeOfStory && task.Chapter == ChapterId && !TaskIsFinshed(task.Id) && isAvailableTask(task));
}

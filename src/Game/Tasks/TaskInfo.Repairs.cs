namespace Petalwheel.Tasks;

// What is set right when the player comes home, and jumps through the story for testers.
public sealed partial class TaskInfo
{
    const int LastTaskOfChapters = 29999;

    /// <summary>Counts what lies behind the player as done, and finds his chapter.</summary>
    public static void ReviseTaskAndChapter()
    {
        var tasks = DataManager.taskInfo;
        if (Save.FinishedTask.Count == 0)
        {
            Log.Info("it's a brand new account!!!");
            tasks.ChapterId = 0;
            return;
        }

        foreach (var lost in Save.FinishedTask.Where(id => Table.Task.Get(id) is null))
            Log.Warning("inner task is null ::" + lost);

        var story = Table.Task.GetAll().FindAll(task => task.Type <= LastTypeOfStory);
        var chapter = story.Where(task => Save.FinishedTask.Contains(task.Id)).Select(task => task.Chapter).DefaultIfEmpty(0).Max();
        foreach (var forgotten in story.Where(task => task.Chapter < chapter && !Save.FinishedTask.Contains(task.Id) && isAvailableTask(task)))
            Save.FinishedTask.Add(forgotten.Id);

        var isComplete = !story.Exists(task => task.Chapter == chapter && !Save.FinishedTask.Contains(task.Id) && isAvailableTask(task));
        tasks.ChapterId = isComplete ? chapter + 1 : chapter;
    }

    /// <summary>What was begun in the future, before the clock was set back, begins now.</summary>
    public static void ReviseBuildingTimes()
    {
        foreach (var (task, begun) in Save.BuildingTask.ToList())
        {
            if (begun > SystemClock.Now)
                Save.BuildingTask[task] = SystemClock.Now;
        }
    }

    /// <summary>Sends the letters with rewards for tasks that were finished without one.</summary>
    public static void CheckUnTakenTaskReward()
    {
        foreach (var reward in Table.TaskReward.GetAll().Where(row => !Save.GainedTaskRewards.Contains(row.Id) && DataManager.taskInfo.TaskIsFinshed(row.TaskID)))
        {
            Save.GainedTaskRewards.Add(reward.Id);
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(reward.TaskID, reward.MailTitle, reward.MailContent, "Rank_Mail_Sender", reward.Rewards, ""));
        }
    }

    /// <summary>
    /// Once for each save: undoes what was begun and done of a chapter that has been planned anew, and gives its stars back. Of the seventh it is the
    /// beginning, as long as that has led nowhere.
    /// </summary>
    public void RollBackToChapterHead()
    {
        const int firstPlannedAnew = 4, lastPlannedAnew = 6, turningPoint = 20016;
        if (StorageManager.User.ResetChapterData > 0)
            return;

        IEnumerable<int> undone = ChapterId is >= firstPlannedAnew and <= lastPlannedAnew ? Table.Task.GetAll().Where(task => task.Chapter == ChapterId).Select(static task => task.Id)
            : ChapterId == lastPlannedAnew + 1 && !Save.FinishedTask.Contains(turningPoint) ? Enumerable.Range(10093, 7)
            : [];
        var stars = undone.Where(static id => Save.BuildingTask.Remove(id) | Save.FinishedTask.Remove(id)).Sum(static id => Table.Task.Get(id)?.Star ?? 0);
        UIManager.Instance.returnedStars = stars;
        Player.Stars += stars;
        StorageManager.User.ResetChapterData = ChapterId + 1;
    }

    /// <summary>Makes a task the next one, with everything before it done.</summary>
    public void CheatToSkipToTask(int id)
    {
        if (FindTarget(id) is not { } target)
            return;

        var others = Save.FinishedTask.Where(finished => finished > LastTaskOfChapters);
        var before = Table.Task.GetAll().Where(task => task.Chapter < target.Chapter).Select(task => task.Id);
        int[] finished = [.. before.Concat(getAllForeTaskIDs(target)).Concat(others).Distinct()];
        Save.FinishedTask.Clear();
        Save.BuildingTask.Clear();
        Save.FinishedTask.AddRange(finished);
        ChapterId = Table.Task.GetAll().Where(task => task.Chapter >= target.Chapter && !isPayTask(task) && !TaskIsFinshed(task.Id))
            .Select(task => task.Chapter).DefaultIfEmpty(target.Chapter).Min();
        curChapterID = ChapterId;
    }

    public void CheatToSkipToPayTask(int id)
    {
        if (FindTarget(id) is not { } target)
            return;

        Save.FinishedPayTask.Clear();
        Save.FinishedPayTask.AddRange(getAllForeTaskIDs(target).Distinct());
    }

    static TableTask? FindTarget(int id)
    {
        var target = Table.Task.Get(id);
        if (target is null)
            Log.Error($"要跳至的任务ID[{id}]不存在");

        return target;
    }
}

namespace Petalwheel.Tasks;

/// <summary>The gifts that wait at the end of each chapter. Each is given once.</summary>
public sealed class ChapterAwardInfo
{
    public static StorageList<int> FinishedAward => StorageManager.Instance.GetStorage<StorageChapterAwardInfo>().FinishedAward;

    /// <summary>The tasks that have closed a chapter and whose gift was not taken yet.</summary>
    public List<int> GetActiveAwards() => [.. Table.Task.GetAll()
        .Where(static task => task.chapterGift > 0 && DataManager.taskInfo.TaskIsFinshed(task.Id) && !FinishedAward.Contains(task.Id)).Select(static task => task.Id)];

    /// <summary>Whoever left before the wheel of a chapter came finds it in the villa.</summary>
    public void OfferWaiting()
    {
        // What is queued last comes first.
        foreach (var task in Enumerable.Reverse(GetActiveAwards()))
        {
            PopStackManager.Instance.ToDel(UIModuleEnum.UIDailyNews, task);
            PopStackManager.Instance.EnQueue(UIModuleEnum.UIDailyNews, task);
        }
    }

    /// <summary>False when the gift was taken before.</summary>
    public bool ReceiveGift(int task, List<Goods> goods)
    {
        if (FinishedAward.Contains(task))
            return false;

        FinishedAward.Add(task);
        DataManager.userInfo.Give(goods, Const.FormatAction(DataAction.Chapter, $"{task}"));
        return true;
    }
}

namespace Petalwheel.Player;

/// <summary>Renovation tasks and chapters.</summary>
public sealed class StorageTaskInfo : StorageBase
{
    public const string StorageTaskInfo_Change_ChapterId = nameof(StorageTaskInfo_Change_ChapterId);
    public const string StorageTaskInfo_Change_PayChapterId = nameof(StorageTaskInfo_Change_PayChapterId);
    public const string StorageTaskInfo_Change_BuildingTask = nameof(StorageTaskInfo_Change_BuildingTask);
    public const string StorageTaskInfo_Change_FinishedTask = nameof(StorageTaskInfo_Change_FinishedTask);
    public const string StorageTaskInfo_Change_FinishedPayTask = nameof(StorageTaskInfo_Change_FinishedPayTask);
    public const string StorageTaskInfo_Change_GainedTaskRewards = nameof(StorageTaskInfo_Change_GainedTaskRewards);

    public int ChapterId { get; set => Set(ref field, value, StorageTaskInfo_Change_ChapterId); }
    public int PayChapterId { get; set => Set(ref field, value, StorageTaskInfo_Change_PayChapterId); }
    public StorageDictionary<int, int> BuildingTask { get; } = new(StorageTaskInfo_Change_BuildingTask, true);
    public StorageList<int> FinishedTask { get; } = new(StorageTaskInfo_Change_FinishedTask, true);
    public StorageList<int> FinishedPayTask { get; } = new(StorageTaskInfo_Change_FinishedPayTask, true);
    public StorageList<int> GainedTaskRewards { get; } = new(StorageTaskInfo_Change_GainedTaskRewards, true);
}

/*
 * Keeps task progress in the save: the two chapter numbers are written through Set, while the
 * collections have no setter and are changed in place.
 */
namespace Petalwheel.Player;

/// <summary>Renovation tasks and chapters.</summary>
public sealed class StorageTaskInfo : StorageBase
{
    public int ChapterId { get; set => Set(ref field, value); }
    public int PayChapterId { get; set => Set(ref field, value); }
    public StorageDictionary<int, int> BuildingTask { get; } = new();
    [ByItself] public StorageList<int> FinishedTask { get; } = new();
    public StorageList<int> FinishedPayTask { get; } = new();
    public StorageList<int> GainedTaskRewards { get; } = new();
}

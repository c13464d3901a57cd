namespace Petalwheel.Player;

/// <summary>The chapters whose award has been taken.</summary>
public sealed class StorageChapterAwardInfo : StorageBase
{
    public StorageList<int> FinishedAward { get; } = new();
}

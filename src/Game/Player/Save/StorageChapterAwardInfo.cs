namespace Petalwheel.Player;

/// <summary>The chapters whose award has been taken.</summary>
public sealed class StorageChapterAwardInfo : StorageBase
{
    public const string StorageChapterAwardInfo_Change_FinishedAward = nameof(StorageChapterAwardInfo_Change_FinishedAward);

    public StorageList<int> FinishedAward { get; } = new(StorageChapterAwardInfo_Change_FinishedAward, true);
}

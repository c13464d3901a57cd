namespace Petalwheel.Player;

/// <summary>The rooms whose award has been taken.</summary>
public sealed class StorageRoomAwardInfo : StorageBase
{
    public const string StorageRoomAwardInfo_Change_FinishedAward = nameof(StorageRoomAwardInfo_Change_FinishedAward);

    public StorageList<string> FinishedAward { get; } = new(StorageRoomAwardInfo_Change_FinishedAward, true);
}

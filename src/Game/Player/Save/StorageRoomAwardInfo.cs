namespace Petalwheel.Player;

/// <summary>The rooms whose award has been taken.</summary>
public sealed class StorageRoomAwardInfo : StorageBase
{
    public StorageList<string> FinishedAward { get; } = new();
}

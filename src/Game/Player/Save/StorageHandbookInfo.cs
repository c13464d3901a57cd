namespace Petalwheel.Player;

/// <summary>What the furniture handbook has shown and given.</summary>
public sealed class StorageHandbookInfo : StorageBase
{
    public StorageList<int> FurnitureAreaUnlockList { get; } = new();
    public StorageList<int> FurnitureSuitGotGiftList { get; } = new();
}

namespace Petalwheel.Player;

/// <summary>What the furniture handbook has shown and given.</summary>
public sealed class StorageHandbookInfo : StorageBase
{
    public const string StorageHandbookInfo_Change_FurnitureAreaUnlockList = nameof(StorageHandbookInfo_Change_FurnitureAreaUnlockList);
    public const string StorageHandbookInfo_Change_FurnitureSuitGotGiftList = nameof(StorageHandbookInfo_Change_FurnitureSuitGotGiftList);

    public StorageList<int> FurnitureAreaUnlockList { get; } = new(StorageHandbookInfo_Change_FurnitureAreaUnlockList, true);
    public StorageList<int> FurnitureSuitGotGiftList { get; } = new(StorageHandbookInfo_Change_FurnitureSuitGotGiftList, true);
}

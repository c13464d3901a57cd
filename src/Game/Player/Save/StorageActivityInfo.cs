/*
 * Gathers the progress of live events in one section, mostly as dictionaries that exist from
 * construction on. The base constructor names their events after class and property, such as
 * StorageActivityInfo_Change_DC_Data, and the class name is also the section's key in the save, so
 * renaming breaks both.
 */
namespace Petalwheel.Player;

/// <summary>The records of live events.</summary>
[ByItself]
public sealed class StorageActivityInfo : StorageBase
{
    public int TD_ACLevel_Data { get; set => Set(ref field, value); }
    public StorageDictionary<string, Acty_DailyChallengeItemInfo> DC_Data { get; } = new();
    public StorageDictionary<int, int> TradeIn_Data { get; } = new();
    public StorageDictionary<int, int> DinnerParty_Data { get; } = new();
    public StorageDictionary<int, int> Thanksgiving_Data { get; } = new();
    public StorageDictionary<int, int> DC_LevelData { get; } = new();
    public StorageDictionary<int, int> PaidCutScenePop_Data { get; } = new();
    /// <summary>
    /// The dictionary does not notice edits inside a LimitActivityData; call refresh after them.
    /// </summary>
    public StorageDictionary<string, LimitActivityData> LimitActivity_Data { get; } = new();
    public StorageDictionary<string, LimitActivityData> CareerActivityData { get; } = new();
    /// <summary>
    /// SaveCleaning treats this record separately, since its general pass looks only into
    /// collections of the save.
    /// </summary>
    public TourMatchActivityStorageData TourMatchActivityData { get; } = new();
    public StorageDictionary<int, ChallengeData> KeyChallenge_Data { get; } = new();
    public StorageDictionary<int, SaveMoneyCardData> SaveMoneyCard_Data { get; } = new();
    public StorageDictionary<int, int> MonoShopItemExchangeCount { get; } = new();
    public StorageDictionary<int, EventEndEmailData> EventEndEmail_Data { get; } = new();
}

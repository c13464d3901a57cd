namespace Petalwheel.Player;

/// <summary>The records of live events.</summary>
public sealed class StorageActivityInfo : StorageBase
{
    public const string StorageActivityInfo_Change_TD_ACLevel_Data = nameof(StorageActivityInfo_Change_TD_ACLevel_Data);
    public const string StorageActivityInfo_Change_DC_Data = nameof(StorageActivityInfo_Change_DC_Data);
    public const string StorageActivityInfo_Change_TradeIn_Data = nameof(StorageActivityInfo_Change_TradeIn_Data);
    public const string StorageActivityInfo_Change_DinnerParty_Data = nameof(StorageActivityInfo_Change_DinnerParty_Data);
    public const string StorageActivityInfo_Change_Thanksgiving_Data = nameof(StorageActivityInfo_Change_Thanksgiving_Data);
    public const string StorageActivityInfo_Change_DC_LevelData = nameof(StorageActivityInfo_Change_DC_LevelData);
    public const string StorageActivityInfo_Change_PaidCutScenePop_Data = nameof(StorageActivityInfo_Change_PaidCutScenePop_Data);
    public const string StorageActivityInfo_Change_LimitActivity_Data = nameof(StorageActivityInfo_Change_LimitActivity_Data);
    public const string StorageActivityInfo_Change_CareerActivityData = nameof(StorageActivityInfo_Change_CareerActivityData);
    public const string StorageActivityInfo_Change_TourMatchActivityData = nameof(StorageActivityInfo_Change_TourMatchActivityData);
    public const string StorageActivityInfo_Change_KeyChallenge_Data = nameof(StorageActivityInfo_Change_KeyChallenge_Data);
    public const string StorageActivityInfo_Change_SaveMoneyCard_Data = nameof(StorageActivityInfo_Change_SaveMoneyCard_Data);
    public const string StorageActivityInfo_Change_MonoShopItemExchangeCount = nameof(StorageActivityInfo_Change_MonoShopItemExchangeCount);
    public const string StorageActivityInfo_Change_EventEndEmail_Data = nameof(StorageActivityInfo_Change_EventEndEmail_Data);

    public int TD_ACLevel_Data { get; set => Set(ref field, value, StorageActivityInfo_Change_TD_ACLevel_Data); }
    public StorageDictionary<string, Acty_DailyChallengeItemInfo> DC_Data { get; } = new(StorageActivityInfo_Change_DC_Data, true);
    public StorageDictionary<int, int> TradeIn_Data { get; } = new(StorageActivityInfo_Change_TradeIn_Data, true);
    public StorageDictionary<int, int> DinnerParty_Data { get; } = new(StorageActivityInfo_Change_DinnerParty_Data, true);
    public StorageDictionary<int, int> Thanksgiving_Data { get; } = new(StorageActivityInfo_Change_Thanksgiving_Data, true);
    public StorageDictionary<int, int> DC_LevelData { get; } = new(StorageActivityInfo_Change_DC_LevelData, true);
    public StorageDictionary<int, int> PaidCutScenePop_Data { get; } = new(StorageActivityInfo_Change_PaidCutScenePop_Data, true);
    public StorageDictionary<string, LimitActivityData> LimitActivity_Data { get; } = new(StorageActivityInfo_Change_LimitActivity_Data, true);
    public StorageDictionary<string, LimitActivityData> CareerActivityData { get; } = new(StorageActivityInfo_Change_CareerActivityData, true);
    public TourMatchActivityStorageData TourMatchActivityData { get; } = new();
    public StorageDictionary<int, ChallengeData> KeyChallenge_Data { get; } = new(StorageActivityInfo_Change_KeyChallenge_Data, true);
    public StorageDictionary<int, SaveMoneyCardData> SaveMoneyCard_Data { get; } = new(StorageActivityInfo_Change_SaveMoneyCard_Data, true);
    public StorageDictionary<int, int> MonoShopItemExchangeCount { get; } = new(StorageActivityInfo_Change_MonoShopItemExchangeCount, true);
    public StorageDictionary<int, EventEndEmailData> EventEndEmail_Data { get; } = new(StorageActivityInfo_Change_EventEndEmail_Data, true);
}

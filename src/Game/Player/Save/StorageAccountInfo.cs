namespace Petalwheel.Player;

/// <summary>Who the player is and on which device.</summary>
public sealed class StorageAccountInfo : StorageBase
{
    public const string StorageAccountInfo_Change_Uid = nameof(StorageAccountInfo_Change_Uid);
    public const string StorageAccountInfo_Change_DevId = nameof(StorageAccountInfo_Change_DevId);
    public const string StorageAccountInfo_Change_FbId = nameof(StorageAccountInfo_Change_FbId);
    public const string StorageAccountInfo_Change_AppleID = nameof(StorageAccountInfo_Change_AppleID);
    public const string StorageAccountInfo_Change_DevModel = nameof(StorageAccountInfo_Change_DevModel);
    public const string StorageAccountInfo_Change_AppVersion = nameof(StorageAccountInfo_Change_AppVersion);
    public const string StorageAccountInfo_Change_StorageVersion = nameof(StorageAccountInfo_Change_StorageVersion);
    public const string StorageAccountInfo_Change_StorageId = nameof(StorageAccountInfo_Change_StorageId);
    public const string StorageAccountInfo_Change_OtherData = nameof(StorageAccountInfo_Change_OtherData);
    public const string StorageAccountInfo_Change_InstallTime = nameof(StorageAccountInfo_Change_InstallTime);
    public const string StorageAccountInfo_Change_OnlineDay = nameof(StorageAccountInfo_Change_OnlineDay);
    public const string StorageAccountInfo_Change_adChannel = nameof(StorageAccountInfo_Change_adChannel);
    public const string StorageAccountInfo_Change_adChannelID = nameof(StorageAccountInfo_Change_adChannelID);
    public const string StorageAccountInfo_Change_adPlatform = nameof(StorageAccountInfo_Change_adPlatform);
    public const string StorageAccountInfo_Change_fcmToken = nameof(StorageAccountInfo_Change_fcmToken);
    public const string StorageAccountInfo_Change_appID = nameof(StorageAccountInfo_Change_appID);

    public int Uid { get; set => Set(ref field, value, StorageAccountInfo_Change_Uid, steps: false); }
    public string? DevId { get; set => Set(ref field, value, StorageAccountInfo_Change_DevId, steps: false); }
    public string? FbId { get; set => Set(ref field, value, StorageAccountInfo_Change_FbId, steps: false); }
    public string? AppleID { get; set => Set(ref field, value, StorageAccountInfo_Change_AppleID, steps: false); }
    public string? DevModel { get; set => Set(ref field, value, StorageAccountInfo_Change_DevModel, steps: false); }
    public string? AppVersion { get; set => Set(ref field, value, StorageAccountInfo_Change_AppVersion, steps: false); }
    public int StorageVersion { get; set => Set(ref field, value, StorageAccountInfo_Change_StorageVersion, steps: false); }
    public int StorageId { get; set => Set(ref field, value, StorageAccountInfo_Change_StorageId, steps: false); }
    public string? OtherData { get; set => Set(ref field, value, StorageAccountInfo_Change_OtherData); }
    public int InstallTime { get; set => Set(ref field, value, StorageAccountInfo_Change_InstallTime); }
    public int OnlineDay { get; set => Set(ref field, value, StorageAccountInfo_Change_OnlineDay); }
    public string? adChannel { get; set => Set(ref field, value, StorageAccountInfo_Change_adChannel); }
    public string? adChannelID { get; set => Set(ref field, value, StorageAccountInfo_Change_adChannelID); }
    public string? adPlatform { get; set => Set(ref field, value, StorageAccountInfo_Change_adPlatform); }
    public string? fcmToken { get; set => Set(ref field, value, StorageAccountInfo_Change_fcmToken); }
    public string? appID { get; set => Set(ref field, value, StorageAccountInfo_Change_appID); }
}

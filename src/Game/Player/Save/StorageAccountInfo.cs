namespace Petalwheel.Player;

/// <summary>Who the player is and on which device.</summary>
[ByItself]
public sealed class StorageAccountInfo : StorageBase
{
    public const string StorageAccountInfo_Change_Uid = nameof(StorageAccountInfo_Change_Uid);
    public const string StorageAccountInfo_Change_AppVersion = nameof(StorageAccountInfo_Change_AppVersion);

    public int Uid { get; set => Set(ref field, value, steps: false); }
    public string? DevId { get; set => Set(ref field, value, steps: false); }
    public string? FbId { get; set => Set(ref field, value, steps: false); }
    public string? AppleID { get; set => Set(ref field, value, steps: false); }
    public string? DevModel { get; set => Set(ref field, value, steps: false); }
    public string? AppVersion { get; set => Set(ref field, value, steps: false); }
    public int StorageVersion { get; set => Set(ref field, value, steps: false); }
    public int StorageId { get; set => Set(ref field, value, steps: false); }

    /// <summary><see cref="Played"/> as a text. Games from before it keep this as it is, so their saves tell too what they hold.</summary>
    public string? OtherData { get; set => Set(ref field, value); }
    public int InstallTime { get; set => Set(ref field, value); }
    public int OnlineDay { get; set => Set(ref field, value); }
    public string? adChannel { get; set => Set(ref field, value); }
    public string? adChannelID { get; set => Set(ref field, value); }
    public string? adPlatform { get; set => Set(ref field, value); }
    public string? fcmToken { get; set => Set(ref field, value); }
    public string? appID { get; set => Set(ref field, value); }

    /// <summary>Counts what was played on each computer, by its name.</summary>
    public StorageDictionary<string, int> Played { get; } = new();

    /// <summary>When something was counted last.</summary>
    public int PlayedAt { get; set => Set(ref field, value, steps: false); }

    /// <summary>When an operator brought this state back; the server writes it.</summary>
    public int RestoredAt { get; set => Set(ref field, value, steps: false); }
}

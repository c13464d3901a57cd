using System.Text.Json;

namespace Petalwheel.Avatar;

/// <summary>
/// Remembers on this device what is new in the dressing room and not yet looked at, and tells whoever shows badges when that changes:
/// <c>RedPointSystem.Instance.GetRedPointData&lt;AvatarRedPointNotifyData&gt;(E_AVATAR_OWN).HasNewRedPoint()</c>
/// </summary>
public sealed class RedPointSystem : Singleton<RedPointSystem>
{
    static readonly JsonSerializerOptions written = new() { IncludeFields = true };

    readonly Dictionary<ERedPointKey, RedPointData> redPointNotityData = [];

    /// <summary>Each kind has a record of its own.</summary>
    public enum ERedPointKey
    {
        /// <summary>The player got something.</summary>
        E_AVATAR_OWN = 1,

        /// <summary>A new version of the game brought something.</summary>
        E_AVATAR_NEWGOODS,

        /// <summary>A level unlocked something.</summary>
        E_AVATAR_FIRSTUNLOCK,
    }

    public event Action<RedPointNotifyDataBase>? OnRedPointNotifyDataChanged;

    public static AvatarRedPointNotifyData Owned => Instance.GetRedPointData<AvatarRedPointNotifyData>(ERedPointKey.E_AVATAR_OWN);
    public static AvatarVersionNotifyData NewGoods => Instance.GetRedPointData<AvatarVersionNotifyData>(ERedPointKey.E_AVATAR_NEWGOODS);
    public static AvatarFirstUnlockNotifyData FirstUnlock => Instance.GetRedPointData<AvatarFirstUnlockNotifyData>(ERedPointKey.E_AVATAR_FIRSTUNLOCK);

    public T GetRedPointData<T>(ERedPointKey key) where T : class, RedPointData, new()
    {
        if (redPointNotityData.TryGetValue(key, out var known))
            return (T)known;

        var record = Read<T>($"{key}");
        redPointNotityData.Add(key, record);
        (record as AvatarVersionNotifyData)?.SyncVersionAvatarGoodsData();
        return record;
    }

    public void OnRedPointNotifyDataChange(RedPointNotifyDataBase notice)
    {
        RedPointData record = notice.NotifyKey switch
        {
            ERedPointKey.E_AVATAR_OWN => Owned,
            ERedPointKey.E_AVATAR_NEWGOODS => NewGoods,
            _ => FirstUnlock,
        };
        record.AddRedPointData(notice);
        OnRedPointNotifyDataChanged?.Invoke(notice);
    }

    public void SaveRedPointNotifyData(RedPointData record) => CPlayerPrefs.SetString(record.GetLocalStorageKey(), record.SerializeDataToLocal());

    internal static string Write<T>(T record) => JsonSerializer.Serialize(record, written);

    /// <summary>What cannot be read begins anew: a badge is not worth more.</summary>
    static T Read<T>(string key) where T : new()
    {
        try
        {
            return CPlayerPrefs.GetString(key) is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text, written) ?? new T() : new T();
        }
        catch (JsonException error)
        {
            DebugUtil.LogWarning("{0}: {1}", key, error.Message);
            return new T();
        }
    }
}

/// <summary>What is known of one kind of badge.</summary>
public interface RedPointData
{
    string GetLocalStorageKey();
    string SerializeDataToLocal();
    void PersistenceData();
    void AddRedPointData(RedPointNotifyDataBase notice);
}

/// <summary>Something is new.</summary>
public abstract record RedPointNotifyDataBase(RedPointSystem.ERedPointKey NotifyKey);

/// <summary>The player got a piece of clothing or a wallpaper.</summary>
public sealed record OwnedRedPointNotifyData(int AvatarID) : RedPointNotifyDataBase(RedPointSystem.ERedPointKey.E_AVATAR_OWN);

/// <summary>A level has unlocked clothes of this category.</summary>
public sealed record FirstUnlockRedPointNotifyData(int AvatarPartID) : RedPointNotifyDataBase(RedPointSystem.ERedPointKey.E_AVATAR_FIRSTUNLOCK);

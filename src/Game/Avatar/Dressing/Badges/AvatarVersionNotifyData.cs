namespace Petalwheel.Avatar;

/// <summary>What the latest version of the content has brought. A new player has seen nothing before, so for them nothing is new.</summary>
public sealed class AvatarVersionNotifyData : RedPointData
{
    public string VersionInfo { get; set; } = "";
    public List<int> VersionNewGoods { get; set; } = [];

    /// <summary>The categories that still have their badge.</summary>
    public List<AvatarPartID> NotifyList { get; set; } = [];

    public bool IsFirstVersion { get; set; }

    /// <summary>Everything that this device has ever known.</summary>
    public HashSet<int> KnownGoods { get; set; } = [];

    public string GetLocalStorageKey() => nameof(RedPointSystem.ERedPointKey.E_AVATAR_NEWGOODS);
    public string SerializeDataToLocal() => RedPointSystem.Write(this);
    public void PersistenceData() => RedPointSystem.Instance.SaveRedPointNotifyData(this);

    public void AddRedPointData(RedPointNotifyDataBase notice)
    {
    }

    /// <summary>Compares the content with that of the last start.</summary>
    public void SyncVersionAvatarGoodsData()
    {
        var version = AssetBundleManager.GetVersion();
        if (version == VersionInfo)
            return;

        (IsFirstVersion, VersionInfo) = (VersionInfo == "", version);
        KnownGoods.UnionWith(VersionNewGoods);
        var parts = Table.Dress.GetAll().Where(dress => dress.IsVisible && KnownGoods.Add(dress.Id)).GroupBy(static dress => (AvatarPartID)dress.AvatarPartID).ToList();
        NotifyList = [.. parts.Select(static part => part.Key)];
        VersionNewGoods = [.. parts.SelectMany(static part => part, static (_, dress) => dress.Id)];
        PersistenceData();
    }

    /// <summary>The player has looked there.</summary>
    public void RemoveNotity(AvatarPartID part)
    {
        if (NotifyList.Remove(part))
            PersistenceData();
    }

    public bool HaveGoodsForVersion(DressUIShortType category) => !IsFirstVersion && NotifyList.Exists(part => category.Holds((int)part));
    public bool HasNewGoodsNotifyForVersion() => !IsFirstVersion && NotifyList.Count > 0;
    public bool IsNewGoodsForVersion(int id) => !IsFirstVersion && VersionNewGoods.Contains(id);
}

namespace Petalwheel.Avatar;

/// <summary>What the player got and has not looked at yet, by its place on the figure.</summary>
public sealed class AvatarRedPointNotifyData : RedPointData
{
    public Dictionary<AvatarPartID, List<int>> AvatarRedPointData { get; init; } = [];

    public string GetLocalStorageKey() => nameof(RedPointSystem.ERedPointKey.E_AVATAR_OWN);
    public string SerializeDataToLocal() => RedPointSystem.Write(this);
    public void PersistenceData() => RedPointSystem.Instance.SaveRedPointNotifyData(this);

    public void AddRedPointData(RedPointNotifyDataBase notice)
    {
        if (notice is OwnedRedPointNotifyData owned)
            AddRedPointNotify(owned.AvatarID);
    }

    public void AddRedPointNotify(int id)
    {
        if (PartOf(id) is not { } part)
            return;

        if (!AvatarRedPointData.TryGetValue(part, out var unseen))
            AvatarRedPointData.Add(part, unseen = []);

        if (!unseen.Contains(id))
            unseen.Add(id);

        PersistenceData();
    }

    public bool IsRedPointStatus(int id) => PartOf(id) is { } part && AvatarRedPointData.GetValueOrDefault(part)?.Contains(id) == true;

    public void RemoveRedPoint(int id)
    {
        if (PartOf(id) is { } part && AvatarRedPointData.GetValueOrDefault(part)?.Remove(id) == true)
            PersistenceData();
    }

    public bool HasNewRedPoint() => AvatarRedPointData.Values.Any(static unseen => unseen.Count > 0);

    /// <summary>The same for one button of the dressing room. That of the ornaments speaks for all of them.</summary>
    public bool HasNewRedPoint(DressUIShortType category) => AvatarRedPointData.Any(unseen => unseen.Value.Count > 0 && category.Holds((int)unseen.Key));

    static AvatarPartID? PartOf(int id) => (AvatarPartID?)(Table.Dress.Get(id)?.AvatarPartID ?? Table.DressWallpaper.Get(id)?.AvatarPartID);
}

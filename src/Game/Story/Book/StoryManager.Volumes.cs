namespace Petalwheel.Story;

/// <summary>A character's stories stand in volumes of a planned size, counted from 1. What is more than planned fills one volume of its own.</summary>
public sealed partial class StoryManager
{
    const string VolumeOf = "RoleVolume_", LastRole = "CurrSelectRoleIndex";

    /// <summary>The character that was looked at last, on this device.</summary>
    public int GetCurrSelectedRoleIndex() => CPlayerPrefs.GetInt(LastRole);

    public void SetCurrSelectedRoleIndex(int roleIndex) => CPlayerPrefs.SetInt(LastRole, roleIndex);

    public int GetRoleVolume(int roleIndex) => CPlayerPrefs.GetInt(KeyOf(roleIndex), 1);

    public void SetRoleVolume(int roleIndex, int volume) => CPlayerPrefs.SetInt(KeyOf(roleIndex), volume);

    public int getVolumeTotalNum(string roleId)
    {
        var (sizes, volume, held) = (SizesOf(roleId), 0, 0);
        while (volume < sizes.Length && (volume == 0 || held < getStoriesOfRoleID(roleId).Count))
            held += sizes[volume++];

        return held < getStoriesOfRoleID(roleId).Count || volume == 0 ? volume + 1 : volume;
    }

    /// <summary>The place after the last story still belongs to the last volume.</summary>
    public int getVolumeNumByIndex(string roleId, int index)
    {
        var volume = 1;
        while (volume < getVolumeTotalNum(roleId) && index >= getVolumeStartIndexOfVolume(roleId, volume + 1))
            volume++;

        return volume;
    }

    public int getVolumeLocalIndex(string roleId, int index) => index - getVolumeStartIndexOfVolume(roleId, getVolumeNumByIndex(roleId, index));

    public int getVolumeStartIndexOfVolume(string roleId, int volume) => SizesOf(roleId).Take(volume - 1).Sum();

    /// <summary>The stories that a volume will have one day.</summary>
    public int getMaxStoryCountOfVolume(string roleId, int volume) =>
        SizesOf(roleId) is var sizes && volume <= sizes.Length ? sizes[volume - 1] : getExistStoryCountOfVolume(roleId, volume);

    /// <summary>Those that it has now.</summary>
    public int getExistStoryCountOfVolume(string roleId, int volume)
    {
        var left = Math.Max(0, getStoriesOfRoleID(roleId).Count - getVolumeStartIndexOfVolume(roleId, volume));
        return SizesOf(roleId) is var sizes && volume <= sizes.Length ? Math.Min(sizes[volume - 1], left) : left;
    }

    static int[] SizesOf(string roleId) => Table.StoryVolume.Get(roleId)?.VolumeList ?? [];

    static string KeyOf(int roleIndex) => VolumeOf + roleIndex.ToString();
}

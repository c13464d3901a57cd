namespace Petalwheel.Map;

/// <summary>A piece of furniture, and others that always take the same variant.</summary>
public sealed class SkinGroup(int skinId, int[] attachIds)
{
    /// <summary>The piece itself is the last: the one set last in a room is the one that blinks and appears there.</summary>
    readonly int[] all = [.. attachIds.Where(id => id != skinId), skinId];

    /// <summary>In the villa only.</summary>
    public void Show(int index)
    {
        foreach (var id in all)
            MapManager.SetSkin(id, index);
    }

    /// <summary>For good. A piece that is not built yet keeps its place.</summary>
    public void Save(int index)
    {
        if (index < 0)
            return;

        foreach (var id in all)
            DataManager.userInfo.SetSkin(id, index);
    }

    public void Blink() => MapManager.viewRoot?.SetSkinSelected(skinId);

    public void Appear() => MapManager.viewRoot?.SetSkinAppear(skinId);
}

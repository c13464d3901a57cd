namespace Petalwheel.Map;

/// <summary>Variants collected for a room that cannot be furnished yet, by suit.</summary>
public sealed class LockRoomData(string room)
{
    public string roomid = room;
    public Dictionary<int, List<int>> skinIDs = [];

    public LockRoomData() : this("")
    {
    }

    public int SkinsCout() => skinIDs.Values.Sum(static skins => skins.Count);

    /// <summary>False when it was there already.</summary>
    public bool AddSkin(int suit, int style)
    {
        if (!skinIDs.TryGetValue(suit, out var skins))
            skinIDs[suit] = skins = [];

        if (skins.Contains(style))
            return false;

        skins.Add(style);
        return true;
    }

    public void RemoveSkin(int suit, int style)
    {
        if (skinIDs.TryGetValue(suit, out var skins) && skins.Remove(style) && skins.Count == 0)
            skinIDs.Remove(suit);
    }
}

namespace Petalwheel.Map;

/// <summary>Variants collected for a room that cannot be furnished yet, by suit.</summary>
public sealed class LockRoomData(string room)
{
    public string roomid = room;
    public Dictionary<int, List<int>> skinIDs = [];

    public LockRoomData() : this("")
    {
    }
}

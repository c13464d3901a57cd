namespace Petalwheel.Map;

/// <summary>The villa's areas and the rooms in them.</summary>
public static class AreaManager
{
    /// <summary>Where the player is.</summary>
    public static int currentAreaID => StorageManager.User.CurrentAreaID;

    /// <summary>The folder of the area that holds a room; empty when the room or its area is closed to everyone.</summary>
    public static string getRootNameOfRoom(string pRoomName) =>
        Table.MapRoom.Get(pRoomName) is { } room
            ? Table.Area.GetAll().Find(area => area.IsOpen && area.RoomIdList.Contains(room.num))?.MapRootName ?? ""
            : "";
}

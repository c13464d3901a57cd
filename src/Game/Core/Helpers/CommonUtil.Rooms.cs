namespace Petalwheel.Core;

// Furniture that was won, and the rooms it stands in.
public static partial class CommonUtil
{
    /// <summary>Chooses a won variant for a piece that is already built.</summary>
    public static void SetUserInfoSkin(Triangle<int, int, int> skin)
    {
        if (DataManager.userInfo.SkinIsUnlock(skin))
            DataManager.userInfo.SetSkin(skin);
    }

    public static void SetUserInfoSkin(List<Triangle<int, int, int>> skins) => skins.ForEach(SetUserInfoSkin);

    /// <summary>Whether there is more of it to see than its icon.</summary>
    public static bool IsPreview(Triangle<int, int, int> show) => show.V1 == Ids.Skin || show.V1 == Ids.Profile;

    public static bool isRoomOpened(string pRoomID) => Table.MapRoom.Get(pRoomID)!.OpenTaskID.All(DataManager.taskInfo.TaskIsFinshed);

    /// <summary>-1 when the room is in no area.</summary>
    public static int getRoomAreaID(string pRoomID)
    {
        var number = Table.MapRoom.Get(pRoomID)!.num;
        return Table.Area.GetAll().Find(area => area.RoomIdList.Contains(number))?.Id ?? -1;
    }
}

using System.Numerics;

namespace Petalwheel.Core;

// Furniture that was won, and the rooms it stands in.
public static partial class CommonUtil
{
    /// <summary>Chooses a won variant for a piece that is already built.</summary>
    public static void SetUserInfoSkin(Goods skin) => SetUserInfoSkin([skin]);

    public static void SetUserInfoSkin(List<Goods> skins) => Unpacked(skins).FindAll(DataManager.userInfo.SkinIsUnlock).ForEach(DataManager.userInfo.SetSkin);

    /// <summary>Whether there is more of it to see than its icon.</summary>
    public static bool IsPreview(Goods show) => show.Kind == Ids.Skin || show.Kind == Ids.Profile || show.Kind == Ids.Avatar;

    /// <summary>Shows furniture in its room, clothes on the heroine, or a picture among all others.</summary>
    public static void ShowPreview(Goods show, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        if (!IsPreview(show))
            return;

        var skin = IsSkin(show) ? Table.MapSkin.Get(show.Item) : null;
        ShowPreview([show], camPosSize ?? skin?.CamPosSize, isRoom, hideList is { Length: > 0 } ? hideList : WhatHides(skin));
    }

    /// <summary>Furniture in its place; without any, the heroine in what there is to wear.</summary>
    public static void ShowPreview(List<Goods> showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        if (showList is [var first, ..] && first.Kind == Ids.Profile)
            ShowProfile(first.Item);
        else if (!showList.Exists(IsSkin) && showList.Find(static goods => goods.Kind == Ids.Avatar) is { } dress)
            UIManager.Instance.PushUI(UIModuleEnum.UIAvatarPreview, dress.Item);
        else
            ShowPreview([.. showList.Where(IsSkin).Select(show => show.Item)], camPosSize, isRoom, hideList);
    }

    /// <summary>Of several variants of one piece the first is shown, and the first piece says where to look. Who is in another area goes there.</summary>
    public static void ShowPreview(int[] showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        var styles = new Dictionary<int, int>();
        foreach (var style in showList)
            styles.TryAdd(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));

        if (styles.Count == 0)
        {
            DebugUtil.LogError("preview data error");
            return;
        }

        var view = camPosSize is { Length: 4 } ? camPosSize : Table.MapSkin.Get(showList[0])?.CamPosSize;
        var (place, size) = view is [var x, var y, var z, var wide] ? (new Vector3(x, y, z), wide) : default;
        FurnitureTrip.Do(showList[0], () => UIManager.Instance.PushUI(UIModuleEnum.UIPreviewFurniture, styles, (place, size), isRoom, hideList?.ToList()));
    }

    public static void ShowProfile(int id) => UIManager.Instance.PushUI(UIModuleEnum.RoleSetting, id);

    public static bool isRoomOpened(string pRoomID) => Table.MapRoom.Get(pRoomID)!.OpenTaskID.All(DataManager.taskInfo.TaskIsFinshed);

    /// <summary>-1 when the room is in no area.</summary>
    public static int getRoomAreaID(string pRoomID)
    {
        var number = Table.MapRoom.Get(pRoomID)!.num;
        return Table.Area.GetAll().Find(area => area.RoomIdList.Contains(number))?.Id ?? -1;
    }

    static string[]? WhatHides(TableMapSkin? skin) =>
        Table.MapObj.GetAll().Find(thing => thing.SkinId == (skin?.SkinId ?? 0)) is { } thing ? Table.MapJunk.Get(thing.District)?.junklist : null;
}

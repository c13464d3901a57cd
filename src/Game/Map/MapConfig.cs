using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Finds furniture, rooms and areas by each other.</summary>
public sealed partial class MapConfig
{
    static readonly LoopLocal<MapConfig?> made = new();

    readonly Dictionary<int, List<string>> mapSkinToObjs = [];

    MapConfig()
    {
        foreach (var thing in Table.MapObj.GetAll())
        {
            if (!mapSkinToObjs.TryGetValue(thing.SkinId, out var things))
                mapSkinToObjs[thing.SkinId] = things = [];

            things.Add(thing.Id);
        }
    }

    public static MapConfig instance => made.Value ??= new MapConfig();

    /// <summary>The tables have changed.</summary>
    public static void ResetData() => made.Value = null;

    public static TableMapObj? GetObjectByObjectKey(string objId) => Table.MapObj.Get(objId);
    public static int GetSkinByObjectKey(string objId) => Table.MapObj.Get(objId)?.SkinId ?? 0;
    public List<string> GetObjsBySkinId(int skinId) => mapSkinToObjs.GetValueOrDefault(skinId) ?? [];
    public string GetRoomBySkinId(int skinId) => GetObjsBySkinId(skinId) is [var first, ..] ? GetRoomByObjId(first) : "";
    public static string GetRoomByObjId(string objId) => Table.MapObj.Get(objId)?.District.Trim() ?? "";

    /// <summary>The folder of the area that a room belongs to.</summary>
    public static string? GetAreaNameByRoomName(string roomName)
    {
        if (AreaManager.getRootNameOfRoom(roomName) is { Length: > 0 } area)
            return area;

        DebugUtil.LogError("找不到房间：" + roomName);
        return null;
    }

    /// <summary>Where a task is seen.</summary>
    public static Vector3 GetTaskWorldPos(int taskId)
    {
        if (Table.Task.Get(taskId)?.CamPosSize is [var x, var y, var z, ..])
            return new Vector3(x, y, z);

        DebugUtil.LogError("GetTaskWorldPos : can not find task world pos , task id = " + taskId);
        return default;
    }

    /// <summary>The variants of other pieces that belong to the variants of this one.</summary>
    public static List<int> GetBindSkinsIDBySkinID(int skinid) => [.. Table.MapSkin.GetAll().Where(skin => skin.SkinId == skinid).SelectMany(skin => skin.BindSkins)];

    /// <summary>The same for every variant that has any.</summary>
    public static Dictionary<int, int[]> GetAllMapSkinID_BindSkinsIDDic() =>
        Table.MapSkin.GetAll().Where(static skin => skin.BindSkins.Length > 0).ToDictionary(static skin => skin.Id, static skin => skin.BindSkins);

    public static bool IsRoomOpen(string pRoomID) => Table.MapRoom.Get(pRoomID)!.OpenTaskID.All(DataManager.taskInfo.TaskIsFinshed);

    /// <summary>-1 when the room is in no area.</summary>
    public static int AreaOfRoom(string pRoomID)
    {
        var number = Table.MapRoom.Get(pRoomID)!.num;
        return Table.Area.GetAll().Find(area => area.RoomIdList.Contains(number))?.Id ?? -1;
    }
}

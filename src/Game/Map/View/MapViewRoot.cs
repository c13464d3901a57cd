using System.Numerics;

namespace Petalwheel.Map;

/// <summary>The area of the villa that is built: its rooms, its camera, and who is in it.</summary>
public sealed partial class MapViewRoot : Component
{
    [Bind("Rig")] MapCamera camera = null!;

    [NotCopied] readonly Dictionary<string, MapViewRoom> rooms = [];

    /// <summary>The area's name among all map roots.</summary>
    [NotCopied] public string RootName { get; set; } = "";

    public MapCamera mapCamera => camera;

    /// <summary>The number of the area that it shows.</summary>
    [NotCopied] public int Area { get; set; }

    /// <summary>Those of the present area.</summary>
    public static IEnumerable<TableMapRoom> Rooms => Table.MapRoom.GetAll().Where(static room => AreaManager.Instance.currentArea.Contains(room.num));

    /// <summary>Builds every room of the present area that does not stand yet.</summary>
    public void LoadAllRoom()
    {
        foreach (var room in Rooms.Where(room => !rooms.ContainsKey(room.Id)))
            LoadRoom(room.Id);

        ResetSkins();
    }

    /// <summary>Builds one room anew. One that is not drawn yet is left out.</summary>
    public void LoadRoom(string roomId)
    {
        if (rooms.Remove(roomId, out var known))
            Res.Recycle(known.Object);

        var path = $"{MapConst.getMapPath(AreaManager.Instance.currentRootName)}{roomId}/{roomId}";
        if (!Loop.Assets.Has(AssetKind.Template, path) || Res.LoadResource<SceneObject>(path)?.Get<MapViewRoom>() is not { } room)
            return;

        room.Object.SetParent(Object, keepWorldPlace: false);
        rooms[room.RoomId] = room;
    }

    public MapViewRoom? GetMapViewRoomByRoomID(string roomID) => rooms.GetValueOrDefault(roomID);

    /// <summary>A piece of furniture, if its room stands here.</summary>
    public MapViewObject? GetObj(string objId) => GetMapViewRoomByRoomID(MapConfig.GetRoomByObjId(objId))?.GetObj(objId);

    /// <summary>Shows all furniture as the player has it, and the scenery of this time.</summary>
    public void ResetSkins()
    {
        foreach (var room in rooms.Values)
            room.ResetSkins();

        switchOldToNew();
    }

    /// <summary>What the story has renewed takes the place of what stood there: the rooms that it has reached, and the names on the gate.</summary>
    public void switchOldToNew()
    {
        foreach (var thing in Object.GetAllBelow<TaskScenery>())
            thing.Refresh();

        foreach (var room in rooms.Values)
            room.Renew();
    }

    public void SetSkin(int skinId, int skinIdx) => RoomOf(skinId)?.SetSkin(skinId, skinIdx);
    public void SetSkin2Fade(int skinId, int skinIdx, float fadeTime) => RoomOf(skinId)?.SetSkin2Fade(skinId, skinIdx, fadeTime);

    /// <summary>These pieces are not seen any more until a variant of them is set again.</summary>
    public void DestroyObjByObjIDs(IEnumerable<string> objIds)
    {
        foreach (var id in objIds.ToArray())
            RoomOfObject(id)?.GetObj(id)?.DestroySkin();
    }

    public void SetSkinAppear(int skinID) => RoomOf(skinID)?.SetSelectableAppear(skinID);
    public void SetSkinSelected(int skinID) => RoomOf(skinID)?.SetSkinSelected(skinID);

    /// <summary>Every object of a piece of furniture plays a movement that its variant knows.</summary>
    public float PlaySkinAnim(int skinId, string animName) => RoomOf(skinId)?.PiecesOf(skinId).Select(thing => thing.PlayAnim(animName)).DefaultIfEmpty().Max() ?? 0;

    public float PlayObjAnim(string objId, string animName) => RoomOfObject(objId)?.GetObj(objId)?.PlayAnim(animName) ?? 0;

    public void TestSetObjSkin(string objId, int skinIdx, float fadeTime) => RoomOfObject(objId)?.TestSetObjSkin(objId, skinIdx, fadeTime);

    public void SetMapObjectActive(string roomID, IEnumerable<string> mapObjeceNames, bool isActive)
    {
        if (rooms.TryGetValue(roomID, out var room))
            room.SetMapObjectActive(mapObjeceNames, isActive);
        else
            Log.Error(roomID + " don't Exist");
    }

    public void EnableMapCamera(bool isEnable) => camera.Enabled = isEnable;

    public void LookAtPos(Vector3 pos, float duration) => camera.LookAtPos(pos, duration);
    public void SetTargetLocal(Vector3 localPos, float duration) => camera.SetTargetLocal(localPos, duration);
    public void SetCameraSize(float size, float duration) => camera.SetOrthographicSize(size, duration);

    /// <summary>Gives everything back.</summary>
    public void Release()
    {
        foreach (var room in rooms.Values)
            Res.Recycle(room.Object);

        rooms.Clear();
        foreach (var actor in actors.Values)
            actor.Object.Destroy();

        actors.Clear();
        Res.Recycle(Object);
    }

    protected override void OnEnabled() => GameEvents.CameraEvents.EnableMainCamera += EnableMapCamera;

    protected override void OnDisabled() => GameEvents.CameraEvents.EnableMainCamera -= EnableMapCamera;

    public List<MapViewObject> PiecesOf(int skinId) => RoomOf(skinId)?.PiecesOf(skinId) ?? [];

    MapViewRoom? RoomOf(int skinId) => rooms.GetValueOrDefault(MapConfig.instance.GetRoomBySkinId(skinId));

    MapViewRoom? RoomOfObject(string objId)
    {
        var room = MapConfig.GetRoomByObjId(objId);
        if (!rooms.TryGetValue(room, out var found))
            DebugUtil.LogError($"找不到 room : {room}    objId={objId}");

        return found;
    }
}

namespace Petalwheel.Map;

/// <summary>One room with its furniture. Until its first task is done it is seen as the storm left it.</summary>
public sealed class MapViewRoom : Component
{
    public string RoomId = "";

    /// <summary>What is seen only before and only after the first task.</summary>
    [Bind("Old")] SceneObject? old = null;
    [Bind("New")] SceneObject? renewed = null;

    [NotCopied] MapViewObject[] objects = [];

    public TableMapRoom? MapRoomConfig => Table.MapRoom.Get(RoomId);

    public MapViewObject? GetObj(string objId) => Array.FindLast(objects, thing => thing.ObjId == objId);

    /// <summary>Shows everything as the player has it.</summary>
    public void ResetSkins()
    {
        foreach (var thing in objects)
            thing.SetSkin(DataManager.userInfo.GetObjIndex(thing.ObjId));

        Refresh();
    }

    /// <summary>Swaps the storm's traces for the renewed room once its first task is done.</summary>
    public void Refresh()
    {
        var hasBegun = MapRoomConfig?.taskId.Any(DataManager.taskInfo.TaskIsFinshed) == true;
        if (old is not null)
            old.Active = !hasBegun;

        if (renewed is not null)
            renewed.Active = hasBegun;
    }

    public void SetSkin(int skinId, int skinIdx) => SetSkin2Fade(skinId, skinIdx, 0);

    public void SetSkin2Fade(int skinId, int skinIdx, float fadetime) => PiecesOf(skinId).ForEach(thing => thing.TestSetSkin(skinIdx, fadetime));

    public void SetObjSkin(string objId, int skinIdx) => GetObj(objId)?.SetSkin(skinIdx);

    public void TestSetObjSkin(string objId, int skinIdx, float fadeTime) => GetObj(objId)?.TestSetSkin(skinIdx, fadeTime);

    /// <summary>A variant that the player has chosen pops up.</summary>
    public void SetSelectableAppear(int skinId) => PiecesOf(skinId).ForEach(static thing => thing.SetSelectedSkinAppear());

    /// <summary>A variant that the player looks at blinks, until it appears or another is set.</summary>
    public void SetSkinSelected(int skinId) => PiecesOf(skinId).ForEach(static thing => thing.BlinkMapViewObject(true));

    /// <summary>Furniture, and the storm's clutter.</summary>
    public void SetMapObjectActive(IEnumerable<string> mapObjects, bool isActive)
    {
        foreach (var name in mapObjects)
        {
            GetObj(name)?.SetSelfActive(isActive);
            old?.Child(name)?.Active = isActive;
        }
    }

    protected override void OnCreated() => objects = [.. Object.GetAllBelow<MapViewObject>()];

    List<MapViewObject> PiecesOf(int skinId) => [.. MapConfig.instance.GetObjsBySkinId(skinId).Select(GetObj).OfType<MapViewObject>()];
}

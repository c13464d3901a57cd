namespace Petalwheel.Map;

/// <summary>One room with its furniture. Until its first task is done it is seen as the storm left it.</summary>
public sealed class MapViewRoom : Component
{
    const double RenewSeconds = 0.6;

    public string RoomId = "";

    /// <summary>What is seen only before and only after the first task.</summary>
    [Bind("Old")] SceneObject? old = null;
    [Bind("New")] SceneObject? renewed = null;

    [NotCopied] MapViewObject[] objects = [];
    [NotCopied] Routine? renewal;

    bool HasBegun => MapRoomConfig?.taskId.Any(DataManager.taskInfo.TaskIsFinshed) == true;

    public IReadOnlyList<MapViewObject> Pieces => objects;

    public TableMapRoom? MapRoomConfig => Table.MapRoom.Get(RoomId);

    /// <summary>The room or something in it is passing into its new state.</summary>
    public bool IsBusy => renewal is { IsDone: false } || Array.Exists(objects, static thing => thing.IsArriving);

    public MapViewObject? GetObj(string objId) => Array.FindLast(objects, thing => thing.ObjId == objId);

    /// <summary>Shows everything as the player has it.</summary>
    public void ResetSkins()
    {
        var leftOut = MapManager.GetDontResetSkinObj().ToHashSet();
        foreach (var thing in objects.Where(thing => !leftOut.Contains(thing.ObjId)))
            thing.SetSkin(DataManager.userInfo.GetObjIndex(thing.ObjId));

        Refresh();
    }

    /// <summary>Swaps the storm's traces for the renewed room once its first task is done.</summary>
    public void Refresh()
    {
        if (old is not null)
            old.Active = !HasBegun;

        if (renewed is not null)
            renewed.Active = HasBegun;
    }

    /// <summary>The same little by little, over the old room, as soon as the renewed one can be seen.</summary>
    public void Renew()
    {
        if (IsRunning && HasBegun && old is { Active: true } && renewed is { Active: false })
            renewal = Run(PassInto(old, renewed));
        else if (renewal is not { IsDone: false })
            Refresh();
    }

    /// <summary>Asks for the pictures of the renewed room before they are shown.</summary>
    public void PreloadRoomSkin() => renewed?.GetAllBelow<SpriteView>().ForEach(static view => _ = view.Sprite?.IsReady);

    public void SetSkin(int skinId, int skinIdx) => SetSkin2Fade(skinId, skinIdx, 0);

    public void SetSkin2Fade(int skinId, int skinIdx, float fadetime) => PiecesOf(skinId).ForEach(thing => thing.TestSetSkin(skinIdx, fadetime));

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

    IEnumerator<Wait> PassInto(SceneObject past, SceneObject future)
    {
        var views = future.GetAllBelow<SpriteView>();
        yield return Wait.Until(() => views.TrueForAll(static view => view.Sprite is not { IsReady: false }));

        future.Active = true;
        foreach (var view in views)
        {
            view.Alpha = 0;
            view.FadeTo(1, RenewSeconds);
        }

        yield return Wait.Seconds(RenewSeconds);
        var traces = past.GetAllBelow<SpriteView>();
        traces.ForEach(static trace => trace.FadeTo(0, RenewSeconds / 2));
        yield return Wait.Seconds(RenewSeconds / 2);
        traces.ForEach(static trace => trace.Alpha = 1);
        Refresh();
    }

    public List<MapViewObject> PiecesOf(int skinId) => [.. MapConfig.instance.GetObjsBySkinId(skinId).Select(GetObj).OfType<MapViewObject>()];
}

using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// Stands over the villa: a padlock on every room that is still closed, or a package once something has been won for it. Variants that are won for such a
/// room appear there for a moment, then fly into the package.
/// </summary>
public sealed class UILockRoom : BaseUI
{
    const float LookSeconds = 0.3f, OpenScale = 2;
    const double ShowAfter = 0.5, ShownFor = 2, FlyAfter = 2.6, BetweenIcons = 0.05, ScaleSeconds = 0.3;

    /// <summary>The flight of one icon.</summary>
    public float duration = 0.8f;

    [Bind("Locks")] SceneObject lockParent = null!;
    [Bind("Locks/Lock")] UILockRoomItem pattern = null!;
    [Bind("Icons")] Grid flyGrid = null!;
    [Bind("Icons/Box")] SceneObject iconCon = null!;

    [NotCopied] readonly Dictionary<string, UILockRoomItem> roomDic = [];
    [NotCopied] readonly List<SceneObject> icons = [];
    [NotCopied] List<int> shown = [];
    [NotCopied] string? flyRoomID;
    [NotCopied] InputHold? hold;

    /// <summary>The one over the present villa; none while the player cannot see it.</summary>
    public static UILockRoom? Open => UIManager.Instance.Existing()?.GetUI<UILockRoom>(UIModuleEnum.UILockRoom) is { IsOpen: true } open && open.lockParent.IsActiveInTree ? open : null;

    /// <summary>A main cutscene has the villa for itself.</summary>
    public static void SetLockRoomActive(bool isActive) => UIManager.Instance.Existing()?.GetUI<UILockRoom>(UIModuleEnum.UILockRoom)?.lockParent.Active = isActive;

    protected override void OnAwake() => pattern.Object.Active = iconCon.Active = false;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        lockParent.Active = !CutsceneManager.isInMain;
        foreach (var room in Table.MapRoom.GetAll().Where(static room => AreaManager.Instance.currentArea.Contains(room.num) && LockObjPackageLogic.IsClosed(room)))
            Add(room);

        Hear(EventKey.OnGetSkins, OnGetSkins);
        Hear(EventKey.OnRoomUnlock, OnRoomUnlock);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Loop.Routines.StopAll(this);
        EndFlight();
        foreach (var item in roomDic.Values)
            item.Object.Destroy();

        roomDic.Clear();
    }

    /// <summary>Shows what was won for a closed room, and puts it away. The queue goes on when all of it has arrived.</summary>
    public void FlySkins(string room, List<int> styles)
    {
        if (flyRoomID is not null || styles.Count == 0)
            return;

        if (!roomDic.ContainsKey(room))
        {
            PopStackManager.Instance.Resume();
            return;
        }

        PopStackManager.Instance.Pause();
        hold = Loop.InputBlocks.Hold("furniture on its way into a package", this);
        (flyRoomID, shown) = (room, styles);
        MapManager.LookRoom(room, LookSeconds);
        flyGrid.Columns = (int)Math.Sqrt(styles.Count) + 1;
        foreach (var style in styles)
            icons.Add(MakeIcon(style));

        Loop.Routines.After(ShowAfter, ReplaceSkinsAndBack, this);
        Loop.Routines.After(FlyAfter, FlyIn, this);
    }

    void Add(TableMapRoom room)
    {
        if (room.CameraPosSize is not [var x, var y, var z, ..])
        {
            Log.Error($"The room {room.Id} has no place for its padlock.");
            return;
        }

        var item = pattern.Object.Copy(lockParent).Get<UILockRoomItem>()!;
        item.Object.Name = room.Id;
        item.SetData(room.Id, new Vector3(x, y, z), LockObjPackageLogic.HasPackage(room.Id));
        item.Object.Active = true;
        roomDic[room.Id] = item;
    }

    void OnGetSkins(List<int> styles)
    {
        foreach (var item in roomDic.Values)
            item.hasPackage = LockObjPackageLogic.HasPackage(item.RoomID);
    }

    void OnRoomUnlock(string room)
    {
        if (roomDic.Remove(room, out var item))
            item.Object.Destroy();
    }

    SceneObject MakeIcon(int style)
    {
        var box = iconCon.Copy(flyGrid.Object);
        box.Child<Picture>("Icon")!.Sprite = CommonUtil.GetSkinSprite(style);
        return box;
    }

    /// <summary>For a moment the room is as it will be, without its clutter.</summary>
    void ReplaceSkinsAndBack()
    {
        foreach (var style in shown)
        {
            MapManager.SetSkin(style);
            MapManager.viewRoot?.SetSkinAppear(DataTransfer.GetSkinId(style));
        }

        showJunk(false);
        Loop.Routines.After(ShownFor, PutBack, this);
    }

    void PutBack()
    {
        foreach (var skin in shown.Select(DataTransfer.GetSkinId).Distinct())
            MapManager.SetSkin(skin, DataManager.userInfo.GetSkinIndex(skin));

        showJunk(true);
    }

    void showJunk(bool isShown)
    {
        if (Table.MapJunk.Get(flyRoomID!) is { } junk)
            MapManager.viewRoot?.SetMapObjectActive(junk.Id, junk.junklist, isShown);
    }

    void FlyIn()
    {
        var target = roomDic[flyRoomID!];
        target.isShow = true;
        target.Object.ScaleTo(OpenScale, ScaleSeconds);
        icons.ForEach(static icon => icon.Active = true);
        var places = icons.ConvertAll(static icon => icon.Place.Position);
        foreach (var (index, icon) in icons.Index())
        {
            icon.SetParent(Object, keepWorldPlace: false);
            icon.Place.Position = places[index];
            icon.ScaleTo(0.1f, duration * 0.3).After(index * BetweenIcons + duration * 0.7);
            icon.MoveTo(target.Place.Position, duration).After(index * BetweenIcons).With(Ease.InOutCubic).Then(() => icon.Active = false);
        }

        Loop.Routines.After((icons.Count - 1) * BetweenIcons + duration, () => target.Object.ScaleTo(1, ScaleSeconds), this);
        Loop.Routines.After((icons.Count - 1) * BetweenIcons + duration + ScaleSeconds, EndFlight, this);
    }

    /// <summary>Whatever cut it short, the room is itself again and the player free.</summary>
    void EndFlight()
    {
        if (flyRoomID is null)
            return;

        PutBack();
        icons.ForEach(static icon => icon.Destroy());
        icons.Clear();
        roomDic.GetValueOrDefault(flyRoomID)?.isShow = false;
        flyRoomID = null;
        hold?.Release();
        PopStackManager.Instance.Resume();
    }
}

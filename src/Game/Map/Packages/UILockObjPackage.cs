/*
 * Lists what LockObjPackageLogic has filed, and tells it what the player has seen. OnOpen copies a
 * block for each room and collects the items, OnShowBegin moves to the first new one, and each
 * scroll is passed to all items. OnHideEnd lets the items settle what is still in view, then
 * empties the list for the next opening.
 */
namespace Petalwheel.Map;

/// <summary>Everything that waits for its piece to be built, room by room. What is new has a red point until the player has scrolled past it.</summary>
public sealed class UILockObjPackage : BaseUI
{
    [Bind("Bg/Nothing")] SceneObject imgNothing = null!;
    [Bind("Bg/Close")] Button closeBtn = null!;
    [Bind("Bg/Rooms")] ScrollArea scroll = null!;
    [Bind("Bg/Rooms/Viewport/Content/Room")] SceneObject model = null!;

    [NotCopied] readonly List<UILockObjItem> lockObjItemList = [];

    protected override void OnAwake()
    {
        closeBtn.Clicked += () => Hide();
        scroll.Changed += _ => lockObjItemList.ForEach(item => item.OnScrollbarValueChanged(scroll.Window!));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // A package can stay in the dictionary after its last variant is removed, so empty ones
        // are left out here. The rooms come in the order of their numbers.
        List<LockRoomData> packages = [.. ActivityManager.Instance.LockObjPackageLogic.LockObjSkinDic.Values.Where(static package => package.SkinsCout() > 0)];
        imgNothing.Active = packages.Count == 0;
        foreach (var (room, package) in model.Repeat(packages.Count).Zip(packages))
            LoadLockObjItem(room, package);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MoveVerticalScrollbar();
        // Notes what is in view from the start; without this, closing the list unscrolled would
        // leave those items unread.
        lockObjItemList.ForEach(item => item.OnScrollbarValueChanged(scroll.Window!));
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        lockObjItemList.ForEach(static item => item.Leave());
        lockObjItemList.Clear();
    }

    /// <summary>The first that is new can be seen.</summary>
    void MoveVerticalScrollbar()
    {
        scroll.Offset = default;
        // Leaves some room above the item: a centre at Y -500 with a height of 100 gives 400,
        // while one at -60 gives 0 instead of -40.
        if (lockObjItemList.Find(static item => item.IsRed) is { } first)
            scroll.Offset = new(0, Math.Max(0, -scroll.Content!.FromStage(first.Box.StageCenter).Y - first.Box.Height));
    }

    void LoadLockObjItem(SceneObject room, LockRoomData package)
    {
        room.Name = package.roomid;
        room.Child<Text>("Name/Text")!.Value = LanguageTool.Get(Table.MapLockPackRoom.Get(package.roomid)?.Name);
        List<int> styles = [.. package.skinIDs.Values.SelectMany(static styles => styles)];
        foreach (var (item, style) in room.Child("Items")!.Children[0].Repeat(styles.Count).Zip(styles))
        {
            lockObjItemList.Add(item.Get<UILockObjItem>()!);
            // Variants without a MapSkin entry are never filed, so the lookup finds one.
            lockObjItemList[^1].SetData(Table.MapSkin.Get(style)!);
        }
    }
}

/// <summary>A variant that waits.</summary>
public sealed class UILockObjItem : Component
{
    [Bind("Icon")] Picture skinIcon = null!;
    [Bind("Name")] Text nameTxt = null!;
    [Bind("Preview")] Button previewBtn = null!;
    [Bind("Red")] SceneObject redPoint = null!;

    [NotCopied] TableMapSkin mapSkin = null!;
    [NotCopied] bool wasInView;

    public bool IsRed => redPoint.Active;

    public void SetData(TableMapSkin skin)
    {
        (mapSkin, wasInView) = (skin, false);
        Object.Name = $"{skin.Id}";
        skinIcon.Sprite = CommonUtil.GetSkinSprite(skin.Id);
        nameTxt.Value = LanguageTool.Get(skin.Name);
        redPoint.Active = !LockObjPackageLogic.IsRead(skin.Id);
    }

    /// <summary>It has been seen once it was in view and has left it.</summary>
    public void OnScrollbarValueChanged(Box window)
    {
        // Only the centre counts: an item that shows just its edge is not in view yet.
        var isInView = window.Covers(Box.StageCenter);
        if (!isInView && wasInView)
            Read();

        // Stays true once set, and is updated after the test above: in view, then out, reads the
        // item on the second call.
        wasInView |= isInView;
    }

    /// <summary>The list closes.</summary>
    public void Leave()
    {
        if (wasInView)
            Read();
    }

    protected override void OnCreated() => previewBtn.Clicked += OnClickPreviewBtn;

    void Read()
    {
        // Later scrolls come here again for items long out of view; they must not be reported
        // twice.
        if (!IsRed)
            return;

        redPoint.Active = false;
        ActivityManager.Instance.LockObjPackageLogic.AddForNewLockFurnitureList(mapSkin.Id);
    }

    void OnClickPreviewBtn()
    {
        // A preview counts as seen, even if the item never leaves the window.
        Read();
        var (style, clutter) = (mapSkin.Id, Table.MapJunk.Get(mapSkin.RoomType)?.junklist);
        Previews.Show([style], hideList: clutter);
    }
}

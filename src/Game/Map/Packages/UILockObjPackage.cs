namespace Petalwheel.Map;

/// <summary>Everything that waits for its piece to be built, room by room. What is new has a red point until the player has scrolled past it.</summary>
public sealed class UILockObjPackage : BaseUI
{
    [Bind("Bg/Nothing")] SceneObject ImgNothing = null!;
    [Bind("Bg/Close")] Button CloseBtn = null!;
    [Bind("Bg/Rooms")] ScrollArea scroll = null!;
    [Bind("Bg/Rooms/Viewport/Content")] Column model_parent = null!;
    [Bind("Bg/Rooms/Viewport/Content/Room")] SceneObject model = null!;

    [NotCopied] readonly List<SceneObject> destroyList = [];
    [NotCopied] readonly List<UILockObjItem> LockObjItemList = [];

    protected override void OnAwake()
    {
        CloseBtn.Clicked += () => Hide();
        scroll.Changed += _ => LockObjItemList.ForEach(item => item.OnScrollbarValueChanged(scroll.Window!));
        model.Active = false;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        foreach (var package in ActivityManager.Instance.LockObjPackageLogic.LockObjSkinDic.Values.Where(static package => package.SkinsCout() > 0))
            CreateObjSkin(package);

        ImgNothing.Active = destroyList.Count == 0;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MoveVerticalScrollbar();
        LockObjItemList.ForEach(item => item.OnScrollbarValueChanged(scroll.Window!));
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        LockObjItemList.ForEach(static item => item.Leave());
        LockObjItemList.Clear();
        destroyList.ForEach(static room => room.Destroy());
        destroyList.Clear();
    }

    /// <summary>The first that is new can be seen.</summary>
    void MoveVerticalScrollbar()
    {
        scroll.Offset = default;
        if (LockObjItemList.Find(static item => item.IsRed) is { } first)
            scroll.Offset = new(0, Math.Max(0, -scroll.Content!.FromStage(first.Box.StageCenter).Y - first.Box.Height));
    }

    void CreateObjSkin(LockRoomData package)
    {
        var room = model.Copy(model_parent.Object);
        room.Name = package.roomid;
        room.Child<Text>("Name/Text")!.Value = LanguageTool.Get(Table.MapLockPackRoom.Get(package.roomid)?.Name);
        var pattern = room.Child<UILockObjItem>("Items/Item")!;
        foreach (var style in package.skinIDs.Values.SelectMany(static styles => styles))
        {
            var item = pattern.Object.Copy().Get<UILockObjItem>()!;
            item.SetData(Table.MapSkin.Get(style)!);
            LockObjItemList.Add(item);
        }

        pattern.Object.Active = false;
        room.Active = true;
        destroyList.Add(room);
    }
}

/// <summary>A variant that waits.</summary>
public sealed class UILockObjItem : Component
{
    [Bind("Icon")] Picture skinIcon = null!;
    [Bind("Name")] Text nameTxt = null!;
    [Bind("Preview")] Button PreviewBtn = null!;
    [Bind("Red")] SceneObject redPoint = null!;

    [NotCopied] TableMapSkin MapSkin = null!;
    [NotCopied] bool wasInView;

    public bool IsRed => redPoint.Active;

    public void SetData(TableMapSkin skin)
    {
        MapSkin = skin;
        Object.Name = $"{skin.Id}";
        skinIcon.Sprite = CommonUtil.GetSkinSprite(skin.Id);
        nameTxt.Value = LanguageTool.Get(skin.Name);
        redPoint.Active = !LockObjPackageLogic.IsRead(skin.Id);
    }

    /// <summary>It has been seen once it was in view and has left it.</summary>
    public void OnScrollbarValueChanged(Box window)
    {
        var isInView = window.Covers(Box.StageCenter);
        if (!isInView && wasInView)
            Read();

        wasInView |= isInView;
    }

    /// <summary>The list closes.</summary>
    public void Leave()
    {
        if (wasInView)
            Read();
    }

    protected override void OnCreated() => PreviewBtn.Clicked += OnClickPreviewBtn;

    void Read()
    {
        if (!IsRed)
            return;

        redPoint.Active = false;
        ActivityManager.Instance.LockObjPackageLogic.AddForNewLockFurnitureList(MapSkin.Id);
    }

    void OnClickPreviewBtn()
    {
        Read();
        var (style, clutter) = (MapSkin.Id, Table.MapJunk.Get(MapSkin.RoomType)?.junklist);
        Previews.Show([style], hideList: clutter);
    }
}

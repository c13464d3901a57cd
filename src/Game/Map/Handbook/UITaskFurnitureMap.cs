/*
 * Feeds the list of handbook rooms to a LongList and opens a room when its cell is clicked. The
 * page is the list's source: Refresh fetches the data and reloads, and the list gets its count,
 * sizes and cells through the source methods. OnInit and OnResume both go through Refresh. A cell
 * keeps the data it was last given, and its click handlers read that.
 */
namespace Petalwheel.Map;

/// <summary>The page of the task book that lists the rooms of the furniture handbook.</summary>
public sealed class UITaskFurnitureMap : Component, ITaskYeQian, IListSource
{
    const int CellHeight = 266, OpenedHandbook = 29;

    [Bind("Rooms")] LongList scroller = null!;

    [NotCopied] List<HandBookData> dataList = [];

    public string TopContent => "SuitTitle";

    static HandBookLogic Logic => ActivityManager.Instance.HandBookLogic;

    protected override void OnCreated() => scroller.Source = this;

    public void OnInit()
    {
        TableBI.UIAction(1, 2, OpenedHandbook, 0);
        Refresh();
    }

    public void OnResume() => Refresh();

    public void OnHideEnd() => scroller.Clear();

    public int GetNumberOfCells(LongList list) => dataList.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => CellHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var cell = list.TakeCell<UITaskFurnitureMapItem>();
        cell.Object.Name = $"handbookCell{dataIndex}";
        cell.SetData(dataList[dataIndex]);
        return cell;
    }

    /// <summary>Goes to the first room that has something for the player, or stays where the list was.</summary>
    void Refresh()
    {
        // Read before the reload, which would otherwise lose where the player was.
        var position = scroller.Count > 0 ? scroller.Area.Position.Y : 1;
        dataList = Logic.GetAllHandbookDataList();
        // A closed room is passed over even if it has a red point or the new mark, since the
        // player couldn't enter it.
        var waiting = dataList.FindIndex(static page => page.IsUnLock && (Logic.CheckAreaRedPointById(page.ID) || HandBookLogic.GetNewAreaCheckedState(page.ID)));
        // With -1 the old position is kept. With a waiting room, say index 2, the list reloads at
        // 1 and then jumps to 2; the jump comes last because it needs the new cells.
        scroller.Reload(waiting < 0 ? position : 1);
        if (waiting >= 0)
            scroller.JumpTo(waiting);
    }
}

/// <summary>A room of the handbook. A closed one tells how it opens.</summary>
public sealed class UITaskFurnitureMapItem : ListCell
{
    const string FirstTabIconPath = "Texture/Base/HandBook/FirstTabMap/";

    [Bind] Button bgBtn = null!;
    [Bind("Map")] Picture bgMapImg = null!;
    [Bind("Title")] Text titleText = null!;
    [Bind("Open")] SceneObject openRoot = null!;
    [Bind("Open/Tips")] Text tipsText = null!;
    [Bind("Open/Button")] Button openBtn = null!;
    [Bind("Open/RedPoint")] SceneObject redPoint = null!;
    [Bind("Open/New")] SceneObject cornerImage = null!;
    [Bind("Lock")] SceneObject lockRoot = null!;
    [Bind("Lock/Text")] Text lockText = null!;

    [NotCopied] HandBookData tujianData = null!;

    public void SetData(HandBookData data)
    {
        tujianData = data;
        // Must run before IsUnLock is read below, as the picture, the open part and the lock part
        // all depend on it.
        data.UpdateUnLockState();
        var row = data.tableArea;
        titleText.Value = LanguageTool.Get(row.TitleKey);
        tipsText.Value = LanguageTool.Get(row.TipsKey);
        lockText.Value = LanguageTool.Get(row.LockKey);
        bgMapImg.Sprite = Res.LoadResource<Sprite>(FirstTabIconPath + row.AreaIcon);
        CommonUtil.SetImgGray(bgMapImg, !data.IsUnLock);
        openRoot.Active = data.IsUnLock;
        lockRoot.Active = !data.IsUnLock;
        cornerImage.Active = HandBookLogic.GetNewAreaCheckedState(data.ID);
        redPoint.Active = ActivityManager.Instance.HandBookLogic.CheckAreaRedPointById(data.ID);
    }

    /// <summary>
    /// The handlers are attached once and take the room from tujianData, so SetData can give the
    /// cell another room without attaching them again.
    /// </summary>
    protected override void OnCreated()
    {
        openBtn.Clicked += Open;
        bgBtn.Clicked += OpenOrExplain;
    }

    void OpenOrExplain()
    {
        if (tujianData.IsUnLock)
            Open();
        else
            UISkinShopItemLockTip.Say(LanguageTool.Get(tujianData.tableArea.LockKey), isLocked: false);
    }

    void Open()
    {
        UISubFurnitureMapShow.Open(tujianData.ID);
        // The cell isn't filled again here, so the mark is hidden directly, while the next line
        // records the change for later fills.
        cornerImage.Active = false;
        HandBookLogic.UpdateNewAreaCheckedState(tujianData.ID);
    }
}

namespace Petalwheel.Map;

/// <summary>The page of the task book that lists the rooms of the furniture handbook.</summary>
public sealed class UITaskFurnitureMap : Component, ITaskYeQian, IListSource
{
    const int CellHeight = 266, OpenedHandbook = 29;

    [Bind("Rooms")] LongList scroller = null!;

    [NotCopied] List<HandBookData> DataList = [];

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

    public int GetNumberOfCells(LongList list) => DataList.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => CellHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var cell = list.TakeCell<UITaskFurnitureMapItem>();
        cell.Object.Name = $"handbookCell{dataIndex}";
        cell.SetData(DataList[dataIndex]);
        return cell;
    }

    /// <summary>Goes to the first room that has something for the player, or stays where the list was.</summary>
    void Refresh()
    {
        var position = scroller.Count > 0 ? scroller.Area.Position.Y : 1;
        DataList = Logic.GetAllHandbookDataList();
        var waiting = DataList.FindIndex(static page => page.IsUnLock && (Logic.CheckAreaRedPointById(page.ID) || HandBookLogic.GetNewAreaCheckedState(page.ID)));
        scroller.Reload(waiting < 0 ? position : 1);
        if (waiting >= 0)
            scroller.JumpTo(waiting);
    }
}

/// <summary>A room of the handbook. A closed one tells how it opens.</summary>
public sealed class UITaskFurnitureMapItem : ListCell
{
    const string FirstTabIconPath = "Texture/Base/HandBook/FirstTabMap/";

    [Bind] Button BgBtn = null!;
    [Bind("Map")] Picture BgMapImg = null!;
    [Bind("Title")] Text TitleText = null!;
    [Bind("Open")] SceneObject OpenRoot = null!;
    [Bind("Open/Tips")] Text TipsText = null!;
    [Bind("Open/Button")] Button OpenBtn = null!;
    [Bind("Open/RedPoint")] SceneObject RedPoint = null!;
    [Bind("Open/New")] SceneObject CornerImage = null!;
    [Bind("Lock")] SceneObject LockRoot = null!;
    [Bind("Lock/Text")] Text LockText = null!;

    [NotCopied] HandBookData tujianData = null!;

    public void SetData(HandBookData data)
    {
        tujianData = data;
        data.UpdateUnLockState();
        var row = data.tableArea;
        TitleText.Value = LanguageTool.Get(row.TitleKey);
        TipsText.Value = LanguageTool.Get(row.TipsKey);
        LockText.Value = LanguageTool.Get(row.LockKey);
        BgMapImg.Sprite = Res.LoadResource<Sprite>(FirstTabIconPath + row.AreaIcon);
        CommonUtil.SetImgGray(BgMapImg, !data.IsUnLock);
        OpenRoot.Active = data.IsUnLock;
        LockRoot.Active = !data.IsUnLock;
        CornerImage.Active = HandBookLogic.GetNewAreaCheckedState(data.ID);
        RedPoint.Active = ActivityManager.Instance.HandBookLogic.CheckAreaRedPointById(data.ID);
    }

    protected override void OnCreated()
    {
        OpenBtn.Clicked += Open;
        BgBtn.Clicked += OpenOrExplain;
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
        CornerImage.Active = false;
        HandBookLogic.UpdateNewAreaCheckedState(tujianData.ID);
    }
}

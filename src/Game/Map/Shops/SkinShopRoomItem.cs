/*
 * Shows the rooms of the suit shop as a grid and leads from a room to its suits.
 * ScrollerDelegateSkinShopSuitRoom supplies the whole room table, closed rooms included, and
 * SkinShopRoomItem draws one room from its row. Whether a room is open comes from SkinShopLogic,
 * both when it is drawn and when it is clicked. A click on an open room leaves its row in
 * SkinShopLogic before UISkinShopSuit opens.
 */
namespace Petalwheel.Map;

/// <summary>All rooms for which there are suits, two side by side.</summary>
public sealed class ScrollerDelegateSkinShopSuitRoom : ShopList<TableSuitRoom>
{
    public ScrollerDelegateSkinShopSuitRoom() => dataList = Table.SuitRoom.GetAll();

    /// <summary>
    /// OnBtnClick divides by the same 2 to get from a room to its row, so the two must change
    /// together.
    /// </summary>
    protected override int NumberOfCellsPerRow => 2;
}

public sealed class SkinShopRoomRow : ShopRow<TableSuitRoom>;

/// <summary>A room of the suit shop. It opens when the room itself can be furnished.</summary>
public sealed class SkinShopRoomItem : ShopItem<TableSuitRoom>
{
    [Bind] Button btnBg = null!;
    [Bind] Picture imgBg = null!;
    [Bind("Icon")] Picture imgRoomIcon = null!;
    [Bind("Name")] Text textRoomName = null!;
    [Bind("Area")] Text textRoomArea = null!;
    [Bind("Lock")] SceneObject imgLock = null!;
    [Bind("Red")] SceneObject imgRedPoint = null!;

    /// <summary>The grounds follow each other; a closed room has one of its own.</summary>
    public List<Sprite?> spBgs = [];
    public Sprite? spLockBg;
    public Color textColor, lockTextColor;

    /// <summary>
    /// Asked anew at each use and not stored, so a click goes by the condition as it is then, not
    /// as it was when the cell was drawn.
    /// </summary>
    bool IsRoomUnlock => SkinShopLogic.IsSuitRoomUnlock(mData);

    protected override void OnCreated() => btnBg.Clicked += OnBtnClick;

    protected override void Show()
    {
        var isOpen = IsRoomUnlock;
        // The remainder makes the grounds repeat: with 3 of them, the room at index 4 gets ground
        // 1. The list needs at least one ground, or the remainder has no divisor.
        imgBg.Sprite = isOpen ? spBgs[mDataIndex % spBgs.Count] : spLockBg;
        imgRoomIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getSuitRoomIcon(mData.RoomIcon, RoomIconColor.Purple));
        CommonUtil.SetImgGray(imgRoomIcon, !isOpen);
        textRoomName.Value = LanguageTool.Get(mData.RoomName);
        textRoomArea.Value = LanguageTool.Get(mData.AreaName);
        textRoomName.Color = textRoomArea.Color = isOpen ? textColor : lockTextColor;
        imgLock.Active = !isOpen;
        // One suit of this room that was not looked at yet is enough. Opening the shop can switch
        // isShowSkinShopMoneyRed off, and the mark then goes even though the suit is still new.
        imgRedPoint.Active = isOpen && DataManager.Instance.isShowSkinShopMoneyRed
            && Table.SuitSkinShop.GetAll().Exists(suit => suit.SuitRoomID == mData.Id && SkinShopLogic.IsSuitNew(suit.Id));
    }

    void OnBtnClick()
    {
        if (!IsRoomUnlock)
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get(mData.UnlockTips));
            return;
        }

        // Stores the row and not the room: indexes 4 and 5 both give 2.
        Events.ActivityManager.Instance.SkinShopLogic.ClickedSuitDataIndex = mDataIndex / 2;
        TableBI.EnterSkinShopSuitRoom(mData.RoomName);
        UISkinShopSuit.Open(mData);
    }
}

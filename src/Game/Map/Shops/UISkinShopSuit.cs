/*
 * Shows the suits of one room and leads on to the pieces of a suit or to its preview. Open pushes
 * the window and passes the room to Show, which gives the list a source filtered by that room.
 * OnShowBegin loads the list, and OnResume renews its cells. SkinShopSuitItem_New also holds
 * PiecesOf and Preview, which the other suit windows use, so a change there reaches beyond this
 * window.
 */
namespace Petalwheel.Map;

/// <summary>The suits for one room.</summary>
public sealed class UISkinShopSuit : BaseUI
{
    [Bind("Bg/Close")] Button btnClose = null!;
    [Bind("Bg/Title/Icon")] Picture imgRoomIcon = null!;
    [Bind("Bg/Title/Text")] Text textRoomName = null!;
    [Bind("Bg/Suits")] LongList scrollerSkinShopSuit = null!;

    public static void Open(TableSuitRoom room) => UIManager.Instance.PushUI<UISkinShopSuit>(UIModuleEnum.UISkinShopSuit, shop => shop.Show(room));

    protected override void OnAwake() => btnClose.Clicked += () => Hide();

    void Show(TableSuitRoom room)
    {
        imgRoomIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getSuitRoomIcon(room.RoomIcon, RoomIconColor.White));
        textRoomName.Value = LanguageTool.Get(room.RoomName);
        // The source has to be set before Reload in OnShowBegin, which fills the list from it.
        scrollerSkinShopSuit.Source = new ScrollerDelegateSkinShopSuit(room.Id);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        scrollerSkinShopSuit.Reload();
    }

    protected override void OnResume()
    {
        base.OnResume();
        // Pieces may have been bought and suits looked at while another window lay on top, so the
        // counts and the New marks have to be drawn again. The rows stay the same, as they depend
        // just on the room.
        scrollerSkinShopSuit.RefreshCells();
    }
}

public sealed class ScrollerDelegateSkinShopSuit : ShopList<TableSuitSkinShop>
{
    /// <summary>
    /// Keeps the order of the table. A room without suits gives an empty list, not null.
    /// </summary>
    public ScrollerDelegateSkinShopSuit(int room) => dataList = Table.SuitSkinShop.GetAll().FindAll(suit => suit.SuitRoomID == room);
}

public sealed class SkinShopSuitRow_New : ShopRow<TableSuitSkinShop>;

/// <summary>A suit: how the room looks in it, and how many of its pieces the player has.</summary>
public sealed class SkinShopSuitItem_New : ShopItem<TableSuitSkinShop>
{
    [Bind("Icon")] Picture imgSuitIcon = null!;
    [Bind("Name/Text")] Text textSuitName = null!;
    [Bind("Pieces")] Text textPiecesNum = null!;
    [Bind("New")] SceneObject imgNew = null!;
    [Bind("Preview")] Button btnPreview = null!;
    [Bind("Shopping")] Button btnShopping = null!;

    protected override void OnCreated()
    {
        btnPreview.Clicked += OnBtnPreviewClick;
        btnShopping.Clicked += OnBtnShoppingClick;
    }

    protected override void Show()
    {
        imgSuitIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getSuitIcon(mData.UnlockIcon));
        textSuitName.Value = LanguageTool.Get(mData.SuitName);
        // PiecesOf includes both ends: with IndexNum 4 and 6 it takes the first 6 rows and skips
        // 3, which leaves rows 4, 5 and 6 and a total of 3. Reordering the table therefore changes
        // which pieces a suit has.
        textPiecesNum.Value = $"{HasSuitSkinsNum()}/{PiecesOf(mData).Count}";
        imgNew.Active = SkinShopLogic.IsSuitNew(mData.Id);
    }

    /// <summary>A suit names the rows of its pieces by their place in the table, counted from 1.</summary>
    public static List<TableSuitSkinItem> PiecesOf(TableSuitSkinShop suit) =>
        [.. Table.SuitSkinItem.GetAll().Take(suit.IndexNum.field2).Skip(suit.IndexNum.field1 - 1)];

    /// <summary>Shows all of a suit in its room.</summary>
    public static void Preview(TableSuitSkinShop suit)
    {
        // The first piece stands for the area of the whole suit. Without pieces, or while the
        // player is elsewhere, no preview is shown.
        int[] styles = [.. PiecesOf(suit).Select(static piece => piece.Id)];
        if (styles.Length > 0 && ShopTrip.IsThere(styles[0]))
            Previews.Show(styles, suit.CameraPos);
    }

    int HasSuitSkinsNum() => PiecesOf(mData).Count(static piece => DataManager.userInfo.HasSkin(piece.Id));

    void OnBtnPreviewClick() => Preview(mData);

    /// <summary>
    /// Looking at the pieces ends the New mark. IsSuitNew reads a missing key as 1, so a suit
    /// counts as new until the 0 is written here; a preview alone does not write it.
    /// </summary>
    void OnBtnShoppingClick()
    {
        UISkinShopSuitDetail.Open(mData);
        CPlayerPrefs.SetInt(SkinShopLogic.GetIsSuitNewKey(mData.Id), 0);
    }
}

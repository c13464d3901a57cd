/*
 * Sells the pieces of one suit singly and offers the rest as a whole while that is cheaper. Open
 * hands the suit to Show, which keeps it for the buttons and the offer and gives the list its
 * pieces. SuitDetailItem takes the payment, adds the skin and raises OnSuitDetailDataChange. The
 * window hears that event and renews both the cells and the offer, because one piece bought
 * changes what the rest is worth.
 */
namespace Petalwheel.Map;

/// <summary>The pieces of a suit, each for its own price.</summary>
public sealed class UISkinShopSuitDetail : BaseUI
{
    [Bind("Bg/Close")] Button btnClose = null!;
    [Bind("Bg/Title/Text")] Text textSuitName = null!;
    [Bind("Bg/Window/Banner")] Picture imgSuitBanner = null!;
    [Bind("Bg/Window/Free")] Text whenFree = null!;
    [Bind("Bg/Buttons/Preview")] Button btnPreview = null!;
    [Bind("Bg/Buttons/All")] Button btnAll = null!;
    [Bind("Bg/Buttons/All/Price")] Text priceOfAll = null!;
    [Bind("Bg/Pieces")] LongList scrollerSuitDetail = null!;

    /// <summary>
    /// Set by Show, which has to run before the offer is worked out or a button is clicked.
    /// </summary>
    [NotCopied] TableSuitSkinShop suitSkinData = null!;

    public static UISkinShopSuitDetail? Open(TableSuitSkinShop suit) =>
        UIManager.Instance.PushUI<UISkinShopSuitDetail>(UIModuleEnum.UISkinShopSuitDetail, detail => detail.Show(suit));

    protected override void OnAwake()
    {
        btnClose.Clicked += () => Hide();
        // Reads the field at the click. Handing over its value here would fix it before Show has
        // set a suit.
        btnPreview.Clicked += () => SkinShopSuitItem_New.Preview(suitSkinData);
        btnAll.Clicked += BuyAll;
    }

    void Show(TableSuitSkinShop suit)
    {
        suitSkinData = suit;
        imgSuitBanner.Sprite = Res.LoadResource<Sprite>(PathMapper.getSuitIcon(suitSkinData.UnlockIcon));
        textSuitName.Value = LanguageTool.Get(suitSkinData.SuitName);
        priceOfAll.Value = $"{suitSkinData.Price}";
        scrollerSuitDetail.Source = new DelegateScrollerSuitDetail(SkinShopSuitItem_New.PiecesOf(suitSkinData));
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        scrollerSuitDetail.Reload();
        ShowOffer();
        // Raised by SuitDetailItem after a purchase. The item does not know this window, so the
        // event is what brings the change here.
        Hear(EventKey.OnSuitDetailDataChange, OnSuitDetailItemDataChange);
    }

    protected override void OnResume()
    {
        base.OnResume();
        // Skins can have changed while another window was on top, without the event of this list,
        // so coming back renews the same things.
        OnSuitDetailItemDataChange();
    }

    void OnSuitDetailItemDataChange()
    {
        scrollerSuitDetail.RefreshCells();
        ShowOffer();
    }

    /// <summary>
    /// The offer can vanish while the window is open. With a price of 100 and missing pieces worth
    /// 110 the button shows; once a piece for 20 is bought, 90 is left and it goes. The text names
    /// the highest level among the missing pieces, so 12 and 15 give 15, and it is empty if one of
    /// them has level 0.
    /// </summary>
    void ShowOffer()
    {
        btnAll.Object.Active = SkinShopLogic.IsSoldWhole(suitSkinData);
        whenFree.Value = SkinShopLogic.TellWhenFree(suitSkinData);
    }

    /// <summary>
    /// Nothing is paid here: the confirmation window gets the whole suit, and just when the player
    /// is in its area.
    /// </summary>
    void BuyAll()
    {
        if (ShopTrip.IsThere(suitSkinData.GoodId[0]))
            UIConfirmPurchaseSkin.Open(suitSkinData);
    }
}

public sealed class DelegateScrollerSuitDetail : ShopList<TableSuitSkinItem>
{
    public DelegateScrollerSuitDetail(List<TableSuitSkinItem> pieces) => dataList = pieces;

    /// <summary>
    /// Seven pieces fill three rows, the last with one piece.
    /// </summary>
    protected override int NumberOfCellsPerRow => 3;
}

public sealed class SuitDetailRow : ShopRow<TableSuitSkinItem>;

/// <summary>A piece of a suit: to buy, to put up, or in use.</summary>
public sealed class SuitDetailItem : ShopItem<TableSuitSkinItem>
{
    [Bind] Button bgClick = null!;
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Name")] Text textSkinName = null!;
    [Bind("Buy")] Button btnBuy = null!;
    [Bind("Buy/Money")] Picture imgMoney = null!;
    [Bind("Buy/Price")] Text textPrice = null!;
    [Bind("Use")] Button btnUse = null!;
    [Bind("Have")] SceneObject imgHave = null!;
    [Bind("Preview")] Button btnPreview = null!;

    /// <summary>Whoever buys it now has to wait for its furniture.</summary>
    [Bind("Early")] SceneObject isEarly = null!;

    /// <summary>
    /// The state at the last Show. OnBtnClick goes by it, while buying asks Player again.
    /// </summary>
    [NotCopied] bool isHave, isUsing;

    static UserInfo Player => DataManager.userInfo;

    static Dictionary<string, string> BIBuySkin => Const.FormatAction(DataAction.BuySkin);

    int SkinId => DataTransfer.GetSkinId(mData.Id);
    int Index => DataTransfer.GetSkinIdx(mData.Id);

    protected override void OnCreated()
    {
        btnBuy.Clicked += OnBtnBuyClick;
        btnUse.Clicked += OnBtnUseClick;
        bgClick.Clicked += OnBtnClick;
        btnPreview.Clicked += Preview;
    }

    protected override void Show()
    {
        imgIcon.Sprite = CommonUtil.GetSkinSprite(mData.Id);
        textSkinName.Value = LanguageTool.Get(Table.MapSkin.Get(mData.Id)?.Name);
        imgMoney.Sprite = CommonUtil.GetItemSprite(mData.GoodsId);
        textPrice.Value = $"{mData.Price}";
        isHave = Player.HasSkin(mData.Id);
        isUsing = Player.GetSkinIndex(SkinId) == Index;
        // Buy, Use and Have exclude each other: a piece not owned can be bought, an owned one put
        // up, and the one in use just carries its mark.
        btnBuy.Object.Active = !isHave;
        // A warning and no bar: the piece can be bought before its furniture is built, but
        // OnBtnUseClick refuses it until then.
        isEarly.Active = !isHave && !Player.SkinIsUnlock(SkinId, Index);
        btnUse.Object.Active = isHave && !isUsing;
        imgHave.Active = isHave && isUsing;
        btnPreview.Object.Active = !(isHave && isUsing);
    }

    void OnBtnBuyClick()
    {
        // Asks Player and not isHave, so a cell that was not redrawn since the purchase does not
        // charge again.
        if (Player.HasSkin(mData.Id))
            return;

        if (!CommonUtil.IsEnough(mData.GoodsId, mData.Price))
        {
            LeadToMore();
            return;
        }

        // Kept for the callback, which may run after this cell has been given another piece.
        // Reading mData.Id there could then hand out the wrong skin.
        var style = mData.Id;
        Player.ChangeGoodsCount(mData.GoodsId, -mData.Price, 0, BIBuySkin, 0, hasPaid =>
        {
            if (!hasPaid)
                return;

            // The skin is added after the payment has succeeded and before the event, because the
            // listeners ask Player what is owned when they redraw.
            Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, style, BIBuySkin);
            EventDispatcher.TriggerEvent(EventKey.OnSuitDetailDataChange);
        });
    }

    void LeadToMore() => UIShop.OpenFor(mData.GoodsId, ShopVisit.SuitShop);

    /// <summary>The choice of variants opens with this one. What is not built yet has to wait.</summary>
    void OnBtnUseClick()
    {
        if (!Player.SkinIsUnlock(SkinId, Index))
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get("SkinShop_Locked"));
            return;
        }

        if (ShopTrip.IsThere(mData.Id))
            UISetSkin.OpenFromShop(SkinId, start: Index);
    }

    void OnBtnClick()
    {
        if (ShopTrip.IsThere(mData.Id) && isHave && isUsing)
            UISetSkin.OpenFromShop(SkinId, TopBarType.None);
    }

    /// <summary>
    /// Ownership does not matter here, so a piece can be seen in its room before it is bought.
    /// </summary>
    void Preview()
    {
        if (ShopTrip.IsThere(mData.Id))
            Previews.Show([mData.Id]);
    }
}

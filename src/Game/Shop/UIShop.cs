/*
 * Fills a shelf with a cell for each product that can be bought now and shows those of one tab at
 * a time. InitData puts the cells out and picks the tab, OnShowBegin starts listening for
 * purchases and the heartbeat, and OnHideEnd takes the cells away again. Between those calls
 * productDic holds the cells by the id of their store row, and the tabs, the red marks and the
 * refreshes work from it. A purchase comes back through PurchaseResult, which removes or redraws
 * the cells it concerns.
 */
namespace Petalwheel.Shop;

/// <summary>The shop: all products under a few tabs.</summary>
public sealed class UIShop : BaseUI
{
    const string Cells = Const.FunctionUIPath + "Shop/";
    const int ShopOfThis = 1, Opened = 1, Closed = 2, None = -1;

    /// <summary>
    /// A kind without an entry here gets no cell: GetProduct returns null and PutOut passes over
    /// the row.
    /// </summary>
    static readonly Dictionary<ProductType, string> models = new()
    {
        [ProductType.One_Time] = "OneTimeProductModel",
        [ProductType.Single] = "SingleProductModel",
        [ProductType.Package] = "PackProduct",
        [ProductType.NoAd] = "NoAdProductModel",
        [ProductType.CutScene] = "ShopCutSceneModel",
        [ProductType.SaveMoneyCard] = "SaveMoneyCardProductModel",
    };

    [Bind("Close")] Button closeBtn = null!;
    [Bind("Tabs")] Row tabs = null!;
    [Bind("Tabs/Gift")] Button giftMark = null!;
    [Bind("Tabs/Coin")] Button coinMark = null!;
    [Bind("Tabs/Green")] Button greenMark = null!;
    [Bind("Tabs/Cutscene")] Button payCutsceneMark = null!;
    [Bind("Shelf")] ScrollArea scrollRect = null!;

    /// <summary>Large products stand below each other, small ones side by side.</summary>
    [Bind("Shelf/Viewport/Content/Large")] SceneObject large = null!;
    [Bind("Shelf/Viewport/Content/Small")] SceneObject small = null!;
    [Bind("SellOut")] SceneObject sellOut = null!;

    /// <summary>They hang below a short page. Comma has the lowest one.</summary>
    [Bind("Boards")] SceneObject boards = null!;

    public Color selectTextColor = Color.White, cancelTextColor = Color.White;

    [NotCopied] readonly Dictionary<int, Button> sheetDic = [];
    [NotCopied] readonly Dictionary<int, ProductBase> productDic = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];
    /// <summary>
    /// None is no key of sheetDic or of a tab, so marking or unmarking it does nothing.
    /// </summary>
    [NotCopied] int openShopType = 1, currentBookMark = None, productId = None;

    static UserInfo Player => DataManager.userInfo;

    /// <summary>What may be sold, in the order of the shelf. What can be bought only once stands in front. Stars buy something only when the story needs no more of them.</summary>
    public static List<TableStore> Listed =>
    [
        .. Table.Store.GetAll().Where(static row => row.State is not (1 or 3) && (row.IsCoinSale != Table.GoodsId.Star || DataManager.taskInfo.IsStoryTold)).OrderBy(static row => row.Rank)
            .OrderBy(static row => row.SaleType == (int)ProductSaleType.Single ? 1 : row.Rank),
    ];

    /// <param name="product">One whose details are shown.</param>
    public static void Open(ShopVisit from, ShopTab tab = ShopTab.Gifts, int product = None) => UIManager.Instance.ShowUI(UIModuleEnum.UIShop, (int)from, (int)tab, product);

    /// <summary>The player lacks some of these goods: opens the page that sells them, or exchanges others for them.</summary>
    public static void OpenFor(int goods, ShopVisit from)
    {
        // Goods other than ornaments and ACoin lead to the coin tab, whatever they are.
        if (goods == Table.GoodsId.Ornament)
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeOrnament);
        else
            Open(from, goods == Table.GoodsId.ACoin ? ShopTab.Emeralds : ShopTab.Coins);
    }

    protected override void OnAwake()
    {
        closeBtn.Clicked += () => Hide(true);
        foreach (var (number, tab) in ((Button[])[giftMark, coinMark, greenMark, payCutsceneMark]).Index())
        {
            // Tabs count from 1 while Index counts from 0, so greenMark, at index 2, is tab 3. The
            // loop variable is new in each round, and so each click handler keeps its own number.
            sheetDic[number + 1] = tab;
            tab.Clicked += () => SwitchBookMark(number + 1);
            CancelMark(number + 1);
        }
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        ServerDataManager.StoreBonusInfo.Refresh();
        // Must come before SwitchBookMark, which shows or hides the cells it finds in productDic
        // and decides from them whether the tab is sold out.
        PutOut();
        // The arguments come in the order that Open passes them: visit, tab, product. Missing ones
        // fall back to 1, 1 and None.
        openShopType = objs.At(0, 1);
        productId = objs.At(2, None);
        // Without this, SwitchBookMark would return early if the tab asked for were still noted as
        // the current one, and the new cells would not be sorted by tab.
        currentBookMark = None;
        SwitchBookMark(objs.At(1, 1));
        UpdateRedPoint();
        TableBI.Open_Close_Shop(Opened, openShopType, ShopOfThis);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, PurchaseResult);
        Hear(EventKey.HeartBeat, RefreshProductList);
        // Keeps what the top bar gives back, because OnHideEnd needs it to restore the state of
        // the buttons.
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
        Loop.Routines.NextFrame(() =>
        {
            // The screen may have closed within that frame. An id that is None or not on the shelf
            // opens no details.
            if (IsShown)
                productDic.GetValueOrDefault(productId)?.ShowDetail();
        });
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        TableBI.Open_Close_Shop(Closed, openShopType, ShopOfThis);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // TakeAway leaves productDic alone, so the loop may run over its values; the entries are
        // cleared afterwards.
        foreach (var product in productDic.Values)
            TakeAway(product);

        productDic.Clear();
        UITopBar.Instance.BackLastClickState(barItems);
        CancelMark(currentBookMark);
        currentBookMark = None;
    }

    public void SwitchBookMark(int tab)
    {
        // An unknown tab leaves the present page and its mark as they are.
        if (tab == currentBookMark || !sheetDic.ContainsKey(tab))
            return;

        CancelMark(currentBookMark);
        SelectMark(tab);
        currentBookMark = tab;
        foreach (var (id, product) in productDic)
            product.Object.Active = TabOf(id) == tab;

        sellOut.Active = !productDic.Keys.Any(id => TabOf(id) == tab);
        scrollRect.Position = scrollRect.Position with { Y = 1 };
        // The room that the products leave in the window. With a window of 1200 and content of 900
        // it is 300: a board at 100 with a height of 150 ends at 250 and shows, one at 200 ends at
        // 350 and does not.
        var free = scrollRect.Window!.Height - scrollRect.Content!.Height;
        foreach (var board in boards.Children)
            board.Active = board.Box.AnchoredPosition.Y + board.Box.Height <= free;
    }

    public void UpdateRedPoint()
    {
        foreach (var tab in sheetDic.Keys)
            UpdateRedPoint(tab);
    }

    /// <summary>Shows whether something waits under a tab. Gives back the tab.</summary>
    public SceneObject UpdateRedPoint(int sheetId)
    {
        var tab = sheetDic[sheetId].Object;
        tab.Child("Red")!.Active = productDic.Any(product => TabOf(product.Key) == sheetId && product.Value.IsShowRedPoint);
        return tab;
    }

    public void RemoveProdocut(TableStore row)
    {
        // A row that has no cell is passed over, so this can be called for products that were not
        // put out.
        if (productDic.Remove(row.Id, out var product))
            TakeAway(product);
    }

    /// <summary>
    /// A row that is missing from the table gives 0, which matches no tab because they start at 1.
    /// </summary>
    static int TabOf(int storeId) => Table.Store.Get(storeId)?.ShopGoodType ?? 0;

    static void TakeAway(ProductBase product)
    {
        product.Clear();
        Res.Recycle(product.Object);
    }

    /// <summary>Puts everything on the shelf that can be bought now.</summary>
    void PutOut()
    {
        foreach (var row in Listed.Where(IsOnOffer))
        {
            if (GetProduct((ProductType)row.Type) is not { } product)
                continue;

            productDic[row.Id] = product;
            product.SetData(row);
        }

        ShowTabs();
    }

    /// <summary>
    /// A cut scene is left out when its row was bought or when the player already owns the scene
    /// that stands first in its content, whichever way it was gained.
    /// </summary>
    static bool IsOnOffer(TableStore row) => (ProductType)row.Type switch
    {
        ProductType.Hide or ProductType.One_Time or ProductType.FestivalGift => false,
        ProductType.CutScene => !Player.HasPurchase(row) && !(row.Content is [var scene, ..] && Player.IsExistPaidCutScene(scene.Item)),
        ProductType.NoAd => AdBreaks.MayCome || AdBreaks.AreOff(0),
        ProductType.SaveMoneyCard => ActivityManager.Instance.SaveMoneyCardLogic.IsInShop(row.Id),
        _ => true,
    };

    /// <summary>A cell for this kind of product; none when it has no place in the shop.</summary>
    ProductBase? GetProduct(ProductType kind)
    {
        // Gives null for a kind without a model, for a model that UIManager has no screen for, and
        // for a cell that fails to load.
        if (!models.TryGetValue(kind, out var model) || !UIManager.HasScreen("Shop/" + model) || Res.LoadResource<SceneObject>(Cells + model) is not { } cell)
            return null;

        cell.SetParent(kind is ProductType.Single or ProductType.NoAd ? small : large, keepWorldPlace: false);
        cell.MoveToFront();
        return cell.Get<ProductBase>();
    }

    /// <summary>A tab for which the shop has never had anything stays away; the others share its room.</summary>
    void ShowTabs()
    {
        // Counts listed rows, not cells, so a tab whose products have all been bought stays and
        // shows the sold-out sign.
        var used = Listed.Where(static row => (ProductType)row.Type != ProductType.Hide).Select(static row => row.ShopGoodType).ToHashSet();
        foreach (var (number, tab) in sheetDic)
            tab.Object.Active = used.Contains(number);

        // At least 1, so that the width below is not divided by zero. Three tabs in a row 1000
        // wide with a gap of 20 get (1000 - 40) / 3 = 320 each.
        var count = Math.Max(1, sheetDic.Keys.Count(used.Contains));
        foreach (var tab in sheetDic.Values)
            tab.Box.Width = (tabs.Box.Width - (count - 1) * tabs.Gap) / count;
    }

    void SelectMark(int tab) => SetState(tab, true);

    void CancelMark(int tab) => SetState(tab, false);

    void SetState(int tab, bool isSelected)
    {
        if (!sheetDic.TryGetValue(tab, out var button))
            return;

        button.Object.Child("Select")!.Active = isSelected;
        button.Label!.Color = isSelected ? selectTextColor : cancelTextColor;
    }

    /// <summary>What is paid with coins or emeralds only fails for want of them.</summary>
    void ShowWhatIsMissing(TableStore? row)
    {
        // A missing row matches neither branch, and the tab stays as it is.
        if (row?.IsCoinSale == Table.GoodsId.ACoin)
            SwitchBookMark((int)ShopTab.Emeralds);
        else if (row?.IsCoinSale == Table.GoodsId.Coin)
            SwitchBookMark((int)ShopTab.Coins);
    }

    /// <summary>A new day may have come, and with it what the savings cards pay.</summary>
    void RefreshProductList()
    {
        foreach (var product in productDic.Values)
            product.Refresh();

        UpdateRedPoint();
    }

    void PurchaseResult(bool isSuccess, TableStore row)
    {
        if (!isSuccess || row is null)
        {
            ShowWhatIsMissing(row);
            return;
        }

        ServerDataManager.StoreBonusInfo.DelBonus(row.Id);
        switch ((ProductType)row.Type)
        {
            // The condition holds for both kinds. A cut scene that fails it goes on to the next
            // case and is redrawn there; a One_Time row that fails it matches no case.
            case ProductType.One_Time or ProductType.CutScene when row.SaleType == (int)ProductSaleType.Single && Player.HasPurchase(row):
                RemoveProdocut(row);
                break;
            case ProductType.Package or ProductType.NoAd or ProductType.SaveMoneyCard or ProductType.CutScene:
                productDic.GetValueOrDefault(row.Id)?.Refresh();
                break;
        }

        // Packages can also contain freedom from ads, so the separate cell for it is redrawn
        // whichever row was bought.
        if (row.Content.Exists(static goods => goods.Kind == Table.GoodsId.NoInterstitialAd))
            productDic.Values.OfType<NoAdProduct>().FirstOrDefault()?.Refresh();

        UpdateRedPoint();
    }
}

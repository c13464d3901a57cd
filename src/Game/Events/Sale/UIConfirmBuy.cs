/*
 * Asks the player to agree to a price, showing either one item large or several on pages. Open has
 * Ask fill the screen, and Ask leaves the pages to LayOut and the sums to ShowPrice. Agreement
 * runs the stored callback through ConfirmBuy, which does not hide the screen itself. The nodes
 * made by LayOut are the page dots that SetNode switches, and barItems is kept from ShowPrice
 * until OnHideEnd.
 */
namespace Petalwheel.Events;

/// <summary>
/// The last question before goods are bought together. What the player has already stands last and costs nothing. Whoever opened it closes it.
/// </summary>
public sealed class UIConfirmBuy : BaseUI, IQuestion
{
    const int InPage = 9, InRow = 3;

    public float rowHeight = 158;

    [Bind("Bg")] Box bg = null!;
    [Bind("Bg/Single")] SceneObject single = null!;
    [Bind("Bg/Single/Icon")] Picture contentImage = null!;
    [Bind("Bg/Single/Icon/Count")] Text countText = null!;
    [Bind("Bg/Single/Name")] Text nameText = null!;
    [Bind("Bg/Multiple")] SceneObject multiple = null!;
    [Bind("Bg/Multiple/Description")] Text multipleDesText = null!;
    [Bind("Bg/Multiple/Pages")] CommonPageView pageView = null!;
    [Bind("Bg/Multiple/Pages/Viewport/Content/Page")] SceneObject layoutTemp = null!;
    [Bind("Bg/Multiple/Nodes/Node")] SceneObject nodeTemp = null!;
    [Bind("Bg/Buy/Row/Currency")] Picture currencyIcon = null!;
    [Bind("Bg/Buy/Row/Price")] Text priceText = null!;
    [Bind("Bg/Original")] Text originalPrice = null!;

    [NotCopied] List<SceneObject> nodes = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];
    [NotCopied] Action? callback;

    /// <param name="picture">Of goods that are sold alone.</param>
    /// <param name="confirm">What to do when the player agrees.</param>
    public static void Open(Sprite? picture, Goods price, Action confirm, List<Goods> goods) =>
        UIManager.Instance.ShowUI<UIConfirmBuy>(UIModuleEnum.UIConfirmBuy, question => question.Ask(picture, price, confirm, goods));

    protected override void OnAwake() => pageView.OnPageChanged += SetNode;

    /// <summary>
    /// Needs at least one item in goods, as the first one is read even when several are shown.
    /// </summary>
    void Ask(Sprite? picture, Goods price, Action confirm, List<Goods> goods)
    {
        callback = confirm;
        single.Active = goods.Count == 1;
        multiple.Active = !single.Active;
        contentImage.Sprite = picture;
        nameText.Value = goods[0].Name;
        countText.Value = goods[0].Count > 1 ? CommonUtil.GetGoodsCountStr(goods[0], "×") : "";
        // A full page is three rows of three. Four goods fill two rows, (9 - 4) / 3 = 1, so the
        // background loses one rowHeight; seven or more lose none. A single item takes one off as
        // well.
        bg.Height -= rowHeight * (single.Active ? 1 : Math.Max(0, (InPage - goods.Count) / InRow));
        if (multiple.Active)
            LayOut(goods);

        var missing = goods.Count(static item => !item.IsOwned);
        multipleDesText.Value = string.Format(LanguageTool.Get("Fanmaiche_04"), goods.Count, missing);
        ShowPrice(price, goods.Count, missing);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        pageView.InitPage();
        SetNode(0);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    void ShowPrice(Goods price, int count, int missing)
    {
        m_TopBarType = CommonUtil.GetTopbarType(price.Kind);
        // Held so that OnHideEnd can give these items their former click state back.
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
        currencyIcon.Sprite = price.Picture;
        // With 5 goods of which 2 are owned, the full price appears as well as the one to pay;
        // with none owned, or a single item, it stays hidden.
        originalPrice.Object.Active = count > 1 && missing < count;
        originalPrice.Value = $"{price.Count}";
        priceText.Value = $"{ISale.PriceOf(price.Count, count, missing)}";
    }

    void LayOut(List<Goods> goods)
    {
        // False sorts before true, so goods the player has come last. Twelve goods make pages of 9
        // and 3.
        List<Goods[]> pages = [.. goods.OrderBy(CommonUtil.IsExistGoods).Chunk(InPage)];
        nodes = [.. nodeTemp.Repeat(pages.Count)];
        nodeTemp.Parent!.Active = pages.Count > 1;
        foreach (var (page, onPage) in layoutTemp.Repeat(pages.Count).Zip(pages))
        {
            // A page with fewer than three goods gets only as many columns.
            page.Get<Grid>()!.Columns = Math.Min(InRow, onPage.Length);
            foreach (var (cell, item) in page.Child("Item")!.Repeat(onPage.Length).Zip(onPage))
                Fill(cell, item);
        }
    }

    static void Fill(SceneObject cell, Goods goods)
    {
        cell.Child("Icon")!.Get<Picture>()!.Sprite = goods.Picture;
        cell.Child("Has")!.Active = goods.IsOwned;
        cell.Child("Early")!.Active = CommonUtil.IsSkin(goods) && !goods.IsOwned && !DataManager.userInfo.SkinIsUnlock(goods);
        cell.Child("Name")!.Get<Text>()!.Value = goods.Name;
    }

    void SetNode(int page)
    {
        for (var i = 0; i < nodes.Count; i++)
            nodes[i].Child("Image")!.Active = i == page;
    }

    /// <summary>Two taps buy once.</summary>
    void ConfirmBuy()
    {
        // Cleared before the call, so a second tap finds null even while confirm is still running.
        var confirm = callback;
        callback = null;
        confirm?.Invoke();
    }
}

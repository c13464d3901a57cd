namespace Petalwheel.Events;

/// <summary>
/// The last question before goods are bought together. What the player has already stands last and costs nothing. Whoever opened it closes it.
/// </summary>
public sealed class UIConfirmBuy : BaseUI
{
    const int InPage = 9, InRow = 3;

    public float rowHeight = 158;

    [Bind("Bg")] Box Bg = null!;
    [Bind("Bg/Single")] SceneObject Single = null!;
    [Bind("Bg/Single/Icon")] Picture ContentImage = null!;
    [Bind("Bg/Single/Icon/Count")] Text CountText = null!;
    [Bind("Bg/Single/Name")] Text NameText = null!;
    [Bind("Bg/Multiple")] SceneObject Multiple = null!;
    [Bind("Bg/Multiple/Description")] Text MultipleDesText = null!;
    [Bind("Bg/Multiple/Pages")] CommonPageView PageView = null!;
    [Bind("Bg/Multiple/Pages/Viewport/Content/Page")] SceneObject LayoutTemp = null!;
    [Bind("Bg/Multiple/Pages/Viewport/Content/Page/Item")] SceneObject ItemTemp = null!;
    [Bind("Bg/Multiple/Nodes/Node")] SceneObject NodeTemp = null!;
    [Bind("Bg/Buy/Row/Currency")] Picture CurrencyIcon = null!;
    [Bind("Bg/Buy/Row/Price")] Text PriceText = null!;
    [Bind("Bg/Original")] Text OriginalPrice = null!;

    [NotCopied] readonly List<SceneObject> nodes = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];
    [NotCopied] Action? callback;

    /// <param name="picture">Of goods that are sold alone.</param>
    /// <param name="confirm">What to do when the player agrees.</param>
    public static void Open(Sprite? picture, Goods price, Action confirm, List<Goods> goods) =>
        UIManager.Instance.ShowUI(UIModuleEnum.UIConfirmBuy, picture, price, confirm, goods);

    protected override void OnAwake() => PageView.OnPageChanged += SetNode;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [var picture, Goods price, Action confirm, List<Goods> goods])
            return;

        callback = confirm;
        Single.Active = goods.Count == 1;
        Multiple.Active = !Single.Active;
        ContentImage.Sprite = picture as Sprite;
        NameText.Value = goods[0].Name;
        CountText.Value = goods[0].Count > 1 ? CommonUtil.GetGoodsCountStr(goods[0], "×") : "";
        Bg.Height -= rowHeight * (Single.Active ? 1 : Math.Max(0, (InPage - goods.Count) / InRow));
        if (Multiple.Active)
            LayOut(goods);

        var missing = goods.Count(static item => !item.IsOwned);
        MultipleDesText.Value = string.Format(LanguageTool.Get("Fanmaiche_04"), goods.Count, missing);
        ShowPrice(price, goods.Count, missing);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        PageView.InitPage();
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
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
        CurrencyIcon.Sprite = price.Picture;
        OriginalPrice.Object.Active = count > 1 && missing < count;
        OriginalPrice.Value = $"{price.Count}";
        PriceText.Value = $"{ISale.PriceOf(price.Count, count, missing)}";
    }

    void LayOut(List<Goods> goods)
    {
        LayoutTemp.Active = ItemTemp.Active = NodeTemp.Active = false;
        foreach (var onPage in goods.OrderBy(CommonUtil.IsExistGoods).Chunk(InPage))
        {
            var page = Add(LayoutTemp, LayoutTemp.Parent!);
            page.Get<Grid>()!.Columns = Math.Min(InRow, onPage.Length);
            nodes.Add(Add(NodeTemp, NodeTemp.Parent!));
            foreach (var item in onPage)
                Fill(Add(ItemTemp, page), item);
        }

        NodeTemp.Parent!.Active = nodes.Count > 1;
    }

    static void Fill(SceneObject cell, Goods goods)
    {
        cell.Child("Icon")!.Get<Picture>()!.Sprite = goods.Picture;
        cell.Child("Has")!.Active = goods.IsOwned;
        cell.Child("Name")!.Get<Text>()!.Value = goods.Name;
    }

    static SceneObject Add(SceneObject model, SceneObject parent)
    {
        var copy = model.Copy(parent);
        copy.Active = true;
        return copy;
    }

    void SetNode(int page)
    {
        for (var i = 0; i < nodes.Count; i++)
            nodes[i].Child("Image")!.Active = i == page;
    }

    /// <summary>Two taps buy once.</summary>
    void ConfirmBuy()
    {
        var confirm = callback;
        callback = null;
        confirm?.Invoke();
    }
}

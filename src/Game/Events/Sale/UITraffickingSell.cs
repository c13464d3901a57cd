namespace Petalwheel.Events;

/// <summary>A limited sale: one bundle in the place of honour, and the others on pages.</summary>
public class UITraffickingSell : StackBaseUI
{
    public int MaxCountInPage = 6;

    [Bind("Time/Text")] UICountDown CutDown = null!;
    [Bind("Recommended")] TraffickingItem RecommendItem = null!;
    [Bind("Pages")] CommonPageView PageView = null!;
    [Bind("Pages/Viewport/Content/Page")] SceneObject PageLayout = null!;
    [Bind("Pages/Viewport/Content/Page/Item")] TraffickingItem ItemTemplate = null!;
    [Bind("Nodes/Node")] SceneObject NodePointTemplate = null!;
    [Bind("Left")] SceneObject LeftTip = null!;
    [Bind("Right")] SceneObject RightTip = null!;

    [NotCopied] readonly List<TraffickingItem> items = [];
    [NotCopied] readonly List<SceneObject> nodes = [];

    protected virtual ISale Sale => ActivityManager.Instance.TraffickingSellActivity;

    /// <summary>Shows what is left of each bundle, and what it costs now. What is sold out goes to the end.</summary>
    public void Refresh()
    {
        items.ForEach(static item => item.Refresh());
        foreach (var gone in items.Where(item => item != RecommendItem && item.IsSoldOut))
            gone.Object.MoveToFront();
    }

    protected override void OnAwake() => PageView.OnPageChanged += PageChanged;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (Sale.TryGetActivity(out var run))
            CutDown.SetData(run.activity_end, () => CutDown.SetEndText("EventEnded"), isServerTime: !Sale.IsLocal);

        if (items.Count == 0)
            LayOut([.. Sale.Bundles.OrderBy(bundle => Sale.IsSellOut(bundle)).ThenBy(static bundle => bundle.Rank)]);
        else
            Refresh();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        PageView.InitPage();
        PageView.ScrollToFirstPage();
    }

    void LayOut(List<IBundle> bundles)
    {
        RecommendItem.Object.Active = PageLayout.Active = ItemTemplate.Object.Active = NodePointTemplate.Active = false;
        if (bundles.Find(static bundle => bundle.IsRecommend) is { } best)
            Show(RecommendItem, best);

        foreach (var onPage in bundles.Where(static bundle => !bundle.IsRecommend).Chunk(MaxCountInPage))
        {
            var page = PageLayout.Copy(PageLayout.Parent);
            (page.Active, page.Name) = (true, $"Page {nodes.Count + 1}");
            foreach (var bundle in onPage)
                Show(ItemTemplate.Object.Copy(page).Get<TraffickingItem>()!, bundle);

            nodes.Add(NodePointTemplate.Copy(NodePointTemplate.Parent));
            nodes[^1].Active = true;
        }

        NodePointTemplate.Parent!.Active = nodes.Count > 1;
    }

    void Show(TraffickingItem item, IBundle bundle)
    {
        item.Object.Active = true;
        item.Object.Name = $"Bundle {bundle.Id}";
        item.Init(Sale, this, bundle);
        items.Add(item);
    }

    void PageChanged(int page)
    {
        LeftTip.Active = page > 0;
        RightTip.Active = page < nodes.Count - 1;
        for (var i = 0; i < nodes.Count; i++)
            nodes[i].Child("Image")!.Active = i == page;
    }

    void TurnBy(int by) => PageView.TurnToPage(Math.Clamp(PageView.CurPageIndex + by, 0, nodes.Count - 1));
}

/// <summary>Calla's stall on the quay.</summary>
public sealed class UILocalTraffickingSell : UITraffickingSell
{
    protected override ISale Sale => LocalActivityManager.Instance.LocalTraffickingSellLogic;
}

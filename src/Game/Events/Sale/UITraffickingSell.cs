/*
 * Lays out a sale's bundles as tiles, keeps them current and turns their pages. The first OnOpen
 * filters and sorts the bundles and has LayOut copy the templates; later ones call Refresh, as a
 * tile does after a purchase. The items list holds the recommended tile and the paged ones alike,
 * while nodes holds one dot per page and so also serves as the page count. UILocalTraffickingSell
 * reuses all of it by overriding Sale.
 */
namespace Petalwheel.Events;

/// <summary>A limited sale: one bundle in the place of honour, and the others on pages.</summary>
public class UITraffickingSell : StackBaseUI, IEventScreen
{
    public int MaxCountInPage = 6;

    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Recommended")] TraffickingItem recommendItem = null!;
    [Bind("Pages")] CommonPageView pageView = null!;
    [Bind("Pages/Viewport/Content/Page")] SceneObject pageLayout = null!;
    [Bind("Pages/Viewport/Content/Page/Item")] TraffickingItem itemTemplate = null!;
    [Bind("Nodes/Node")] SceneObject nodePointTemplate = null!;
    [Bind("Left")] SceneObject leftTip = null!;
    [Bind("Right")] SceneObject rightTip = null!;

    [NotCopied] readonly List<TraffickingItem> items = [];
    [NotCopied] readonly List<SceneObject> nodes = [];

    protected virtual ISale Sale => ActivityManager.Instance.TraffickingSellActivity;
    IActivityLogic? IEventScreen.Event => Sale as IActivityLogic;

    /// <summary>Shows what is left of each bundle, and what it costs now. What is sold out goes to the end.</summary>
    public void Refresh()
    {
        items.ForEach(static item => item.Refresh());
        // Each paged tile is a child of its page, so a sold-out one moves within that page only.
        // The recommended tile keeps its place.
        foreach (var gone in items.Where(item => item != recommendItem && item.IsSoldOut))
            gone.Object.MoveToFront();
    }

    protected override void OnAwake() => pageView.OnPageChanged += PageChanged;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Sale.TryGetActivity(out var run))
            cutDown.SetData(run.activity_end, () => cutDown.SetEndText("EventEnded"), isServerTime: !Sale.IsLocal);

        // If no bundle was of use, items is still empty and the next opening lays out again.
        if (items.Count == 0)
            LayOut([.. Sale.Bundles.Where(ISale.IsOfUse).OrderBy(bundle => Sale.IsSellOut(bundle)).ThenBy(static bundle => bundle.Rank)]);
        else
            Refresh();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        pageView.InitPage();
        pageView.ScrollToFirstPage();
    }

    void LayOut(List<IBundle> bundles)
    {
        // Copies are switched on one by one, and the recommended tile stays hidden when no bundle
        // is recommended.
        recommendItem.Object.Active = pageLayout.Active = itemTemplate.Object.Active = nodePointTemplate.Active = false;
        if (bundles.Find(static bundle => bundle.IsRecommend) is { } best)
            Show(recommendItem, best);

        // With MaxCountInPage at 6, thirteen bundles make pages of 6, 6 and 1.
        foreach (var onPage in bundles.Where(static bundle => !bundle.IsRecommend).Chunk(MaxCountInPage))
        {
            var page = pageLayout.Copy(pageLayout.Parent);
            (page.Active, page.Name) = (true, $"Page {nodes.Count + 1}");
            foreach (var bundle in onPage)
                Show(itemTemplate.Object.Copy(page).Get<TraffickingItem>()!, bundle);

            nodes.Add(nodePointTemplate.Copy(nodePointTemplate.Parent));
            nodes[^1].Active = true;
        }

        nodePointTemplate.Parent!.Active = nodes.Count > 1;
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
        // With three pages, index 0 shows only the right hint, index 1 both, and index 2 only the
        // left.
        leftTip.Active = page > 0;
        rightTip.Active = page < nodes.Count - 1;
        for (var i = 0; i < nodes.Count; i++)
            nodes[i].Child("Image")!.Active = i == page;
    }

    /// <summary>
    /// Stops at both ends: with three pages, one step on from index 2 stays at 2.
    /// </summary>
    void TurnBy(int by) => pageView.TurnToPage(Math.Clamp(pageView.CurPageIndex + by, 0, nodes.Count - 1));
}

/// <summary>Calla's stall on the quay.</summary>
public sealed class UILocalTraffickingSell : UITraffickingSell
{
    protected override ISale Sale => LocalActivityManager.Instance.LocalTraffickingSellLogic;
}

/*
 * Hosts event pages side by side, with dots, arrows and a top bar that follow the page in front.
 * InitData lays out an empty placeholder per event and builds the first page; Update then swaps in
 * one real page per frame, and PageChanged builds a page at once if the player gets there earlier.
 * Pages, dots and curPage share one index, so a page that fails to load leaves its placeholder
 * standing. Tell passes the hub's show, resume and hide steps to the pages already built.
 */
namespace Petalwheel.Events;

/// <summary>
/// All events in which the player takes part, a page each. Opened with: the number of the event to begin with, and if wanted whether it opens by itself.
/// When that one is over, it stays closed. Only the page that the player looks at is built at once; the others follow, one in each frame.
/// </summary>
public sealed class UIActivityEntry : StackBaseUI, IEventScreen
{
    [Bind("Pages")] CommonPageView pageView = null!;
    [Bind("Pages/Viewport/Content")] Row parent = null!;
    [Bind("Dots")] SceneObject dianParent = null!;
    [Bind("Dots/Dot")] SceneObject dotTemplate = null!;
    [Bind("Left")] SceneObject leftButton = null!;
    [Bind("Right")] SceneObject rightButton = null!;

    [NotCopied] readonly List<HubPage> pages = [];
    [NotCopied] readonly List<SceneObject> dianList = [];
    [NotCopied] object?[] openedWith = [];
    /// <summary>
    /// Index into pages and dianList, or -1 when there was nothing to show, for which CurShowId
    /// gives 0.
    /// </summary>
    [NotCopied] int curPage;

    /// <summary>The number of the event that the player looks at; 0 when there is none.</summary>
    public int CurShowId => pages.ElementAtOrDefault(curPage)?.Entry.id ?? 0;

    IActivityLogic? IEventScreen.Event => pages.ElementAtOrDefault(curPage)?.Entry.logic;

    protected override void OnAwake()
    {
        dotTemplate.Active = false;
        pageView.OnPageChanged += PageChanged;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        // Kept because pages built in later frames are handed the same arguments.
        openedWith = objs;
        var entries = ActivityManager.Instance.SetActivityEntryConfig().FindAll(static entry => UIManager.HasScreen(entry.pagePath));
        // With a number such as 700001 this looks for that event, and FindIndex gives -1 if it is
        // not there. With 0 or no argument it takes the first entry, or -1 if the list is empty.
        curPage = objs.At(0, 0) is not 0 and var id ? entries.FindIndex(entry => entry.id == id) : entries.Count > 0 ? 0 : -1;
        if (curPage < 0)
        {
            Log.Info($"There is no page to show among the events ({string.Join(", ", objs)})");
            Hide(immediately: true);
            return;
        }

        foreach (var entry in entries)
        {
            pages.Add(new HubPage(entry, FillView(new SceneObject("Place", parent.Object))));
            // The count is taken before the dot is added, so it is this dot's own index, and the
            // click handler keeps it.
            var (dot, place) = (dotTemplate.Copy(dianParent), dianList.Count);
            dot.Active = true;
            dot.Get<Button>()!.Clicked += () => pageView.TurnToPage(place);
            dianList.Add(dot);
        }

        // Waits until all placeholders are in the list, since Build reads pages[curPage] and the
        // new page can ask the hub for CurShowId.
        Build(pages[curPage]);
        ShowPlace();
        // Reported only when a number was given; the second value is 1 if the hub opened by itself
        // and 2 otherwise.
        if (objs is [int, ..])
            TableBI.UIAction(1, objs is [_, true, ..] ? 1 : 2, 1, CurShowId);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        pageView.InitPage();
        pageView.TurnToPage(curPage, immediately: true);
        Tell(static page => page.OnShowBegin());
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Tell(static page => page.OnShowEnd());
    }

    protected override void OnResume()
    {
        base.OnResume();
        Tell(static page => page.OnResume());
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Tell(static page => page.OnHideBegin());
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Tell(static page => page.OnHideEnd());
        foreach (var page in pages)
        {
            if (page.Content is not null)
                Res.Recycle(page.Place);

            page.Place.Destroy();
        }

        dianList.ForEach(static dot => dot.Destroy());
        pages.Clear();
        dianList.Clear();
    }

    protected override void Update()
    {
        base.Update();
        if (IsOpen && pages.Find(static page => !page.IsBuilt) is { } next)
            Build(next);
    }

    /// <summary>Puts the event's page into its place, and lets it catch up with the hub.</summary>
    void Build(HubPage page)
    {
        page.IsBuilt = true;
        if (Res.LoadResource<SceneObject>(UIManager.PathOf(page.Entry.pagePath)) is not { } thing)
            return;

        if (thing.Get<BaseActivityEntry>() is not { } content)
        {
            DebugUtil.LogError("BaseActivityEntry is Null");
            Res.Recycle(thing);
            return;
        }

        thing.Add(new ClipBox());
        thing.GetOrAdd<FillsStage>();
        thing.SetParent(parent.Object, keepWorldPlace: false);
        // The place has to be read before the placeholder is destroyed in the next step.
        thing.Position = page.Place.Position;
        page.Place.DestroyNow();
        (page.Place, page.Content) = (FillView(thing), content);
        ShowSides();
        // Opened with (700001, true), the page receives the event, this hub, 700001 and true, in
        // that order.
        content.InitData([page.Entry.logic, this, .. openedWith]);
        // A page built after the hub has opened missed what Tell passed on, so the show steps are
        // made up for here, in their usual order.
        if (IsOpen)
            content.OnShowBegin();

        if (m_CurrentStage == UILifeCircle.ShowEnd)
            content.OnShowEnd();
    }

    SceneObject FillView(SceneObject page)
    {
        (page.Box.Width, page.Box.Height, page.Active) = (pageView.Box.Width, pageView.Box.Height, true);
        return page;
    }

    /// <summary>What the event wanted to open by itself is before the player now.</summary>
    void PageChanged(int page)
    {
        // Set before Build, because ShowSides and the page's IsInFront both go by it.
        curPage = page;
        if (!pages[page].IsBuilt)
            Build(pages[page]);

        ShowPlace();
        PopStackManager.Instance.ToDel(nameof(UIActivityEntry), CurShowId);
        ActivityManager.Instance.News.MarkSeen(CurShowId);
        if (pages[page].Content is { ShowAwardAction: { } award } current)
        {
            // Cleared before the call, so that the award shows once and an action set during the
            // call is not lost.
            current.ShowAwardAction = null;
            award();
        }

        UITopBar.Instance.Show(m_TopBarType, false);
    }

    void ShowPlace()
    {
        // A page without content, not built yet or failed to load, gets no counters.
        m_TopBarType = pages.ElementAtOrDefault(curPage)?.Content?.MyTopBar ?? TopBarType.None;
        leftButton.Active = curPage > 0;
        rightButton.Active = curPage < pages.Count - 1;
        dianParent.Active = pages.Count > 1;
        ShowSides();
        for (var i = 0; i < dianList.Count; i++)
        {
            dianList[i].Child("ON")!.Active = i == curPage;
            dianList[i].Get<Button>()!.Clickable = i != curPage;
        }
    }

    /// <summary>Beside the stage only the page goes on at which the player looks.</summary>
    void ShowSides()
    {
        foreach (var page in pages)
            page.Place.Child("Sides")?.Active = page == pages[curPage];
    }

    void TurnBy(int by) => pageView.TurnToPage(curPage + by);

    void Tell(Action<BaseActivityEntry> what)
    {
        // Goes over a copy, because a page may close the hub while it is told, and OnHideEnd
        // empties the list.
        foreach (var page in pages.ToArray())
        {
            if (page.Content is { } content)
                what(content);
        }
    }

    /// <param name="place">Empty until the page is built.</param>
    sealed class HubPage(ActivityEntryConfig entry, SceneObject place)
    {
        public ActivityEntryConfig Entry => entry;
        public SceneObject Place { get; set; } = place;
        public BaseActivityEntry? Content { get; set; }
        /// <summary>
        /// Set as soon as Build begins, so a page that failed to load is not tried again in each
        /// frame; Content then stays null.
        /// </summary>
        public bool IsBuilt { get; set; }
    }
}

namespace Petalwheel.Events;

/// <summary>
/// All events in which the player takes part, a page each. Opened with: the number of the event to begin with, and if wanted whether it opens by itself.
/// </summary>
public sealed class UIActivityEntry : StackBaseUI
{
    [Bind("Pages")] CommonPageView pageView = null!;
    [Bind("Pages/Viewport/Content")] Row parent = null!;
    [Bind("Dots")] SceneObject dian_parent = null!;
    [Bind("Dots/Dot")] SceneObject dotTemplate = null!;
    [Bind("Left")] SceneObject LeftButton = null!;
    [Bind("Right")] SceneObject RightButton = null!;

    [NotCopied] readonly List<(ActivityEntryConfig Entry, BaseActivityEntry Page)> pages = [];
    [NotCopied] readonly List<SceneObject> dianList = [];
    [NotCopied] int curPage;

    /// <summary>The number of the event that the player looks at; 0 when there is none.</summary>
    public int CurShowId => pages.ElementAtOrDefault(curPage).Entry?.id ?? 0;

    protected override void OnAwake()
    {
        dotTemplate.Active = false;
        pageView.OnPageChanged += PageChanged;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        foreach (var entry in ActivityManager.Instance.SetActivityEntryConfig())
        {
            if (Load(entry) is { } page)
                pages.Add((entry, page));
        }

        var wanted = pages.FindIndex(page => objs is [int id, ..] && page.Entry.id == id);
        curPage = Math.Max(0, wanted);
        foreach (var (_, page) in pages)
        {
            page.InitData([pages.Find(other => other.Page == page).Entry.logic, this, .. objs]);
            var (dot, place) = (dotTemplate.Copy(dian_parent), dianList.Count);
            dot.Active = true;
            dot.Get<Button>()!.Clicked += () => pageView.TurnToPage(place);
            dianList.Add(dot);
        }

        ShowPlace();
        if (wanted >= 0)
            TableBI.UIAction(1, objs is [_, true, ..] ? 1 : 2, 1, CurShowId);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        pageView.InitPage();
        if (pages.Count > 0)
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
        foreach (var (_, page) in pages)
        {
            Res.Recycle(page.Object);
            page.Object.Destroy();
        }

        dianList.ForEach(static dot => dot.Destroy());
        pages.Clear();
        dianList.Clear();
    }

    BaseActivityEntry? Load(ActivityEntryConfig entry)
    {
        if (Res.LoadResource<SceneObject>(UIManager.PathOf(entry.pagePath)) is not { } thing)
            return null;

        if (thing.Get<BaseActivityEntry>() is not { } page)
        {
            DebugUtil.LogError("BaseActivityEntry is Null");
            Res.Recycle(thing);
            return null;
        }

        thing.Add(new ClipBox());
        thing.SetParent(parent.Object, keepWorldPlace: false);
        (thing.Box.Width, thing.Box.Height, thing.Active) = (pageView.Box.Width, pageView.Box.Height, true);
        return page;
    }

    /// <summary>What the event wanted to open by itself is before the player now.</summary>
    void PageChanged(int page)
    {
        curPage = page;
        ShowPlace();
        PopStackManager.Instance.ToDel(nameof(UIActivityEntry), CurShowId);
        ActivityManager.Instance.News.MarkSeen(CurShowId);
        var current = pages[page].Page;
        var award = current.ShowAwardAction;
        current.ShowAwardAction = null;
        award?.Invoke();
        UITopBar.Instance.Show(m_TopBarType, false);
    }

    void ShowPlace()
    {
        m_TopBarType = pages.ElementAtOrDefault(curPage).Page?.MyTopBar ?? TopBarType.None;
        LeftButton.Active = curPage > 0;
        RightButton.Active = curPage < pages.Count - 1;
        dian_parent.Active = pages.Count > 1;
        for (var i = 0; i < dianList.Count; i++)
        {
            dianList[i].Child("ON")!.Active = i == curPage;
            dianList[i].Get<Button>()!.Clickable = i != curPage;
        }
    }

    void TurnBy(int by) => pageView.TurnToPage(curPage + by);

    void Tell(Action<BaseActivityEntry> what)
    {
        foreach (var (_, page) in pages.ToArray())
            what(page);
    }
}

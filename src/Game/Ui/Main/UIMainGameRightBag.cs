/*
 * Keeps the bag's buttons in order and fits its height to them. The main view calls OnShow, which
 * empties the list and starts listening, then AddToShowBtn for each wanted button, and last Init,
 * which sorts, measures and slides in. While it is shown, events and taps on the arrow go through
 * RefreshLayoutState, which drops ended buttons first. OnHide stops listening and empties the
 * list. Whether the bag is open is kept in userInfo, not here.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Holds the smaller buttons at the right. From four on it shows two of them, and all when it is opened. It ends above the large buttons at the bottom;
/// what has no room is scrolled to.
/// </summary>
public sealed class UIMainGameRightBag : Component
{
    /// <summary>
    /// With three buttons all are seen and there is no arrow; with four, two are seen and two
    /// folded.
    /// </summary>
    const int MostLoose = 3, SeenWhenClosed = 2;
    const float Gap = 16, OpenEnds = 120, SlideFrom = 1.2f, FreeBelow = 250;
    const double SlideSeconds = 0.5, SlideDelay = 0.1;

    [Bind] Picture imgPouchBg = null!;
    [Bind("Viewport/RightToolBtns")] Column rightToolVerticalLayout = null!;
    [Bind("Arrow")] Button btnArrow = null!;
    [Bind("Arrow/Sign")] SceneObject arrowRect = null!;
    [Bind("Arrow/RedPoint")] SceneObject arrowRedPoint = null!;

    public float mPouchAniTime = 0.5f;

    [NotCopied] readonly List<BaseSideButton> allActiveList = [];
    [NotCopied] ScrollArea scroll = null!;
    /// <summary>
    /// The place taken at creation, where the slide ends and from which the open height is
    /// measured.
    /// </summary>
    [NotCopied] Vector2 rest;
    [NotCopied] Tween currentTweener;

    static bool IsPouchStateOpen
    {
        get => DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState;
        set => DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = value;
    }

    bool HasPouch => allActiveList.Count > MostLoose;

    /// <summary>What does not fit into the closed bag.</summary>
    IEnumerable<BaseSideButton> Folded => allActiveList.Skip(SeenWhenClosed);

    /// <summary>
    /// Three buttons of height 100 give 3 * (100 + 16) = 348.
    /// </summary>
    float Heights => allActiveList.Sum(static button => button.RectHeight() + Gap);

    public void OnShow()
    {
        allActiveList.Clear();
        EventDispatcher.AddEventListener(EventKey.OnUIMainGameRightToolBtnEventEnd, RefreshLayoutState);
        EventDispatcher.AddEventListener(EventKey.OnUIMainGameRightToolBtnNewEventStart, RefreshLayoutStateEventStart);
    }

    public void OnHide()
    {
        EventDispatcher.RemoveEventListener(EventKey.OnUIMainGameRightToolBtnEventEnd, RefreshLayoutState);
        EventDispatcher.RemoveEventListener(EventKey.OnUIMainGameRightToolBtnNewEventStart, RefreshLayoutStateEventStart);
        currentTweener.Kill();
        allActiveList.Clear();
    }

    /// <summary>Slides in with what it holds.</summary>
    public void Init()
    {
        // Starts 1.2 widths to the right of its place: 240 for a width of 200.
        Box.AnchoredPosition = rest + new Vector2(Box.Width * SlideFrom, 0);
        Object.AnchorTo(rest, SlideSeconds).After(SlideDelay).With(Ease.OutBack).Replacing();
        Refresh();
    }

    public void AddToShowBtn(BaseSideButton sideBtn)
    {
        if (allActiveList.Contains(sideBtn))
            return;

        // Only collects and shows the button. Order, height and folding are settled by Refresh, so
        // Init or RefreshLayoutState has to follow.
        allActiveList.Add(sideBtn);
        sideBtn.SetVisible(true, true);
    }

    protected override void OnCreated()
    {
        rest = Box.AnchoredPosition;
        scroll = Object.GetOrAdd<ScrollArea>();
        (scroll.Content, scroll.Edge) = (rightToolVerticalLayout.Box, ScrollEdge.Clamped);
        btnArrow.Clicked += OnClickPouchArrow;
    }

    void Refresh()
    {
        // Sorts by kind, then begin time, then rank; full ties keep the order in which they were
        // added. ToArray is needed, as a lazy query would read the list after it is cleared below.
        var sorted = allActiveList.OrderBy(static button => button.m_rightToolSortType)
            .ThenBy(static button => button.ActivityOnLineBeginTime()).ThenBy(static button => button.ActivityConfigRank()).ToArray();
        allActiveList.Clear();
        allActiveList.AddRange(sorted);
        // The column's order must match the list's, because folding goes by list index.
        for (var i = 0; i < sorted.Length; i++)
            sorted[i].m_ContentRect.Position = i;

        imgPouchBg.Enabled = HasPouch;
        btnArrow.Object.Active = HasPouch;
        Box.Height = !HasPouch ? Gap + Heights : IsPouchStateOpen ? GetPouchOpenStateMaskHeight() : GetPouchCloseStateMaskHeight();
        ShowFolded(!HasPouch || IsPouchStateOpen);
    }

    float GetPouchCloseStateMaskHeight() => allActiveList.Take(SeenWhenClosed).Sum(button => button.RectHeight() + rightToolVerticalLayout.Gap)
        + rightToolVerticalLayout.Padding.Top + rightToolVerticalLayout.Padding.Bottom;

    /// <summary>
    /// Takes the smaller of what the buttons need and what the parent leaves free. With four of
    /// height 100, a parent of 1000 and rest.Y of -200, that is min(120 + 464, 1000 - 200 - 250) =
    /// 550, and the rest is scrolled to.
    /// </summary>
    float GetPouchOpenStateMaskHeight() => Math.Min(OpenEnds + Heights, Object.Parent!.Box.Height + rest.Y - FreeBelow);

    void ShowFolded(bool isShown)
    {
        for (var i = 0; i < allActiveList.Count; i++)
        {
            // Touches only buttons whose state differs, so the show and hide hooks do not run
            // again for the others. The first two stay shown in either case.
            if (allActiveList[i].IsShown != (isShown || i < SeenWhenClosed))
                allActiveList[i].SetVisible(!allActiveList[i].IsShown, true);
        }

        SetArrowRedPointState();
    }

    /// <summary>Tells that something waits in what is folded away.</summary>
    void SetArrowRedPointState()
    {
        arrowRect.Place.LocalScale = new Vector3(1, IsPouchStateOpen ? -1 : 1, 1);
        arrowRedPoint.Active = HasPouch && !IsPouchStateOpen && Folded.Any(static button => button.GetRedPointState());
    }

    void OnClickPouchArrow()
    {
        // Drops ended events before the toggle. If that leaves three of four buttons, the bag is
        // gone and the open state stays as it was.
        RefreshLayoutState();
        if (!HasPouch)
            return;

        IsPouchStateOpen = !IsPouchStateOpen;
        scroll.Offset = Vector2.Zero;
        currentTweener.Kill();
        // When opening, the buttons appear before the bag grows; when closing, they go only after
        // it has shrunk, so they do not vanish in plain view.
        if (IsPouchStateOpen)
            ShowFolded(true);

        currentTweener = Object.HeightTo(IsPouchStateOpen ? GetPouchOpenStateMaskHeight() : GetPouchCloseStateMaskHeight(), mPouchAniTime)
            .With(IsPouchStateOpen ? Ease.OutBack : Ease.OutCubic).Then(() => ShowFolded(IsPouchStateOpen));
    }

    void RefreshLayoutStateEventStart(BaseSideButton? newChangeShowBtn)
    {
        // Ignores null, a button not wanted now, and one already held.
        if (newChangeShowBtn is not { IsWanted: true } || allActiveList.Contains(newChangeShowBtn))
            return;

        AddToShowBtn(newChangeShowBtn);
        RefreshLayoutState();
    }

    void RefreshLayoutState()
    {
        // Ends a running change of height first, so that it cannot overwrite the height that
        // Refresh sets.
        currentTweener.Finish();
        // The copy lets the loop remove from the list it was drawn from.
        foreach (var button in allActiveList.Where(static button => !button.IsEnable()).ToArray())
        {
            allActiveList.Remove(button);
            // A folded button is hidden already and only leaves the list.
            if (button.IsShown)
                button.SetVisible(false, true);
        }

        Refresh();
    }
}

/*
 * Shows the season's album as a scrolling list, for which this screen is also the source of cells.
 * Opening it sets the countdown and the season's look, fills the list, scrolls to the page reached
 * and ends in RefreshPanel. Cells call RefreshPanel after a change, and it brings progress, cells,
 * shelf and the hint above up to date. Scrolling updates only the last two.
 */
namespace Petalwheel.Events;

/// <summary>The album: its pages below each other, and under them the next page with a great reward, however far the player has scrolled.</summary>
public sealed class UIBattlePass : StackBaseUI, IListSource, IEventScreen
{
    const float RowHeight = 112;
    const int MonthsOfSeason = 3;
    const double ScrollSeconds = 0.5;

    [Bind("Top/Time/Text")] UICountDown uiCountDown = null!;
    [Bind("Top/Won/Progress")] Slider progress = null!;
    [Bind("Top/Won/Progress/Text")] Text progressText = null!;
    [Bind("Buttons/Buy")] Button btnGetBp = null!;
    [Bind("Top/Help")] Button btnTip = null!;
    [Bind("Seasons")] SceneObject seasons = null!;
    [Bind("Names")] SceneObject names = null!;
    [Bind("Pages")] LongList rows = null!;
    [Bind("Above")] SceneObject above = null!;
    [Bind("Shelf")] UIBattlePassMaskItem uiBattlePassMaskItem = null!;
    [Bind("Buttons/Play")] Button btnEnterLevel = null!;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;
    IActivityLogic IEventScreen.Event => Album;
    static List<GMTableBattlePass> Pages => BattlePassActivityLogic.Pages;
    /// <summary>
    /// Only the first entry of the unclaimed list counts; an empty list gives -1, which callers
    /// rule out with &gt;= 0.
    /// </summary>
    static int FirstWaiting => Album.UnclaimedAwardList() is [var (page, _), ..] ? Pages.IndexOf(page) : -1;

    /// <summary>The last page stands only on the shelf below.</summary>
    public int GetNumberOfCells(LongList list) => Pages.Count - 1;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<UIBattlePassItem>();
        row.Init(Pages[dataIndex], this);
        return row;
    }

    /// <summary>Scrolls to the last page that was reached, or to the very beginning; the next one stands below.</summary>
    public void ShowReached(double seconds) =>
        rows.JumpTo(Math.Min(Pages.FindLastIndex(static page => page.UnlockCondition <= Album.CurrActivityProgress), Pages.Count - 2), seconds: seconds);

    /// <summary>Scrolls to the first present that waits, if there is one.</summary>
    public void ShowNextPresent()
    {
        // The last page has no cell, so its index is lowered by one: with 30 pages, 29 becomes 28.
        if (FirstWaiting is var page and >= 0)
            rows.JumpTo(Math.Min(page, Pages.Count - 2), seconds: ScrollSeconds);
    }

    /// <summary>Something was taken or bought.</summary>
    public void RefreshPanel()
    {
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        // Only the text is capped at the last page's condition.
        var (won, last) = (Album.CurrActivityProgress, Pages[^1].UnlockCondition);
        progress.Value = (float)won / last;
        progressText.Value = string.Format(LanguageTool.Get("Battle_Pass_progress"), Math.Min(won, last), last);
        btnGetBp.Object.Active = !Album.HasBuyBattlePass;
        rows.RefreshCells();
        InitMaskItem();
        TellPresentsAbove();
    }

    protected override void OnAwake()
    {
        btnGetBp.Clicked += static () => UIManager.Instance.ShowUI(Album.OfferName);
        btnTip.Clicked += () => UIUnlockTip.Open(LanguageTool.Get("Battle_Pass_help"), btnTip, TipCorner.LowerLeft);
        btnEnterLevel.Clicked += static () =>
        {
            TableBI.EnterLevelFromBattlePass();
            LevelManager.EnterGamePlay();
        };
        rows.Scrolled += InitMaskItem;
        rows.Scrolled += TellPresentsAbove;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Album.NoteSeen();
        TableBI.UIAction(1, 2, 1, Album.ID);
        if (Album.TryGetActivity(out var run))
            uiCountDown.SetData(run.activity_end, EndPlay, isServerTime: true);

        // The month in which the run began decides, so the look stays the same when a run crosses
        // into another season. Without a run, today's month is used.
        ShowSeason(SystemClock.SecondToDateTime(run?.activity_start ?? SystemClock.Now).Month);
        btnGetBp.Label!.Value = string.Format(LanguageTool.Get("Album_Buy"), Prices.Of(Album.ID));
        // The source must be set before Reload, because the list asks it for the number, height
        // and content of its cells.
        rows.Source = this;
        rows.Reload();
        ShowReached(0);
        // Comes after the scroll, since the shelf and the hint above depend on which rows are in
        // view.
        RefreshPanel();
    }

    /// <summary>They begin with winter, in December.</summary>
    void ShowSeason(int month)
    {
        // With four children, December gives 12 / 3 % 4 = 0, as do January and February (0), while
        // March gives 1 and November 3. Names needs a child for each season.
        for (var i = 0; i < seasons.Children.Count; i++)
            seasons.Children[i].Active = names.Children[i].Active = i == month / MonthsOfSeason % seasons.Children.Count;
    }

    void InitMaskItem() => uiBattlePassMaskItem.Init(rows.LastIndex, this);

    void TellPresentsAbove() => above.Active = FirstWaiting is var page and >= 0 && page < rows.FirstIndex;

    void EndPlay()
    {
        uiCountDown.SetEndText("EventEnded");
        btnEnterLevel.Object.Active = false;
    }
}

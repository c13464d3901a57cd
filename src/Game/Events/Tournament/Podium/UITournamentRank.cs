/*
 * Shows the running season on three tabs, of which the ranking is drawn here and the prizes and
 * laurels by their own panels. Opening draws the rows that the shared logic holds already, and
 * draws again when the requested ranking arrives. The first three places come from
 * Top3RankDataList, while the scrolling list is fed from RankDataList through the IListSource
 * methods. Turning on a tab leads to SwitchPanel, which changes the panel and the top bar. Hiding
 * the screen empties the shared rows again.
 */
namespace Petalwheel.Events;

/// <summary>
/// The cup while a season runs: who has caught how many pennants, what the places win, and the honour ladder; and the way to the next level.
/// Opened with: 1 when it came by itself, 2 from the button in the villa.
/// </summary>
public sealed class UITournamentRank : BaseUI, IListSource, IEventScreen
{
    /// <summary>
    /// Numbers under which the opened tabs are reported, together with mode.
    /// </summary>
    const int OpenedRanks = 10, OpenedPrizes = 11, OpenedLaurels = 12;
    const float RowHeight = 82, Middle = 0.5f;

    [Bind("Page/Time")] SeasonTime time = null!;
    [Bind("Page/Podium")] SceneObject podium = null!;
    [Bind("Page/Tabs/bt_rank")] Toggle rankTab = null!;
    [Bind("Page/Tabs/bt_reward")] Toggle rewardTab = null!;
    [Bind("Page/Tabs/bt_honorpoint")] Toggle honorTab = null!;
    [Bind("Page/panel_rank")] SceneObject rankPanel = null!;
    [Bind("Page/panel_rank/Scroll View")] LongList list = null!;
    [Bind("Page/panel_rank/Mine")] RankItem ownRow = null!;
    [Bind("Page/panel_reward")] TournamentPanel rewardUIPanelLogic = null!;
    [Bind("Page/panel_honorpoint")] TournamentPanel honorPointUIPanelLogic = null!;
    [Bind("Page/btnHelp2")] Button helpButton = null!;
    [Bind("btnHelpExchange/Stage")] Slider stage = null!;
    [Bind("btnHelpExchange/Stage/Text")] Text stageText = null!;
    [Bind("ButtonEnter/Row/TicketImg")] SceneObject ticket = null!;
    [Bind("ButtonEnter/Row/Text")] Text play = null!;
    [Bind("Page/Tabs/bt_honorpoint/Red")] SceneObject laurelsWait = null!;

    [NotCopied] int mode;

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;
    IActivityLogic IEventScreen.Event => Logic;

    public int GetNumberOfCells(LongList _) => Logic.RankDataList.Count;

    public float GetCellViewSize(LongList _, int dataIndex) => RowHeight;

    /// <summary>
    /// The index counts within RankDataList, which leaves out the podium: in a full ranking, index
    /// 0 is the fourth place.
    /// </summary>
    public ListCell? GetCellView(LongList _, int dataIndex)
    {
        var row = list.TakeCell<RankItem>();
        row.SetData(Logic, Logic.RankDataList[dataIndex]);
        return row;
    }

    protected override void OnAwake()
    {
        list.Source = this;
        list.Scrolled += ShowOwnPlace;
        foreach (var tab in (Toggle[])[rankTab, rewardTab, honorTab])
            tab.Changed += SwitchPanel;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mode = objs.At(0, 0);
        if (Logic.TryGetActivity(out var season))
            time.Show("TourMatch_15", season.activity_start, season.activity_end, fills: false, "EventEnded");

        // The answer may come later, so ShowRanks below draws what is there until TellRanks draws
        // again.
        Logic.GetRankList2(TellRanks, static () => Say("Failed to get data"));
        ShowRanks();
        ShowStage();
        // A screen that is opened again may still have the ranking tab on, and turning it on would
        // then change nothing. Turning all off first makes SwitchPanel run, which needs mode to be
        // set by now.
        rankTab.IsOn = rewardTab.IsOn = honorTab.IsOn = false;
        rankTab.IsOn = true;
        Logic.RefreshTourFreeTicketsCount();
        // While a ticket is in use, the level is already paid for: the ticket picture goes, and
        // the button offers to go on instead of to play.
        ticket.Active = !Logic.CheckUsedTicketState();
        play.Value = LanguageTool.Get(ticket.Active ? "Rank_Play" : "TourMatch_GoOn");
        laurelsWait.Active = TournamentActivityLogic.HasHonorReward;
    }

    protected override void OnResume()
    {
        base.OnResume();
        // The mark may be out of date after another screen was on top, so it is read again.
        laurelsWait.Active = TournamentActivityLogic.HasHonorReward;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // The rows belong to the shared logic and outlive this screen, so they are dropped here
        // along with the cells that show them.
        Logic.CleanRank();
        list.Clear();
        Logic.UpdateActivity();
    }

    void SwitchPanel(bool isOn)
    {
        // Changing tabs raises Changed for the one that goes off too. Passing over that one keeps
        // the opening from being reported twice.
        if (!isOn)
            return;

        rankPanel.Active = rankTab.IsOn;
        rewardUIPanelLogic.Object.Active = rewardTab.IsOn;
        honorPointUIPanelLogic.Object.Active = honorTab.IsOn;
        m_TopBarType = honorTab.IsOn ? TopBarType.HonorPoint : TopBarType.TournamentTicket;
        // The type is stored in any case, but the bar itself is left alone while another screen is
        // on top.
        if (UIManager.Instance.IsTopUI(this))
            UITopBar.Instance.Show(m_TopBarType, ShowSetBtn);

        if (rewardTab.IsOn)
            rewardUIPanelLogic.InitData(mode, OpenedPrizes);
        else if (honorTab.IsOn)
            honorPointUIPanelLogic.InitData(mode, OpenedLaurels);
        else
            TableBI.UIAction(1, mode, OpenedRanks, Logic.ID);
    }

    void TellRanks()
    {
        ShowRanks();
        if (Logic.Top3RankDataList.Count == 0)
            Say("TourMatch_14");
    }

    static void Say(string key) => UISkinShopItemLockTip.Say(LanguageTool.Get(key), isLocked: false);

    /// <summary>How many pennants there are, and at how many there are laurels again.</summary>
    void ShowStage()
    {
        var (caught, next) = (TournamentActivityLogic.StorageData.GetButterfly(Logic.ID), Logic.GetStageProgress().field2);
        // Where no further stage is left, next is 0: the bar is full and the count stands alone,
        // which also avoids dividing by zero. With 44 caught and the next stage at 50, the bar
        // stands at 0.88 and reads 44/50.
        stage.Share = next == 0 ? 1 : (float)caught / next;
        stageText.Value = next == 0 ? $"{caught}" : $"{caught}/{next}";
    }

    /// <summary>The first three stand on the podium, the others below it, and the list begins where the player is.</summary>
    internal void ShowRanks()
    {
        // The loop goes by the places of the podium and not by the rows, so a place that nobody
        // holds yet is given null.
        foreach (var (index, place) in podium.Children.Index())
            place.Get<Top3Show>()!.SetData(Logic, Logic.Top3RankDataList.ElementAtOrDefault(index), null);

        ownRow.SetData(Logic, Logic.OwnRow);
        list.Reload();
        // The jump needs the reloaded rows. A ninth place is at index 5 here, after the three on
        // the podium; IndexOf gives -1 when the player's row is not in this list.
        list.JumpTo(Logic.RankDataList.IndexOf(Logic.OwnRow), Middle, Middle);
        ShowOwnPlace();
    }

    /// <summary>
    /// Runs at each scroll and after each redraw, since the place of the player's row in the view
    /// may have changed.
    /// </summary>
    void ShowOwnPlace() => ownRow.StandInFor(list, Logic.RankDataList.IndexOf(Logic.OwnRow));

    /// <summary>
    /// The level is entered from the callback, so it starts when PayForLevel calls back and not at
    /// the tap itself.
    /// </summary>
    void EnterLevel() =>
        Logic.PayForLevel(this, ticket.Place.Position, static () => LevelManager.EnterActivityPlay(Logic.TypeID, Logic.ID, Logic.MyScore, PlayType.ACTIVITY));

    void OnBtnHelpClick2() => UIUnlockTip.Open(LanguageTool.Get("TourMatch_12"), helpButton);

    void OpenExchange() => UIManager.Instance.ShowUI(UIModuleEnum.UITournamentExchange);
}

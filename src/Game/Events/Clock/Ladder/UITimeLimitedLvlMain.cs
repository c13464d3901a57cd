namespace Petalwheel.Events;

/// <summary>The ladder: page above page, with the levels on the way up. Gifts that wait are given one after the other when it opens.</summary>
public sealed class UITimeLimitedLvlMain : StackBaseUI, IListSource, IEventScreen
{
    const float HelpWidth = 558, Middle = 0.5f;
    const double ScrollSeconds = 0.5;

    [Bind("Pages")] LongList scroller = null!;
    [Bind("Header/Time/Text")] UICountDown timer = null!;
    [Bind("Header/Help")] Button btnHelp = null!;
    [Bind("Words/Text")] Text words = null!;
    [Bind("Play")] Button btnEnterLevel = null!;

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;
    IActivityLogic IEventScreen.Event => Logic;

    public int GetNumberOfCells(LongList list) => Logic.PageDataList.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => Logic.GetTLLPageHeight;

    /// <summary>The first page lies lowest.</summary>
    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var page = list.TakeCell<UITimeLimitedLvlPage>();
        page.SetData(this, Logic.PageDataList[^(dataIndex + 1)]);
        return page;
    }

    /// <summary>A solved level gives its gift first; any that is open can be played.</summary>
    internal void Choose(TimeLimitedLvlItemLvlNodeData level)
    {
        if (TryGetExtraReward(level) || level.LvLState == NormalRewardGetState.Lock)
            return;

        TableBI.UIAction(1, 2, 63, level.TableInfo.Id);
        UITimeLimitedLvlConfirmEnter.Open(level);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        btnEnterLevel.Clicked += OnClickEnterLevel;
        btnHelp.Clicked += OnClickHelp;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Logic.RefreshDailyFreeTicketsCount();
        Logic.SyncStorageTop3RankData();
        scroller.Source = this;
        scroller.Reload();
        ShowLastLevel();
        if (Logic.TryGetActivity(out var run))
            timer.SetData(run.activity_end, End, isServerTime: true);

        RefreshScrollPanel();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TimeLimitedLevelLogic.RefreshTopBarPlusIcon();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        GiveNext();
    }

    protected override void OnResume()
    {
        base.OnResume();
        RefreshScrollPanel();
    }

    void RefreshScrollPanel()
    {
        scroller.RefreshCells();
        var isDone = Logic.FinishedLevelsCount >= Logic.ItemLvlDataList.Count;
        words.Value = Logic is { IsOpen: true, LastRecord: var (time, place) }
            ? string.Format(LanguageTool.Get("Clock_Fast"), UITimeLimitedLvlConfirmEnterRankItem.Seconds(time), place)
            : LanguageTool.Get(!Logic.IsOpen ? "Clock_Over" : isDone ? "Clock_Done" : Logic.FinishedLevelsCount > 0 ? "Clock_Next" : "Clock_Welcome");
    }

    /// <summary>A level that was played again is shown once, otherwise the one that is to be solved.</summary>
    void ShowLastLevel()
    {
        var again = Logic.TLLLastRefreshRecordLevelId;
        JumpToTargetCellByNodeLvlId(again == TimeLimitedLevelLogic.NoLevel ? Logic.GetCurUnlockLevelNodeData?.ID ?? 0 : again, 0);
        Logic.SetLastEnterLevelId(TimeLimitedLevelLogic.NoLevel);
    }

    void JumpToTargetCellByNodeLvlId(int level, double seconds)
    {
        if (RowOf(level) is var row and >= 0 && Logic.GetItemLevelNodeDataById(level) is { } node)
            scroller.JumpTo(row, Middle, GetCurLevelNodePosOffsetInPage(node), seconds);
    }

    /// <summary>The row with the page of a level; -1 when it is on none.</summary>
    static int RowOf(int level) =>
        Logic.PageDataList.FindIndex(page => page.lvlIdList.Contains(level)) is var page and >= 0 ? Logic.PageDataList.Count - 1 - page : -1;

    /// <summary>How far it stands from the top of its page, as a part of that.</summary>
    static float GetCurLevelNodePosOffsetInPage(TimeLimitedLvlItemLvlNodeData level) => Middle - level.TableInfo.RectPos.Count / Logic.GetTLLPageHeight;

    void GiveNext()
    {
        if (m_CurrentStage == UILifeCircle.ShowEnd && Logic.TryGetUnlockExtraRewardData is { } waiting)
            TryGetExtraReward(waiting);
    }

    /// <summary>The gift is the player's before it is seen. Its box comes from where it stands.</summary>
    bool TryGetExtraReward(TimeLimitedLvlItemLvlNodeData level)
    {
        if (!Logic.TryUpdateLevelExtraRewardData(level.ID))
            return false;

        var place = (scroller.CellAt(RowOf(level.ID)) as UITimeLimitedLvlPage)?.PlaceOf(level.ID) ?? scroller.Place.Position;
        JumpToTargetCellByNodeLvlId(level.ID, ScrollSeconds);
        scroller.RefreshCells();
        if (Logic.TLLSkipOpenUIGetExtraAward)
            GiveNext();
        else if (UIGetReward.OpenBox(level.TableInfo.StageRewards, place, box: level.TableInfo.GiftBox) is { } box)
        {
            box.StopQueue();
            box.CloseCallBack += GiveNext;
        }

        return true;
    }

    void End()
    {
        timer.SetEndText("EventEnded");
        RefreshScrollPanel();
    }

    void OnClickEnterLevel()
    {
        if (Logic.GetCurUnlockLevelNodeData is { } level)
            Choose(level);
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), btnHelp, width: HelpWidth);
}

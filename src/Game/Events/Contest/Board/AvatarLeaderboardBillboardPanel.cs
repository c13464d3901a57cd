namespace Petalwheel.Events;

/// <summary>The best liked outfits, the player's own place, and what each place wins.</summary>
public sealed class AvatarLeaderboardBillboardPanel : AvatarLeaderboardPanelBase, IListSource
{
    const int RowHeight = 88, FirstPage = 1, Podium = 3;

    /// <summary>What the sheet with the board leaves of the stage.</summary>
    const float FreeHeight = 0.5f;

    [Bind("Sheet/Scroll View")] LongList scrollRect = null!;
    [Bind("Sheet/billboard_item_first")] LeaderboardBillboardItem first = null!;
    [Bind("Sheet/billboard_item_second")] LeaderboardBillboardItem second = null!;
    [Bind("Sheet/billboard_item_third")] LeaderboardBillboardItem third = null!;
    [Bind("Sheet/billboard_item_self")] LeaderboardBillboardItem selfItem = null!;
    [Bind("Sheet/btn_showreward")] Button showBillboardRewardButton = null!;
    [Bind("Sheet/btn_hidereward")] Button hideBillboardRewardButton = null!;
    [Bind("Sheet/reward_info")] BillboardPanel billwardRewardPanel = null!;

    [NotCopied] readonly List<AvatarLeaderboardData> scrollViewData = [];

    /// <summary>How many pages of the board are here.</summary>
    [NotCopied] int pages;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.BILLBOARD;

    /// <summary>Whose outfit the figure wears; none for the player's own.</summary>
    [NotCopied] AvatarLeaderboardData? selected;

    LeaderboardBillboardItem[] m_podiumPlayerItem => field ??= [first, second, third];

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        base.InitPanel(ownerUILogic);
        scrollRect.Source = this;
        showBillboardRewardButton.Clicked += OnBtnShowRewardClick;
        hideBillboardRewardButton.Clicked += OnBtnHideRewardClick;
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Avatar3DObject.MakeRoom(isCentred: true, FreeHeight);
        scrollViewData.Clear();
        pages = 0;
        scrollRect.Reload();
        Array.ForEach(m_podiumPlayerItem, static item => item.Object.Active = false);
        OnBtnHideRewardClick();
        ShowOwn();
        RequestBillboardData(FirstPage);
    }

    /// <summary>The list of prizes goes first.</summary>
    public override void OnButtonExitClick()
    {
        if (billwardRewardPanel.Object.Active)
        {
            OnBtnHideRewardClick();
            return;
        }

        UILogic.ChangeLeaderboardActorAvatar(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData);
        OnPlayerSelected(null);
        base.OnButtonExitClick();
    }

    /// <summary>A newer page tells of the same player in another row.</summary>
    public bool IsSelected(AvatarLeaderboardData? row) => selected is not null && selected.PlayerID == row?.PlayerID;

    /// <summary>Puts the figure into somebody's outfit, and marks whose it is.</summary>
    public void OnPlayerSelected(AvatarLeaderboardData? data)
    {
        if (data is not null)
            UILogic.ChangeLeaderboardActorAvatar(data);

        selected = data;
        foreach (var item in m_podiumPlayerItem.Append(selfItem))
            item.EnableSelect(IsSelected(item.Data));

        scrollRect.RefreshCells();
    }

    public int GetNumberOfCells(LongList list) => scrollViewData.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    /// <summary>Who reaches the last row that is here gets the next page.</summary>
    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        if (dataIndex == scrollViewData.Count - 1)
            RequestBillboardData(pages + 1);

        var row = list.TakeCell<LeaderboardBillboardItem>();
        row.Show(scrollViewData[dataIndex], this);
        return row;
    }

    /// <summary>The first three stand on the podium, the others below it. Rows that are seen stay where they are.</summary>
    internal void Show(List<AvatarLeaderboardData> page)
    {
        if (!Object.IsActiveInTree || page.Count == 0)
            return;

        if (++pages == FirstPage)
            page.Take(Podium).ToList().ForEach(SetPodiumPlayer);

        var offset = scrollRect.Area.Offset;
        scrollViewData.AddRange(pages == FirstPage ? page.Skip(Podium) : page);
        scrollRect.Reload();
        scrollRect.Area.Offset = offset;
        ShowOwn();
    }

    /// <summary>One that was asked for twice counts once.</summary>
    void RequestBillboardData(int pageNumber) => AvatarLeaderboardActivityLogic.RequestLeadboardList(pageNumber, page =>
    {
        if (pageNumber == pages + 1)
            Show(page);
    });

    void SetPodiumPlayer(AvatarLeaderboardData data)
    {
        if (m_podiumPlayerItem.ElementAtOrDefault(data.PlayerRank - 1) is not { } item)
            return;

        item.Object.Active = true;
        item.Show(data, this);
    }

    void ShowOwn() => selfItem.Show(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData, this);

    void OnBtnShowRewardClick() => ShowRewards(true);

    void OnBtnHideRewardClick() => ShowRewards(false);

    void ShowRewards(bool isShown)
    {
        billwardRewardPanel.Show(isShown);
        showBillboardRewardButton.Object.Active = !isShown;
        hideBillboardRewardButton.Object.Active = isShown;
    }
}

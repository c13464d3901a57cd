namespace Petalwheel.Events;

/// <summary>The contest of outfits: a figure before a wallpaper, and panels to enter, to vote and to compare.</summary>
public sealed class UIAvatarLeaderboardMain : StackBaseUI, IEventScreen
{
    const int GuideOfJoining = 10023, GuideOfVotes = 10024, GuideOfVoting = 10025;
    const double BeforeGuideOfVoting = 0.5;

    [Bind("Terrace/Role")] DressStage stage = null!;
    [Bind("Front/BtnBack")] Button exitButton = null!;
    [Bind("MainPanel")] AvatarLeaderboardMainPanel avatarLeaderboardMainPanel = null!;
    [Bind("DressingPanel")] AvatarLeaderboardDresssingPanel avatarLeaderboardDressingPanel = null!;
    [Bind("VotingPanel")] AvatarLeaderboardVotingPanel avatarLeaderboardVotingPanel = null!;
    [Bind("LeaderboardPanel")] AvatarLeaderboardBillboardPanel avatarLeaderboardBillboardPanel = null!;

    [NotCopied] AvatarLeaderboardPanelBase[] panels = [];
    [NotCopied] AvatarLeaderboardPanelBase? currentPanel;
    [NotCopied] AvatarLeaderboardActor? uiAvatarLeadboardActor;

    /// <summary>The figure; a new one each time the screen is opened.</summary>
    public AvatarLeaderboardActor AvatarLeaderboardActor => uiAvatarLeadboardActor ??= Enter();

    public DressStage Avatar3DObject => stage;

    static AvatarLeaderboardActivityLogic Contest => AvatarLeaderboardActivityLogic.Instance;
    IActivityLogic IEventScreen.Event => Contest;

    /// <summary>The present panel goes first. Of several wishes the last one counts.</summary>
    /// <param name="then">When the panel is there.</param>
    public void OpenSubPanel(AvatarLeaderboardPanel panelType, Action? then = null)
    {
        if (currentPanel is { } present)
            present.OnPanelHide(Open);
        else
            Open();

        if (panelType == AvatarLeaderboardPanel.MAIN && Contest.CheckCanRefillDailyFreeTickets())
            Contest.GiveFreeAvatarLeaderboardTicket(() => CheckCanGuide(isMain: true));
        else if (panelType == AvatarLeaderboardPanel.MAIN)
            CheckCanGuide(isMain: true);
        else if (panelType == AvatarLeaderboardPanel.VOTING)
            Loop.Routines.After(BeforeGuideOfVoting, () => CheckCanGuide(isMain: false), this, realTime: true);

        void Open()
        {
            OnOpenSubPanel(panelType);
            then?.Invoke();
        }
    }

    public void ChangeLeaderboardActorAvatar(AvatarLeaderboardData playerAvatarData) => AvatarLeaderboardActor.LoadPlayerAvatar(playerAvatarData);

    /// <summary>The wallpaper of the contest, whatever has been tried on the wall.</summary>
    public void ShowWallpaper() =>
        stage.ShowWallpaper(int.TryParse(Contest.ExtraParams[0], out var id) && Table.DressWallpaper.Get(id) is not null ? id : DressLogic.DefaultWallpaper);

    /// <summary>Explains what the player can do here, one thing after the other. Who has left the votes again by then sees it the next time.</summary>
    public void CheckCanGuide(bool isMain)
    {
        if (!IsShown || (!isMain && currentPanel is not AvatarLeaderboardVotingPanel { PanelIsTweening: false }))
            return;

        var guide = GuideMananger.Instance;
        var (hasJoined, hasSeenVotes) = (guide.HasGuideId(GuideOfJoining), guide.HasGuideId(GuideOfVotes));
        if (isMain && !hasJoined)
            guide.CustomTrigger("AvatarLeaderBoardMainJoin");
        else if (isMain && !hasSeenVotes)
            guide.CustomTrigger("AvatarLeaderBoardMainVote");
        else if (!isMain && hasJoined && hasSeenVotes && !guide.HasGuideId(GuideOfVoting))
            guide.CustomTrigger("AvatarLeaderBoardVote");
    }

    protected override void OnAwake()
    {
        panels = [avatarLeaderboardMainPanel, avatarLeaderboardDressingPanel, avatarLeaderboardVotingPanel, avatarLeaderboardBillboardPanel];
        Array.ForEach(panels, panel => panel.InitPanel(this));
        exitButton.Clicked += OnBtnExitClick;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        ShowWallpaper();
        ChangeLeaderboardActorAvatar(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData);
        OpenSubPanel(AvatarLeaderboardPanel.MAIN);
    }

    protected override void OnHideEnd()
    {
        currentPanel?.Drop();
        stage.Leave();
        (currentPanel, uiAvatarLeadboardActor) = (null, null);
        base.OnHideEnd();
    }

    protected override void OnAndroidExit()
    {
        if (TakesBack())
            OnBtnExitClick();
    }

    void OnBtnExitClick()
    {
        if (currentPanel is { PanelIsTweening: false } present)
            present.OnButtonExitClick();
    }

    /// <summary>Opens a panel at once. One that is still there goes without a movement.</summary>
    internal void OnOpenSubPanel(AvatarLeaderboardPanel panelType)
    {
        if (currentPanel is { PanelObject.Active: true } present)
            present.Drop();

        currentPanel = Array.Find(panels, panel => panel.PanelType == panelType) ?? currentPanel!;
        m_TopBarType = currentPanel.TopBar;
        if (UIManager.Instance.IsTopUI(this))
            UITopBar.Instance.Show(m_TopBarType, false);

        currentPanel.OnPanelShow();
    }

    AvatarLeaderboardActor Enter()
    {
        var actor = new AvatarLeaderboardActor();
        stage.Enter(actor);
        return actor;
    }
}

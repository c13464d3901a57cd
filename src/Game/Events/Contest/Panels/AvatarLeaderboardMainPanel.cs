using System.Globalization;

namespace Petalwheel.Events;

/// <summary>The player's own outfit, how it does, and the ways to the other panels.</summary>
public sealed class AvatarLeaderboardMainPanel : AvatarLeaderboardPanelBase
{
    const int HelpCorner = 1;

    [Bind("btn_vote")] Button m_btnVote = null!;
    [Bind("btn_leaderboard")] Button m_btnBillboard = null!;
    [Bind("btn_participate")] Button m_btnParticipate = null!;
    [Bind("btn_help")] Button m_btnHelp = null!;
    [Bind("theme/txt_theme")] Text theme = null!;
    [Bind("txt_desc")] Text m_txtActivityDesc = null!;
    [Bind("btn_participate/info/txt_info")] Text m_txtPlayerCurrentVoteCount = null!;
    [Bind("btn_leaderboard/info/txt_info")] Text m_txtPlayerCurrentRank = null!;
    [Bind("btn_vote/info/txt_info")] Text m_txtPlayerVoteTimes = null!;
    [Bind("countdown_obj")] SceneObject countdown = null!;
    [Bind("countdown_obj/txt_countdown")] UICountDown m_activityCountDownComponent = null!;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.MAIN;

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        base.InitPanel(ownerUILogic);
        m_btnVote.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        m_btnBillboard.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.BILLBOARD);
        m_btnParticipate.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.DRESSING);
        m_btnHelp.Clicked += () => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get("Rank_Avatar_Help"), m_btnHelp.Place.Position, HelpCorner);
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Stage.MakeRoom(isCentred: true);
        theme.Value = Contest.Theme;
        m_txtActivityDesc.Value = LanguageTool.Get(Contest.ExtraParams.ElementAtOrDefault(1));
        ShowNumbers(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData);
        AvatarLeaderboardActivityLogic.GetUserAvatarLeaderboardData(InitPlayerAvatar);
        countdown.Active = Contest.TryGetActivity(out var run);
        if (run is not null)
            m_activityCountDownComponent.SetData(run.activity_end, () => m_activityCountDownComponent.SetEndText("EventEnded"), isServerTime: true);
    }

    public override void OnButtonExitClick() => UILogic.Hide();

    /// <summary>The answer may come when the player is somewhere else already.</summary>
    void InitPlayerAvatar(AvatarLeaderboardData? own)
    {
        if (!Object.IsActiveInTree)
            return;

        own ??= new AvatarLeaderboardData { PlayerAvatarInfo = StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? "" };
        UILogic.ChangeLeaderboardActorAvatar(own);
        ShowNumbers(own);
    }

    void ShowNumbers(AvatarLeaderboardData own)
    {
        m_txtPlayerCurrentRank.Value = own.PlayerRank == 0 ? "-" : own.PlayerRank.ToString(CultureInfo.InvariantCulture);
        m_txtPlayerCurrentVoteCount.Value = own.PlayerVotingCount.ToString(CultureInfo.InvariantCulture);
        m_txtPlayerVoteTimes.Value = DataManager.userInfo.AvatarLeaderboardTicket.ToString(CultureInfo.InvariantCulture);
    }
}

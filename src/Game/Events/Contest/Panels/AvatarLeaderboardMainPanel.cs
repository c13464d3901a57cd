/*
 * Shows the contest's theme, a countdown and the player's rank, votes and tickets, and opens the
 * other panels through the owning screen. On show it writes the numbers already at hand, then asks
 * for the player's data; the answer goes to InitPlayerAvatar, which dresses the shared figure and
 * writes the numbers again. InitPanel has to come before the first show, since it stores the
 * screen that the later steps use.
 */
namespace Petalwheel.Events;

/// <summary>The player's own outfit, how it does, and the ways to the other panels.</summary>
public sealed class AvatarLeaderboardMainPanel : AvatarLeaderboardPanelBase
{
    [Bind("btn_vote")] Button voteButton = null!;
    [Bind("btn_leaderboard")] Button billboardButton = null!;
    [Bind("btn_participate")] Button participateButton = null!;
    [Bind("btn_help")] Button helpButton = null!;
    [Bind("theme/txt_theme")] Text theme = null!;
    [Bind("txt_desc")] Text activityDescText = null!;
    [Bind("btn_participate/info/txt_info")] Text playerCurrentVoteCountText = null!;
    [Bind("btn_leaderboard/info/txt_info")] Text playerCurrentRankText = null!;
    [Bind("btn_vote/info/txt_info")] Text playerVoteTimesText = null!;
    [Bind("countdown_obj")] SceneObject countdown = null!;
    [Bind("countdown_obj/txt_countdown")] UICountDown activityCountDownComponent = null!;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.MAIN;

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        // Stores UILogic, which the handlers below read when pressed. A second call would add them
        // again, and one press would act twice.
        base.InitPanel(ownerUILogic);
        voteButton.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        billboardButton.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.BILLBOARD);
        participateButton.Clicked += () => UILogic.OpenSubPanel(AvatarLeaderboardPanel.DRESSING);
        helpButton.Clicked += () => UIUnlockTip.Open(LanguageTool.Get("Rank_Avatar_Help"), helpButton);
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Avatar3DObject.MakeRoom(isCentred: true);
        theme.Value = Contest.Theme;
        // The second parameter is the language key; ElementAtOrDefault keeps a shorter list from
        // throwing.
        activityDescText.Value = LanguageTool.Get(Contest.ExtraParams.ElementAtOrDefault(1));
        ShowNumbers(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData);
        AvatarLeaderboardActivityLogic.GetUserAvatarLeaderboardData(InitPlayerAvatar);
        // Without a running activity the countdown is hidden and gets no end time.
        countdown.Active = Contest.TryGetActivity(out var run);
        if (run is not null)
            activityCountDownComponent.SetData(run.activity_end, () => activityCountDownComponent.SetEndText("EventEnded"), isServerTime: true);
    }

    /// <summary>
    /// The base leads back to this panel, so from here the exit has to close the screen.
    /// </summary>
    public override void OnButtonExitClick() => UILogic.Hide();

    /// <summary>The answer may come when the player is somewhere else already.</summary>
    void InitPlayerAvatar(AvatarLeaderboardData? own)
    {
        // The figure is shared, so a late answer must not dress it under another panel.
        if (!Object.IsActiveInTree)
            return;

        // Without an entry the outfit that is worn stands in, or an empty string if none is
        // stored.
        own ??= new AvatarLeaderboardData { PlayerAvatarInfo = StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? "" };
        UILogic.ChangeLeaderboardActorAvatar(own);
        ShowNumbers(own);
    }

    void ShowNumbers(AvatarLeaderboardData own)
    {
        // Rank 0 reads as a dash, rank 12 as 12.
        playerCurrentRankText.Value = own.PlayerRank == 0 ? "-" : own.PlayerRank.ToString();
        playerCurrentVoteCountText.Value = own.PlayerVotingCount.ToString();
        playerVoteTimesText.Value = DataManager.userInfo.AvatarLeaderboardTicket.ToString();
    }
}

/*
 * Runs a loop of asking for an outfit, showing it on the shared figure and sending the player's
 * like or dislike. RefreshVotingPlayer asks, its overload takes the answer, and Vote prepares a
 * request that SendVote sends once the figure's animation ends or the panel hides. The answer to a
 * vote enters by the same overload, so it carries the next outfit and closes the loop. Three
 * fields keep this in order: isPlayerLoading locks the buttons, vote holds the unsent request, and
 * isVoteSent stops a second request while an answer is due.
 */
namespace Petalwheel.Events;

/// <summary>Shows somebody's outfit and asks what the player thinks of it. Each answer costs a ticket.</summary>
public sealed class AvatarLeaderboardVotingPanel : AvatarLeaderboardPanelBase
{
    const string DISLIKE_ANIMATION_NAME = "dodera_show_idle7";
    const double BeforeNextVote = 0.2;

    static readonly string[] likeAnimations = ["dodera_show_idle8", "dodera_show_idle9"];

    [Bind("BtnContent/btn_like")] Button likeButton = null!;
    [Bind("BtnContent/btn_dislike")] Button dislikeButton = null!;
    [Bind("player_info_obj")] SceneObject info = null!;
    [Bind("player_info_obj/Ring/Image")] Picture votingPlayerIconImage = null!;
    [Bind("player_info_obj/likes/txt_info")] Text votingPlayerVoteCountText = null!;
    [Bind("player_info_obj/Text")] Text votingPlayerNickText = null!;
    [Bind("theme/txt_theme")] Text theme = null!;
    [Bind("txt_nobody")] SceneObject nobody = null!;
    [Bind("reward_tip_obj")] VoteRewards rewards = null!;
    [Bind("purchase_ticket_panel")] PurchaseVoteTicketComponent purchaseComponent = null!;
    [Bind("like_effect")] MotionPlayer likingSkeletonComponent = null!;

    /// <summary>
    /// Null before the first answer and when nobody was found; Vote then asks for an outfit instead
    /// of voting.
    /// </summary>
    [NotCopied] AvatarLeaderboardData? votingPlayerData;

    /// <summary>An outfit is awaited, or a vote on its way.</summary>
    [NotCopied] bool isPlayerLoading;

    /// <summary>A vote that is sent when the figure has answered, or when the player leaves before that.</summary>
    [NotCopied] Action? vote;

    /// <summary>The answer to a vote brings the next outfit, also to a player who has left and come back meanwhile.</summary>
    [NotCopied] bool isVoteSent;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.VOTING;
    public override TopBarType TopBar => TopBarType.AvatarLeadboardTicket;

    static bool HasVoteTickets => DataManager.userInfo.AvatarLeaderboardTicket > 0;

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        base.InitPanel(ownerUILogic);
        likeButton.Clicked += OnLikeClick;
        dislikeButton.Clicked += OnDislikeClick;
        purchaseComponent.Object.Active = false;
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Avatar3DObject.MakeRoom(isCentred: true);
        // A static hook, set on show and cleared in OnPanelHide, so that the counter does not call
        // into a hidden panel.
        TopBarAvatarleaderboardTicket.OnTopBarClick = OpenPurchaseTicketPanel;
        (info.Active, nobody.Active) = (false, false);
        theme.Value = Contest.Theme;
        rewards.Refresh();
        RefreshVotingPlayer();
    }

    /// <summary>What sells tickets goes first.</summary>
    public override void OnButtonExitClick()
    {
        // The first press only closes the purchase window; the next one leaves the panel.
        if (purchaseComponent.Object.Active)
        {
            purchaseComponent.OnHide();
            return;
        }

        // The figure still wears the other player's outfit, and the main panel uses the same
        // figure.
        UILogic.ChangeLeaderboardActorAvatar(AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData);
        base.OnButtonExitClick();
    }

    protected override void OnPanelHide()
    {
        // Comes before SendVote because it sets IsLeaving: an answer that arrives at once is then
        // not shown on the fading panel.
        base.OnPanelHide();
        SendVote();
        TopBarAvatarleaderboardTicket.OnTopBarClick = null;
        purchaseComponent.Object.Active = false;
    }

    void RefreshVotingPlayer()
    {
        // Locks the buttons even when no request is made, because the answer to the sent vote will
        // unlock them.
        isPlayerLoading = true;
        if (!isVoteSent)
            AvatarLeaderboardActivityLogic.RequestVotingPlayer(RefreshVotingPlayer);
    }

    /// <summary>Without anybody the next press asks again.</summary>
    void RefreshVotingPlayer(AvatarLeaderboardData? playerData)
    {
        // Cleared before the check below; otherwise an answer that comes after leaving would keep
        // the next show from asking.
        isVoteSent = false;
        if (IsLeaving || !Object.IsActiveInTree)
            return;

        (info.Active, nobody.Active) = (playerData is not null, playerData is null);
        votingPlayerData = playerData;
        if (playerData is null)
        {
            DebugUtil.Log("no avaialiable player");
            isPlayerLoading = false;
            return;
        }

        ShowLikes(playerData.PlayerVotingCount);
        votingPlayerNickText.Value = playerData.ShownName;
        votingPlayerIconImage.Sprite = playerData.Portrait();
        rewards.Refresh();
        UILogic.ChangeLeaderboardActorAvatar(playerData);
        // The buttons stay locked a moment longer, so a hasty second press does not judge an
        // outfit that has only just appeared.
        Loop.Routines.After(BeforeNextVote, () => isPlayerLoading = false, this);
    }

    void OnLikeClick() => Vote(isLike: true, likeAnimations[Loop.Random.Next(likeAnimations.Length)]);

    void OnDislikeClick() => Vote(isLike: false, DISLIKE_ANIMATION_NAME);

    void Vote(bool isLike, string animation)
    {
        if (isPlayerLoading)
            return;

        if (votingPlayerData is not { } somebody)
        {
            RefreshVotingPlayer();
            return;
        }

        if (!HasVoteTickets)
        {
            OpenPurchaseTicketPanel();
            return;
        }

        // Holds until the next answer has been handled, so one outfit gets one vote at a time.
        isPlayerLoading = true;
        // Only the text counts up, say from 7 to 8; the data keeps 7.
        if (isLike)
            ShowLikes(somebody.PlayerVotingCount + 1);

        likingSkeletonComponent.Play(isLike ? "Like" : "Dislike");
        // Keeps the outfit that was judged, whatever votingPlayerData holds when this is sent. A
        // like goes as 1, a dislike as 0.
        vote = () => AvatarLeaderboardActivityLogic.Vote(somebody, isLike ? 1 : 0, RefreshVotingPlayer, OnVoteLost);
        UILogic.AvatarLeaderboardActor.PlayAnimation(animation, SendVote);
    }

    void SendVote()
    {
        // Emptied before the call, so the end of the animation and the hiding of the panel cannot
        // both send it.
        var waiting = vote;
        vote = null;
        // Set before sending, since the answer clears it. The |= matters when there is nothing to
        // send: an earlier vote may still be awaiting its answer.
        isVoteSent |= waiting is not null;
        waiting?.Invoke();
    }

    /// <summary>The same outfit is offered again.</summary>
    void OnVoteLost()
    {
        // Has to come before RefreshVotingPlayer, which would otherwise lock the buttons and ask
        // for nothing.
        isVoteSent = false;
        if (!Object.IsActiveInTree)
            return;

        UISkinShopItemLockTip.Say(LanguageTool.Get("Contest_VoteLost"), isLocked: false);
        RefreshVotingPlayer();
    }

    void ShowLikes(int likes) => votingPlayerVoteCountText.Value = likes.ToString();

    void OpenPurchaseTicketPanel()
    {
        // Once the contest is over nothing is sold. The rewards are refreshed when the window
        // closes.
        if (!Contest.TellIfOver())
            purchaseComponent.SetData(rewards.Refresh);
    }
}

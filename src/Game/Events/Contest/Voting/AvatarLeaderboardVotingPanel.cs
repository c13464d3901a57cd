using System.Globalization;

namespace Petalwheel.Events;

/// <summary>Shows somebody's outfit and asks what the player thinks of it. Each answer costs a ticket.</summary>
public sealed class AvatarLeaderboardVotingPanel : AvatarLeaderboardPanelBase
{
    const string DISLIKE_ANIMATION_NAME = "dodera_show_idle7";
    const double BeforeNextVote = 0.2;

    static readonly string[] LIKE_ANIMATIONS = ["dodera_show_idle8", "dodera_show_idle9"];

    [Bind("BtnContent/btn_like")] Button m_btnLike = null!;
    [Bind("BtnContent/btn_dislike")] Button m_btnDislike = null!;
    [Bind("player_info_obj")] SceneObject info = null!;
    [Bind("player_info_obj/Ring/Image")] Picture m_imgVotingPlayerIcon = null!;
    [Bind("player_info_obj/likes/txt_info")] Text m_txtVotingPlayerVoteCount = null!;
    [Bind("player_info_obj/Text")] Text m_txtVotingPlayerNick = null!;
    [Bind("txt_nobody")] SceneObject nobody = null!;
    [Bind("reward_tip_obj")] VoteRewards rewards = null!;
    [Bind("purchase_ticket_panel")] PurchaseVoteTicketComponent m_purchaseComponent = null!;
    [Bind("like_effect")] MotionPlayer m_likingSkeletonComponent = null!;

    [NotCopied] AvatarLeaderboardData? m_votingPlayerData;

    /// <summary>An outfit is awaited, or a vote on its way.</summary>
    [NotCopied] bool m_isPlayerLoading;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.VOTING;
    public override TopBarType TopBar => TopBarType.AvatarLeadboardTicket;

    static bool HasVoteTickets => DataManager.userInfo.AvatarLeaderboardTicket > 0;

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        base.InitPanel(ownerUILogic);
        m_btnLike.Clicked += OnLikeClick;
        m_btnDislike.Clicked += OnDislikeClick;
        m_purchaseComponent.Object.Active = false;
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Stage.MakeRoom(isCentred: true);
        TopBarAvatarleaderboardTicket.OnTopBarClick = OpenPurchaseTicketPanel;
        (info.Active, nobody.Active) = (false, false);
        rewards.Refresh();
        RefreshVotingPlayer();
    }

    protected override void OnPanelHide()
    {
        base.OnPanelHide();
        TopBarAvatarleaderboardTicket.OnTopBarClick = null;
        m_purchaseComponent.Object.Active = false;
    }

    void RefreshVotingPlayer()
    {
        m_isPlayerLoading = true;
        AvatarLeaderboardActivityLogic.RequestVotingPlayer(RefreshVotingPlayer);
    }

    /// <summary>Without anybody the next press asks again.</summary>
    void RefreshVotingPlayer(AvatarLeaderboardData? playerData)
    {
        if (!Object.IsActiveInTree)
            return;

        (info.Active, nobody.Active) = (playerData is not null, playerData is null);
        m_votingPlayerData = playerData;
        if (playerData is null)
        {
            DebugUtil.Log("no avaialiable player");
            m_isPlayerLoading = false;
            return;
        }

        ShowLikes(playerData.PlayerVotingCount);
        m_txtVotingPlayerNick.Value = Markup.Plain(playerData.PlayerNickName);
        m_imgVotingPlayerIcon.Sprite = playerData.Portrait();
        rewards.Refresh();
        UILogic.ChangeLeaderboardActorAvatar(playerData);
        Loop.Routines.After(BeforeNextVote, () => m_isPlayerLoading = false, this);
    }

    void OnLikeClick() => Vote(isLike: true, LIKE_ANIMATIONS[Loop.Random.Next(LIKE_ANIMATIONS.Length)]);

    void OnDislikeClick() => Vote(isLike: false, DISLIKE_ANIMATION_NAME);

    void Vote(bool isLike, string animation)
    {
        if (m_isPlayerLoading)
            return;

        CommonUtil.PlayCommonBtnSound();
        if (m_votingPlayerData is not { } somebody)
        {
            RefreshVotingPlayer();
            return;
        }

        if (!HasVoteTickets)
        {
            OpenPurchaseTicketPanel();
            return;
        }

        m_isPlayerLoading = true;
        if (isLike)
            ShowLikes(somebody.PlayerVotingCount + 1);

        m_likingSkeletonComponent.Play(isLike ? "Like" : "Dislike");
        UILogic.AvatarLeaderboardActor.PlayAnimation(animation, () => AvatarLeaderboardActivityLogic.Vote(somebody, isLike ? 1 : 0, RefreshVotingPlayer, OnVoteLost));
    }

    /// <summary>The same outfit is offered again.</summary>
    void OnVoteLost()
    {
        if (!Object.IsActiveInTree)
            return;

        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, LanguageTool.Get("Contest_VoteLost"), false);
        RefreshVotingPlayer();
    }

    void ShowLikes(int likes) => m_txtVotingPlayerVoteCount.Value = likes.ToString(CultureInfo.InvariantCulture);

    void OpenPurchaseTicketPanel() => m_purchaseComponent.SetData(rewards.Refresh);
}

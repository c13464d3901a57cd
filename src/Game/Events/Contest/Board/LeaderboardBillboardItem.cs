using System.Globalization;

namespace Petalwheel.Events;

/// <summary>One of the board, on the podium or below it. A tap shows the outfit.</summary>
public sealed class LeaderboardBillboardItem : ListCell
{
    [Bind("Ring/img_playericon")] Picture m_imgPlayerIcon = null!;
    [Bind("txt_playerName")] Text m_txtPlayerNickName = null!;
    [Bind("Rank/txt_rank")] Text m_txtPlayerRank = null!;
    [Bind("likes/txt_voteCount")] Text m_txtPlayerVoteCount = null!;
    [Bind] Button m_btnChangeAvatar = null!;
    [Bind("img_select")] SceneObject m_itemSelectFlagObj = null!;

    /// <summary>Whose outfit is seen when this is tapped.</summary>
    [NotCopied] public AvatarLeaderboardData? Data { get; private set; }
    [NotCopied] public AvatarLeaderboardBillboardPanel? OwnerPanel { get; private set; }

    public void Show(AvatarLeaderboardData data, AvatarLeaderboardBillboardPanel owner)
    {
        (Data, OwnerPanel) = (data, owner);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        if (Data is not { } data)
            return;

        m_txtPlayerNickName.Value = Markup.Plain(data.PlayerNickName);
        m_txtPlayerVoteCount.Value = data.PlayerVotingCount.ToString(CultureInfo.InvariantCulture);
        m_txtPlayerRank.Value = data.PlayerRank == 0 ? "-" : data.PlayerRank.ToString(CultureInfo.InvariantCulture);
        m_imgPlayerIcon.Sprite = data.Portrait();
        EnableSelect(OwnerPanel?.Selected == data);
    }

    public void EnableSelect(bool isSelected) => m_itemSelectFlagObj.Active = isSelected;

    protected override void OnCreated() => m_btnChangeAvatar.Clicked += OnBtnShowPlayerAvatar;

    void OnBtnShowPlayerAvatar()
    {
        CommonUtil.PlayCommonBtnSound();
        OwnerPanel?.OnPlayerSelected(Data);
    }
}

/*
 * Shows one player's row and passes a tap on to the board panel, which dresses the figure and
 * decides which row is marked. Show stores the row and its panel before drawing, since
 * RefreshCellView reads both.
 */
namespace Petalwheel.Events;

/// <summary>One of the board, on the podium or below it. A tap shows the outfit.</summary>
public sealed class LeaderboardBillboardItem : ListCell
{
    [Bind("Ring/img_playericon")] Picture playerIconImage = null!;
    [Bind("txt_playerName")] Text playerNickNameText = null!;
    [Bind("Rank/txt_rank")] Text playerRankText = null!;
    [Bind("likes/txt_voteCount")] Text playerVoteCountText = null!;
    [Bind] Button changeAvatarButton = null!;
    [Bind("img_select")] SceneObject itemSelectFlagObj = null!;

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
        // Nothing to draw before the first Show.
        if (Data is not { } data)
            return;

        playerNickNameText.Value = data.ShownName;
        playerVoteCountText.Value = data.PlayerVotingCount.ToString();
        playerRankText.Value = data.PlayerRank == 0 ? "-" : data.PlayerRank.ToString();
        playerIconImage.Sprite = data.Portrait();
        // Asked anew at each drawing, because the list reuses cells and a mark would otherwise
        // stay on a cell that now holds another player.
        EnableSelect(OwnerPanel?.IsSelected(data) == true);
    }

    public void EnableSelect(bool isSelected) => itemSelectFlagObj.Active = isSelected;

    protected override void OnCreated() => changeAvatarButton.Clicked += OnBtnShowPlayerAvatar;

    /// <summary>
    /// The panel answers by calling EnableSelect on the podium and the own row, and by refreshing
    /// the list's cells.
    /// </summary>
    void OnBtnShowPlayerAvatar() => OwnerPanel?.OnPlayerSelected(Data);
}

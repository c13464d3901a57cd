namespace Petalwheel.Events;

/// <summary>Somebody's outfit in the contest.</summary>
public sealed class AvatarLeaderboardData
{
    public string PlayerID = "";

    /// <summary>0 where places do not matter, and for who has sent nothing.</summary>
    public int PlayerRank;

    /// <summary>How many liked it.</summary>
    public int PlayerVotingCount;

    /// <summary>As its player typed it.</summary>
    public string PlayerNickName = "";

    /// <summary>The numbers of the clothes.</summary>
    public string PlayerAvatarInfo = "";
    public string PlayerIcon = "";

    /// <summary>Only for reports.</summary>
    public int PlayerBIID;

    public string ShownName => RankItem.NameOf(PlayerID, PlayerNickName);

    public Sprite? Portrait() => int.TryParse(PlayerIcon, out var id) ? CommonUtil.GetProfileSprite(id) : null;
}

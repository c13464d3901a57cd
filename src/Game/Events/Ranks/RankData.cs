namespace Petalwheel.Events;

/// <summary>A row of a competition's board. The card of its player stands in it as a JSON text.</summary>
public sealed class RankData
{
    public int rank;
    public string userinfo = "";
    public int score;

    /// <summary>Read once, however often it is looked at.</summary>
    [NotSaved] public RankUserInfo? Card => field ??= RankList.GetRankUserInfo(userinfo);
}

/// <summary>Who stands on a board. The nickname is as its player typed it.</summary>
public class RankUserInfo
{
    public int _HeadIconID, _Level;
    public string _NickName = "";
    public int pid;
}

public sealed class RankUserInfo1 : RankUserInfo
{
    public long ut;
}

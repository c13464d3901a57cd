namespace Petalwheel.Tables;

public sealed class TableAvatarVoteReward : TableRow<TableAvatarVoteReward, int>
{
    /// <summary>So many votes lead to the next reward.</summary>
    public int VoteTime { get; private set; }

    public List<Goods> RewardInfo { get; private set; } = [];
    public int TotalVoteTimes { get; private set; }
}

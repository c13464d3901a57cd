namespace Petalwheel.Tables;

public sealed class TableAvatarVoteReward : TableRow<TableAvatarVoteReward, int>
{
    public int VoteTime { get; private set; }
    public List<Goods> RewardInfo { get; private set; } = [];
    public int TotalVoteTimes { get; private set; }
}

/*
 * Each row spans the ranks from RankStart to RankEnd and lists their goods.
 */
namespace Petalwheel.Tables;

public sealed class TableTourMatchRankReward : TableRow<TableTourMatchRankReward, int>
{
    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
}

/*
 * Each row pairs a Times number with goods and an array of CD values.
 */
namespace Petalwheel.Tables;

public sealed class TableAdsReward : TableRow<TableAdsReward, int>
{
    public int Times { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
    public int[] CD { get; private set; } = [];
}

/*
 * Each row pairs a ThresholdValue with the goods it awards.
 */
namespace Petalwheel.Tables;

public sealed class TableTourMatchReward : TableRow<TableTourMatchReward, int>
{
    public int ThresholdValue { get; private set; }
    public List<Goods> Award { get; private set; } = [];
}

/*
 * Each row pairs a ThresholdValue with an Award that is a number, not Goods.
 */
namespace Petalwheel.Tables;

public sealed class TableTourMatchStageRewarf : TableRow<TableTourMatchStageRewarf, int>
{
    public int ThresholdValue { get; private set; }
    public int Award { get; private set; }
}

/*
 * Each row ties a Level and a condition number to a list of goods.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelProgressRewards : TableRow<TableLevelProgressRewards, int>
{
    public int Level { get; private set; }
    public List<Goods> Awards { get; private set; } = [];
    [Condition] public int ConditionID { get; private set; }
}

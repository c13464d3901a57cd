namespace Petalwheel.Tables;

public sealed class TableLevelProgressRewards : TableRow<TableLevelProgressRewards, int>
{
    public int Level { get; private set; }
    public List<Triangle<int, int, int>> Awards { get; private set; } = [];
    public int ConditionID { get; private set; }
}

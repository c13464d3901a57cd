/*
 * Holds reward rows with their weights, read from TableJsons/LovePackageReward, a path the base
 * class forms by stripping Table from the type name.
 */
namespace Petalwheel.Tables;

public sealed class TableLovePackageReward : TableRow<TableLovePackageReward, int>
{
    public int Type { get; private set; }
    public bool Repeatable { get; private set; }
    public List<Goods> RandomRewards { get; private set; } = [];
    public int RandomWeight { get; private set; }
    public int RandomCondition { get; private set; }
}

namespace Petalwheel.Tables;

public sealed class TableChoiceSuit : TableRow<TableChoiceSuit, int>
{
    public int[] DressIDs { get; private set; } = [];
    public int[] BuySuitIDs { get; private set; } = [];
}

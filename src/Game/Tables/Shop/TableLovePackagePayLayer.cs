/*
 * Holds a lower and an upper bound, MinValue and MaxValue, under an int key.
 */
namespace Petalwheel.Tables;

public sealed class TableLovePackagePayLayer : TableRow<TableLovePackagePayLayer, int>
{
    public int MinValue { get; private set; }
    public int MaxValue { get; private set; }
}

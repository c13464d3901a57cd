/*
 * Each row ties Number and DeltaNumber to a single Goods award.
 */
namespace Petalwheel.Tables;

public sealed class TableDailyAward : TableRow<TableDailyAward, int>
{
    public int Number { get; private set; }
    public int DeltaNumber { get; private set; }
    public Goods Award { get; private set; } = new();
}

/*
 * Each row puts a Price on a GoodsId under a SuitId.
 */
namespace Petalwheel.Tables;

public sealed class TableSuitSkinItem : TableRow<TableSuitSkinItem, int>
{
    public int SuitId { get; private set; }
    public int GoodsId { get; private set; }
    public int Price { get; private set; }
}

namespace Petalwheel.Tables;

public sealed class TableGoods : TableRow<TableGoods, int>
{
    public string Name { get; private set; } = "";
    public string Icon { get; private set; } = "";
    public int Type { get; private set; }
}

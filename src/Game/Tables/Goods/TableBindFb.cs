namespace Petalwheel.Tables;

public sealed class TableBindFb : TableRow<TableBindFb, int>
{
    public int TaskLimit { get; private set; }
    public List<Triangle<int, int, int>> BindAward { get; private set; } = [];
    public int ShowNum { get; private set; }
}

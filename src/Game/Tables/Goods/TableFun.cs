namespace Petalwheel.Tables;

public sealed class TableFun : TableRow<TableFun, int>
{
    public string RoldId { get; private set; } = "";
    public string Context { get; private set; } = "";
    public int ActiveTask { get; private set; }
}

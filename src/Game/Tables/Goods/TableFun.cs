/*
 * Each row links a TableRole id, which is a string, to a text key and a TableTask id.
 */
namespace Petalwheel.Tables;

public sealed class TableFun : TableRow<TableFun, int>
{
    [Row(typeof(TableRole))] public string RoldId { get; private set; } = "";
    [Text] public string Context { get; private set; } = "";
    [Row(typeof(TableTask))] public int ActiveTask { get; private set; }
}

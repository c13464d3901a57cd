/*
 * A row with a numeric key, a function type and three text parameters, each empty by default.
 */
namespace Petalwheel.Tables;

public sealed class TableFunc : TableRow<TableFunc, int>
{
    public int FuncType { get; private set; }
    public string Param1 { get; private set; } = "";
    public string Param2 { get; private set; } = "";
    public string Param3 { get; private set; } = "";
}

/*
 * Keeps a list of depCutId strings, empty by default, under a text key.
 */
namespace Petalwheel.Tables;

public sealed class TableTaskDependency : TableRow<TableTaskDependency, string>
{
    public string[] depCutId { get; private set; } = [];
}

/*
 * Gives the name of a tail for an int key.
 */
namespace Petalwheel.Tables;

public sealed class TableDressTail : TableRow<TableDressTail, int>
{
    public string TailName { get; private set; } = "";
}

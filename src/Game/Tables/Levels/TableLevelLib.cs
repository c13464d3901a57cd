/*
 * Each row matches a LevelSheet with a Conditon number and an ActyId.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelLib : TableRow<TableLevelLib, int>
{
    public int Conditon { get; private set; }
    public string LevelSheet { get; private set; } = "";
    public int ActyId { get; private set; }
}

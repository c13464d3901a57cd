/*
 * Each row is a map area with its root name, its room ids, an open flag and a condition number.
 */
namespace Petalwheel.Tables;

public sealed class TableArea : TableRow<TableArea, int>
{
    public bool IsOpen { get; private set; }
    public string MapRootName { get; private set; } = "";
    public int[] RoomIdList { get; private set; } = [];
    [Condition] public int ConditionID { get; private set; }
}

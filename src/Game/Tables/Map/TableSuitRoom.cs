namespace Petalwheel.Tables;

public sealed class TableSuitRoom : TableRow<TableSuitRoom, int>
{
    public string MapRoomID { get; private set; } = "";
    public int UnlockConditionID { get; private set; }
    public string RoomIcon { get; private set; } = "";
    public string AreaName { get; private set; } = "";
    public string UnlockTips { get; private set; } = "";
    public string RoomName { get; private set; } = "";
}

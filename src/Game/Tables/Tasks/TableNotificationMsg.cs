namespace Petalwheel.Tables;

public sealed class TableNotificationMsg : TableRow<TableNotificationMsg, int>
{
    public int IsOpened { get; private set; }
    public string[] MsgList { get; private set; } = [];
}

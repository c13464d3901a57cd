/*
 * An opened flag and a list of message text keys per numeric key.
 */
namespace Petalwheel.Tables;

public sealed class TableNotificationMsg : TableRow<TableNotificationMsg, int>
{
    public int IsOpened { get; private set; }
    [Text] public string[] MsgList { get; private set; } = [];
}

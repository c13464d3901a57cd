/*
 * Each row links a MagicID to a TriggerLevel and a RemainTime.
 */
namespace Petalwheel.Tables;

public sealed class TableMagicTrigger : TableRow<TableMagicTrigger, int>
{
    public int MagicID { get; private set; }
    public int RemainTime { get; private set; }
    public int TriggerLevel { get; private set; }
}

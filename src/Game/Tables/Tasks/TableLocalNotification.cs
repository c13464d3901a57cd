/*
 * Five whole-number settings for local notifications and one reward under a numeric key; the
 * reward starts as an empty Goods, not null.
 */
namespace Petalwheel.Tables;

public sealed class TableLocalNotification : TableRow<TableLocalNotification, int>
{
    public int MaxNum { get; private set; }
    public int TriggerLevel { get; private set; }
    public int levelPlayOverTime { get; private set; }
    public int levelOpenOverTime { get; private set; }
    public int offlineTimePushWord { get; private set; }
    public Goods notificationReward { get; private set; } = new();
}

namespace Petalwheel.Events;

/// <summary>How much of something was collected. Each change is told as the event of that name, with the old number and the new one.</summary>
/// <param name="syncForce">A change is sent to the server at once.</param>
public sealed class Acty_TradeItemInfo(EventId<int, int> told, bool syncForce = false)
{
    public int CurPopTime { get; set; }
    public bool SyncForce { get; set; } = syncForce;

    public int TotalCollect
    {
        get;
        set
        {
            if (field == value)
                return;

            var before = field;
            field = value;
            EventDispatcher.TriggerEvent(told, before, value);
            if (SyncForce)
                StorageManager.OnStorageChanged(syncForce: true);
        }
    }
}

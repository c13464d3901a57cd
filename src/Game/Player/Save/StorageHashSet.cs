namespace Petalwheel.Player;

/// <summary>A set in the save.</summary>
public sealed class StorageHashSet<T>(string eventName, bool syncForce) : HashSet<T>, IStorageContainer
{
    public bool SyncForce { get; set; } = syncForce;

    public new bool Add(T item)
    {
        var isNew = base.Add(item);
        EventDispatcher.TriggerEvent(eventName, item);
        Changed();
        return isNew;
    }

    public new bool Remove(T item)
    {
        Changed();
        if (!base.Remove(item))
            return false;

        EventDispatcher.TriggerEvent(eventName, item);
        return true;
    }

    public new void Clear()
    {
        base.Clear();
        Changed();
    }

    void Changed() => StorageManager.OnStorageChanged(SyncForce);
}

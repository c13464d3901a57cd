namespace Petalwheel.Player;

/// <summary>
/// A dictionary in the save. Reading an absent key gives 0, false or null. Writing through these operations is stored and announced;
/// writing through the plain dictionary is neither.
/// </summary>
public sealed class StorageDictionary<TKey, TValue>(string eventName, bool syncForce) : Dictionary<TKey, TValue>, IStorageContainer where TKey : notnull
{
    const string Deleting = "You are deleting some of the contents of the storage, please double check if you really want to do this";

    public bool SyncForce { get; set; } = syncForce;

    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : default!;
        set
        {
            var isKnown = TryGetValue(key, out var old);
            if (isKnown && EqualityComparer<TValue>.Default.Equals(old, value))
                return;

            base[key] = value;
            refresh();
            EventDispatcher.TriggerEvent(eventName, key, old!, value);
        }
    }

    public new void Add(TKey key, TValue value)
    {
        base.Add(key, value);
        EventDispatcher.TriggerEvent(eventName, key, value);
        refresh();
    }

    public new bool Remove(TKey key)
    {
        DebugUtil.LogWarning(Deleting);
        refresh();
        if (!base.Remove(key))
            return false;

        EventDispatcher.TriggerEvent(eventName, key);
        return true;
    }

    public new void Clear()
    {
        DebugUtil.LogWarning(Deleting);
        base.Clear();
        refresh();
    }

    /// <summary>Stores a change that was made inside a record that the dictionary holds.</summary>
    public void refresh() => StorageManager.OnStorageChanged(SyncForce);
}

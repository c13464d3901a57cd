namespace Petalwheel.Player;

/// <summary>A list in the save. Writing through these operations is stored, adding and removing single items is also announced.</summary>
public sealed class StorageList<T>(string eventName, bool syncForce) : List<T>, IStorageContainer
{
    const string Deleting = "You are deleting some of the contents of the storage, please double check if you really want to do this";
    const string Reordering = "You are changing some structures of the storage, please double check if you really want to do this";

    public bool SyncForce { get; set; } = syncForce;

    public new T this[int index]
    {
        get => base[index];
        set
        {
            if (EqualityComparer<T>.Default.Equals(base[index], value))
                return;

            base[index] = value;
            Changed();
        }
    }

    public new void Add(T item)
    {
        base.Add(item);
        Changed();
        EventDispatcher.TriggerEvent(eventName, item);
    }

    public new void AddRange(IEnumerable<T> items)
    {
        base.AddRange(items);
        Changed();
    }

    public new void Insert(int index, T item)
    {
        base.Insert(index, item);
        Changed();
    }

    public new void InsertRange(int index, IEnumerable<T> items)
    {
        base.InsertRange(index, items);
        Changed();
    }

    public new bool Remove(T item)
    {
        DebugUtil.LogWarning(Deleting);
        Changed();
        if (!base.Remove(item))
            return false;

        EventDispatcher.TriggerEvent(eventName, item);
        return true;
    }

    public new int RemoveAll(Predicate<T> match)
    {
        DebugUtil.LogWarning(Deleting);
        Changed();
        return base.RemoveAll(match);
    }

    public new void RemoveAt(int index)
    {
        DebugUtil.LogWarning(Deleting);
        base.RemoveAt(index);
        Changed();
    }

    public new void RemoveRange(int index, int count)
    {
        DebugUtil.LogWarning(Deleting);
        base.RemoveRange(index, count);
        Changed();
    }

    public new void Reverse()
    {
        DebugUtil.LogWarning(Reordering);
        base.Reverse();
        Changed();
    }

    public new void Sort(Comparison<T> comparison)
    {
        DebugUtil.LogWarning(Reordering);
        base.Sort(comparison);
        Changed();
    }

    public new void Clear()
    {
        DebugUtil.LogWarning(Deleting);
        base.Clear();
        Changed();
    }

    void Changed() => StorageManager.OnStorageChanged(SyncForce);
}

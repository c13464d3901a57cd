/*
 * Wraps a plain set so that adding, removing and clearing mark the save as newer. Add and Remove
 * announce the item under the same event name with the same argument, so a listener must ask
 * Contains which of them happened.
 */
using System.Collections;

namespace Petalwheel.Player;

/// <summary>A set in the save.</summary>
public sealed class StorageHashSet<T> : StorageCollection, IReadOnlyCollection<T>
{
    /// <summary>What is written here is neither stored by itself nor announced.</summary>
    public HashSet<T> Plain { get; } = [];

    public int Count => Plain.Count;

    private protected override object Inside => Plain;

    public bool Add(T item)
    {
        // Only the returned value tells whether the item was new; the event comes either way.
        var isNew = Plain.Add(item);
        EventDispatcher.TriggerEvent(EventName, item);
        Changed();
        return isNew;
    }

    public bool Remove(T item)
    {
        Changed();
        if (!Plain.Remove(item))
            return false;

        EventDispatcher.TriggerEvent(EventName, item);
        return true;
    }

    public override void Clear()
    {
        // Listeners hear nothing of the items that go.
        Plain.Clear();
        Changed();
    }

    public bool Contains(T item) => Plain.Contains(item);

    public HashSet<T>.Enumerator GetEnumerator() => Plain.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/*
 * Wraps a plain list so that its changing methods mark the save as newer through Changed, which
 * leaves the writing to StorageManager. Only Add and Remove raise the event, both with just the
 * item; whoever shows the list must refresh by other means after the remaining changes.
 */
using System.Collections;

namespace Petalwheel.Player;

/// <summary>A list in the save. Every change is stored, adding and removing single items is also announced.</summary>
public sealed class StorageList<T> : StorageCollection, IReadOnlyList<T>
{
    const string Reordering = "You are changing some structures of the storage, please double check if you really want to do this";

    /// <summary>What is written here is neither stored by itself nor announced.</summary>
    public List<T> Plain { get; } = [];

    public int Count => Plain.Count;

    private protected override object Inside => Plain;

    public T this[int index]
    {
        get => Plain[index];
        set
        {
            // Records without their own equality compare by reference, so editing one and writing
            // the same instance back stores nothing; StorageManager.UpdateLocalVersion serves that
            // case.
            if (EqualityComparer<T>.Default.Equals(Plain[index], value))
                return;

            Plain[index] = value;
            Changed();
        }
    }

    public void Add(T item)
    {
        Plain.Add(item);
        Changed();
        EventDispatcher.TriggerEvent(EventName, item);
    }

    public void AddRange(IEnumerable<T> items)
    {
        Plain.AddRange(items);
        Changed();
    }

    public void Insert(int index, T item)
    {
        // An index below 0 or above Count throws before the change is marked; Count itself
        // appends.
        Plain.Insert(index, item);
        Changed();
    }

    public void InsertRange(int index, IEnumerable<T> items)
    {
        Plain.InsertRange(index, items);
        Changed();
    }

    public bool Remove(T item)
    {
        DebugUtil.LogWarning(Deleting);
        Changed();
        // Only the first match goes: removing 3 from 3, 5, 3 leaves 5, 3.
        if (!Plain.Remove(item))
            return false;

        EventDispatcher.TriggerEvent(EventName, item);
        return true;
    }

    public int RemoveAll(Predicate<T> match)
    {
        DebugUtil.LogWarning(Deleting);
        Changed();
        // Returns how many items went; none of them is announced.
        return Plain.RemoveAll(match);
    }

    public void RemoveAt(int index)
    {
        DebugUtil.LogWarning(Deleting);
        Plain.RemoveAt(index);
        Changed();
    }

    public void RemoveRange(int index, int count)
    {
        DebugUtil.LogWarning(Deleting);
        Plain.RemoveRange(index, count);
        Changed();
    }

    public void Reverse()
    {
        DebugUtil.LogWarning(Reordering);
        Plain.Reverse();
        Changed();
    }

    public void Sort(Comparison<T> comparison)
    {
        DebugUtil.LogWarning(Reordering);
        // The sort is not stable: items that compare as equal may swap places, so the comparison
        // must settle ties whose order matters.
        Plain.Sort(comparison);
        Changed();
    }

    public override void Clear()
    {
        DebugUtil.LogWarning(Deleting);
        Plain.Clear();
        Changed();
    }

    public bool Contains(T item) => Plain.Contains(item);

    /// <summary>
    /// Without a match this gives the default, so in a list of numbers a result of 0 may mean found
    /// or absent.
    /// </summary>
    public T? Find(Predicate<T> match) => Plain.Find(match);

    /// <summary>
    /// The result is a new list; adding to it or removing from it does not touch the save.
    /// </summary>
    public List<TOther> ConvertAll<TOther>(Converter<T, TOther> converter) => Plain.ConvertAll(converter);

    /// <summary>
    /// Adding or removing items inside a foreach makes its next step throw; collect them first and
    /// change the list afterwards.
    /// </summary>
    public List<T>.Enumerator GetEnumerator() => Plain.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

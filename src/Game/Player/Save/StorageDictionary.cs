/*
 * Wraps a plain dictionary so that writes through the indexer, Add, Remove and Clear mark the save
 * as newer. Marking only raises versions; StorageManager writes later. Listeners share one event
 * name but get different arguments: key, old and new value from the indexer, key and value from
 * Add, the key alone from Remove. Clear announces nothing.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Player;

/// <summary>A dictionary in the save. Reading an absent key gives 0, false or null.</summary>
public sealed class StorageDictionary<TKey, TValue> : StorageCollection, IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    /// <summary>What is written here is neither stored by itself nor announced.</summary>
    public Dictionary<TKey, TValue> Plain { get; } = [];

    public int Count => Plain.Count;
    public Dictionary<TKey, TValue>.KeyCollection Keys => Plain.Keys;
    public Dictionary<TKey, TValue>.ValueCollection Values => Plain.Values;

    /// <summary>
    /// Gives SaveCleaning the plain collection through IStoredAs.Stored, so its work there raises
    /// no version.
    /// </summary>
    private protected override object Inside => Plain;

    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValue>.Keys => Plain.Keys;
    IEnumerable<TValue> IReadOnlyDictionary<TKey, TValue>.Values => Plain.Values;

    public TValue this[TKey key]
    {
        get => Plain.GetValueOrDefault(key)!;
        set
        {
            // Looking the key up matters for default values: writing 0 under an absent key finds
            // old equal to 0, yet the entry must still be created.
            var isKnown = Plain.TryGetValue(key, out var old);
            if (isKnown && EqualityComparer<TValue>.Default.Equals(old, value))
                return;

            Plain[key] = value;
            refresh();
            // For a new key the old value is the default, so listeners cannot tell it from a
            // stored 0 or null.
            EventDispatcher.TriggerEvent(EventName, key, old!, value);
        }
    }

    public void Add(TKey key, TValue value)
    {
        // A known key throws here, before anything is announced or marked.
        Plain.Add(key, value);
        EventDispatcher.TriggerEvent(EventName, key, value);
        refresh();
    }

    public bool Remove(TKey key)
    {
        DebugUtil.LogWarning(Deleting);
        refresh();
        if (!Plain.Remove(key))
            return false;

        EventDispatcher.TriggerEvent(EventName, key);
        return true;
    }

    public override void Clear()
    {
        DebugUtil.LogWarning(Deleting);
        Plain.Clear();
        refresh();
    }

    /// <summary>Stores a change that was made inside a record that the dictionary holds.</summary>
    public void refresh() => Changed();

    public bool ContainsKey(TKey key) => Plain.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => Plain.TryGetValue(key, out value);

    /// <summary>
    /// Returning the struct lets foreach run without allocating; adding an entry during the loop
    /// makes its next step throw.
    /// </summary>
    public Dictionary<TKey, TValue>.Enumerator GetEnumerator() => Plain.GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

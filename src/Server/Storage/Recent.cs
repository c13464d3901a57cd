using System.Collections.Concurrent;

namespace Petalwheel.Server.Storage;

/// <summary>Keeps at hand what was used lately. The rest goes, and is made anew when somebody asks for it.</summary>
sealed class Recent<TKey, TValue>(TimeProvider time, TimeSpan kept) where TKey : notnull where TValue : class
{
    sealed class Entry(TValue value)
    {
        public TValue Value => value;
        public long Used { get; set; }
    }

    readonly ConcurrentDictionary<TKey, Entry> entries = [];
    long swept = time.GetTimestamp();

    public IEnumerable<TValue> Values => entries.Select(static entry => entry.Value.Value);

    public TValue? Find(TKey key)
    {
        if (!entries.TryGetValue(key, out var entry))
            return null;

        entry.Used = time.GetTimestamp();
        return entry.Value;
    }

    public TValue GetOrAdd(TKey key, Func<TKey, TValue> make)
    {
        if (Find(key) is { } known)
            return known;

        Sweep();
        return entries.GetOrAdd(key, added => new Entry(make(added)) { Used = time.GetTimestamp() }).Value;
    }

    public void Remove(TKey key) => entries.TryRemove(key, out _);

    /// <summary>Only what is added makes more, so this is the moment to look for what can go.</summary>
    void Sweep()
    {
        var last = Interlocked.Read(ref swept);
        if (time.GetElapsedTime(last) < kept / 4 || Interlocked.CompareExchange(ref swept, time.GetTimestamp(), last) != last)
            return;

        foreach (var (key, entry) in entries)
        {
            if (time.GetElapsedTime(entry.Used) > kept)
                entries.TryRemove(key, out _);
        }
    }
}

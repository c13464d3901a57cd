namespace Petalwheel.Player;

/// <summary>Two values in the save that change by themselves. Every write is announced, also of the same value.</summary>
public sealed class StoragePair<TKey, TValue> : StorageContainer
{
    [SavedAs("_key")] public TKey? Key { get; set => Set(ref field, value); }
    [SavedAs("_value")] public TValue? Value { get; set => Set(ref field, value); }

    void Set<T>(ref T field, T value)
    {
        var old = field;
        field = value;
        Changed();
        EventDispatcher.TriggerEvent(EventName, old, value);
    }
}

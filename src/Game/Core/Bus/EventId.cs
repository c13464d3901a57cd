namespace Petalwheel.Core;

/// <summary>The id of an event on the bus. Its type says what the event carries: whoever listens to something else does not compile.</summary>
public sealed class EventId(string name) : EventIdOf<Action>(name);

public sealed class EventId<T>(string name) : EventIdOf<Action<T>>(name);

public sealed class EventId<T, U>(string name) : EventIdOf<Action<T, U>>(name);

public sealed class EventId<T, U, V>(string name) : EventIdOf<Action<T, U, V>>(name);

public sealed class EventId<T, U, V, W>(string name) : EventIdOf<Action<T, U, V, W>>(name);

public abstract class EventIdOf<THandler>(string name) where THandler : Delegate
{
    public string Name => name;

    public override string ToString() => name;
}

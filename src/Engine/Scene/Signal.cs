namespace Petalwheel.Engine;

/// <summary>
/// Handlers that are told when something happens, in the order in which they were added. They may come and go during the call, which runs
/// those present when it began. A handler that belongs to a destroyed component is dropped, not called.
/// <code>button.Clicked += Open;</code>
/// </summary>
public sealed class Signal : SignalBase<Action>
{
    public void operator +=(Action handler) => Add(handler);
    public void operator -=(Action handler) => Remove(handler);

    public void Raise()
    {
        var now = Handlers;
        for (var i = 0; i < now.Length; i++)
        {
            if (!Hears(now[i].Call))
                continue;

            try
            {
                now[i].Call();
            }
            catch (Exception error)
            {
                Log.Exception(error, now[i].Call.Target as EngineObject);
            }
        }
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void operator +=(Action<T> handler) => Add(handler);
    public void operator -=(Action<T> handler) => Remove(handler);

    public void Raise(T value)
    {
        var now = Handlers;
        for (var i = 0; i < now.Length; i++)
        {
            if (!Hears(now[i].Call))
                continue;

            try
            {
                now[i].Call(value);
            }
            catch (Exception error)
            {
                Log.Exception(error, now[i].Call.Target as EngineObject);
            }
        }
    }
}

public abstract class SignalBase<TCall> : ICopyable where TCall : Delegate
{
    private protected Handler[] Handlers { get; private set; } = [];

    /// <summary>Also true for handlers written in a template.</summary>
    public bool HasHandlers => Handlers.Length > 0;

    public void Add(TCall call) => Handlers = [.. Handlers, new Handler(call, null)];

    /// <summary>Takes out every entry of this handler.</summary>
    public void Remove(TCall call) => Handlers = Array.FindAll(Handlers, handler => handler.Call != call);

    /// <summary>Takes out what code has added; handlers written in the template stay.</summary>
    public void RemoveAll() => Handlers = Array.FindAll(Handlers, handler => handler.Bound is not null);

    public void ReplaceAll(TCall call)
    {
        RemoveAll();
        Add(call);
    }

    /// <summary>Adds a handler that a template names. It is made anew for each copy, aimed at the copy's own component.</summary>
    public void Bind(Component target, Func<Component, TCall> make) => Handlers = [.. Handlers, new Handler(make(target), new Binding(target, make))];

    private protected static bool Hears(TCall call) => call.Target is not EngineObject { IsAlive: false };

    void ICopyable.CopyFrom(object original, CopyMap map)
    {
        var bound = Array.FindAll(((SignalBase<TCall>)original).Handlers, handler => handler.Bound is not null);
        Handlers = Array.ConvertAll(bound, handler =>
        {
            var target = map.Find(handler.Bound!.Target);
            return new Handler(handler.Bound.Make(target), handler.Bound with { Target = target });
        });
    }

    private protected readonly record struct Handler(TCall Call, Binding? Bound);

    private protected sealed record Binding(Component Target, Func<Component, TCall> Make);
}

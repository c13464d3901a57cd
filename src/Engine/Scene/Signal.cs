namespace Petalwheel.Engine;

/// <summary>
/// Handlers that are told when something happens, in the order in which they were added. They may come and go during the call, which runs
/// those present when it began. A handler that belongs to a destroyed component is dropped, not called.
/// <code>button.Clicked += Open;</code>
/// </summary>
public sealed class Signal : SignalBase<Action>, ISignal
{
    Type? ISignal.ValueType => null;

    public void operator +=(Action handler) => Add(handler);
    public void operator -=(Action handler) => Remove(handler);

    void ISignal.BindOnly(Component target, Delegate call)
    {
        var action = (Action<Component>)call;
        BindOnly(target, own => () => action(own));
    }

    public void Raise()
    {
        var now = Handlers;
        for (var i = 0; i < now.Length; i++)
        {
            if (!Hears(now[i]))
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
public sealed class Signal<T> : SignalBase<Action<T>>, ISignal
{
    Type? ISignal.ValueType => typeof(T);

    public void operator +=(Action<T> handler) => Add(handler);
    public void operator -=(Action<T> handler) => Remove(handler);

    void ISignal.BindOnly(Component target, Delegate call)
    {
        var action = (Action<Component, T>)call;
        BindOnly(target, own => value => action(own, value));
    }

    public void Raise(T value)
    {
        var now = Handlers;
        for (var i = 0; i < now.Length; i++)
        {
            if (!Hears(now[i]))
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

/// <summary>What templates need of any signal.</summary>
interface ISignal
{
    /// <summary>What it tells its handlers, if anything.</summary>
    Type? ValueType { get; }

    /// <summary>Calls this for the component and its copies, instead of what a template has named before.</summary>
    /// <param name="call">Takes the component, then the signal's value if there is one.</param>
    void BindOnly(Component target, Delegate call);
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

    private protected static bool Hears(Handler handler) =>
        handler.Call.Target is not EngineObject { IsAlive: false } && handler.Bound?.Target is not { IsAlive: false };

    private protected void BindOnly(Component target, Func<Component, TCall> make)
    {
        Handlers = Array.FindAll(Handlers, handler => handler.Bound is null);
        Bind(target, make);
    }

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

/*
 * Fronts the current EventController with static calls: adding, removing and raising fetch it
 * through Controller and hand on a name and a delegate. Calls with a typed id unwrap its name and
 * end in the same table as calls with a text, so both forms reach the same handlers. A raise names
 * the exact Action type its listeners must have; the controller runs a snapshot of them, logs what
 * they throw and lets a type mismatch reach the caller. A handler stays until it is removed or
 * Cleanup drops its event.
 */
namespace Petalwheel.Core;

/// <summary>
/// The bus through which features talk that do not know each other: handlers by event id, called at once, in the order added.
/// The ids in <see cref="EventKey"/> say what an event carries. The save names its own events by text; there the types are written at the call.
/// </summary>
public sealed class EventDispatcher : D_MonoSingleton<EventDispatcher>
{
    static readonly LoopLocal<EventController> controller = new(static () => new EventController());

    public static EventController Controller => controller.Value;

    /// <summary>
    /// The id checks the static type only, while the controller compares runtime types. An
    /// Action&lt;object&gt; passed by variance for an EventId&lt;string&gt; keeps its own type:
    /// beside an Action&lt;string&gt; it throws here, and added first it makes the raise throw.
    /// </summary>
    public static void AddEventListener<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate => Controller.AddEventListener(id.Name, handler);
    public static void AddEventListener(string eventType, Action handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T>(string eventType, Action<T> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U>(string eventType, Action<T, U> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U, V>(string eventType, Action<T, U, V> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U, V, W>(string eventType, Action<T, U, V, W> handler) => Controller.AddEventListener(eventType, handler);

    /// <summary>
    /// Takes away the last equal handler, so one added twice stays once. An unknown id changes
    /// nothing, but another delegate type throws.
    /// </summary>
    public static void RemoveEventListener<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate => Controller.RemoveEventListener(id.Name, handler);
    public static void RemoveEventListener(string eventType, Action handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T>(string eventType, Action<T> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U>(string eventType, Action<T, U> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U, V>(string eventType, Action<T, U, V> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U, V, W>(string eventType, Action<T, U, V, W> handler) => Controller.RemoveEventListener(eventType, handler);

    public static void TriggerEvent(EventId id) => TriggerEvent(id.Name);
    /// <summary>
    /// The id decides T, not the value: a literal 5 with an EventId&lt;long&gt; calls
    /// Action&lt;long&gt;, while 5 with a text id looks for Action&lt;int&gt;.
    /// </summary>
    public static void TriggerEvent<T>(EventId<T> id, T one) => TriggerEvent(id.Name, one);
    public static void TriggerEvent<T, U>(EventId<T, U> id, T one, U two) => TriggerEvent(id.Name, one, two);
    public static void TriggerEvent<T, U, V>(EventId<T, U, V> id, T one, U two, V three) => TriggerEvent(id.Name, one, two, three);
    public static void TriggerEvent<T, U, V, W>(EventId<T, U, V, W> id, T one, U two, V three, W four) => TriggerEvent(id.Name, one, two, three, four);

    /// <summary>
    /// The controller needs some argument value, so 0 fills the place and the lambda drops it.
    /// </summary>
    public static void TriggerEvent(string eventType) =>
        Controller.TriggerEvent<Action, int>(eventType, 0, static (handler, _) => handler());

    public static void TriggerEvent<T>(string eventType, T one) =>
        Controller.TriggerEvent<Action<T>, T>(eventType, one, static (handler, one) => handler(one));

    /// <summary>
    /// The values travel in a tuple because a static lambda cannot capture them; no closure is made
    /// per raise.
    /// </summary>
    public static void TriggerEvent<T, U>(string eventType, T one, U two) =>
        Controller.TriggerEvent<Action<T, U>, (T, U)>(eventType, (one, two), static (handler, all) => handler(all.Item1, all.Item2));

    public static void TriggerEvent<T, U, V>(string eventType, T one, U two, V three) =>
        Controller.TriggerEvent<Action<T, U, V>, (T, U, V)>(eventType, (one, two, three), static (handler, all) => handler(all.Item1, all.Item2, all.Item3));

    public static void TriggerEvent<T, U, V, W>(string eventType, T one, U two, V three, W four) =>
        Controller.TriggerEvent<Action<T, U, V, W>, (T, U, V, W)>(
            eventType, (one, two, three, four), static (handler, all) => handler(all.Item1, all.Item2, all.Item3, all.Item4));

    public static void MarkAsPermanent(string eventType) => Controller.MarkAsPermanent(eventType);

    /// <summary>
    /// Marks outlast this call, and a raise already under way still finishes its snapshot.
    /// </summary>
    public static void Cleanup() => Controller.Cleanup();

    /// <summary>
    /// The live table, not a copy. Never leave a list in it empty: RemoveEventListener reads the
    /// first entry of the list it finds.
    /// </summary>
    public static IReadOnlyDictionary<string, List<Delegate>> TheRouter => Controller.TheRouter;

    public static Dictionary<string, List<string>> GetListenerInfo() => Controller.GetListenerInfo();
}

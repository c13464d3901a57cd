/*
 * Passes text ids and handlers from static calls to the current EventController, which keeps one
 * list of handlers per id. The type arguments of a call become an exact Action type, and that type
 * must equal the one of the handlers already listed. A raise wraps its values in one argument and
 * supplies a lambda that unpacks them for each handler. Exceptions from handlers are logged there,
 * whereas a type mismatch is thrown to whoever raised the event.
 */
namespace Petalwheel.Core;

/// <summary>
/// The bus through which features talk that do not know each other: handlers by event id, called at once, in the order added.
/// An event carries one exact list of types; write the type argument where the compiler would infer another one.
/// </summary>
public sealed class EventDispatcher : D_MonoSingleton<EventDispatcher>
{
    static readonly LoopLocal<EventController> controller = new(static () => new EventController());

    /// <summary>
    /// Gives access to IsStrict too. While that is on, adding and raising are compared with the
    /// catalogue before the lookup, so a wrong raise of a listed event throws even when nobody
    /// listens.
    /// </summary>
    public static EventController Controller => controller.Value;

    public static void AddEventListener(string eventType, Action handler) => Controller.AddEventListener(eventType, handler);
    /// <summary>
    /// The same handler can be added twice and then runs twice per raise.
    /// </summary>
    public static void AddEventListener<T>(string eventType, Action<T> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U>(string eventType, Action<T, U> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U, V>(string eventType, Action<T, U, V> handler) => Controller.AddEventListener(eventType, handler);
    public static void AddEventListener<T, U, V, W>(string eventType, Action<T, U, V, W> handler) => Controller.AddEventListener(eventType, handler);

    public static void RemoveEventListener(string eventType, Action handler) => Controller.RemoveEventListener(eventType, handler);
    /// <summary>
    /// Pass the same method and target as when adding; a capturing lambda written anew is another
    /// delegate and removes nothing.
    /// </summary>
    public static void RemoveEventListener<T>(string eventType, Action<T> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U>(string eventType, Action<T, U> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U, V>(string eventType, Action<T, U, V> handler) => Controller.RemoveEventListener(eventType, handler);
    public static void RemoveEventListener<T, U, V, W>(string eventType, Action<T, U, V, W> handler) => Controller.RemoveEventListener(eventType, handler);

    public static void TriggerEvent(string eventType) =>
        Controller.TriggerEvent<Action, int>(eventType, 0, static (handler, _) => handler());

    /// <summary>
    /// T comes from the value unless written out: raising with 5 looks for Action&lt;int&gt; and
    /// throws if the listeners are Action&lt;long&gt;, so such a call needs
    /// TriggerEvent&lt;long&gt;.
    /// </summary>
    public static void TriggerEvent<T>(string eventType, T one) =>
        Controller.TriggerEvent<Action<T>, T>(eventType, one, static (handler, one) => handler(one));

    public static void TriggerEvent<T, U>(string eventType, T one, U two) =>
        Controller.TriggerEvent<Action<T, U>, (T, U)>(eventType, (one, two), static (handler, all) => handler(all.Item1, all.Item2));

    public static void TriggerEvent<T, U, V>(string eventType, T one, U two, V three) =>
        Controller.TriggerEvent<Action<T, U, V>, (T, U, V)>(eventType, (one, two, three), static (handler, all) => handler(all.Item1, all.Item2, all.Item3));

    public static void TriggerEvent<T, U, V, W>(string eventType, T one, U two, V three, W four) =>
        Controller.TriggerEvent<Action<T, U, V, W>, (T, U, V, W)>(
            eventType, (one, two, three, four), static (handler, all) => handler(all.Item1, all.Item2, all.Item3, all.Item4));

    /// <summary>
    /// Can come before the first listener, as only the id is noted; removing single handlers still
    /// works afterwards.
    /// </summary>
    public static void MarkAsPermanent(string eventType) => Controller.MarkAsPermanent(eventType);

    public static void Cleanup() => Controller.Cleanup();

    public static IReadOnlyDictionary<string, List<Delegate>> TheRouter => Controller.TheRouter;

    /// <summary>
    /// Built anew per call from method names alone, so changing the result leaves the bus as it is.
    /// </summary>
    public static Dictionary<string, List<string>> GetListenerInfo() => Controller.GetListenerInfo();
}

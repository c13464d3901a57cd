namespace Petalwheel.Core;

/// <summary>
/// Holds handlers by event id and calls them in the order in which they were added. All handlers of an id take exactly the same argument
/// types: an enum and an int are different ones.
/// </summary>
public sealed class EventController
{
    readonly Dictionary<string, List<Delegate>> theRouter = [];
    readonly List<string> permanentEvents = [];

    public IReadOnlyDictionary<string, List<Delegate>> TheRouter => theRouter;

    /// <summary>Compares the types of every handler and every raise with the catalogue. Tests switch it on.</summary>
    public bool IsStrict { get; set; }

    public bool ContainsEvent(string eventType) => theRouter.ContainsKey(eventType);

    /// <summary>Keeps an event's handlers through <see cref="Cleanup"/>.</summary>
    public void MarkAsPermanent(string eventType) => permanentEvents.Add(eventType);

    public void Cleanup()
    {
        foreach (var eventType in theRouter.Keys.Except(permanentEvents).ToArray())
            theRouter.Remove(eventType);
    }

    public Dictionary<string, List<string>> GetListenerInfo() =>
        theRouter.ToDictionary(entry => entry.Key, entry => entry.Value.ConvertAll(handler => handler.Method.Name));

    public void AddEventListener(string eventType, Delegate handler)
    {
        CompareWithCatalogue(eventType, handler.GetType());
        if (!theRouter.TryGetValue(eventType, out var handlers))
            theRouter[eventType] = handlers = [];

        if (handlers.Count > 0 && handlers[0].GetType() != handler.GetType())
            throw new EventException($"Try to add not correct event {eventType}. Current type is {handlers[0].GetType().Name}, adding type is {handler.GetType().Name}.");

        handlers.Add(handler);
    }

    public void RemoveEventListener(string eventType, Delegate handler)
    {
        if (!theRouter.TryGetValue(eventType, out var handlers))
            return;

        if (handlers[0].GetType() != handler.GetType())
            throw new EventException($"Remove listener {eventType}\" failed, Current type is {handlers[0].GetType()}, adding type is {handler.GetType()}.");

        var last = handlers.LastIndexOf(handler);
        if (last >= 0)
            handlers.RemoveAt(last);

        if (handlers.Count == 0)
            theRouter.Remove(eventType);
    }

    /// <summary>Calls the handlers that are there now. A failing one is logged and the rest still run.</summary>
    public void TriggerEvent<THandler, TArguments>(string eventType, TArguments arguments, Action<THandler, TArguments> call) where THandler : Delegate
    {
        CompareWithCatalogue(eventType, typeof(THandler));
        if (!theRouter.TryGetValue(eventType, out var handlers))
            return;

        foreach (var handler in handlers.ToArray())
        {
            if (handler.GetType() != typeof(THandler))
                throw new EventException($"TriggerEvent {eventType} error: types of parameters are not match.");

            try
            {
                call((THandler)handler, arguments);
            }
            catch (Exception error)
            {
                Log.Exception(error, handler.Target as EngineObject);
            }
        }
    }

    void CompareWithCatalogue(string eventType, Type handler)
    {
        if (!IsStrict || EventCatalogue.ArgumentsOf(eventType) is not { } expected)
            return;

        var given = string.Join("; ", handler.GetGenericArguments().Select(NameOf));
        if (given != expected)
            throw new EventException($"Event {eventType} carries ({expected}), not ({given}).");
    }

    static string NameOf(Type type)
    {
        if (type == typeof(Goods))
            return nameof(Goods);

        if (type.IsGenericType)
            return $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>";

        return type == typeof(int) ? "int" : type == typeof(string) ? "string" : type == typeof(bool) ? "bool" : type == typeof(float) ? "float" : type.Name;
    }
}

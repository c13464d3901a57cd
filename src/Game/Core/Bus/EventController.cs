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
}

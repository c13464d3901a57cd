namespace Petalwheel.Core;

/// <summary>What somebody listens to, so that all of it can end at once.</summary>
public sealed class HeardEvents
{
    readonly List<(string EventType, Delegate Handler)> heard = [];

    public void Add<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate
    {
        EventDispatcher.AddEventListener(id, handler);
        heard.Add((id.Name, handler));
    }

    public void End()
    {
        foreach (var (eventType, handler) in heard)
            EventDispatcher.Controller.RemoveEventListener(eventType, handler);

        heard.Clear();
    }
}

namespace Petalwheel.Engine;

/// <summary>Calls a method on the actor or above it: <c>call="Open('Gate')"</c>.</summary>
public sealed class CallActor : TimelineItem, IActorItem
{
    public string call = "";

    protected internal override void Trigger()
    {
        var (component, method) = EventWords.Find(WakeActor(), call, valueType: null);
        ((Action<Component>)method)(component);
    }
}

/*
 * Sends the actor's MapAgent to the pose stored by Initialize; Step ends the walk early on
 * arrival, and End puts the actor exactly there.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The actor walks to where this item stands, and is there at the latest when the time is over.</summary>
public sealed class SetDestinationAction : TimelineSpan, IActorItem
{
    [NotCopied] Vector3 target;
    [NotCopied] Quaternion rotation;
    [NotCopied] bool arrived;

    public SetDestinationAction() => length = 2;

    protected override void Initialize() => (target, rotation) = (Place.Position, Place.Rotation);

    protected override void Trigger()
    {
        arrived = false;
        WakeActor().Get<MapAgent>()?.SetDestination(target);
    }

    protected override void Step(float time, float delta)
    {
        // An actor without an agent stays where it is until End moves it.
        if (Actor.Get<MapAgent>() is { } agent && agent.RemainingDistance <= agent.StoppingDistance)
            End();
    }

    protected override void End()
    {
        // Step can call End before the span is over; later calls must not place the actor again.
        if (arrived)
            return;

        arrived = true;
        if (Actor.Get<MapAgent>() is { } agent)
        {
            agent.StopMoving();
            agent.SetPositionImmediate(target);
        }
        else
            Actor.Place.Position = target;

        Actor.Place.Rotation = rotation;
    }
}

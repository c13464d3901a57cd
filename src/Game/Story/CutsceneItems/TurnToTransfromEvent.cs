/*
 * Turns the actor to this item's rotation over a quarter second, and on Reverse back to the turn
 * stored before it began.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The actor turns to where this item looks.</summary>
public sealed class TurnToTransfromEvent : TimelineItem, IActorItem
{
    const double Seconds = 0.25;

    [NotCopied] Vector3 before;

    protected override void Trigger()
    {
        before = WakeActor().Place.Turn;
        Actor.TurnTo(Place.Turn, Seconds);
    }

    protected override void Reverse() => Actor.TurnTo(before, Seconds);
}

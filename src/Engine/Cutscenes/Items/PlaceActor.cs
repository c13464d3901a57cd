/*
 * Puts the actor at this item's position, rotation or both in one step, and can take that back.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The actor stands where this item does.</summary>
public sealed class PlaceActor : TimelineItem, IActorItem
{
    public bool moves = true, turns = true;

    [NotCopied] (Vector3 Position, Quaternion Rotation) before;

    protected internal override void Trigger()
    {
        var actor = WakeActor().Place;
        // Both are kept whatever the flags say, because Reverse writes both back.
        before = (actor.Position, actor.Rotation);
        if (moves)
            actor.Position = Place.Position;

        if (turns)
            actor.Rotation = Place.Rotation;
    }

    protected internal override void Reverse() => (Actor.Place.Position, Actor.Place.Rotation) = before;
}

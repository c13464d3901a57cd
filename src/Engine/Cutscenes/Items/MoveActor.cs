using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The actor moves from where it is to where this item stands, and may turn and grow on the way.</summary>
public sealed class MoveActor : Passage, IActorItem
{
    public bool turns, scales;

    /// <summary>Points of the map on the way there. With some of them it goes in a soft curve at even speed.</summary>
    public Vector3[] through = [];

    [NotCopied] (Vector3 Position, Quaternion Rotation, Vector3 Scale) start;
    [NotCopied] Course.Track? way;

    protected override void Begin()
    {
        var actor = WakeActor().Place;
        start = (actor.Position, actor.Rotation, actor.LocalScale);
        way = through.Length > 0 ? Course.Smooth([.. through, Place.Position]).From(start.Position) : null;
    }

    protected override void Show(float share)
    {
        var actor = Actor.Place;
        actor.Position = way?.At(share) ?? Vector3.Lerp(start.Position, Place.Position, share);
        if (turns)
            actor.Rotation = Quaternion.Slerp(start.Rotation, Place.Rotation, share);

        if (scales)
            actor.LocalScale = Vector3.Lerp(start.Scale, Place.LocalScale, share);
    }
}

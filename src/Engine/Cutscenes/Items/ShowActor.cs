/*
 * Switches the actor on when the play head reaches it, and puts back its earlier state on
 * reversal.
 */
namespace Petalwheel.Engine;

/// <summary>The actor appears.</summary>
public sealed class ShowActor : TimelineItem, IActorItem
{
    bool wasShown;

    protected internal override void Trigger()
    {
        wasShown = Actor.Active;
        Actor.Active = true;
    }

    protected internal override void Reverse() => Actor.Active = wasShown;
}

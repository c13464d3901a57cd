namespace Petalwheel.Engine;

/// <summary>The actor is away for a while, and back at the latest when the cutscene ends.</summary>
public sealed class Absence : TimelineSpan, IActorItem
{
    protected internal override void Trigger() => Actor.Active = false;

    protected internal override void End() => Actor.Active = true;

    protected internal override void Reverse() => End();

    protected internal override void Stop()
    {
        if (IsUnderWay)
            End();
    }
}

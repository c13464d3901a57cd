namespace Petalwheel.Engine;

/// <summary>The actor's emitters throw their petals, sparks or dust for a while; what is in the air then lives on.</summary>
public sealed class PlayEmitters : TimelineSpan, IActorItem
{
    protected internal override void Trigger() => Emitter.PlayAll(WakeActor());

    protected internal override void End() => Emitter.StopAll(Actor);

    protected internal override void Reverse() => End();

    protected internal override void Stop() => End();
}

/*
 * Sets the opacity of every Visual below the actor: From at the start, a linear blend during the
 * span, To at its end.
 */
namespace Petalwheel.Story;

/// <summary>The actor fades, all of it. The heroine never does.</summary>
public sealed class FadeTransparent : TimelineSpan, IActorItem
{
    const string Heroine = "1";

    public float From, To;

    public FadeTransparent() => length = 0.3f;

    bool isMainRole => Actor.Name == Heroine;

    protected override void Trigger()
    {
        WakeActor();
        Set(From);
    }

    protected override void Step(float time, float delta)
    {
        // Keeps a zero length from dividing; from 1 to 0 over 0.3 seconds, 0.15 gives 0.5.
        if (time >= 0 && time < length)
            Set(From * (1 - time / length) + To * time / length);
    }

    protected override void End() => Set(To);

    protected override void Reverse() => Set(From);

    void Set(float alpha)
    {
        if (isMainRole)
            return;

        foreach (var visual in Actor.GetAllBelow<Visual>())
            visual.Alpha = alpha;
    }
}

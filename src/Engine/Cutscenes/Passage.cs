namespace Petalwheel.Engine;

/// <summary>A span that leads something from where it is to somewhere else, and is there at its end however the play head came to it.</summary>
public abstract class Passage : TimelineSpan
{
    public Ease ease = Ease.InOutSine;

    /// <summary>Remembers where things are.</summary>
    protected abstract void Begin();

    /// <param name="share">0 where it began, 1 at the goal.</param>
    protected abstract void Show(float share);

    protected internal sealed override void Trigger() => Begin();

    protected internal sealed override void Resume()
    {
    }

    protected internal sealed override void Step(float time, float delta) => Show((float)ease.At(length > 0 ? Math.Clamp(time / length, 0, 1) : 1));

    protected internal sealed override void End() => Show(1);

    protected internal sealed override void Reverse() => Show(0);
}

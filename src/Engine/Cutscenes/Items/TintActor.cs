namespace Petalwheel.Engine;

/// <summary>Everything that is seen of the actor takes on another colour, or fades in or out.</summary>
public sealed class TintActor : Passage, IActorItem
{
    /// <summary>None leaves the colours.</summary>
    public Color? color;

    /// <summary>None leaves it as it is.</summary>
    public float? alpha;

    [NotCopied] (Visual Visual, Color Start)[] seen = [];

    protected override void Begin() => seen = [.. WakeActor().GetAllBelow<Visual>().Select(static visual => (visual, visual.Color))];

    protected override void Show(float share)
    {
        foreach (var (visual, start) in seen)
        {
            var goal = (color ?? start).WithAlpha(alpha ?? start.A);
            if (visual.Exists())
                visual.Color = Color.Between(start, goal, share);
        }
    }
}

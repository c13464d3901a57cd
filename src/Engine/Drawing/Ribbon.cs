using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A band that an object draws behind itself while it flies. It stays where it was drawn and vanishes from its end.</summary>
public sealed class Ribbon : Visual, IAnimated
{
    const int MostPoints = 64;

    readonly Queue<(Vector3 Place, float Until)> trail = new(MostPoints);
    readonly Vector2[] seen = new Vector2[MostPoints + 1];
    float clock;

    /// <summary>Seconds until a part of it has vanished.</summary>
    public float Life { get; set; } = 0.5f;

    /// <summary>At the object, and at the far end, in units of its own space.</summary>
    public float Width { get; set; } = 1;
    public float EndWidth { get; set; }
    public Color EndColor { get; set; } = Color.Clear;

    public void Clear() => trail.Clear();

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Loop.Animations.Add(this);
        Clear();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Loop.Animations.Remove(this);
    }

    void IAnimated.Advance(double seconds)
    {
        clock += (float)seconds;
        while (trail.Count == MostPoints || (trail.TryPeek(out var last) && last.Until <= clock))
            trail.Dequeue();

        trail.Enqueue((Place.Position, clock + Life));
    }

    protected override void Paint(DrawList list, in Brush brush)
    {
        var count = 0;
        foreach (var (place, _) in trail)
            seen[count++] = brush.See(place);

        if (count < 2)
            return;

        var scale = MathF.Sqrt(MathF.Abs(brush.Place.GetDeterminant()));
        list.Line(brush with { Place = Matrix3x2.Identity }, seen.AsSpan(0, count), EndWidth * scale, Width * scale, EndColor, Color.White);
    }
}

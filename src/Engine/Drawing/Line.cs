using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A line with round joints through points of the world, where the canvas stands too. Without points it shows nothing.</summary>
public sealed class Line : Visual
{
    Vector3[] points = [];
    Vector2[] seen = [];

    public int Count { get; private set; }

    /// <summary>In units of the world.</summary>
    public float StartWidth { get; set; } = 0.15f;
    public float EndWidth { get; set; } = 0.15f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    public void SetPoints(ReadOnlySpan<Vector3> all)
    {
        if (points.Length < all.Length)
            (points, seen) = (new Vector3[all.Length * 2], new Vector2[all.Length * 2]);

        all.CopyTo(points);
        Count = all.Length;
    }

    public void Clear() => Count = 0;

    protected override void Paint(DrawList list, in Brush brush)
    {
        for (var i = 0; i < Count; i++)
            seen[i] = brush.See(points[i]);

        var scale = brush.UnitsPerWorldUnit;
        list.Line(brush with { Place = Matrix3x2.Identity }, seen.AsSpan(0, Count), StartWidth * scale, EndWidth * scale, StartColor, EndColor);
    }
}

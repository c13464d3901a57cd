/*
 * Holds a rectangle as its four edges, from which size, centre and tests are worked out on each
 * call. Nothing orders the edges, so crossed ones are possible, and IsEmpty is how a caller finds
 * them out. Join and Overlap work edge by edge with minimum and maximum, which is why the infinite
 * Nothing and Everywhere are their neutral starting values.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>An upright rectangle, y up.</summary>
public readonly record struct Area(float Left, float Bottom, float Right, float Top)
{
    /// <summary>Holds nothing; joined with another area it gives the other one.</summary>
    public static readonly Area Nothing = new(float.PositiveInfinity, float.PositiveInfinity, float.NegativeInfinity, float.NegativeInfinity);

    public static readonly Area Everywhere = new(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);

    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);
    /// <summary>
    /// Written as a negation so that NaN edges count as empty too, as do zero width or height.
    /// </summary>
    public bool IsEmpty => !(Right > Left && Top > Bottom);

    /// <summary>A rectangle whose pivot (0, 0 bottom left to 1, 1 top right) lies at the origin.</summary>
    public static Area Around(Vector2 size, Vector2 pivot) => new(-size.X * pivot.X, -size.Y * pivot.Y, size.X * (1 - pivot.X), size.Y * (1 - pivot.Y));

    public static Area Around(Vector2 size) => Around(size, new Vector2(0.5f));

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    /// <summary>
    /// Strict, unlike Contains: areas that only share an edge do not meet, though a point on that
    /// edge lies in both.
    /// </summary>
    public bool Meets(Area other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    public Area Join(Area other) =>
        new(MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom), MathF.Max(Right, other.Right), MathF.Max(Top, other.Top));

    public Area Join(Vector2 point) => Join(new Area(point.X, point.Y, point.X, point.Y));

    /// <summary>
    /// Areas that lie apart give crossed edges: 0 to 1 with 3 to 4 gives Left 3, Right 1, which
    /// IsEmpty reports.
    /// </summary>
    public Area Overlap(Area other) =>
        new(MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom), MathF.Min(Right, other.Right), MathF.Min(Top, other.Top));

    public Area Grown(float by) => new(Left - by, Bottom - by, Right + by, Top + by);

    public Area Moved(Vector2 by) => new(Left + by.X, Bottom + by.Y, Right + by.X, Top + by.Y);

    /// <summary>The upright rectangle around this one after it was moved, turned or scaled.</summary>
    public Area Through(in Matrix3x2 place)
    {
        var center = Vector2.Transform(Center, place);
        var half = Size / 2;
        // Absolute values add up the farthest reach of the corners whatever the turn: 4 by 2
        // turned a quarter has half (2, 1) and reach (1, 2), so it becomes 2 by 4.
        var reach = new Vector2(MathF.Abs(place.M11) * half.X + MathF.Abs(place.M21) * half.Y, MathF.Abs(place.M12) * half.X + MathF.Abs(place.M22) * half.Y);
        return new(center.X - reach.X, center.Y - reach.Y, center.X + reach.X, center.Y + reach.Y);
    }
}

/*
 * Measures how far a point is from a closed outline in one walk over its edges, which finds both
 * the nearest edge and whether the point is inside; without corners the distance is infinite.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Measures closed outlines, given by their corners.</summary>
static class Outlines
{
    /// <summary>How far a point lies outside; 0 inside.</summary>
    public static float Distance(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        var (isInside, least) = (false, float.PositiveInfinity);
        for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
        {
            var (from, to) = (corners[before], corners[i]);
            // Each edge crossed to the right of the point flips the state. A level edge fails the
            // first test, which keeps the division from a zero height.
            if (from.Y > point.Y != to.Y > point.Y && point.X < from.X + (point.Y - from.Y) * (to.X - from.X) / (to.Y - from.Y))
                isInside = !isInside;

            var way = to - from;
            var share = way == default ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
            least = MathF.Min(least, Vector2.Distance(point, from + way * share));
        }

        return isInside ? 0 : least;
    }
}

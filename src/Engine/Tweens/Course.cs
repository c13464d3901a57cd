/*
 * Turns points into a way that can be asked for the point at a share of its length. From puts the
 * traveller's start before the points, softens them if asked and returns a Track, which sums the
 * distances once for At to search. The Course itself does not change, so it can serve several
 * starts.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A way through points, travelled at even speed. The traveller's present position is its beginning.</summary>
public sealed class Course
{
    const int SamplesAPiece = 10;

    readonly Vector3[] points;
    readonly bool isSmooth;

    Course(ReadOnlySpan<Vector3> points, bool isSmooth) => (this.points, this.isSmooth) = (points.ToArray(), isSmooth);

    public static Course Straight(params ReadOnlySpan<Vector3> points) => new(points, false);

    /// <summary>A soft curve that touches every point.</summary>
    public static Course Smooth(params ReadOnlySpan<Vector3> points) => new(points, true);

    /// <summary>Measures the way from here.</summary>
    internal Track From(Vector3 start)
    {
        var stops = new List<Vector3> { start };
        foreach (var point in points)
        {
            // Points within about 0.00003 of the start are dropped until one is added; after that,
            // points at the start count too, so a course may return there.
            if (stops.Count > 1 || Vector3.DistanceSquared(point, start) > 1e-9f)
                stops.Add(point);
        }

        return new Track(isSmooth && stops.Count > 2 ? Soften(stops) : stops);
    }

    static List<Vector3> Soften(List<Vector3> stops)
    {
        var soft = new List<Vector3> { stops[0] };
        for (var i = 1; i < stops.Count; i++)
        {
            var (from, to) = (stops[i - 1], stops[i]);
            // The first and last pieces lack a neighbour, so one is mirrored: from 2 to 5, the
            // point before is -1.
            var before = i > 1 ? stops[i - 2] : from * 2 - to;
            var after = i + 1 < stops.Count ? stops[i + 1] : to * 2 - from;
            for (var sample = 1; sample <= SamplesAPiece; sample++)
                soft.Add(sample == SamplesAPiece ? to : CatmullRom(before, from, to, after, sample / (float)SamplesAPiece));
        }

        return soft;
    }

    static Vector3 CatmullRom(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) =>
        0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t) + (3 * (from - to) + after - before) * (t * t * t));

    /// <summary>A course measured out, so that equal times cover equal ways.</summary>
    internal sealed class Track
    {
        readonly List<Vector3> stops;
        readonly float[] distances;

        public Track(List<Vector3> stops)
        {
            this.stops = stops;
            distances = new float[stops.Count];
            for (var i = 1; i < stops.Count; i++)
                distances[i] = distances[i - 1] + Vector3.Distance(stops[i - 1], stops[i]);
        }

        public float Length => distances[^1];

        /// <summary>The point at a share of the way. Before 0 and after 1 the ends are drawn out straight.</summary>
        public Vector3 At(double share)
        {
            if (stops.Count == 1 || Length == 0)
                return stops[^1];

            if (share == 1)
                return stops[^1];

            var way = (float)(share * Length);
            var next = Array.BinarySearch(distances, way);
            // With distances 0, 4, 10 and share 0.7 the way is 7, next is 2 and the point lies (7
            // - 4) / 6, or half, along that piece. The clamp keeps shares outside 0 to 1 on the
            // outer pieces.
            next = Math.Clamp(next < 0 ? ~next : next, 1, stops.Count - 1);
            var piece = distances[next] - distances[next - 1];
            return piece == 0 ? stops[next] : stops[next - 1] + (stops[next] - stops[next - 1]) * ((way - distances[next - 1]) / piece);
        }
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Builds the triangles of a line with round joints and ends and soft edges. They lie side by side and never cover each other, so a line can be translucent.
/// Keeps its memory from line to line.
/// </summary>
sealed class LineShape
{
    const float StraightEnough = 0.9f, LongestMitre = 4;

    Vertex[] corners = new Vertex[256];
    ushort[] triangles = new ushort[1536];
    int sections;

    public ReadOnlySpan<Vertex> Corners => corners.AsSpan(0, sections * 4);
    public ReadOnlySpan<ushort> Triangles => triangles.AsSpan(0, Math.Max(0, sections - 1) * 18);

    /// <param name="soft">Half the width of the soft edge: half a pixel.</param>
    public void Build(ReadOnlySpan<Vector2> points, float fromWidth, float toWidth, Color from, Color to, float soft)
    {
        sections = 0;
        if (points.IsEmpty)
            return;

        var whole = 0f;
        for (var i = 1; i < points.Length; i++)
            whole += Vector2.Distance(points[i - 1], points[i]);

        var (start, passed) = (points[0], 0f);
        var along = Next(points, 0, out var next);
        if (next < 0)
            along = Vector2.UnitX;

        Cap(start, -along, fromWidth / 2, from.Packed, soft, isStart: true);
        while (next >= 0)
        {
            var joint = points[next];
            passed += Vector2.Distance(start, joint);
            start = joint;
            var after = Next(points, next, out next);
            if (next < 0)
                break;

            var share = passed / whole;
            Joint(joint, along, after, float.Lerp(fromWidth, toWidth, share) / 2, Color.Between(from, to, share).Packed, soft);
            along = after;
        }

        Cap(start, along, toWidth / 2, to.Packed, soft, isStart: false);
    }

    /// <summary>The direction from a point to the next one that lies elsewhere.</summary>
    static Vector2 Next(ReadOnlySpan<Vector2> points, int index, out int next)
    {
        for (next = index + 1; next < points.Length; next++)
        {
            var way = points[next] - points[index];
            if (way.LengthSquared() > 1e-6f)
                return Vector2.Normalize(way);
        }

        next = -1;
        return default;
    }

    void Cap(Vector2 at, Vector2 outward, float half, uint color, float soft, bool isStart)
    {
        var left = isStart ? LeftOf(-outward) : LeftOf(outward);
        var steps = StepsAround(MathF.PI / 2, half, soft);
        for (var i = 0; i <= steps; i++)
        {
            var (side, ahead) = MathF.SinCos(MathF.PI / 2 * (isStart ? i : steps - i) / steps);
            Section(at, outward * ahead + left * side, outward * ahead - left * side, half, color, soft);
        }
    }

    void Joint(Vector2 at, Vector2 before, Vector2 after, float half, uint color, float soft)
    {
        var (leftBefore, leftAfter) = (LeftOf(before), LeftOf(after));
        var middle = leftBefore + leftAfter;
        var mitre = middle.LengthSquared() < 1e-4f ? leftBefore : middle * MathF.Min(2 / middle.LengthSquared(), LongestMitre / middle.Length());
        if (Vector2.Dot(before, after) > StraightEnough)
        {
            Section(at, mitre, -mitre, half, color, soft);
            return;
        }

        // The inner side stays at one point while the outer one goes round.
        var turnsLeft = before.X * after.Y - before.Y * after.X > 0;
        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(before, after), -1, 1));
        var steps = StepsAround(angle, half, soft);
        for (var i = 0; i <= steps; i++)
        {
            var turned = Vector2.Transform(leftBefore, Matrix3x2.CreateRotation((turnsLeft ? angle : -angle) * i / steps));
            if (turnsLeft)
                Section(at, mitre, -turned, half, color, soft);
            else
                Section(at, turned, -mitre, half, color, soft);
        }
    }

    /// <summary>So many that the corners cannot be seen: a quarter of a pixel off the arc.</summary>
    static int StepsAround(float angle, float radius, float soft) =>
        Math.Clamp((int)MathF.Ceiling(angle / (2 * MathF.Acos(1 - MathF.Min(0.5f, soft / 2 / MathF.Max(radius, 1e-4f))))), 1, 64);

    /// <summary>A cut across the line: clear, full, full, clear.</summary>
    void Section(Vector2 at, Vector2 left, Vector2 right, float half, uint color, float soft)
    {
        var first = sections * 4;
        if (first + 4 > corners.Length)
        {
            Array.Resize(ref corners, corners.Length * 2);
            Array.Resize(ref triangles, triangles.Length * 2);
        }

        var (inner, outer) = (MathF.Max(0, half - soft), half + soft);
        Set(0, left * outer, 0);
        Set(1, left * inner, color);
        Set(2, right * inner, color);
        Set(3, right * outer, 0);
        if (sections++ == 0)
            return;

        var index = triangles.AsSpan((sections - 2) * 18);
        for (var i = 0; i < 3; i++)
        {
            var (here, before) = (first + i, first + i - 4);
            index[i * 6] = index[i * 6 + 3] = (ushort)before;
            index[i * 6 + 1] = (ushort)(before + 1);
            index[i * 6 + 2] = index[i * 6 + 4] = (ushort)(here + 1);
            index[i * 6 + 5] = (ushort)here;
        }

        void Set(int corner, Vector2 away, uint shade) => corners[first + corner] = new Vertex(at.X + away.X, at.Y + away.Y, 0.5f, 0.5f, shade);
    }

    static Vector2 LeftOf(Vector2 along) => new(-along.Y, along.X);
}

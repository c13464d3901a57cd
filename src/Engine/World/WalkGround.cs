using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Knows where people can walk: on all <see cref="GroundShape"/>s, except near those that block. It is kept as a fine grid, made anew when shapes
/// have come or gone and somebody asks. Where there is no ground at all, everybody walks straight.
/// </summary>
public sealed class WalkGround
{
    const float Cell = 0.25f;
    const int Straight = 3, Diagonal = 4;
    const byte Far = byte.MaxValue;

    readonly List<GroundShape> shapes = [];
    readonly List<Vector2> corners = [];
    readonly List<float> crossings = [];
    readonly WaySearch search = new();
    Vector2 origin;
    int width, height;
    byte[] room = [];
    bool isStale;

    /// <summary>How far the middle of a person keeps away from walls and furniture.</summary>
    public float AgentRadius { get; set; } = 0.5f;

    /// <summary>Only this part of the world, from above, is looked at; all of it when nobody says so.</summary>
    public Area? Within { get; set; }

    /// <summary>How high the ground lies.</summary>
    public float Height { get; private set; }

    internal List<MapAgent> Agents { get; } = [];

    int LeastRoom => (int)MathF.Ceiling(AgentRadius / Cell * Straight);

    /// <summary>Looks at the shapes again, which may have moved.</summary>
    public void Rebuild()
    {
        isStale = false;
        Measure();
        if (room.Length < width * height)
            room = new byte[width * height];

        room.AsSpan(0, width * height).Clear();
        foreach (var shape in shapes)
        {
            if (!shape.Blocks)
                Fill(shape, Far);
        }

        foreach (var shape in shapes)
        {
            if (shape.Blocks)
                Fill(shape, 0);
        }

        Spread();
    }

    public bool IsFree(Vector3 point)
    {
        Refresh();
        return width == 0 || IsFree(CellAt(point));
    }

    /// <summary>Fills in the corners of the way to a point, the last being its end.</summary>
    /// <returns>False when the point cannot be reached: then the way leads as near as possible.</returns>
    public bool FindWay(Vector3 from, Vector3 to, List<Vector3> way)
    {
        Refresh();
        way.Clear();
        if (width == 0)
        {
            way.Add(to);
            return true;
        }

        var (start, goal) = (NearestFree(CellAt(from)), CellAt(to));
        var isFree = IsFree(goal);
        if (!isFree)
            goal = NearestFree(goal);

        var reaches = search.Run(room, width, height, LeastRoom, start, goal);
        var anchor = PointOf(start);
        var cells = search.Way;
        for (var i = 1; i < cells.Count; i++)
        {
            if (IsOpen(anchor, PointOf(cells[i])))
                continue;

            anchor = PointOf(cells[i - 1]);
            way.Add(anchor);
        }

        way.Add(isFree && reaches ? to with { Y = Height } : PointOf(cells[^1]));
        return isFree && reaches;
    }

    internal void Add(GroundShape shape)
    {
        shapes.Add(shape);
        isStale = true;
    }

    internal void Remove(GroundShape shape)
    {
        shapes.Remove(shape);
        isStale = true;
    }

    void Refresh()
    {
        if (isStale)
            Rebuild();
    }

    void Measure()
    {
        var area = Area.Nothing;
        foreach (var shape in shapes)
        {
            if (shape.Blocks)
                continue;

            Height = shape.Place.Position.Y;
            shape.CopyCorners(corners);
            foreach (var corner in corners)
                area = area.Join(corner);
        }

        if (Within is { } box)
            area = area.Overlap(box);

        (width, height) = area.IsEmpty ? (0, 0) : ((int)MathF.Ceiling(area.Width / Cell) + 2, (int)MathF.Ceiling(area.Height / Cell) + 2);
        origin = new Vector2(area.Left - Cell, area.Bottom - Cell);
    }

    /// <summary>Sets all cells whose middle lies inside a shape.</summary>
    void Fill(GroundShape shape, byte value)
    {
        shape.CopyCorners(corners);
        for (var row = 1; row < height - 1; row++)
        {
            var z = origin.Y + (row + 0.5f) * Cell;
            crossings.Clear();
            for (int i = 0, before = corners.Count - 1; i < corners.Count; before = i++)
            {
                var (from, to) = (corners[before], corners[i]);
                if (from.Y > z != to.Y > z)
                    crossings.Add(from.X + (z - from.Y) * (to.X - from.X) / (to.Y - from.Y));
            }

            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
            {
                var first = Math.Max(1, (int)MathF.Ceiling((crossings[i] - origin.X) / Cell - 0.5f));
                var last = Math.Min(width - 2, (int)MathF.Floor((crossings[i + 1] - origin.X) / Cell - 0.5f));
                if (first <= last)
                    room.AsSpan(row * width + first, last - first + 1).Fill(value);
            }
        }
    }

    /// <summary>Tells each cell how far it is from what blocks, in thirds of a cell.</summary>
    void Spread()
    {
        for (var i = width + 1; i < width * (height - 1) - 1; i++)
        {
            if (room[i] > 0)
                room[i] = Least(room[i], room[i - 1], room[i - width], room[i - width - 1], room[i - width + 1]);
        }

        for (var i = width * (height - 1) - 2; i > width; i--)
        {
            if (room[i] > 0)
                room[i] = Least(room[i], room[i + 1], room[i + width], room[i + width + 1], room[i + width - 1]);
        }

        static byte Least(int now, int beside, int above, int corner, int other) =>
            (byte)Math.Min(now, Math.Min(Math.Min(beside, above) + Straight, Math.Min(corner, other) + Diagonal));
    }

    bool IsFree(int cell) => room[cell] >= LeastRoom;

    int CellAt(Vector3 point) =>
        Math.Clamp((int)((point.Z - origin.Y) / Cell), 0, height - 1) * width + Math.Clamp((int)((point.X - origin.X) / Cell), 0, width - 1);

    Vector3 PointOf(int cell) => new(origin.X + (cell % width + 0.5f) * Cell, Height, origin.Y + (cell / width + 0.5f) * Cell);

    int NearestFree(int cell)
    {
        if (IsFree(cell))
            return cell;

        var (x, z) = (cell % width, cell / width);
        var (nearest, least) = (cell, int.MaxValue);
        for (var ring = 1; ring < Math.Max(width, height) && ring * ring < least; ring++)
        {
            for (var row = Math.Max(0, z - ring); row <= Math.Min(height - 1, z + ring); row++)
            {
                var step = Math.Abs(row - z) == ring ? 1 : 2 * ring;
                for (var column = x - ring; column <= x + ring; column += step)
                {
                    var distance = (row - z) * (row - z) + (column - x) * (column - x);
                    if (column >= 0 && column < width && distance < least && IsFree(row * width + column))
                        (nearest, least) = (row * width + column, distance);
                }
            }
        }

        return nearest;
    }

    /// <summary>Whether one can walk straight from here to there.</summary>
    bool IsOpen(Vector3 from, Vector3 to)
    {
        var steps = (int)(Vector3.Distance(from, to) / (Cell / 2)) + 1;
        for (var i = 1; i <= steps; i++)
        {
            if (!IsFree(CellAt(Vector3.Lerp(from, to, (float)i / steps))))
                return false;
        }

        return true;
    }
}

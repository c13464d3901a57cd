using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Everything that one frame shows, in the order of drawing, in flat memory that is used again each frame.
/// The scene writes it; the window only executes it, and a test reads what is visible from it.
/// All places are stage units, origin lower left, y up.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>Indices are 16 bit: a command reaches this many vertices from its first one.</summary>
    public const int Reach = 65536;

    readonly Stack<float> scales = new();
    readonly Stack<(int Start, Brush Brush)> groups = new();
    readonly LineShape line = new();
    Vertex[] vertices = new Vertex[4096];
    ushort[] indices = new ushort[6144];
    DrawCommand[] commands = new DrawCommand[512];
    int vertexCount, indexCount, commandCount, firstVertex;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCommand> Commands => commands.AsSpan(0, commandCount);

    /// <summary>How many real pixels a unit covers where is drawn just now.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The game's time, for what moves by itself.</summary>
    public double Seconds { get; private set; }

    /// <summary>Empties the list for a new frame, at the stage's scale.</summary>
    public void Clear(float pixelsPerUnit = 1, double seconds = 0)
    {
        Seconds = seconds;
        vertexCount = indexCount = firstVertex = 0;
        Array.Clear(commands, 0, commandCount);
        commandCount = 0;
        scales.Clear();
        groups.Clear();
        PixelsPerUnit = pixelsPerUnit;
    }

    /// <summary>The place on whole pixels that is nearest to a point.</summary>
    public Vector2 Snap(Vector2 point) => new(MathF.Round(point.X * PixelsPerUnit) / PixelsPerUnit, MathF.Round(point.Y * PixelsPerUnit) / PixelsPerUnit);

    /// <summary>
    /// Triangles of any shape, in the space of the brush. The colours of the vertices (premultiplied) are multiplied by the brush's.
    /// </summary>
    public void Mesh(in Brush brush, Texture texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, DrawKind kind = DrawKind.Mesh)
    {
        if (triangles.IsEmpty)
            return;

        if (corners.Length > Reach)
            throw new ArgumentException($"A mesh has at most {Reach} vertices, not {corners.Length}");

        var paint = new Paint(brush);
        var first = Reserve(brush, kind, texture, paint, corners.Length, triangles.Length, out var corner, out var index);
        for (var i = 0; i < triangles.Length; i++)
            index[i] = (ushort)(first + triangles[i]);

        Place(brush, paint, corners, corner);
        Cover(corner);
    }

    /// <summary>Quads of four corners each, upper left first, clockwise: the letters of a text, the sparks of an emitter.</summary>
    public void Quads(in Brush brush, Texture texture, ReadOnlySpan<Vertex> corners, DrawKind kind = DrawKind.Text)
    {
        const int most = Reach / 4 * 4;
        for (; corners.Length > most; corners = corners[most..])
            Quads(brush, texture, corners[..most], kind);

        if (corners.IsEmpty)
            return;

        var paint = new Paint(brush);
        var placed = ReserveQuads(brush, kind, texture, paint, corners.Length / 4);
        Place(brush, paint, corners, placed);
        Cover(placed);
    }

    /// <summary>A line with round joints and ends through the points. Width and colour run evenly from start to end.</summary>
    public void Line(in Brush brush, ReadOnlySpan<Vector2> points, float fromWidth, float toWidth, Color from, Color to)
    {
        var scale = MathF.Sqrt(MathF.Abs(brush.Place.GetDeterminant()));
        line.Build(points, fromWidth, toWidth, from, to, 0.5f / (PixelsPerUnit * MathF.Max(scale, 1e-4f)));
        Mesh(brush, Texture.White, line.Corners, line.Triangles, DrawKind.Line);
    }

    public void Line(in Brush brush, ReadOnlySpan<Vector2> points, float width) => Line(brush, points, width, width, Color.White, Color.White);

    /// <summary>From here on only what lies inside the area shows, or with <paramref name="hole"/> only what lies outside. Corners can be round.</summary>
    public void ClipIn(in Brush brush, Area area, float radius = 0, bool hole = false)
    {
        ref var command = ref Add(DrawKind.ClipIn, brush.Source);
        command.Area = area.Through(brush.Place);
        command.Shape = area;
        command.Radius = MathF.Min(radius, MathF.Min(area.Width, area.Height) / 2);
        command.IsHole = hole;
        Matrix3x2.Invert(brush.Place, out command.FromStage);
    }

    public void ClipOut() => Add(DrawKind.ClipOut, null);

    /// <summary>What follows is drawn as one picture, in the colour and look of the brush: so that it can fade without its parts showing through each other.</summary>
    public void GroupIn(in Brush brush)
    {
        groups.Push((commandCount, brush));
        ref var command = ref Add(DrawKind.GroupIn, brush.Source);
        command.Look = brush.Look;
        command.Color = new Paint(brush).Color;
    }

    /// <summary>Ends the group. Both of its commands cover what is in it; the second has the two triangles that show it.</summary>
    public void GroupOut()
    {
        var (start, brush) = groups.Pop();
        var area = Area.Nothing;
        for (var i = start + 1; i < commandCount; i++)
        {
            if (commands[i].HasTriangles)
                area = area.Join(commands[i].Area);
        }

        commands[start].Area = area = area.IsEmpty ? default : area;
        brush.Place = Matrix3x2.Identity;
        brush.Rests = false;
        var paint = new Paint(brush);
        var corners = ReserveQuads(brush, DrawKind.GroupOut, Texture.Empty, paint, 1);
        var color = paint.On(White);
        corners[0] = new Vertex(area.Left, area.Top, 0, 0, color, paint.Effects);
        corners[1] = new Vertex(area.Right, area.Top, 0, 0, color, paint.Effects);
        corners[2] = new Vertex(area.Right, area.Bottom, 0, 0, color, paint.Effects);
        corners[3] = new Vertex(area.Left, area.Bottom, 0, 0, color, paint.Effects);
        Cover(corners);
    }

    /// <summary>What follows is drawn on the sheet, in its pixels, origin lower left; it is cleared first. Other clips and groups do not reach in.</summary>
    public void SheetIn(RenderSheet sheet)
    {
        scales.Push(PixelsPerUnit);
        PixelsPerUnit = 1;
        Add(DrawKind.SheetIn, null).Sheet = sheet;
    }

    public void SheetOut()
    {
        PixelsPerUnit = scales.Pop();
        Add(DrawKind.SheetOut, null);
    }

    /// <summary>The corners from this number on, to be changed after they were drawn.</summary>
    internal Span<Vertex> CornersFrom(int first) => vertices.AsSpan(first, vertexCount - first);

    static void Place(in Brush brush, in Paint paint, ReadOnlySpan<Vertex> from, Span<Vertex> to)
    {
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var corner = ref from[i];
            var at = Vector2.Transform(new Vector2(corner.X, corner.Y), brush.Place);
            to[i] = new Vertex(at.X, at.Y, corner.U, corner.V, paint.On(corner.Color), corner.Effects | paint.Effects);
        }
    }

    Span<Vertex> ReserveQuads(in Brush brush, DrawKind kind, Texture texture, in Paint paint, int quads)
    {
        var first = Reserve(brush, kind, texture, paint, quads * 4, quads * 6, out var corners, out var index);
        for (int i = 0, corner = first; i < index.Length; i += 6, corner += 4)
        {
            index[i] = index[i + 3] = (ushort)corner;
            index[i + 1] = (ushort)(corner + 1);
            index[i + 2] = index[i + 4] = (ushort)(corner + 2);
            index[i + 5] = (ushort)(corner + 3);
        }

        return corners;
    }

    /// <summary>Makes room and a command for it, or lengthens the last command if it was drawn alike for the same source. Answers the number of the first vertex.</summary>
    int Reserve(in Brush brush, DrawKind kind, Texture texture, in Paint paint, int cornerCount, int indexMore, out Span<Vertex> corners, out Span<ushort> index)
    {
        if (vertexCount + cornerCount > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + cornerCount));

        if (indexCount + indexMore > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + indexMore));

        if (vertexCount + cornerCount - firstVertex > Reach)
            firstVertex = vertexCount;

        ref var last = ref commands[Math.Max(0, commandCount - 1)];
        if (commandCount > 0 && brush.Source is not null && last.Source == brush.Source && last.Kind == kind && last.Texture == texture
            && last.Look == brush.Look && last.FirstVertex == firstVertex && last.Color == paint.Color)
        {
            last.IndexCount += indexMore;
        }
        else
        {
            ref var command = ref Add(kind, brush.Source);
            command.Texture = texture;
            command.Look = brush.Look;
            command.Color = paint.Color;
            command.FirstVertex = firstVertex;
            command.FirstIndex = indexCount;
            command.IndexCount = indexMore;
            command.Area = Area.Nothing;
        }

        corners = vertices.AsSpan(vertexCount, cornerCount);
        index = indices.AsSpan(indexCount, indexMore);
        var first = vertexCount - firstVertex;
        vertexCount += cornerCount;
        indexCount += indexMore;
        return first;
    }

    ref DrawCommand Add(DrawKind kind, EngineObject? source)
    {
        if (commandCount == commands.Length)
            Array.Resize(ref commands, commands.Length * 2);

        ref var command = ref commands[commandCount++];
        command.Kind = kind;
        command.Source = source;
        command.FirstCorner = vertexCount;
        return ref command;
    }
}

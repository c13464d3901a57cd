using System.Numerics;
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// Executes draw lists on the graphics card. Everything that OpenGL wants upside down is turned here.
/// </summary>
sealed unsafe class Painter : IPainter, IDisposable
{
    const int Float = 0x1406, Byte = 0x1401, DestinationColor = 0x0306, OneMinusSourceAlpha = 0x0303, Add = 0x8006;

    /// <summary>Around the stage, where the window has another shape.</summary>
    static readonly Color ground = Color.Parse("#2B1526");

    readonly TextureShelf shelf = new();
    readonly PaintPlan plan = new();
    readonly PaintProgram plain = PaintProgram.MakePlain(), full = PaintProgram.MakeFull();
    readonly Stack<Layer> layers = new();
    readonly List<DrawCommand> clips = [];
    readonly List<(uint Texture, uint Buffer, int Width, int Height)> spares = [];
    readonly List<GroupSlot> slots = [];
    readonly uint corners = Rlgl.LoadVertexArray();
    uint vertexBuffer, indexBuffer;
    int vertexRoom, indexRoom, stageVersion, slotsEnd;

    // Where is being drawn, and what may be seen there.
    PaintTarget target;
    (int X, int Y, int Width, int Height) scissor;
    ShapeClip firstClip, secondClip;
    int attributesFrom = -1;

    /// <summary>Only clips from here on count: those of the present target.</summary>
    int firstClipOfTarget;

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Batches { get; private set; }
    public long BytesSent => shelf.BytesSent;

    /// <summary>Draws a frame into the window.</summary>
    public void Paint(DrawList list, Stage stage)
    {
        Rlgl.DrawRenderBatchActive();
        Batches = 0;
        var window = new PaintTarget(0, 0, (int)stage.WindowSize.X, (int)stage.WindowSize.Y, stage.PixelsPerUnit, stage.Corner, false);
        if (stageVersion != stage.Version)
        {
            stageVersion = stage.Version;
            FreeSpares();
        }

        Start(list, window);
        Clear((0, 0, window.Width, window.Height), ground);
        ApplyClips();
        Follow(list, window);
        shelf.Tidy();
    }

    public void TakeIn(Texture texture) => shelf.Bring(texture);

    public byte[] Paint(DrawList list, int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        var former = Rlgl.GetActiveFramebuffer();
        var (texture, buffer) = TextureShelf.MakeBuffer(width, height);
        try
        {
            var sheet = new PaintTarget(buffer, texture, width, height, 1, default, true);
            Start(list, sheet);
            Clear((0, 0, width, height), default);
            Follow(list, sheet);
            return Read(texture, width, height);
        }
        finally
        {
            Rlgl.EnableFramebuffer(former);
            Rlgl.UnloadFramebuffer(buffer);
            Rlgl.UnloadTexture(texture);
        }
    }

    public void Dispose()
    {
        shelf.Clear();
        FreeSpares();
        Rlgl.UnloadVertexArray(corners);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        plain.Unload();
        full.Unload();
    }

    void FreeSpares()
    {
        foreach (var (texture, buffer, _, _) in spares)
        {
            Rlgl.UnloadFramebuffer(buffer);
            Rlgl.UnloadTexture(texture);
        }

        spares.Clear();
    }

    static byte[] Read(uint texture, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        var copy = Rlgl.ReadTexturePixels(texture, width, height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<byte>(copy, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(copy);
        return pixels;
    }

    void Start(DrawList list, in PaintTarget first)
    {
        Upload(list);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.EnableScissorTest();
        clips.Clear();
        layers.Clear();
        firstClipOfTarget = 0;
        Enter(first);
    }

    void Follow(DrawList list, in PaintTarget first)
    {
        var commands = list.Commands;
        var steps = plan.Steps;
        for (var i = 0; i < steps.Length; i++)
        {
            ref readonly var step = ref steps[i];
            ref readonly var command = ref commands[step.Command];
            switch (command.Kind)
            {
                case DrawKind.ClipIn:
                    clips.Add(command);
                    ApplyClips();
                    break;
                case DrawKind.ClipOut:
                    clips.RemoveAt(clips.Count - 1);
                    ApplyClips();
                    break;
                case DrawKind.GroupIn when FindSlots(commands, steps, i) is var end and > 0:
                    DrawSlots(steps);
                    i = end;
                    break;
                case DrawKind.GroupIn:
                    EnterGroup(command.Area);
                    break;
                case DrawKind.GroupOut:
                    LeaveGroup(step);
                    break;
                case DrawKind.TargetIn:
                    EnterTarget(command.Sheet, first);
                    break;
                case DrawKind.TargetOut:
                    Leave();
                    break;
                default:
                    Draw(step, shelf.Bring(step.Texture!), command.FromStage);
                    break;
            }
        }

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void Upload(DrawList list)
    {
        plan.Make(list);
        var vertices = list.Vertices;
        var indices = plan.Indices;
        Rlgl.EnableVertexArray(corners);
        if (vertices.Length > vertexRoom)
        {
            if (vertexRoom > 0)
                Rlgl.UnloadVertexBuffer(vertexBuffer);

            vertexRoom = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(vertices.Length, 8192));
            vertexBuffer = Rlgl.LoadVertexBuffer(null, vertexRoom * sizeof(Vertex), true);
        }

        if (indices.Length > indexRoom)
        {
            if (indexRoom > 0)
                Rlgl.UnloadVertexBuffer(indexBuffer);

            indexRoom = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(indices.Length, 16384));
            indexBuffer = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), true);
        }

        attributesFrom = -1;
        fixed (Vertex* data = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);

        fixed (ushort* data = indices)
            Rlgl.UpdateVertexBufferElements(indexBuffer, data, indices.Length * sizeof(ushort), 0);
    }

    void Draw(in PaintStep step, uint texture, in Matrix3x2 fromStage, Vector2? groupShift = null)
    {
        if (scissor.Width == 0 || scissor.Height == 0)
            return;

        // A change of blending leaves no shader bound, so it comes first.
        if (step.Multiplies)
            Rlgl.SetBlendFactors(DestinationColor, OneMinusSourceAlpha, Add);

        Rlgl.SetBlendMode(step.Multiplies ? BlendMode.Custom : BlendMode.AlphaPremultiply);
        var program = firstClip == ShapeClip.None && secondClip == ShapeClip.None && step.Sweep == default ? plain : full;
        Rlgl.EnableShader(program.Id);
        program.SetView(target.View, groupShift);
        if (program == full)
        {
            program.SetClips(firstClip, secondClip);
            program.SetSweep(step.Sweep, fromStage);
        }

        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture);
        Rlgl.EnableVertexArray(corners);
        ReadFrom(step.FirstVertex);
        Rlgl.DrawVertexArrayElements(step.FirstIndex, step.IndexCount, null);
        Batches++;
    }

    /// <summary>Indices are small numbers: they count from here.</summary>
    void ReadFrom(int vertex)
    {
        if (attributesFrom == vertex)
            return;

        attributesFrom = vertex;
        var start = vertex * sizeof(Vertex);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        Rlgl.SetVertexAttribute(0, 2, Float, false, sizeof(Vertex), start);
        Rlgl.SetVertexAttribute(1, 2, Float, false, sizeof(Vertex), start + 8);
        Rlgl.SetVertexAttribute(2, 4, Byte, true, sizeof(Vertex), start + 16);
        Rlgl.SetVertexAttribute(3, 4, Byte, true, sizeof(Vertex), start + 20);
        for (var i = 0u; i < 4; i++)
            Rlgl.EnableVertexAttribute(i);
    }

    void Enter(in PaintTarget next)
    {
        target = next;
        Rlgl.EnableFramebuffer(next.Buffer);
        Rlgl.Viewport(0, 0, next.Width, next.Height);
        ApplyClips();
    }

    /// <summary>Goes on elsewhere, without the clips that hold here.</summary>
    void EnterAside(in PaintTarget next)
    {
        layers.Push(new Layer(target, firstClipOfTarget));
        firstClipOfTarget = clips.Count;
        Enter(next);
    }

    void EnterTarget(RenderSheet? sheet, in PaintTarget window)
    {
        if (sheet is null)
        {
            EnterAside(window with { PixelsPerUnit = 1, Corner = default });
            return;
        }

        EnterAside(new PaintTarget(shelf.BufferOf(sheet), sheet.Texture.Handle, sheet.Width, sheet.Height, 1, default, true));
        Clear((0, 0, sheet.Width, sheet.Height), default);
    }

    /// <summary>A group is drawn on a clear sheet of the same shape, so that its pixels fall exactly where they will be shown.</summary>
    void EnterGroup(Area area)
    {
        var (texture, buffer) = TakeSpare(target.Width, target.Height);
        EnterAside(target with { Buffer = buffer, Texture = texture });
        Clear(target.PixelsOf(area.Grown(1)), default);
    }

    void LeaveGroup(in PaintStep step)
    {
        var group = target;
        Leave();
        Draw(step, group.Texture, default, Vector2.Zero);
        spares.Add((group.Texture, group.Buffer, group.Width, group.Height));
    }

    /// <summary>
    /// Finds groups that follow each other with nothing but pictures in them, such as cells that appear one by one, and gives each a place of
    /// its own on one sheet, since a change of sheets is dear. Answers the last step of the last one, or 0 when there are fewer than two.
    /// </summary>
    int FindSlots(ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<PaintStep> steps, int first)
    {
        slots.Clear();
        var (x, y, rowEnd, last) = (0, 0, 0, 0);
        while (first < steps.Length && commands[steps[first].Command] is { Kind: DrawKind.GroupIn } group)
        {
            var end = first + 1;
            while (commands[steps[end].Command].HasTriangles)
                end++;

            var pixels = target.PixelsOf(group.Area.Grown(1));
            if (x + pixels.Width > target.Width)
                (x, y) = (0, rowEnd);

            if (commands[steps[end].Command].Kind != DrawKind.GroupOut || x + pixels.Width > target.Width || y + pixels.Height > target.Height)
                break;

            slots.Add(new GroupSlot(first, end, (x, y, pixels.Width, pixels.Height), x - pixels.X, y - pixels.Y));
            (x, rowEnd, last, first) = (x + pixels.Width, Math.Max(rowEnd, y + pixels.Height), end, end + 1);
        }

        slotsEnd = rowEnd;
        return slots.Count > 1 ? last : 0;
    }

    void DrawSlots(ReadOnlySpan<PaintStep> steps)
    {
        var (texture, buffer) = TakeSpare(target.Width, target.Height);
        EnterAside(target with { Buffer = buffer, Texture = texture });
        var sheet = target;
        Clear((0, 0, sheet.Width, slotsEnd), default);
        foreach (var slot in slots)
        {
            target = sheet.Shifted(slot.ShiftX, slot.ShiftY);
            scissor = slot.Pixels;
            Cut(scissor);
            for (var i = slot.First + 1; i < slot.Last; i++)
                Draw(steps[i], shelf.Bring(steps[i].Texture!), default);
        }

        Leave();
        foreach (var slot in slots)
            Draw(steps[slot.Last], texture, default, new Vector2((float)slot.ShiftX / sheet.Width, (float)slot.ShiftY / sheet.Height));

        spares.Add((texture, buffer, sheet.Width, sheet.Height));
    }

    void Leave()
    {
        var layer = layers.Pop();
        firstClipOfTarget = layer.FirstClip;
        Enter(layer.Target);
    }

    (uint Texture, uint Buffer) TakeSpare(int width, int height)
    {
        for (var i = 0; i < spares.Count; i++)
        {
            var spare = spares[i];
            if (spare.Width != width || spare.Height != height)
                continue;

            spares.RemoveAt(i);
            return (spare.Texture, spare.Buffer);
        }

        return TextureShelf.MakeBuffer(width, height);
    }

    /// <summary>Upright clips are cut out by the card itself; turned or round ones and holes by the shader, which knows the last two of them.</summary>
    void ApplyClips()
    {
        var visible = new Area(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);
        (firstClip, secondClip) = (ShapeClip.None, ShapeClip.None);
        for (var i = firstClipOfTarget; i < clips.Count; i++)
        {
            var clip = clips[i];
            if (!clip.IsHole)
                visible = visible.Overlap(clip.Area);

            if (clip.IsHole || clip.Radius > 0 || clip.FromStage is { M12: not 0 } or { M21: not 0 })
                (firstClip, secondClip) = (secondClip, ToShape(clip));
        }

        scissor = target.PixelsOf(visible);
        Cut(scissor);
    }

    static void Cut((int X, int Y, int Width, int Height) pixels) => Rlgl.Scissor(pixels.X, pixels.Y, pixels.Width, pixels.Height);

    ShapeClip ToShape(in DrawCommand clip)
    {
        var (to, shape) = (clip.FromStage, clip.Shape);
        var pixelsPerUnit = target.PixelsPerUnit / MathF.Max(MathF.Sqrt(MathF.Abs(to.GetDeterminant())), 1e-6f);
        return new ShapeClip(
            new Vector3(to.M11, to.M21, to.M31), new Vector3(to.M12, to.M22, to.M32),
            new Vector4(shape.Center, shape.Width / 2, shape.Height / 2),
            new Vector4(clip.Radius, clip.IsHole ? -pixelsPerUnit : pixelsPerUnit, 0, 0));
    }

    void Clear((int X, int Y, int Width, int Height) pixels, Color color)
    {
        Cut(pixels);
        var bytes = color.Packed;
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        Cut(scissor);
    }

    readonly record struct Layer(PaintTarget Target, int FirstClip);

    /// <summary>A group from its first to its last step, its pixels on the sheet, and how far they lie from where they will be shown.</summary>
    readonly record struct GroupSlot(int First, int Last, (int X, int Y, int Width, int Height) Pixels, int ShiftX, int ShiftY);
}

using System.Numerics;
using Silk.NET.OpenGL;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// Executes draw lists on the graphics card. Everything that OpenGL wants upside down is turned here.
/// </summary>
sealed unsafe class Painter : IPainter, IDisposable
{
    /// <summary>Where nothing is drawn.</summary>
    static readonly Color ground = Color.Parse("#2B1526");

    readonly GL gl;
    readonly TextureShelf shelf;
    readonly StageCopy stageCopy;
    readonly WindowCopy windowCopy;
    readonly PaintPlan plan = new();
    readonly PaintProgram plain, toned, full;
    readonly Stack<Layer> layers = new();
    readonly List<DrawCommand> clips = [];
    readonly List<(uint Texture, uint Buffer, int Width, int Height)> spares = [];
    readonly List<GroupSlot> slots = [];
    readonly uint corners, vertexBuffer, indexBuffer;
    int stageVersion, slotsEnd;
    Stage? stage;

    /// <summary>What is painted of the window; the rest stays as it is.</summary>
    Area part = Area.Everywhere;

    // Where is being drawn, and what may be seen there.
    PaintTarget target;
    (int X, int Y, int Width, int Height) scissor;
    ShapeClip firstClip, secondClip;

    /// <summary>Only clips from here on count: those of the present target.</summary>
    int firstClipOfTarget;

    // How it is drawn just now.
    PaintProgram? program;
    bool? multiplies;

    public Painter(GL gl)
    {
        this.gl = gl;
        shelf = new TextureShelf(gl);
        stageCopy = new StageCopy(gl, shelf);
        windowCopy = new WindowCopy(gl, shelf);
        IsSlow = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal);
        (plain, toned, full) = (PaintProgram.MakePlain(gl), PaintProgram.MakeToned(gl), PaintProgram.MakeFull(gl));
        (corners, vertexBuffer, indexBuffer) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(corners);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        Describe(0, 2, VertexAttribPointerType.Float, 0);
        Describe(1, 2, VertexAttribPointerType.Float, 8);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, 16);
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, 20);

        void Describe(uint attribute, int parts, VertexAttribPointerType type, nint offset)
        {
            gl.VertexAttribPointer(attribute, parts, type, normalized: type != VertexAttribPointerType.Float, (uint)sizeof(Vertex), offset);
            gl.EnableVertexAttribArray(attribute);
        }
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Batches { get; private set; }
    public long BytesSent => shelf.BytesSent;

    /// <summary>There is no graphics card: the processor fills all pixels, and that is nearly all its work.</summary>
    public bool IsSlow { get; }

    /// <summary>Draws a frame into the window.</summary>
    public void Paint(DrawList list, Stage stage)
    {
        windowCopy.Miss();
        Paint(list, stage, 0, Area.Everywhere);
    }

    /// <summary>Draws a frame into the window that differs from the last one only in these parts.</summary>
    public void PaintChanges(DrawList list, Stage stage, ReadOnlySpan<Area> changes)
    {
        if (changes is [var all] && all == Area.Everywhere)
        {
            Paint(list, stage);
            return;
        }

        var (width, height) = ((int)stage.WindowSize.X, (int)stage.WindowSize.Y);
        Paint(list, stage, windowCopy.Take(width, height), windowCopy.IsCurrent ? changes : [Area.Everywhere]);
        windowCopy.Show(width, height);
    }

    /// <summary>What the window would show: RGBA, rows from the top.</summary>
    public byte[] TakePicture(DrawList list, Stage stage)
    {
        var (width, height) = ((int)stage.WindowSize.X, (int)stage.WindowSize.Y);
        var (texture, buffer) = shelf.MakeBuffer(width, height);
        Paint(list, stage, buffer, Area.Everywhere);
        var pixels = Read(width, height);
        shelf.Free(texture, buffer);

        // OpenGL tells the lowest row first.
        var (picture, row) = (new byte[pixels.Length], width * 4);
        for (var at = 0; at < pixels.Length; at += row)
            pixels.AsSpan(at, row).CopyTo(picture.AsSpan(pixels.Length - row - at));

        return picture;
    }

    public void TakeIn(Texture texture) => shelf.Bring(texture);

    public byte[] Paint(DrawList list, int width, int height)
    {
        var (texture, buffer) = shelf.MakeBuffer(width, height);
        var sheet = new PaintTarget(buffer, texture, width, height, 1, default, true);
        Start(list, sheet);
        Clear((0, 0, width, height), default);
        Follow(list);
        var pixels = Read(width, height);
        shelf.Free(texture, buffer);
        return pixels;
    }

    public void Dispose()
    {
        shelf.Clear();
        FreeSpares();
        gl.DeleteVertexArray(corners);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
        plain.Unload();
        toned.Unload();
        full.Unload();
    }

    byte[] Read(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.AsSpan());
        return pixels;
    }

    /// <summary>Draws these parts of a frame into a buffer of the window's size.</summary>
    void Paint(DrawList list, Stage stage, uint buffer, params ReadOnlySpan<Area> parts)
    {
        Batches = 0;
        this.stage = stage;
        var window = new PaintTarget(buffer, 0, (int)stage.WindowSize.X, (int)stage.WindowSize.Y, stage.PixelsPerUnit, stage.Corner, false);
        if (stageVersion != stage.Version)
        {
            stageVersion = stage.Version;
            FreeSpares();
        }

        Start(list, window);
        foreach (var area in parts)
        {
            part = window.Around(area);
            Clear(window.PixelsOf(part), ground);
            ApplyClips();
            Follow(list);
        }

        part = Area.Everywhere;
        shelf.Tidy();
    }

    void FreeSpares()
    {
        windowCopy.Free();
        stageCopy.Free();
        spares.ForEach(spare => shelf.Free(spare.Texture, spare.Buffer));
        spares.Clear();
    }

    void Start(DrawList list, in PaintTarget first)
    {
        Upload(list);
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.ScissorTest);
        (program, multiplies) = (null, null);
        clips.Clear();
        layers.Clear();
        firstClipOfTarget = 0;
        Enter(first);
    }

    void Follow(DrawList list)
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
                case DrawKind.GroupIn when !step.Area.Meets(part):
                    i = FindEnd(commands, steps, i);
                    break;
                case DrawKind.GroupIn:
                    EnterGroup(command.Area);
                    break;
                case DrawKind.GroupOut:
                    LeaveGroup(step);
                    break;
                case DrawKind.SheetIn when part != Area.Everywhere:
                    // Nothing on it has changed, and the part is one of the window.
                    while (commands[steps[i].Command].Kind != DrawKind.SheetOut)
                        i++;

                    break;
                case DrawKind.SheetIn:
                    EnterSheet(command.Sheet!);
                    break;
                case DrawKind.SheetOut:
                    Leave();
                    break;
                default:
                    Draw(step, step.Texture == Texture.Stage && stage is not null ? CopyStage(stage) : shelf.Bring(step.Texture!), command.FromStage);
                    break;
            }
        }
    }

    /// <summary>Nothing of what it shows has changed when only parts are painted. If several screens have such sides, those of the last one cover the others.</summary>
    uint CopyStage(Stage shown) => part == Area.Everywhere ? stageCopy.Take(target, shown) : stageCopy.Texture;

    void Upload(DrawList list)
    {
        plan.Make(list);
        gl.BindVertexArray(corners);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, list.Vertices, BufferUsageARB.StreamDraw);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, plan.Indices, BufferUsageARB.StreamDraw);
    }

    void Draw(in PaintStep step, uint texture, in Matrix3x2 fromStage, Vector2? groupShift = null)
    {
        if (scissor.Width == 0 || scissor.Height == 0 || !step.Area.Meets(part))
            return;

        if (multiplies != step.Multiplies)
        {
            multiplies = step.Multiplies;
            gl.BlendFunc(step.Multiplies ? BlendingFactor.DstColor : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        }

        var fitting = firstClip != ShapeClip.None || secondClip != ShapeClip.None || step.Sweep != default ? full : step.IsToned ? toned : plain;
        if (program != fitting)
            (program = fitting).Use();

        program.SetView(target.View, groupShift);
        if (program == full)
        {
            program.SetClips(firstClip, secondClip);
            program.SetSweep(step.Sweep, fromStage);
        }

        // Indices are small numbers: they count from the step's first vertex.
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.DrawElementsBaseVertex(
            PrimitiveType.Triangles, (uint)step.IndexCount, DrawElementsType.UnsignedShort, (void*)(step.FirstIndex * sizeof(ushort)), step.FirstVertex);
        Batches++;
    }

    void Enter(in PaintTarget next)
    {
        target = next;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, next.Buffer);
        gl.Viewport(0, 0, (uint)next.Width, (uint)next.Height);
        ApplyClips();
    }

    /// <summary>Goes on elsewhere, without the clips that hold here.</summary>
    void EnterAside(in PaintTarget next)
    {
        layers.Push(new Layer(target, firstClipOfTarget));
        firstClipOfTarget = clips.Count;
        Enter(next);
    }

    void EnterSheet(RenderSheet sheet)
    {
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

    /// <summary>The last step of a group that begins here.</summary>
    static int FindEnd(ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<PaintStep> steps, int first)
    {
        var end = first;
        for (var depth = 1; depth > 0;)
            depth += commands[steps[++end].Command].Kind switch { DrawKind.GroupIn => 1, DrawKind.GroupOut => -1, _ => 0 };

        return end;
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

        return shelf.MakeBuffer(width, height);
    }

    /// <summary>Upright clips are cut out by the card itself; turned or round ones and holes by the shader, which knows the last two of them.</summary>
    void ApplyClips()
    {
        var visible = part;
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

    void Cut((int X, int Y, int Width, int Height) pixels) => gl.Scissor(pixels.X, pixels.Y, (uint)pixels.Width, (uint)pixels.Height);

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
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        Cut(scissor);
    }

    readonly record struct Layer(PaintTarget Target, int FirstClip);

    /// <summary>A group from its first to its last step, its pixels on the sheet, and how far they lie from where they will be shown.</summary>
    readonly record struct GroupSlot(int First, int Last, (int X, int Y, int Width, int Height) Pixels, int ShiftX, int ShiftY);
}

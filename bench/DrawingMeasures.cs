/*
 * Compares the engine's way of drawing moving sprites with hand-written OpenGL in the same window.
 * `Take` raises the number of sprites step by step and times two pairs: whole frames by the clock,
 * and the work of the processor alone. `Swarm.Where` gives both sides the same places and turns
 * for a given second, `WriteByHand` turns them into corners in the shared array `corners`, and
 * `BareQuads` draws that array. The window has to exist before `BareQuads` is made, because that
 * one calls OpenGL in its constructor. At the end comes the memory that frames take once all is
 * warm.
 */
using System.Numerics;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Petalwheel.Bench;

/// <summary>Turned sprites of 40 units that all move: through scene, draw list and painter, and as the same quads in bare OpenGL.</summary>
static unsafe class DrawingMeasures
{
    const int Size = 40;
    static readonly Vector2 stage = Stage.UsualSize;
    /// <summary>
    /// Four corners for each of at most 5000 sprites. A higher count in `Take` needs a larger array
    /// here, and beyond 16384 quads the 16-bit indices of `BareQuads` would no longer reach all
    /// corners.
    /// </summary>
    static readonly Vertex[] corners = new Vertex[5000 * 4];
    static readonly GL gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));

    /// <summary>The rival paints all of each frame too.</summary>
    public static IEnumerable<Measure> Take()
    {
        using var loop = new GameLoop();
        using var window = new GameWindow(loop, "bench", stage, hidden: true) { PaintsOnlyChanges = false };
        var pixels = MakeDisc();
        var sprite = new Sprite("disc", new Vector2(Size), new Petalwheel.Engine.Texture("disc", Size, Size, pixels));
        // Stays below the window, whose OpenGL context its constructor uses.
        var bare = new BareQuads(pixels);
        var swarm = new SceneObject("Camera").Add<ViewCamera>().Object.Add<Swarm>();
        var measures = new List<Measure>();
        // The counts have to rise, because `Swarm.Fill` only adds sprites and never takes any
        // away.
        foreach (var (count, most) in new[] { (300, 0.2), (2000, 1), (5000, 2.5) })
        {
            swarm.Fill(count, sprite);
            var seconds = 0.0;
            Pace.WarmUp(() => window.Frame(seconds += 1 / 30.0));

            Pace.WarmUp(() => RivalFrame(bare, count, 0));
            // Measured by the clock, since `Finish` waits for the graphics card and waiting is no
            // work of this thread. Ours moves `seconds` on first, so the rival then draws the same
            // moment.
            var (ours, rival) = Pace.ByTheClock(() => OurFrame(window, seconds += 1 / 30.0), () => RivalFrame(bare, count, (float)seconds));
            // The goal is for the difference: if ours takes 3 ms and the rival 2.5 ms, the row
            // shows 0.5 ms.
            measures.Add(new Measure($"frame with {count} moving sprites, beyond bare OpenGL", ours - rival, null, "ms", most));
            (ours, rival) = Pace.Of(() => loop.RunFrame(1 / 30.0), () => WriteByHand(count, (float)seconds));
            measures.Add(new Measure($"scene and draw list of {count} sprites", ours, rival, "ms", most));
        }

        // Counts what this thread allocates and nothing that other threads do. The goal is 0, so a
        // single byte puts the row over it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            window.Frame(100 + i / 30.0);

        measures.Add(new Measure("memory taken in 600 frames of 5000 sprites", GC.GetAllocatedBytesForCurrentThread() - before, null, "bytes", 0));
        return measures;
    }

    static void OurFrame(GameWindow window, double seconds)
    {
        window.Frame(seconds);
        Finish();
    }

    static void RivalFrame(BareQuads bare, int count, float seconds)
    {
        WriteByHand(count, seconds);
        bare.Draw(corners.AsSpan(0, count * 4));
        Finish();
    }

    /// <summary>The same corners without any scene.</summary>
    static void WriteByHand(int count, float seconds)
    {
        for (var i = 0; i < count; i++)
        {
            var (at, turn) = Swarm.Where(i, seconds);
            var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
            // `x` and `y` reach from the centre to the middle of two edges, turned with the
            // sprite. Without a turn they are (20, 0) and (0, 20), so the first corner, `center -
            // x + y`, lies 20 units to the left and 20 up.
            var (center, x, y) = (stage / 2 + at * Visuals.PictureUnits, new Vector2(cosine, sine) * Size / 2, new Vector2(-sine, cosine) * Size / 2);
            Set(i * 4, center - x + y, 0, 0);
            Set(i * 4 + 1, center + x + y, 1, 0);
            Set(i * 4 + 2, center + x - y, 1, 1);
            Set(i * 4 + 3, center - x - y, 0, 1);
        }

        static void Set(int index, Vector2 place, float u, float v) => corners[index] = new Vertex(place.X, place.Y, u, v, uint.MaxValue);
    }

    /// <summary>Waits until the picture is complete, by asking for one of its pixels.</summary>
    internal static void Finish()
    {
        uint pixel;
        gl.ReadPixels(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
    }

    static byte[] MakeDisc()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            // Distance from the middle of the disc, which for 40 pixels lies at 19.5, between two
            // of them.
            var away = Vector2.Distance(new Vector2(i % Size, i / Size), new Vector2(Size / 2f - 0.5f));
            // All four channels get the same value, so the colour is already multiplied by its
            // alpha, as the blending in `Draw` expects. The edge fades over one pixel: full up to
            // a distance of 18, 127 at 18.5, and nothing from 19 on.
            pixels.AsSpan(i * 4, 4).Fill((byte)Math.Clamp((Size / 2f - 1 - away) * 255, 0, 255));
        }

        return pixels;
    }

    /// <summary>One buffer, one texture, one call.</summary>
    sealed class BareQuads
    {
        const string Corners = """
            #version 330
            layout(location = 0) in vec2 place;
            layout(location = 1) in vec2 spot;
            layout(location = 2) in vec4 color;
            uniform vec2 stage;
            out vec2 uv;
            out vec4 tint;
            void main()
            {
                gl_Position = vec4(place / stage * 2.0 - 1.0, 0.0, 1.0);
                uv = spot;
                tint = color;
            }
            """;

        const string Pixels = """
            #version 330
            in vec2 uv;
            in vec4 tint;
            uniform sampler2D picture;
            out vec4 result;
            void main()
            {
                result = texture(picture, uv) * tint;
            }
            """;

        /// <summary>
        /// These run before the body of the constructor, so the context must be current by then.
        /// </summary>
        readonly uint program = gl.CreateProgram(), array = gl.GenVertexArray(), buffer = gl.GenBuffer(), texture = gl.GenTexture();

        public BareQuads(byte[] picture)
        {
            foreach (var (type, code) in new[] { (ShaderType.VertexShader, Corners), (ShaderType.FragmentShader, Pixels) })
            {
                var shader = gl.CreateShader(type);
                gl.ShaderSource(shader, code);
                gl.CompileShader(shader);
                gl.AttachShader(program, shader);
            }

            gl.LinkProgram(program);
            gl.UseProgram(program);
            gl.Uniform2(gl.GetUniformLocation(program, "stage"), stage);

            gl.BindVertexArray(array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            // The offsets follow the layout of `Vertex`: place at byte 0, spot at 8, colour at 16.
            // They must change together with that struct. The colour's bytes are normalized, so
            // 255 reaches the shader as 1.
            gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), (void*)0);
            gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), (void*)8);
            gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(Vertex), (void*)16);
            for (var i = 0u; i < 3; i++)
                gl.EnableVertexAttribArray(i);

            // Two triangles for each quad, which share the corners 0 and 2. Quad 1 gives 4, 5, 6,
            // 4, 6, 7.
            var indices = Enumerable.Range(0, corners.Length / 4).SelectMany(static quad => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => (ushort)(quad * 4 + corner))).ToArray();
            // Bound while the vertex array is bound, which remembers it. That is why `Draw` binds
            // the array and no index buffer.
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices.AsSpan(), BufferUsageARB.StaticDraw);

            gl.BindTexture(TextureTarget.Texture2D, texture);
            // Without this the texture would be incomplete: the usual filter wants smaller levels,
            // and only level 0 is uploaded.
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
            gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Size, Size, 0, PixelFormat.Rgba, PixelType.UnsignedByte, picture);
        }

        public void Draw(ReadOnlySpan<Vertex> quads)
        {
            // The engine's frames use the same context in between, so all state that this drawing
            // relies on is set anew. A scissor left on would also confine the clearing.
            gl.Disable(EnableCap.ScissorTest);
            gl.Enable(EnableCap.Blend);
            gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.UseProgram(program);
            gl.BindTexture(TextureTarget.Texture2D, texture);
            gl.BindVertexArray(array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            gl.BufferData(BufferTargetARB.ArrayBuffer, quads, BufferUsageARB.StreamDraw);
            // Six indices for four corners: 300 sprites are 1200 corners and 1800 indices.
            gl.DrawElements(PrimitiveType.Triangles, (uint)(quads.Length / 4 * 6), DrawElementsType.UnsignedShort, (void*)0);
            SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
        }
    }

    sealed class Swarm : Component
    {
        readonly List<SpriteView> views = [];

        /// <summary>
        /// Depends on nothing but its arguments, so scene and rival agree without sharing state.
        /// Each sprite runs on an ellipse of its own, from 0.3 to 2.5 wide and 0.3 to 4.7 high,
        /// counted from the middle, and turns by 90 degrees a second.
        /// </summary>
        public static (Vector2 At, float Turn) Where(int number, float seconds)
        {
            var (sine, cosine) = MathF.SinCos(seconds + number * 0.37f);
            return (new Vector2(sine * (0.3f + number % 23 * 0.1f), cosine * (0.3f + number % 41 * 0.11f)), number * 7 + seconds * 90);
        }

        /// <summary>
        /// Fills up to `count`. Sprites from earlier calls stay and keep the picture they have.
        /// </summary>
        public void Fill(int count, Sprite sprite)
        {
            while (views.Count < count)
            {
                var view = new SceneObject("Piece").Add<SpriteView>();
                view.Sprite = sprite;
                views.Add(view);
            }
        }

        protected override void Update()
        {
            for (var i = 0; i < views.Count; i++)
            {
                var (at, turn) = Where(i, (float)Clocks.Game);
                views[i].Place.LocalPosition = new Vector3(at, 5);
                views[i].Place.LocalTurn = new Vector3(0, 0, turn);
            }
        }
    }
}

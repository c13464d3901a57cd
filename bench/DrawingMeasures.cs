using System.Numerics;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Raylib_cs;

namespace Petalwheel.Bench;

/// <summary>Turned sprites of 40 units that all move: through scene, draw list and painter, and with the window library's own calls.</summary>
static unsafe class DrawingMeasures
{
    const int Size = 40;
    static readonly Vector2 stage = Stage.UsualSize;
    static readonly Vertex[] corners = new Vertex[5000 * 4];

    public static IEnumerable<Measure> Take()
    {
        using var loop = new GameLoop();
        using var window = new GameWindow(loop, "bench", stage, hidden: true);
        var pixels = MakeDisc();
        var sprite = new Sprite("disc", new Vector2(Size), new Petalwheel.Engine.Texture("disc", Size, Size, pixels));
        var texture = Upload(pixels);
        var swarm = new SceneObject("Camera").Add<ViewCamera>().Object.Add<Swarm>();
        var measures = new List<Measure>();
        foreach (var (count, most) in new[] { (300, 0.2), (2000, 1), (5000, 2.5) })
        {
            swarm.Fill(count, sprite);
            var seconds = 0.0;
            WarmUp(() => window.Frame(seconds += 1 / 30.0));

            var (ours, rival) = Pace.Of(() => OurFrame(window, seconds += 1 / 30.0), () => RivalFrame(texture, count, (float)seconds));
            measures.Add(new Measure($"frame with {count} moving sprites", ours, rival, "ms", 1.2, IsRatio: true));
            WarmUp(() => WriteByHand(count, 0));
            (ours, rival) = Pace.Of(() => loop.RunFrame(1 / 30.0), () => WriteByHand(count, (float)seconds));
            measures.Add(new Measure($"scene and draw list of {count} sprites", ours, rival, "ms", most));
        }

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
            window.Frame(100 + i / 30.0);

        measures.Add(new Measure("memory taken in 600 frames of 5000 sprites", GC.GetAllocatedBytesForCurrentThread() - before, null, "bytes", 0));
        return measures;
    }

    /// <summary>Long enough for the compiler to have made its best of the code.</summary>
    static void WarmUp(Action frame)
    {
        for (var end = Environment.TickCount64 + 1000; Environment.TickCount64 < end;)
            frame();
    }

    static void OurFrame(GameWindow window, double seconds)
    {
        window.Frame(seconds);
        Finish();
    }

    static void RivalFrame(Texture2D texture, int count, float seconds)
    {
        Rlgl.DisableScissorTest();
        Rlgl.Viewport(0, 0, (int)stage.X, (int)stage.Y);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        var source = new Rectangle(0, 0, Size, Size);
        for (var i = 0; i < count; i++)
        {
            var (at, turn) = Swarm.Where(i, seconds);
            var target = new Rectangle(stage.X / 2 + at.X * Visuals.PictureUnits, stage.Y / 2 - at.Y * Visuals.PictureUnits, Size, Size);
            Raylib.DrawTexturePro(texture, source, target, new Vector2(Size / 2f), turn, Raylib_cs.Color.White);
        }

        Raylib.EndBlendMode();
        Raylib.EndDrawing();
        Finish();
    }

    /// <summary>The same corners without any scene.</summary>
    static void WriteByHand(int count, float seconds)
    {
        for (var i = 0; i < count; i++)
        {
            var (at, turn) = Swarm.Where(i, seconds);
            var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
            var (center, x, y) = (stage / 2 + at * Visuals.PictureUnits, new Vector2(cosine, sine) * Size / 2, new Vector2(-sine, cosine) * Size / 2);
            Set(i * 4, center - x + y, 0, 0);
            Set(i * 4 + 1, center + x + y, 1, 0);
            Set(i * 4 + 2, center + x - y, 1, 1);
            Set(i * 4 + 3, center - x - y, 0, 1);
        }

        static void Set(int index, Vector2 place, float u, float v) => corners[index] = new Vertex(place.X, place.Y, u, v, uint.MaxValue);
    }

    /// <summary>Waits until the picture is complete, by asking for its pixels.</summary>
    static void Finish() => Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));

    static Texture2D Upload(byte[] pixels)
    {
        fixed (byte* data = pixels)
        {
            var texture = Raylib.LoadTextureFromImage(new Image { Data = data, Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }
    }

    static byte[] MakeDisc()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var away = Vector2.Distance(new Vector2(i % Size, i / Size), new Vector2(Size / 2f - 0.5f));
            pixels.AsSpan(i * 4, 4).Fill((byte)Math.Clamp((Size / 2f - 1 - away) * 255, 0, 255));
        }

        return pixels;
    }

    sealed class Swarm : Component
    {
        readonly List<SpriteView> views = [];

        public static (Vector2 At, float Turn) Where(int number, float seconds)
        {
            var (sine, cosine) = MathF.SinCos(seconds + number * 0.37f);
            return (new Vector2(sine * (0.3f + number % 23 * 0.1f), cosine * (0.3f + number % 41 * 0.11f)), number * 7 + seconds * 90);
        }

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

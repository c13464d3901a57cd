/*
 * Compares what the window's painter shows with what it should show, on random scenes. One test
 * holds it against SoftPainter, the other holds many partial repaints against one full repaint of
 * the same list. Scribble makes the scenes from a seeded Random, so a scene named in a failure can
 * be drawn again. Both tests need a display and a hidden window before they can paint, and the
 * shared collection keeps them from running beside other tests of that collection.
 */
using System.Numerics;
using Petalwheel.Engine.Desktop;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Petalwheel.Engine.Tests;

[Collection(nameof(GameWindow))]
public class PainterTests
{
    static readonly Vector2 size = new(180, 320);

    /// <summary>The window's painter turns, joins and reorders what it draws; the other one goes through the list one pixel after the other.</summary>
    [Fact]
    public void The_graphics_card_shows_what_the_list_says()
    {
        // Disposal runs backwards, so the window goes before the loop, and the display goes last.
        using var display = VirtualDisplay.StartIfNeeded();
        using var loop = new GameLoop();
        loop.Stage.Fit(size, size);
        using var window = new GameWindow(loop, "test", size, hidden: true);
        Sprite[] sprites = [Sprite.Plain, MakeSprite("blue", 0x80800000), MakeSprite("green", 0xFF00FF00)];
        var soft = new SoftPainter();

        for (var seed = 0; seed < 20; seed++)
        {
            var list = new DrawList();
            Scribble(list, new Random(seed), sprites, depth: 0);

            var shown = loop.Painter.Paint(list, (int)size.X, (int)size.Y);
            var expected = soft.Paint(list, (int)size.X, (int)size.Y);

            // Blending may round differently, so a byte counts only if it is off by more than 3.
            // Of the 180 * 320 * 4 = 230,400 bytes, fewer than 2,304 may do so.
            var different = shown.Zip(expected).Count(pair => Math.Abs(pair.First - pair.Second) > 3);
            Assert.True(different < shown.Length / 100, $"Scene {seed}: {different} of {shown.Length} bytes differ");
        }
    }

    /// <summary>Only the parts of the window that change are painted again. One that was forgotten would still show what was there.</summary>
    [Fact]
    public void A_window_in_which_little_moves_looks_as_if_all_of_it_was_painted()
    {
        const int scenes = 10, frames = 16;
        // The stage is 180 wide, so a window of 260 leaves 40 on each side, which the quads in
        // sides fill from -40 to 0 and from 180 to 220.
        var wide = size with { X = 260 };
        using var display = VirtualDisplay.StartIfNeeded();
        using var loop = new GameLoop();
        loop.Stage.Fit(size, wide);
        using var window = new GameWindow(loop, "test", wide, hidden: true);
        var gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        var (painter, shown, list) = ((Painter)loop.Painter, new ShownFrame(), new DrawList());
        Sprite[] sprites = [Sprite.Plain, MakeSprite("blue", 0x80800000), MakeSprite("green", 0xFF00FF00)];
        Vertex[] sides =
        [
            new(-40, 320, 0.5f, 0, uint.MaxValue), new(0, 320, 0, 0, uint.MaxValue), new(0, 0, 0, 1, uint.MaxValue), new(-40, 0, 0.5f, 1, uint.MaxValue),
            new(180, 320, 1, 0, uint.MaxValue), new(220, 320, 0.5f, 0, uint.MaxValue), new(220, 0, 0.5f, 1, uint.MaxValue), new(180, 0, 1, 1, uint.MaxValue),
        ];
        var (one, other, painted) = (new SceneObject("one"), new SceneObject("other"), 0f);
        var sheet = new RenderSheet(100, 100);

        for (var seed = 0; seed < scenes; seed++)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                list.Clear();
                list.SheetIn(sheet);
                // The seed depends on the scene alone, so this part is the same in each of its
                // frames, both in the sheet and in the window. What differs comes from Move, from
                // the green square that grows at frame 5 and from the texture written at frame 8.
                Scribble(list, new Random(seed), sprites, depth: 0);
                list.SheetOut();
                Scribble(list, new Random(seed), sprites, depth: 0);
                list.Picture(new Brush(), new Sprite("figure", new Vector2(100), sheet.Texture), new Area(40, 200, 140, 300));
                list.Picture(new Brush(), sprites[2], new Area(0, 0, 30, frame < 5 ? 30 : 60));
                list.Quads(new Brush(), Texture.Stage, sides);
                // Each frame has a seed of its own, such as 2 * 16 + 3 = 35 for frame 3 of scene
                // 2. From frame 12 on, a resting picture changes its clip.
                Move(new Random(seed * frames + frame), goesOver: frame > 11);
                // A second still layer lies over the moving things, so a repainted part has to
                // restore what is above them as well as what is below.
                Scribble(list, new Random(~seed), sprites, depth: 0);

                // Letters are written on a texture that others show already.
                if (frame == 8)
                    sprites[1].Texture.Write(new PixelArea(0, 0, 8, 8), [.. Enumerable.Repeat((byte)(seed * 10), 8 * 8 * 4)]);

                // The same ShownFrame sees the frames one after the other, since it finds changes
                // against the frame before. Skipping one would leave the window and its record
                // apart.
                var changes = shown.FindChanges(list, loop.Stage);
                painter.PaintChanges(list, loop.Stage, changes);
                // Parts are cut to the window first, so that an area outside it doesn't count as
                // painted.
                foreach (var part in changes)
                    painted += part.Overlap(loop.Stage.Window) is { IsEmpty: false } area ? area.Width * area.Height : 0;
            }

            // The window must be read before the full repaint, which would cover up any part that
            // was forgotten.
            var inParts = Read();
            painter.Paint(list, loop.Stage);
            Assert.True(inParts.SequenceEqual(Read()), $"Scene {seed}");
        }

        // This is the mean share of the window painted per frame. Without the limit, a painter
        // that repainted everything each time would pass as well.
        Assert.InRange(painted / (scenes * frames * wide.X * wide.Y), 0, 0.5);

        // Something small that comes and goes, a clip that moves, and something that rests, but goes over from one clip to another.
        void Move(Random random, bool goesOver)
        {
            var brush = new Brush { Source = other, Color = Color.White.WithAlpha(0.7f), Place = Matrix3x2.CreateTranslation(random.Next(-40, 220), random.Next(320)) };
            // Between none and two pictures are drawn, so their number changes from frame to frame
            // and the commands after them shift.
            for (var i = random.Next(3); i > 0; i--)
                list.Picture(brush.Moved(new Vector2(i * 10)) with { Source = one }, sprites[random.Next(3)], Area.Around(new Vector2(20, 30)));

            list.ClipIn(brush, Area.Around(new Vector2(25)), radius: 4, hole: random.Next(20) == 0);
            list.Picture(brush, sprites[random.Next(3)], Area.Around(new Vector2(20, 30)));
            list.ClipOut();

            list.ClipIn(new Brush(), new Area(20, 20, 40, 40));
            list.Picture(new Brush(), sprites[1], new Area(30, 30, 50, 50));
            // The two pictures stay where they are; only the second one's clip changes, from 20 to
            // 40 on both axes to 25 to 45 across and 10 to 30 up.
            if (goesOver)
            {
                list.ClipOut();
                list.ClipIn(new Brush(), new Area(25, 10, 45, 30));
            }

            list.Picture(new Brush(), sprites[2], new Area(0, 0, 60, 60));
            list.Picture(new Brush(), sprites[0], new Area(0, 0, 60, 25));
            list.ClipOut();
        }

        byte[] Read()
        {
            // The window's own pixels are rounded differently from those of its copy.
            painter.PaintChanges(list, loop.Stage, []);
            var pixels = new byte[(int)wide.X * (int)wide.Y * 4];
            // ReadPixels takes what is bound, and 0 stands for the window's own framebuffer.
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            gl.ReadPixels(0, 0, (uint)wide.X, (uint)wide.Y, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.AsSpan());
            return pixels;
        }
    }

    /// <summary>
    /// Adds 25 random pictures, and after about one in eight a clip or a group with 25 more inside,
    /// down to depth 2. That averages 25 + 78 + 244 pictures, roughly. The order of the calls to
    /// random is part of the scene: one more or one fewer changes all that follows.
    /// </summary>
    static void Scribble(DrawList list, Random random, Sprite[] sprites, int depth)
    {
        for (var i = 0; i < 25; i++)
        {
            var center = new Vector2(random.Next(180), random.Next(320));
            var brush = new Brush
            {
                Place = Matrix3x2.CreateRotation(random.Next(4) == 0 ? random.NextSingle() * 6 : 0) * Matrix3x2.CreateTranslation(center),
                Color = new Color(random.NextSingle(), 1, random.NextSingle(), random.Next(2) == 0 ? 1 : 0.5f),
                Look = random.Next(6) switch
                {
                    0 => new Look("grey") { Grey = 1 },
                    1 => new Look("flash") { Flash = 0.5f },
                    2 => new Look("glow") { Glow = 1 },
                    3 => new Look("shade") { Multiplies = true },
                    _ => null,
                },
            };
            var area = Area.Around(new Vector2(random.Next(10, 60), random.Next(10, 60)));
            list.Picture(brush, sprites[random.Next(sprites.Length)], area);
            if (depth == 2 || random.Next(8) > 0)
                continue;

            if (random.Next(2) == 0)
            {
                // The radius is 0, 10 or 20, so square corners are tried too, and a third of the
                // clips cut a hole instead.
                list.ClipIn(brush, area.Grown(30), random.Next(3) * 10, hole: random.Next(3) == 0);
                Scribble(list, random, sprites, depth + 1);
                list.ClipOut();
            }
            else
            {
                list.GroupIn(new Brush { Color = Color.White.WithAlpha(0.6f) });
                Scribble(list, random, sprites, depth + 1);
                list.GroupOut();
            }
        }
    }

    static Sprite MakeSprite(string name, uint color)
    {
        var pixels = new byte[16 * 16 * 4];
        // Red is the lowest byte and alpha the highest, and colours are premultiplied: 0x80800000
        // is blue at half alpha, with its blue halved as well.
        System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(color);
        return new Sprite(name, new Vector2(16), new Texture(name, 16, 16, pixels));
    }
}

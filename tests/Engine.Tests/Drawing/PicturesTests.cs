/*
 * Checks the way from a picture file to a sprite and its pixels: size and borders, scale, loading
 * at once or beside the frame, making room, caching and broken files. Each test has its own
 * temporary folder with half.svg in it, and its own host whose Pictures look for files there. A
 * test first picks LoadAtOnce or LoadBeside if it needs pixels; after LoadBeside it has to run
 * frames, as Wait does, until they arrive.
 */
using System.Numerics;
using SkiaSharp;

namespace Petalwheel.Engine.Tests;

public sealed class PicturesTests : IDisposable
{
    /// <summary>
    /// The left 20 of 40 units are red and the rest is clear, so a test can tell the sides apart
    /// and find the edge between them.
    /// </summary>
    const string Half = """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"><rect width="20" height="20" fill="#FF0000"/></svg>""";

    readonly string folder = Directory.CreateTempSubdirectory("pictures").FullName;
    readonly TestHost host = new();

    public PicturesTests()
    {
        Write("half.svg", Half);
        host.Loop.Pictures.Find = new PictureFolder(folder).Find;
    }

    Pictures Pictures => host.Loop.Pictures;

    public void Dispose()
    {
        // The host goes first, since its pictures are read from the folder and may be cached in
        // it.
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_sprite_knows_its_size_borders_and_touchable_part_without_any_pixels()
    {
        // The columns have the order of Borders: left, top, right, bottom. The row counts although
        // it is written after the constructor made the PictureFolder.
        Write("slices.tsv", "file\tleft\ttop\tright\tbottom\tshadow\nhalf.svg\t1\t2\t3\t4\t5 6 0.3\n");

        var half = Pictures.Get("half")!;

        Assert.Equal(("half", new Vector2(40, 20), new Borders(1, 2, 3, 4)), (half.Name, half.Size, half.Borders));
        // Positions are shares of the size: 0.3 * 40 = 12 lies in the red half, 0.7 * 40 = 28 in
        // the clear one. The answer comes while the sprite still has the empty texture.
        Assert.Equal((1, 0), (half.AlphaAt(new Vector2(0.3f, 0.5f)), half.AlphaAt(new Vector2(0.7f, 0.5f))));
        Assert.Same(Texture.Empty, half.Texture);
    }

    [Theory]
    [InlineData(720, 1280, 40, 20)]
    [InlineData(1080, 1920, 60, 30)]
    [InlineData(540, 960, 30, 15)]
    public void Pixels_are_drawn_at_the_scale_of_the_stage(int windowWidth, int windowHeight, int width, int height)
    {
        // The window has to be fitted before Get, as its size sets the scale: 1080 / 720 = 1.5
        // makes 60 by 30 pixels out of 40 by 20.
        host.Loop.Stage.FitWindow(new Vector2(windowWidth, windowHeight));
        Pictures.LoadAtOnce();

        var half = Pictures.Get("half")!;

        // A clear rim of one pixel on each side adds the 2. The picture therefore starts at (1,
        // 1), its red half ends at column width / 2, and the next column is clear.
        Assert.Equal((width + 2, height + 2), (half.Texture.Width, half.Texture.Height));
        Assert.Equal(0xFF0000FFu, Pixel(half.Texture, 1, 1));
        Assert.Equal(0xFF0000FFu, Pixel(half.Texture, width / 2, height));
        Assert.Equal([0u, 0u, 0u], [Pixel(half.Texture, 0, 5), Pixel(half.Texture, width / 2 + 1, 5), Pixel(half.Texture, 5, height + 1)]);
    }

    /// <summary>Dropped, it would be freed by the painter, and all that is still on its way would show some other picture.</summary>
    [Fact]
    public void A_picture_that_arrives_leaves_the_clear_pixel_to_those_that_still_wait()
    {
        Pictures.LoadAtOnce();
        Assert.NotSame(Texture.Empty, Pictures.Get("half")!.Texture);
        Assert.False(Texture.Empty.IsDropped);
    }

    [Fact]
    public void PNG_and_WebP_can_be_cropped_sized_and_tinted()
    {
        foreach (var (ending, format) in new[] { ("png", SKEncodedImageFormat.Png), ("webp", SKEncodedImageFormat.Webp) })
        {
            using var bitmap = new SKBitmap(30, 20);
            bitmap.Erase(SKColors.White);
            // The inner block closes the file, so all of it is written before it is read.
            using (var stream = File.Create(Path.Combine(folder, $"white.{ending}")))
                bitmap.Encode(stream, format, 100);

            Pictures.LoadAtOnce();
            var file = PictureFile.At(Path.Combine(folder, $"white.{ending}"));

            // The crop leaves 30 - 10 - 10 = 10 by 20 - 10 = 10 pixels, which are drawn 50 wide;
            // the rim makes 52. White times the tint gives the plain green.
            var sprite = Pictures.Make(file with { Crop = new Borders(10, 0, 10, 10), Size = new Vector2(50), Tint = Color.Parse("#0f0") })!;

            Assert.Equal((new Vector2(50), 52), (sprite.Size, sprite.Texture.Width));
            Assert.Equal(0xFF00FF00u, Pixel(sprite.Texture, 25, 25));
        }
    }

    [Fact]
    public void Pixels_follow_beside_the_frame_and_again_after_a_resize()
    {
        Pictures.LoadBeside(Path.Combine(folder, "cache"));
        // The same sprite is kept throughout: its texture is exchanged when pixels arrive, so
        // nobody has to ask for it again.
        var half = Pictures.Get("half")!;
        Assert.True(Pictures.Busy);
        Wait();
        Assert.Equal(42, half.Texture.Width);

        host.Loop.DrawList.Picture(new Brush(), half, new Area(0, 0, 40, 20));
        host.Loop.Stage.FitWindow(Stage.UsualSize * 2);
        host.Frame();
        // The old pixels stay in place at first after a resize. Once the work is done, the last
        // size counts: 3 * 40 + 2 = 122.
        Assert.Equal(42, half.Texture.Width);
        host.Loop.Stage.FitWindow(Stage.UsualSize * 3);
        Wait();
        Assert.Equal(122, half.Texture.Width);
    }

    [Fact]
    public void What_stands_on_a_picture_is_not_seen_before_it()
    {
        Write("plate.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="1200"><filter id="f"><feGaussianBlur stdDeviation="40"/></filter><circle cx="600" cy="600" r="400" filter="url(#f)"/></svg>""");
        Pictures.LoadBeside(null);
        host.Loop.Assets.Add("Plate.xml", """<Picture><Picture sprite="plain" color="#00F" size="10"/></Picture>""");
        var plate = Pictures.Get("plate")!;
        host.Loop.Assets.Copy("Plate", Canvas.Make().Object)!.Get<Picture>()!.Sprite = plate;
        for (var isThere = false; !isThere;)
        {
            host.Frame();
            isThere = plate.Texture != Texture.Empty;
            // The inner picture is the only blue one, and blue is 0xFFFF0000 with red in the
            // lowest byte. It must be missing in each frame before the plate has its pixels and be
            // there in the very frame in which they arrive.
            Assert.Equal(isThere, host.Loop.DrawList.Vertices.ToArray().Any(static corner => corner.Color == 0xFFFF0000));
        }
    }

    [Fact]
    public void Pictures_unseen_for_long_make_room_and_come_back_when_they_are_drawn()
    {
        Pictures.LoadAtOnce();
        // With a budget of 0 nothing unseen may keep its pixels, yet the sprite itself stays valid
        // without them.
        Pictures.Budget = 0;
        var half = Pictures.Get("half")!;

        host.Run(5);
        Assert.Same(Texture.Empty, half.Texture);

        host.Loop.DrawList.Picture(new Brush(), half, new Area(0, 0, 40, 20));
        // The command must hold the texture that was just made again, not the empty one that the
        // sprite had when the call began.
        Assert.Same(half.Texture, host.Loop.DrawList.Commands[^1].Texture);
        Assert.Equal(42, half.Texture.Width);
    }

    /// <summary>A room has pixels for the view that a camera has of it, and gets more when it comes nearer.</summary>
    [Theory]
    [InlineData(1, 1.25f)]
    [InlineData(2, 2)]
    public void A_picture_in_the_world_is_as_sharp_as_it_is_near(float near, float scale)
    {
        Pictures.LoadAtOnce();
        var half = Pictures.Make(PictureFile.At(Path.Combine(folder, "half.svg")) with { IsZoomed = true })!;
        Draw(1);
        Draw(near);

        // Frame spans the share of the texture that the picture fills, so this product is its
        // width in pixels without the rest: 1.25 * 40 = 50 when seen at its own size, 2 * 40 = 80
        // when twice as near.
        Assert.Equal(scale * 40, half.Texture.Width * (half.Frame.Z - half.Frame.X), 3);

        void Draw(float size) => host.Loop.DrawList.Picture(new Brush { Place = Matrix3x2.CreateScale(size) }, half, new Area(0, 0, 40, 20));
    }

    /// <summary>What is too large to reach the painter within a frame comes in pieces, which show the same together. There are none where all is clear.</summary>
    [Theory]
    [InlineData("""<rect width="2400" height="1200" fill="#00FF00"/><circle cx="1200" cy="600" r="500" fill="#FF0000"/>""", 6)]
    [InlineData("""<circle cx="1200" cy="600" r="100" fill="#FF0000"/>""", 2)]
    public void A_large_picture_in_pieces_looks_like_the_whole(string drawing, int count)
    {
        Write("ground.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" width="2400" height="1200">{drawing}</svg>""");
        Pictures.LoadAtOnce();
        var file = PictureFile.At(Path.Combine(folder, "ground.svg")) with { IsZoomed = true };

        // The bent version has to come as a single command, so it serves as the whole to compare
        // with. The small circle touches only two pieces, and the clear ones give no command.
        var (whole, pieces) = (Look(file with { IsBent = true }, commands: 1), Look(file, commands: count));
        Assert.InRange(whole.Zip(pieces).Count(static pixel => Math.Abs(pixel.First - pixel.Second) > 4), 0, whole.Length / 1000);

        byte[] Look(PictureFile drawn, int commands)
        {
            var ground = Pictures.Make(drawn)!;
            return Photo.Take(host.Loop, 240, 120, list =>
            {
                list.Picture(new Brush(), ground, new Area(0, 0, 240, 120));
                // The commands are counted in the callback, where the list holds just this
                // picture.
                Assert.Equal(commands, list.Commands.Length);
            }).Pixels;
        }
    }

    [Theory]
    [InlineData("broken.svg", "<svg width='10' height='10'><rect")]
    [InlineData("sizeless.svg", "<svg xmlns='http://www.w3.org/2000/svg'><rect width='5' height='5'/></svg>")]
    [InlineData("broken.png", "no picture")]
    [InlineData("broken.webp", "")]
    public void A_broken_picture_gives_one_line_with_its_file(string name, string content)
    {
        Write(name, content);
        host.Expect(name);
        Pictures.LoadAtOnce();

        // Three tries on the same file must leave a single line, so a failure has to be
        // remembered. Get may give null for a broken file, and then there is nothing to draw.
        for (var i = 0; i < 3; i++)
        {
            if (Pictures.Get(Path.GetFileNameWithoutExtension(name)) is { } sprite)
                host.Loop.DrawList.Picture(new Brush(), sprite, new Area(0, 0, 10, 10));
        }

        Assert.Single(host.Lines, line => line.Message.Contains(name));
    }

    [Fact]
    public void What_took_long_to_draw_is_read_back_bit_by_bit()
    {
        var cache = new PictureCache(folder);
        var file = PictureFile.At(Path.Combine(folder, "half.svg"));
        using var picture = new OpenPicture(file with { Shadow = new SoftShadow(3, 2, 0.5f) });
        var raster = picture.Draw(1.5f);
        var key = cache.KeyOf(file, 1.5f);

        cache.Keep(key, raster);

        var read = cache.Find(key)!;
        Assert.Equal(raster.Pixels, read.Pixels);
        Assert.Equal((raster.Width, raster.Height, raster.Frame), (read.Width, read.Height, read.Frame));
        // The scale is part of the key; otherwise pixels made for 1.5 would be shown at 1.
        Assert.NotEqual(key, cache.KeyOf(file, 1));
    }

    /// <summary>
    /// Runs the host until nothing is left to load; it needs LoadBeside, where pixels arrive
    /// between frames.
    /// </summary>
    void Wait() => host.Await(() => !Pictures.Busy, "the pictures");

    void Write(string name, string content) => File.WriteAllText(Path.Combine(folder, name), content);

    /// <summary>
    /// Reads four bytes as one number with red lowest, so opaque red is 0xFF0000FF. Coordinates
    /// count the clear rim too.
    /// </summary>
    static uint Pixel(Texture texture, int x, int y) => BitConverter.ToUInt32(texture.Pixels[((y * texture.Width + x) * 4)..]);
}

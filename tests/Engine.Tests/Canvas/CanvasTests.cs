/*
 * Checks what the canvas draws and which object a touch meets, with fades, clips, drawing orders,
 * overlays, lines and vertex effects. Fill puts a plain coloured square in the middle of its
 * parent, and ColorAt runs a frame, paints the draw list in software on black and reads one pixel.
 * Unless a test fits the window anew, the middle of the stage is at 360, 640, and x and y count
 * from the bottom left.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class CanvasTests : IDisposable
{
    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_group_fades_as_one_picture()
    {
        var group = new SceneObject("group", host.Root).Add<GroupFade>();
        group.Alpha = 0.5f;
        Fill("a", group.Object, "#ff0000", 100);
        // Half of red over black: 255 * 0.5 is about 128, or 80 in hex.
        Assert.Equal("#800000", ColorAt(360, 640));

        Fill("b", group.Object, "#0000ff", 50);
        // Both squares cover the middle. Faded one by one they would let red shine through the
        // blue; faded as a group the front one hides the other first, and then the result is
        // halved. At x = 320 there is just the red one, since the blue spans 335 to 385.
        Assert.Equal("#000080", ColorAt(360, 640));
        Assert.Equal("#800000", ColorAt(320, 640));
    }

    /// <summary>What the front of a figure hides stays hidden.</summary>
    [Fact]
    public void A_figure_of_several_pictures_fades_as_one()
    {
        const string drawing = """<svg xmlns="http://www.w3.org/2000/svg" width="80" height="80"/>""";
        host.Loop.Assets.Add("back.svg", drawing);
        host.Loop.Assets.Add("front.svg", drawing);
        host.Loop.Assets.Add("doll.puppet", "canvas 80 80\norigin 40 40\nslot back back\nslot front front");
        var doll = new SceneObject("doll", host.Root).Add<Puppet>();
        doll.Data = host.Loop.Assets.Get<PuppetData>("doll");
        doll.Object.Add<GroupFade>().Alpha = 0.5f;
        host.Frame();

        // One group is opened for the whole figure and not one for each slot.
        Assert.Single(host.Loop.DrawList.Commands.ToArray(), static command => command.Kind == DrawKind.GroupIn);
    }

    [Fact]
    public void What_spills_is_seen_and_touched_outside_of_its_clips()
    {
        var window = Fill("window", host.Root, "#ffffff", 100);
        window.Object.Add<ClipBox>();
        var mask = Fill("mask", window.Object, "#0000ff", 400);
        mask.TakesTouches = true;
        // The window reaches from 310 to 410 and the mask from 160 to 560. So 260 lies on the mask
        // but outside the clip, where it may be neither seen nor touched.
        Assert.Null(host.Loop.Canvases.Top(new Vector2(260, 640)));

        mask.Object.Add<Spill>();
        Assert.Equal("#0000ff", ColorAt(260, 640));
        Assert.Equal(mask.Object, host.Loop.Canvases.Top(new Vector2(260, 640)));
    }

    /// <summary>So nothing that stands there can be pressed past a page.</summary>
    [Fact]
    public void What_takes_touches_on_all_of_the_stage_takes_those_beside_it_too()
    {
        // A window much wider than the stage leaves room on both sides, so points with a negative
        // x can be touched.
        host.Loop.Stage.FitWindow(new Vector2(1600, 900));
        var beside = new Vector2(-300, 640);
        // Moved 660 to the left of the middle: 360 - 660 = -300, right on the point that is
        // tested.
        var button = Fill("button", host.Root, "#0000ff", 100);
        (button.Box.AnchoredPosition, button.TakesTouches) = (new Vector2(-660, 0), true);
        var layer = new SceneObject("layer", host.Root);
        layer.Add<ClipBox>();
        layer.Box.Size = host.Loop.Stage.Size;
        // At 1200 the page ends at x = -240 and is lower than the stage, so it doesn't fill the
        // stage and the button stays within reach.
        var page = Fill("page", layer, "#ffffff", 1200);
        page.TakesTouches = true;
        Assert.Equal(button.Object, host.Loop.Canvases.Top(beside));

        // Now the page covers the stage exactly. It doesn't reach x = -300 and its layer clips it,
        // yet it takes the touch.
        page.Box.Size = host.Loop.Stage.Size;
        Assert.Equal(page.Object, host.Loop.Canvases.Top(beside));
    }

    [Fact]
    public void What_has_an_order_of_its_own_stays_in_its_clips_and_fades()
    {
        var window = Fill("window", host.Root, "#ffffff", 100);
        window.Object.Add<ClipBox>();
        window.Object.Add<GroupFade>().Alpha = 0.5f;
        var raised = Fill("raised", window.Object, "#0000ff", 400);
        raised.Object.Add<DrawOrder>().SortingOrder = 1;
        Fill("later", host.Root, "#ff0000", 400);

        // Order 1 lifts the blue above the later red, but it keeps the half fade of its window,
        // which gives an even mix of both. At 260 the window's clip still cuts it off and the red
        // shows alone.
        Assert.Equal("#7f0080", ColorAt(360, 640));
        Assert.Equal("#ff0000", ColorAt(260, 640));

        raised.Object.Get<DrawOrder>()!.SortingOrder = -1;
        // With -1 it is drawn before the red square, which covers it.
        Assert.Equal("#ff0000", ColorAt(360, 640));
    }

    [Fact]
    public void An_overlay_is_measured_in_real_pixels_above_everything()
    {
        // The stage is shown at half size here (640 / 1280), so one real pixel is two stage units.
        host.Loop.Stage.FitWindow(new Vector2(500, 640));
        Fill("below", host.Root, "#ff0000", 2000);
        var overlay = Canvas.Make("Overlay");
        overlay.InPixels = true;
        var notch = Fill("notch", overlay.Object, "#0000ff", 40);
        (notch.Box.Anchor, notch.Box.Pivot, notch.TakesTouches) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1), true);

        // The notch is 40 real pixels wide around x = 250, so it runs from 230 to 270, and it
        // hangs from the top edge at 640 down to 600. The samples lie one pixel to either side of
        // these edges.
        Assert.Equal(["#ff0000", "#0000ff", "#0000ff", "#ff0000"], new[] { 229, 231, 269, 271 }.Select(x => ColorAt(x, 601)));
        Assert.Equal("#ff0000", ColorAt(250, 599));
        // Touches come in stage units, where the 40 pixels are 80 units: 38 from the middle still
        // hits the notch and 42 misses it.
        Assert.Equal(notch.Object, host.Loop.Canvases.Top(new Vector2(360 + 38, 1280 - 78)));
        Assert.Null(host.Loop.Canvases.Top(new Vector2(360 + 42, 1280 - 78)));
    }

    [Fact]
    public void Lines_run_between_the_widgets_where_they_are_seen()
    {
        var (one, other) = (Fill("one", host.Root, "#000000", 10), Fill("other", host.Root, "#000000", 10));
        one.Box.AnchoredPosition = new Vector2(-200, 100);
        other.Box.AnchoredPosition = new Vector2(200, 100);
        // The line hangs below a widget that is itself off the middle, while its points are
        // positions in the scene. If they were taken as local ones, the line would be shifted by
        // its parent's place.
        var line = new SceneObject("line", one.Object).Add<Line>();
        line.SetPoints([one.Place.Position, other.Place.Position]);
        line.StartColor = line.EndColor = Color.Parse("#00ff00");

        // The line runs at y = 640 + 100 = 740. Eight pixels off it is still green, eleven off it
        // is black again.
        Assert.Equal(["#000000", "#00ff00", "#00ff00", "#000000"], new[] { 729, 732, 748, 751 }.Select(y => ColorAt(360, y)));
    }

    [Fact]
    public void An_effect_changes_the_corners_of_a_shape_that_draws_itself()
    {
        var frame = new SceneObject("frame", host.Root).Add<Frame>();
        frame.Box.Size = new Vector2(100);
        frame.Object.Add<Blue>();

        // The frame spans 310 to 410 with bars 10 wide, so 315 and 405 lie in the bars and 360 in
        // the gap between them.
        Assert.Equal(["#0000ff", "#000000", "#0000ff"], new[] { 315, 360, 405 }.Select(x => ColorAt(x, 640)));
    }

    /// <summary>
    /// Runs a frame on each call, so whatever was changed since the last one is in the picture.
    /// </summary>
    string ColorAt(int x, int y)
    {
        host.Frame();
        using var picture = new SoftPainter().Paint(host.Loop.DrawList, host.Loop.Stage, Color.Black);
        // The picture counts its rows from the top and the tests from the bottom: y = 0 is row
        // Height - 1.
        var pixel = picture.GetPixel(x, picture.Height - 1 - y);
        return $"#{pixel.Red:x2}{pixel.Green:x2}{pixel.Blue:x2}";
    }

    static Picture Fill(string name, SceneObject parent, string color, float size)
    {
        var picture = new SceneObject(name, parent).Add<Picture>();
        (picture.Sprite, picture.Color, picture.Box.Size) = (Sprite.Plain, Color.Parse(color), new Vector2(size));
        return picture;
    }

    /// <summary>Two upright bars.</summary>
    sealed class Frame : Graphic
    {
        protected override void Fill(DrawList list, in Brush brush)
        {
            list.Fill(brush, Bounds with { Right = Bounds.Left + 10 });
            list.Fill(brush, Bounds with { Left = Bounds.Right - 10 });
        }
    }

    sealed class Blue : VertexEffect
    {
        protected override void Edit(Span<Vertex> corners, in Matrix3x2 place)
        {
            // Comes out as #0000ff in the test above, so the bytes don't stand in the order of a
            // written #rrggbb colour.
            foreach (ref var corner in corners)
                corner.Color = 0xFFFF0000;
        }
    }
}

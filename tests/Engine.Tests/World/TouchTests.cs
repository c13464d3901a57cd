/*
 * Checks which scene object lies under a point of the screen, by its picture, its outline and the
 * order of drawing. The constructor sets up a tilted camera that looks at the origin and one
 * ring-shaped picture, which all tests share; At and AtWorld turn places in the world into screen
 * points and ask Touchables.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.World;

public sealed class TouchTests : IDisposable
{
    readonly TestHost host = new();

    public TouchTests()
    {
        var camera = new SceneObject("Camera").Add<ViewCamera>();
        camera.Place.Position = new(0, 10, -10);
        camera.Place.LocalTurn = new(45, 0, 0);
        // Any name yields the same ring. Its stroke reaches from 80 to 120 pixels off the middle,
        // so 0.78, which is 100 / 128 of half the width, hits the stroke, while the middle is a
        // hole.
        host.Loop.Pictures.Find = static _ => PictureFile.Of("ring.svg", """<svg width="256" height="256"><circle cx="128" cy="128" r="100" fill="none" stroke="#000" stroke-width="40"/></svg>"""u8.ToArray());
        host.Loop.Pictures.LoadAtOnce();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_thing_is_met_where_its_picture_is_and_the_nearer_one_first()
    {
        var (far, near) = (Ring("Far", 2), Ring("Near", 0));

        Assert.Equal(near, At(near, 0.78f, 0));
        Assert.Null(At(near, 0, 0));
        Assert.Equal(far, At(far, 0, 0.78f));

        // The two rings now cover each other almost exactly. The nearer one wins until the other
        // gets a higher SortingOrder, which counts for more than nearness; a hidden thing lets the
        // touch through.
        near.Place.Position = far.Place.Position + new Vector3(0, 0, -0.01f);
        Assert.Equal(near, At(far, 0.78f, 0));
        far.Get<SpriteView>()!.SortingOrder = 1;
        Assert.Equal(far, At(far, 0.78f, 0));
        far.Active = false;
        Assert.Equal(near, At(far, 0.78f, 0));
    }

    /// <summary>
    /// Two points and a radius make a line with round ends. The point (1.4, 0, 0) is 0.4 from the
    /// end at 1 and inside; (1.4, 0, 0.4) is about 0.57 from it and outside, where a square corner
    /// would still have been met.
    /// </summary>
    [Fact]
    public void An_outline_may_be_round_and_may_lie_on_the_ground()
    {
        var lawn = new SceneObject("Lawn");
        var shape = lawn.Add<TouchShape>();
        (shape.Outline, shape.LiesFlat, shape.Radius) = ([new(-1, 0), new(1, 0)], true, 0.5f);

        Assert.Equal(lawn, AtWorld(new(1.4f, 0, 0)));
        Assert.Equal(lawn, AtWorld(new(0, 0, 0.4f)));
        Assert.Null(AtWorld(new(0, 0, 0.6f)));
        Assert.Null(AtWorld(new(1.4f, 0, 0.4f)));

        host.Loop.Touchables.Only = static shape => shape.Object.Name != "Lawn";
        Assert.Null(AtWorld(default));
    }

    /// <summary>
    /// The bench has a shape but neither outline nor picture, so nothing is met at first. The copy
    /// hung below it afterwards has to count, and the bench is reported, not the copy.
    /// </summary>
    [Fact]
    public void A_thing_is_also_met_where_a_copy_hangs_that_came_later()
    {
        var bench = new SceneObject("Bench");
        bench.Add<TouchShape>();
        var picture = new SceneObject("Picture") { Active = false };
        picture.Add<SpriteView>().Sprite = host.Loop.Pictures.Get("ring");
        Assert.Null(At(bench, 0.78f, 0));

        picture.Copy(bench).Active = true;
        Assert.Equal(bench, At(bench, 0.78f, 0));
    }

    [Fact]
    public void Gestures_tell_what_was_tapped()
    {
        var ring = Ring("Ring", 0);
        SceneObject? tapped = null;
        host.Loop.Gestures.Tapped += gesture => tapped = gesture.Picked;

        host.PressWorld(ring.Place.ToWorldPoint(new(0.78f, 0, 0)));

        Assert.Equal(ring, tapped);
    }

    SceneObject Ring(string name, float z)
    {
        var ring = new SceneObject(name);
        ring.Place.Position = new(0, 0, z);
        ring.Add<SpriteView>().Sprite = host.Loop.Pictures.Get("ring");
        ring.Add<TouchShape>();
        return ring;
    }

    /// <summary>What is touched so far from the middle of a thing's picture.</summary>
    SceneObject? At(SceneObject thing, float right, float up)
    {
        var camera = host.Loop.Visuals.MainCamera!;
        return host.Loop.Touchables.At(camera.ToScreen(thing.Place.Position) + new Vector2(right, up) * camera.PixelsPerWorldUnit)?.Object;
    }

    SceneObject? AtWorld(Vector3 point) => host.Loop.Touchables.At(host.Loop.Visuals.MainCamera!.ToScreen(point))?.Object;
}

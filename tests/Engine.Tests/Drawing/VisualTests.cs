/*
 * Tests how a scene reaches the screen: camera projection, draw order, cards turned to the viewer,
 * emitters, ribbons and photographs. xUnit builds a new instance for each test, so each starts
 * with its own host and a camera pitched 30 degrees down, and only the static card is shared. A
 * test adds components to scene objects, moves time on with host.Frame or host.Run, and then reads
 * the camera, the component or the loop's draw list. The host is a field, so it exists before the
 * constructor makes the first scene object, and Dispose ends it.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class VisualTests : IDisposable
{
    static readonly Sprite card = new("card", new Vector2(128), Texture.White);

    readonly TestHost host = new();
    readonly ViewCamera camera;

    public VisualTests()
    {
        camera = new SceneObject("Camera").Add<ViewCamera>();
        camera.Place.Position = new Vector3(2, 3, -4);
        camera.Place.Turn = new Vector3(30, 0, 0);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_camera_finds_the_way_to_the_stage_and_back()
    {
        var point = new Vector3(1.5f, 0, 7);

        Assert.Equal(point, Round(camera.ToGround(camera.ToScreen(point))));
        // A point on the line of sight lands in the middle of the 720 by 1280 stage, however far
        // ahead it lies.
        Assert.Equal(new Vector2(360, 640), camera.ToScreen(camera.Place.Position + camera.Forward * 5));
        // One unit sideways is 128 pixels. One unit along the ground is seen at 30 degrees and so
        // covers 128 * sin 30 = 64.
        Assert.Equal(128, camera.ToScreen(Vector3.UnitX).X - camera.ToScreen(Vector3.Zero).X, 3);
        Assert.Equal(64, camera.ToScreen(Vector3.UnitZ).Y - camera.ToScreen(Vector3.Zero).Y, 3);
    }

    [Fact]
    public void The_size_of_a_camera_glides_between_fixed_steps()
    {
        new SceneObject("Zoom").Add<Zoom>().Camera = camera;
        host.FrameRate = 60;

        // Lets some fixed steps pass first, so the sampled frames lie within an even glide.
        host.Run(0.1);
        var sizes = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            host.Frame();
            sizes.Add(camera.Size);
        }

        // Six sizes give five differences. A step adds 1 and a frame shows 0.5 of it, so a fixed
        // step spans two frames at 60 a second, and the camera must blend between steps.
        Assert.All(sizes.Zip(sizes.Skip(1)), pair => Assert.Equal(0.5f, pair.Second - pair.First, 3));
    }

    [Fact]
    public void The_world_is_drawn_by_layer_then_order_then_from_afar_and_carried_things_with_their_carrier()
    {
        var near = Show("near", z: 1);
        var far = Show("far", z: 5);
        var table = Show("table", z: 3);
        table.Object.Add<GroundPoint>();
        var vase = Show("vase", z: 0, table.Object);
        // The local offset puts the vase at world z 3 - 2.5 = 0.5, nearer than "near" at 1. By its
        // own depth it would be drawn after "near"; the GroundPoint on its carrier keeps it right
        // behind the table in the order.
        vase.Place.LocalPosition = new Vector3(0, 1, -2.5f);
        var floor = Show("floor", z: 0);
        floor.SortingOrder = -1;
        var bubble = Show("bubble", z: 9);
        bubble.SortingLayer = SortingLayer.UI;

        host.Frame();
        // The floor at z 0 comes first only through its order of -1, and the bubble at z 9 comes
        // last only through its layer, so layer outranks order and order outranks distance.
        Assert.Equal([floor, far, table, vase, near, bubble], Drawn());

        table.Place.Position = new Vector3(0, 0, 0.5f);
        vase.Object.SetParent(null);
        // Without a carrier the vase is sorted by its own place: z 7 makes it the farthest, ahead
        // of "far" at 5.
        vase.Place.Position = new Vector3(0, 1, 7);
        host.Frame();
        Assert.Equal([floor, vase, far, near, table, bubble], Drawn());
    }

    /// <summary>
    /// At 128 pixels a unit, a roll of 90 degrees moves the X axis onto Y, and a half turn about Y
    /// only mirrors the card. A turn of 40 degrees does not narrow it: a scale of -2 still gives
    /// -256. M22 stays 128, so the camera's pitch does not flatten it either.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 128, 0, 0, 128)]
    [InlineData(0, 90, 1, 0, 128, -128, 0)]
    [InlineData(180, 0, 1, -128, 0, 0, 128)]
    [InlineData(40, 0, -2, -256, 0, 0, 128)]
    public void Things_in_the_world_face_the_camera(float turnY, float turnZ, float scaleX, float m11, float m12, float m21, float m22)
    {
        var thing = new SceneObject("Thing");
        thing.Place.LocalTurn = new Vector3(0, turnY, turnZ);
        thing.Place.LocalScale = new Vector3(scaleX, 1, 1);

        var place = camera.ToCard(thing.Place);

        // Adding 0 turns a negative zero left by the rounding into a plain zero.
        Assert.Equal([m11, m12, m21, m22], new[] { place.M11, place.M12, place.M21, place.M22 }.Select(number => MathF.Round(number) + 0));
    }

    [Fact]
    public void An_emitter_keeps_its_rate_bursts_each_round_and_starts_afresh_when_shown_again()
    {
        var emitter = new SceneObject("Petals").Add<Emitter>();
        (emitter.Sprite, emitter.Rate, emitter.Life, emitter.Duration) = (card, 20, new Vector2(0.5f), 1);
        emitter.Bursts.Add(new Burst { At = 0.2f, Count = 7 });

        host.Run(0.1);
        // 20 a second for 0.1 seconds makes 2. At 0.4 seconds there are 8 from the rate and 7 from
        // the burst, and none has reached its life of 0.5.
        Assert.Equal(2, emitter.Count);
        host.Run(0.3);
        Assert.Equal(15, emitter.Count);
        host.Run(1);
        // At 1.4 seconds only pieces born since 0.9 are left: 10 from the rate and 7 from the
        // second round's burst at 1.2. The tolerance allows for one piece at the edge.
        Assert.Equal(17, emitter.Count, 1.0);

        emitter.Object.Active = false;
        emitter.Object.Active = true;
        Assert.Equal(0, emitter.Count);
    }

    [Fact]
    public void A_single_puff_ends_with_its_object()
    {
        var dust = new SceneObject("Dust").Add<Emitter>();
        (dust.Sprite, dust.Rate, dust.Duration, dust.Looped, dust.DestroyWhenFinished) = (card, 0, 0.1f, false, true);
        dust.Bursts.Add(new Burst { Count = 5 });

        // Emission stops after 0.1 seconds, yet the object must stay until its last piece has
        // gone, or the puff would be cut short.
        host.Run(0.9);
        Assert.Equal(5, dust.Count);
        host.Run(0.3);
        Assert.False(dust.Exists());
    }

    [Fact]
    public void Pieces_and_ribbons_stay_in_the_world_while_their_object_flies()
    {
        var comet = new SceneObject("Comet");
        var petals = comet.Add<Emitter>();
        (petals.Sprite, petals.Rate, petals.Speed, petals.Size, petals.Life) = (card, 30, default, new Vector2(0.001f), new Vector2(10));
        comet.Add<Ribbon>().Width = 0.001f;
        for (var i = 0; i < 10; i++)
        {
            comet.Place.Position += Vector3.UnitX;
            host.Frame();
        }

        var (from, to) = (camera.ToScreen(Vector3.UnitX).X, camera.ToScreen(comet.Place.Position).X);
        Assert.All(host.Loop.DrawList.Commands.ToArray(), command =>
        {
            // The comet is at x 1 in the first frame and at x 10 in the last. Pieces that moved
            // along with it would shrink the area to its present place.
            Assert.Equal(from, command.Area.Left, 2f);
            Assert.Equal(to, command.Area.Right, 2f);
        });
    }

    [Fact]
    public void Frames_full_of_moving_things_take_no_memory()
    {
        var comet = new SceneObject("Comet");
        var petals = comet.Add<Emitter>();
        (petals.Sprite, petals.Rate, petals.AtEnd) = (card, 200, new SceneObject("Sparks").Add<Emitter>());
        petals.AtEnd.Sprite = card;
        comet.Add<Ribbon>();
        var line = new SceneObject("Line").Add<Line>();
        // Made once out here, since an array made inside the callback would itself count as memory
        // taken each frame.
        Vector3[] points = [default, Vector3.One, new(3, 0, 5)];
        new SceneObject("Zoom").Add<Zoom>().Camera = camera;
        host.Loop.Join(FramePhase.Tweens, () =>
        {
            comet.Place.Position = new Vector3(MathF.Sin((float)host.Clocks.Game), 0, 0);
            line.SetPoints(points);
        });
        // Lets buffers grow and first-time work finish before counting starts; the count covers
        // this thread only.
        host.Run(5);
        var before = GC.GetAllocatedBytesForCurrentThread();

        for (var i = 0; i < 100; i++)
            host.Frame();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_photograph_leaves_the_frame_alone()
    {
        Show("card", z: 0).Color = Color.Parse("#ff0000");
        camera.Place.Position = new Vector3(0, 0, -1);
        camera.Place.Turn = default;
        host.Frame();
        // A copy, so that it still holds the old vertices if the photograph writes to the draw
        // list.
        var before = host.Loop.DrawList.Vertices.ToArray();

        var photo = camera.Photograph();

        Assert.Equal((720, 1280), (photo.Width, photo.Height));
        // Row 640, column 360, four bytes a pixel: the middle, where the red card lies. The first
        // pixel is a corner the card does not reach, and it stays transparent.
        Assert.Equal([255, 0, 0, 255], photo.Pixels.AsSpan((640 * 720 + 360) * 4, 4).ToArray());
        Assert.Equal([0, 0, 0, 0], photo.Pixels.AsSpan(0, 4).ToArray());
        Assert.Equal(before, host.Loop.DrawList.Vertices.ToArray());
    }

    SpriteView Show(string name, float z, SceneObject? parent = null)
    {
        var view = new SceneObject(name, parent).Add<SpriteView>();
        view.Sprite = card;
        // The position is local, so for a thing with a parent z counts from the parent.
        view.Place.LocalPosition = new Vector3(0, 0, z);
        return view;
    }

    /// <summary>
    /// Names the view behind each draw command, in drawing order, so tests can compare order
    /// without looking at vertices.
    /// </summary>
    EngineObject?[] Drawn() => host.Loop.DrawList.Commands.ToArray().Select(command => command.Source).ToArray();

    static Vector3 Round(Vector3 point) => new(MathF.Round(point.X, 3), MathF.Round(point.Y, 3) + 0, MathF.Round(point.Z, 3));

    sealed class Zoom : Component
    {
        public ViewCamera Camera = null!;

        /// <summary>
        /// Changes the size in fixed steps only, so any value in between comes from the camera.
        /// </summary>
        protected override void UpdateFixed() => Camera.Size += 1;
    }
}

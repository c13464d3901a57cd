/*
 * Tests dressing, masking, moods, clips, springs and studio views on a figure made of coloured
 * rectangles. The constructor registers layers, SVG drawings, motions and a body as assets, then
 * copies the body, which needs them all. Draw adds a drawing, Wearable makes a garment for
 * Figure.Wear, and Picture runs a frame and returns the main camera's pixels as text. Many tests
 * compare two such texts, so whatever else stands before the camera must be inactive when they are
 * taken.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Figures;

/// <summary>A stick figure of two drawings: a body, and an arm that hangs beside it and has a sleeve to wear.</summary>
public sealed class FigureTests : IDisposable
{
    readonly TestHost host = new();
    readonly SceneObject body;

    public FigureTests()
    {
        host.Loop.Pictures.LoadAtOnce();
        var camera = new SceneObject("Camera").Add<ViewCamera>();
        camera.Place.Position = new Vector3(0, 0.5f, -10);
        camera.Size = 1;
        // The arm and the sleeve both name the Arm bone, so a sleeve can bend with the arm below
        // it; the trunk and the cap follow Root alone.
        host.Loop.Assets.Add("Avatar/Layers.json", """
            {"class":"SheetLayers","sheets":[
              {"name":"trunk","layer":1,"bones":[{"name":"Root","whole":true}]},
              {"name":"arm","layer":2,"bones":[{"name":"Arm"},{"name":"Root","whole":true}]},
              {"name":"sleeve","layer":3,"bones":[{"name":"Arm"},{"name":"Root","whole":true}]},
              {"name":"cap","layer":4,"bones":[{"name":"Root","whole":true}]}]}
            """);
        // The numbers are x, y, width and height on the 100 by 100 canvas. The arm spans x 70 to
        // 78 from y 20 down, so the joint at 74 24 sits in the middle of its upper end, and the
        // sleeve at 68 to 80 covers it there.
        Draw("figure", ("trunk", "#AA5500", 40, 20, 20, 80), ("arm", "#FFCC99", 70, 20, 8, 60));
        Draw("shirt", ("sleeve", "#3366CC", 68, 20, 12, 24));
        Draw("hat", ("cap", "#228833", 36, 10, 28, 20));
        // Covers the trunk's upper half, y 20 to 60. It serves as a mask and not as a garment, so
        // its part has no name.
        Draw("holes", ("", "#000000", 40, 20, 20, 40));
        host.Loop.Assets.Add("Clips.motion", "rest\n  Arm.turn: 0 0\nraise 1\n  Arm.turn: 0 0; 1 90\nswing 0.5 loop\n  Arm.turn: 0 0; 0.25 20; 0.5 0");
        host.Loop.Assets.Add("Body.xml", """
            <Object>
              <Skeleton canvas="100 100" origin="50 100"/>
              <BoneClips motions="Clips"/>
              <Object name="Root"><Bone joint="50 90"/><Object name="Arm"><Bone joint="74 24" soft="4"/></Object></Object>
              <Object name="Figure"><SheetFigure model="figure"/></Object>
            </Object>
            """);
        body = host.Loop.Assets.Copy("Body")!;
    }

    SheetFigure Figure => body.Child<SheetFigure>("Figure")!;
    BoneClips Clips => body.Get<BoneClips>()!;

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_order_of_dressing_does_not_show()
    {
        var (sleeve, cap) = (Wearable("shirt"), Wearable("hat"));
        Figure.Wear([sleeve, cap]);
        var picture = Picture();
        // Proves that the clothes show at all; otherwise two undressed pictures would pass as
        // equal. It also leaves the figure bare before it is dressed in the other order.
        Assert.NotEqual(picture, Bare());

        Figure.Wear([cap, sleeve]);
        Assert.Equal(picture, Picture());

        string Bare()
        {
            Figure.Wear([]);
            return Picture();
        }
    }

    [Fact]
    public void What_one_hides_under_a_cap_the_other_still_shows()
    {
        var other = host.Loop.Assets.Copy("Body")!.Child<SheetFigure>("Figure")!;
        // Both bodies stand in the same place, so only one may be active while a picture is taken.
        other.Object.Parent!.Active = false;
        var whole = Picture();

        Figure.OwnLook.SetPicture(SheetFigure.Mask, host.Loop.Assets.Get<Sprite>("holes"));
        Assert.NotEqual(whole, Picture());

        body.Active = false;
        other.Object.Parent!.Active = true;
        // The mask was set on the first figure's own look. Had it gone into something the copies
        // share, the second would show holes too.
        Assert.Equal(whole, Picture());
    }

    [Fact]
    public void A_coat_hides_the_sleeves_of_others_but_not_its_own()
    {
        Draw("coat", """data-covers="sleeve" """, ("cap", "#884422", 44, 30, 12, 40), ("sleeve", "#884422", 66, 20, 16, 50));
        Figure.Wear([Wearable("coat")]);
        var coat = Picture();

        Figure.Wear([Wearable("shirt"), Wearable("coat")]);
        // The shirt adds nothing to the picture because the coat covers sleeves, while the coat's
        // own sleeve is still drawn.
        Assert.Equal(coat, Picture());

        Figure.Hide("sleeve");
        // Hide, unlike covering, also takes away the sleeve of the coat itself.
        Assert.NotEqual(coat, Picture());
    }

    [Fact]
    public void A_figure_with_moods_can_be_dressed_like_her_and_keeps_its_face()
    {
        // The puppet names its bones "body" and "limb", where the figure has "Root" and "Arm";
        // Show hands over the map from Arm to limb.
        host.Loop.Assets.Add("Talker.puppet", "canvas 100 100\norigin 50 100\nbone body 50 90\nbone limb 74 24 body\nslot trunk none\nslot cap hat#cap body\nmotions Moods");
        host.Loop.Assets.Add("Moods.motion", "calm\n  cap.picture: 0 hat#cap\nrise\n  limb.turn: 0 40");
        var plain = host.Loop.Assets.Get<PuppetData>("Talker")!;
        Figure.Wear([Wearable("shirt"), Wearable("hat")]);
        // Only the puppet is to be photographed. The figure can still be dressed and read while it
        // is inactive.
        body.Active = false;

        var puppet = new SceneObject("Talker").Add<Puppet>();
        var still = Show("calm", []);
        // The other mood turns the limb by 40 degrees. The next check recolours the green of the
        // cap, which is the slot the puppet keeps as its own.
        Assert.NotEqual(still, Show("rise", []));
        Assert.NotEqual(still, Show("calm", new() { ["#228833"] = "#CC2244" }));

        Figure.Wear([Wearable("hat")]);
        Assert.NotEqual(still, Show("calm", []));
        Figure.Wear([Wearable("hat"), Wearable("shirt")]);
        // The same clothes in the other order must give the first picture again, pixel for pixel.
        Assert.Equal(still, Show("calm", []));

        string Show(string mood, Dictionary<string, string> colors)
        {
            // Starts from the plain data each time, so no earlier clothes or colours carry over.
            puppet.Data = plain.DressedLike(Figure, ["cap"], new Dictionary<string, string> { ["Arm"] = "limb" }, colors);
            puppet.Play(0, mood);
            return Picture();
        }
    }

    [Fact]
    public void A_limb_bends_at_its_joint_and_the_clip_tells_each_pass()
    {
        var before = Picture();
        // The part after the at sign, without the file ending, is enough to find the motion
        // "raise".
        Clips.Play(Clips.Find("Actions/1s/x/Base/x@raise.fbx")!);
        host.Run(1.1);
        // The motion lasts 1 second; at 1.1 the arm must hold its last key of 90 degrees.
        Assert.Equal(90, Figure.Object.Parent!.Child("Root/Arm")!.Place.LocalTurn.Z, 0.01f);
        Assert.NotEqual(before, Picture());

        var passes = 0;
        Clips.Play(Clips.Find("swing")!).Ended = () => passes++;
        host.Run(1.6);
        // A pass takes 0.5 seconds, so within 1.6 seconds passes end at 0.5, 1.0 and 1.5, and
        // Ended is called for each.
        Assert.Equal(3, passes);

        Clips.Play(Clips.Find("rest")!, fade: 0.2);
        host.Run(0.5);
        // Well after the fade of 0.2 seconds nothing of the swing may be left.
        Assert.Equal(before, Picture());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(60)]
    public void What_swings_comes_to_rest_however_wildly_it_was_moved(double frameRate)
    {
        host.FrameRate = frameRate;
        var arm = body.Child<Bone>("Root/Arm")!;
        arm.Object.Add<SpringBone>();
        for (var i = 0; i < 20; i++)
        {
            // Jumps to and fro: 0, 37, 74, 11, 48 and so on.
            body.Place.Position = new Vector3(i * 37 % 100, 0, 0);
            host.Frame();
        }

        host.Run(0.1);
        // The lower bound shows that the arm does swing, the upper one that wild moves do not
        // throw it beyond 30 degrees.
        Assert.InRange(MathF.Abs(arm.Swing), 0.1f, 30);
        host.Run(10);
        Assert.InRange(MathF.Abs(arm.Swing), 0, 0.1f);
    }

    [Fact]
    public void A_view_shows_its_studio_turns_it_and_keeps_no_picture_while_it_is_hidden()
    {
        host.Loop.Assets.Add("View.xml", """<FigureView size="200 200" distance="1.2" offset="0 0.5"/>""");
        var view = host.Open("View").Get<FigureView>()!;
        // Drops the old world place, so the body stands where the view's studio camera looks.
        body.SetParent(view.Container, keepWorldPlace: false);
        host.Frame();
        Assert.Contains(view.Photograph().Pixels, static value => value != 0);

        host.Drag("", new Vector2(300, 0));
        // While dragged, the turn may go past its limit of 35; once let go, it springs back to
        // exactly 35, and the figure faces the same way.
        Assert.InRange(view.Turn, 35.1f, 50);
        host.Run(0.5);
        Assert.Equal((35, 35), (view.Turn, Figure.Facing));

        view.Object.Active = false;
        host.Frame();
        // A camera with a Sheet draws into a picture instead of onto the screen. None may be left
        // once the view is hidden.
        Assert.DoesNotContain(host.Loop.Visuals.Cameras, static camera => camera.Sheet is not null);
        view.Object.Destroy();
        host.Frame();
        // The body hangs in the view's container, so it goes when the view is destroyed.
        Assert.False(body.IsAlive);
    }

    [Fact]
    public void A_view_that_was_hidden_comes_back_to_a_studio_of_its_own()
    {
        host.Loop.Assets.Add("View.xml", """<FigureView size="200 200"/>""");
        var former = host.Open("View").Get<FigureView>()!;
        former.Object.Active = false;
        var next = host.Loop.Assets.Copy("View", host.Canvas.Object)!.Get<FigureView>()!;
        // The second view is made while the first is hidden. If both had the same place, each
        // would photograph the other's figure once the first comes back.
        Assert.NotEqual(former.Studio.Place.Position, next.Studio.Place.Position);

        former.Object.Active = true;
        // Of all cameras only the main one may draw to the screen, though two studios are in use.
        Assert.Single(host.Loop.Visuals.Cameras, static camera => camera.Sheet is null);
    }

    SheetFigure Wearable(string model)
    {
        var part = new SceneObject(model, body).Add<SheetFigure>();
        part.Model = host.Loop.Assets.Get<SheetModel>(model);
        // Inactive, so the garment is not drawn as a figure of its own; Wear still reads its
        // model.
        part.Object.Active = false;
        return part;
    }

    string Picture()
    {
        // The frame makes changes of clothes, pose or mask take effect. It also moves time on by
        // one frame.
        host.Frame();
        return Convert.ToHexString(host.Loop.Visuals.MainCamera!.Photograph().Pixels);
    }

    void Draw(string name, params (string Place, string Color, int X, int Y, int Width, int Height)[] parts) => Draw(name, "", parts);

    /// <summary>
    /// Each part becomes a group with its place as the id, which ties it to the sheet of that name.
    /// The notes go into the svg element as extra attributes, such as the coat's data-covers.
    /// </summary>
    void Draw(string name, string notes, params (string Place, string Color, int X, int Y, int Width, int Height)[] parts) => host.Loop.Assets.Add($"{name}.svg",
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="0 0 100 100" {notes}>{string.Concat(parts.Select(static part =>
            $"""<g id="{part.Place}"><rect x="{part.X}" y="{part.Y}" width="{part.Width}" height="{part.Height}" fill="{part.Color}"/></g>"""))}</svg>""");
}

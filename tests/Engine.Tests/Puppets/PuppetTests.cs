/*
 * Checks puppets, figures built from bones, slots and pictures and moved by named animations on
 * numbered tracks. The constructor writes a base figure, two that inherit from it with 'like', and
 * their motions into the host's assets; Make wraps a figure's path in a template and copies it
 * onto a canvas. Tests play animations, let time pass, and look at joint places, at the events of
 * a play and its puppet, or at the draw list of a frame.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Puppets;

public sealed class PuppetTests : IDisposable
{
    readonly TestHost host = new();

    public PuppetTests()
    {
        foreach (var picture in (string[])["body", "arm", "face"])
            Assets.Add($"Roles/{picture}.svg", """<svg width="100" height="200"><g id="eyes"><rect x="40" y="20" width="20" height="10"/></g><rect width="10" height="10"/></svg>""");

        Assets.Add("Roles/hat.svg", """<svg width="30" height="10"/>""");
        Assets.Add("Roles/base.puppet", """
            canvas 100 200
            origin 50 190
            motions Roles/Moves
            bone body 50 100
            bone arm 70 50 body
            slot body body body
            slot arm arm arm
            slot eyes face#eyes body
            slot hat none body
            skin summer
              hat hat
            """);
        Assets.Add("Roles/doll.puppet", "like Roles/base\nbone arm 80 60");
        Assets.Add("Roles/wide.puppet", "like Roles/base\nslot arm arm arm over eyes");
        Assets.Add("Roles/Moves.motion", """
            wave 0.5
              arm.turn: 0 0; 0.5 90 Linear
              0.25 swish
            walk 0.4 loop
              body.y: 0 0; 0.2 10 Linear; 0.4 0 Linear
              tail.turn: 0 5
            blink 0.1
              eyes.alpha: 0 0
            turn 0.3 loop
              body.order: 0 1
              arm.color: 0 #ff0000
            """);
    }

    AssetSource Assets => host.Loop.Assets;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Joints_move_what_hangs_on_them()
    {
        var puppet = Make("Roles/doll");
        // Places count from the origin with y upwards: an arm at 80 60 and an origin at 50 190
        // give 80 - 50 = 30 and 190 - 60 = 130.
        Assert.Equal(new Vector2(30, 130), puppet.PlaceOf("arm"));

        puppet.Play(0, "walk", loop: true);
        puppet.Play(1, "wave");
        puppet.Advance(0.2);

        // Walk lifts the body by 10 at 0.2, and the arm goes with it. Wave turns the arm about its
        // own joint, so that joint stays where it is.
        Assert.Equal(new Vector2(30, 140), puppet.PlaceOf("arm"));
        Assert.Null(puppet.PlaceOf("tail"));
        puppet.TakeNativeSize();
        // The pivot is the origin as a share of the canvas: 50 / 100 across, and (200 - 190) / 200
        // from the bottom.
        Assert.Equal((new Vector2(100, 200), new Vector2(0.5f, 0.05f)), (puppet.Box.Size, puppet.Box.Pivot));
    }

    [Fact]
    public void Ends_are_told_by_the_play_then_by_the_puppet_and_never_inside_the_call()
    {
        var puppet = Make("Roles/doll");
        var heard = new List<string>();
        puppet.Completed += play => heard.Add($"puppet {play.Name}");
        puppet.Happened += heard.Add;

        puppet.Play(0, "walk").Completed += _ => heard.Add("replaced");
        puppet.Play(0, "wave").Completed += _ => heard.Add("play");
        Assert.Empty(heard);
        host.Run(3);
        Assert.Equal(["swish", "play", "puppet wave"], heard);

        heard.Clear();
        puppet.Play(0, "walk", loop: true);
        host.Run(1.3);
        // 1.3 / 0.4 gives three full rounds, and a loop completes at the end of each.
        Assert.Equal(["puppet walk", "puppet walk", "puppet walk"], heard);
    }

    [Fact]
    public void What_is_missing_completes_once_in_the_next_frame()
    {
        var puppet = Make("Roles/doll");
        var ends = 0;
        puppet.Play(0, "jump", loop: true).Completed += _ => ends++;
        puppet.Play(1, "jump").Completed += _ => ends++;

        host.Run(1);

        // Even the looping one completes only once, and two requests for the same missing name
        // write one line.
        Assert.Equal(2, ends);
        Assert.Single(host.Lines);
        Assert.Equal((false, 0.5), (puppet.Has("jump"), puppet.Length("wave")));
    }

    [Fact]
    public void Chains_run_a_thousand_rounds_without_drift()
    {
        var puppet = Make("Roles/doll");
        var rounds = 0;
        puppet.Play(0, "wave").Completed += Again;

        host.Run(500);

        // 500 seconds hold 1000 waves of 0.5. If each change lost one frame, a round would take 16
        // frames in place of 15 and only about 937 would fit.
        Assert.InRange(rounds, 999, 1000);

        void Again(PuppetPlay _)
        {
            rounds++;
            puppet.Play(0, "wave").Completed += Again;
        }
    }

    [Fact]
    public void A_queued_animation_waits_for_the_present_loop_and_its_delay()
    {
        var puppet = Make("Roles/doll");
        puppet.Play(0, "walk", loop: true);
        host.Run(0.5);
        // The round under way ends at 0.8, and the delay moves the change to 1.0; the checks at
        // 0.9 and 1.1 lie on either side.
        var next = puppet.Then(0, "wave", delay: 0.2);

        host.Run(0.4);
        Assert.Equal("walk", puppet.Current()!.Name);
        host.Run(0.2);

        Assert.Same(next, puppet.Current());
    }

    [Fact]
    public void A_picture_is_a_figure_of_one_piece()
    {
        Assets.Add("Motions/Puppets/Pictures.motion", "appear\n  .scale: 0 0.5; 0.4 1");
        Assets.Add("Spine/photo_1.svg", """<svg width="60" height="40"/>""");
        var puppet = Make("Spine/photo_1_SkeletonData");
        var done = false;

        puppet.TakeNativeSize();
        puppet.Play(0, "appear").Completed += _ => done = true;
        host.Run(0.5);

        Assert.Equal(new Vector2(60, 40), puppet.Box.Size);
        Assert.True(done);
    }

    [Fact]
    public void Pictures_on_a_large_canvas_are_cut_to_what_is_seen_and_stay_in_their_place()
    {
        host.Loop.Pictures.LoadAtOnce();
        var puppet = Make("Roles/doll");

        host.Frame();

        // The eyes are 20 wide, so a width under 40 singles them out. The hat, 30 wide, would
        // match too and make Single fail, but its skin is not put on.
        var eyes = host.Loop.DrawList.Commands.ToArray().Single(command => command.HasTriangles && command.Area.Width < 40);
        // The eyes' centre in the picture, 50 25, lies 0 across and 190 - 25 = 165 above the
        // origin, which stands at 360 640.
        Assert.InRange(eyes.Area.Center.X, 355, 365);
        Assert.InRange(eyes.Area.Center.Y, 640 + 160, 640 + 170);
        Assert.Null(puppet.Data!.Skins.Except(["summer"]).FirstOrDefault());
    }

    [Theory]
    [InlineData("Roles/doll", 0)]
    [InlineData("Roles/wide", 2)]
    public void A_part_can_be_drawn_above_the_next_one(string path, int placeOfArm)
    {
        host.Loop.Pictures.LoadAtOnce();
        Make(path).Play(0, "turn", loop: true);

        host.Frame();

        // Four corners make one picture, and the arm alone is red. Moving body up one place gives
        // arm, body, eyes, so 0; in wide, where arm lies over eyes, it gives eyes, body, arm, so
        // 2.
        var isRed = host.Loop.DrawList.Vertices.ToArray().Chunk(4).Select(corners => corners[0].Color == 0xff0000ff);
        Assert.Equal(placeOfArm, isRed.ToList().IndexOf(true));
    }

    [Fact]
    public void Thirty_talking_heads_take_no_time_and_no_memory()
    {
        var puppets = Enumerable.Range(0, 30).Select(_ => Make("Roles/doll")).ToArray();
        foreach (var puppet in puppets)
        {
            puppet.Play(0, "walk", loop: true);
            puppet.Play(1, "wave", loop: true);
            puppet.Play(2, "turn", loop: true);
        }

        host.RunSteadily(120);
        Assert.InRange(TestHost.Fastest(120, host.Frame), 0, 1);
    }

    Puppet Make(string path)
    {
        Assets.Add("Host.xml", $"""<Puppet data="{path}"/>""");
        return Assets.Copy("Host", Canvas.Make().Object)!.Get<Puppet>()!;
    }
}

/*
 * Checks how a MotionPlayer reads motion text and plays it on a tree of objects. The constructor
 * puts the Tip motions and a matching template into the host's assets; Make copies the template
 * onto a canvas and hands out the player and the two objects its motions move. Tests then play by
 * name, let time pass with host.Run, and read scale, alpha, position and the Bell's rings. A test
 * that puts its own text under the Tip names must do so before Make.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Motions;

/// <summary>
/// Gives motions something to reach on the player's own object: Volume is set by the key line
/// '.Bell.Volume', and Ring, though private, is called by name from lines such as 0.2 Ring('half').
/// </summary>
public sealed class Bell : Component
{
    public List<string> Rings { get; } = [];
    public float Volume { get; set; } = 1;

    void Ring(string what) => Rings.Add(what);
}

public sealed class MotionTests : IDisposable
{
    const string Tip = """
        # The tip above a task
        Open
          Bg.scale: 0 0.5; 0.2 1.1; 0.4 1 Linear
          Bg/Icon.y: 0 ~-30; 0.4 ~0 OutBack
          Bg/Icon.sprite: 0 plain; 0.2 none
          .Bell.Volume: 0 0; 0.4 1 Linear
          0.2 Ring('half')
        Close
          Bg.alpha: 0 1; 0.5 0
        Breathe loop
          Bg.scale: 0 1; 0.5 2 Linear; 1 1 Linear
          0 Ring('again')
        """;

    readonly TestHost host = new();

    public MotionTests()
    {
        Assets.Classes.Add(typeof(Bell));
        Assets.Add("Tip.motion", Tip);
        Assets.Add("Tip.xml", """
            <Object>
              <Bell/>
              <MotionPlayer motions="Tip"/>
              <Panel name="Bg" size="100 100"><Picture name="Icon" y="12"/></Panel>
            </Object>
            """);
    }

    AssetSource Assets => host.Loop.Assets;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_motion_moves_what_it_keys_calls_and_ends_once()
    {
        Assets.Copy("Tip", Canvas.Make().Object);
        var (player, bg, icon) = Make();
        var ends = 0;

        player.Play("Base Layer.Open").Then(() => ends++);
        // The first keys apply inside Play. The tilde counts from the template's value, so ~-30 on
        // a y of 12 gives -18.
        Assert.Equal((0.5f, -18), (bg.Place.LocalScale.X, icon.Box.AnchoredPosition.Y));
        Assert.Equal("plain", icon.Get<Picture>()!.Sprite!.Name);
        host.Run(0.3);
        // At 0.3 the scale is halfway between 1.1 and 1, and the volume has reached 0.3 / 0.4 =
        // 0.75.
        Assert.Equal((1.05f, 0.75f), (bg.Place.LocalScale.X, player.Get<Bell>()!.Volume));
        host.Run(2);

        Assert.Equal((1, 12), (bg.Place.LocalScale.X, icon.Box.AnchoredPosition.Y));
        Assert.Equal((1, "half"), (ends, player.Get<Bell>()!.Rings.Single()));
        // Progress goes on counting past the end, 2.3 / 0.4 = 5.75, but the finished motion no
        // longer writes, so the scale of 3 set from outside stays.
        Assert.True(player.Current!.Progress > 5);
        bg.Place.LocalScale = new Vector3(3);
        host.Run(0.1);
        Assert.Equal(3, bg.Place.LocalScale.X);
    }

    [Fact]
    public void The_end_is_told_once_also_at_speed_and_after_a_rest()
    {
        var (player, bg, _) = Make();
        var heard = new List<string>();
        player.Ended += heard.Add;
        host.Clocks.Scale = 8;
        player.Play("Close");
        // At scale 8 this frame covers about 0.27 of the motion's 0.5 seconds, so it is switched
        // off before its end and has to finish once it is back.
        host.Frame();
        player.Object.Active = false;
        host.Run(3);
        Assert.Empty(heard);

        player.Object.Active = true;
        host.Run(3);

        Assert.Equal(["Close"], heard);
        Assert.Equal(0, bg.Get<Picture>()!.Alpha);
    }

    /// <summary>The frames until then add up to a hair less.</summary>
    [Fact]
    public void What_is_called_at_the_very_end_is_not_missed()
    {
        Assets.Add("Long.motion", "Open\n  5.2 Ring('over')\n");
        Assets.Add("Long.xml", "<Object><Bell/><MotionPlayer motions='Long' start='Open'/></Object>");
        var bell = Assets.Copy("Long")!.Get<Bell>()!;
        host.Run(6);
        Assert.Equal(["over"], bell.Rings);
    }

    [Fact]
    public void Loops_go_on_and_a_replaced_motion_never_ends()
    {
        var (player, bg, _) = Make();
        var ends = 0;
        player.Play("Open").Then(() => ends++);
        player.Play("Breathe").Then(() => ends += 10);

        host.Run(2.5);

        // After 2.5 rounds of one second the scale is at its peak of 2, and Ring has been called
        // at 0, 1 and 2. The loop's Then ran once and added 10; that of the replaced motion never
        // ran.
        Assert.Equal((10, 2), (ends, bg.Place.LocalScale.X), (one, other) => one.Item1 == other.Item1 && MathF.Abs(one.Item2 - other.Item2) < 0.1f);
        Assert.Equal(3, player.Get<Bell>()!.Rings.Count);
        player.Stop();
        // Stopping gives back the template's scale, not the last one shown.
        Assert.Equal(1, bg.Place.LocalScale.X);
    }

    [Fact]
    public void Backwards_and_faded_motions_start_where_they_should()
    {
        var (player, bg, _) = Make();
        player["speed"] = -1;
        player.Play("Close");
        // Backwards, Close starts on its last key, alpha 0, and runs to its first.
        Assert.Equal(0, bg.Get<Picture>()!.Alpha);
        host.Run(1);
        Assert.Equal(1, bg.Get<Picture>()!.Alpha);

        player.Speed = 1;
        bg.Place.LocalScale = new Vector3(5);
        player.Play("Breathe", fade: 0.5);
        // The fade begins from the scale it finds, 5, and is over by the end of Breathe's first
        // round, where the scale is 1.
        Assert.Equal(5, bg.Place.LocalScale.X);
        host.Run(1);
        Assert.InRange(bg.Place.LocalScale.X, 0.9f, 1.1f);
    }

    [Fact]
    public void A_start_motion_runs_at_each_appearance_from_the_template_s_values()
    {
        Assets.Add("Tip.xml", """<Object><Bell/><MotionPlayer motions="Tip" start="Open"/><Panel name="Bg" size="100 100"><Picture name="Icon" y="12"/></Panel></Object>""");
        var (player, bg, _) = Make();
        host.Run(1);
        player.Play("Close");
        host.Run(1);

        player.Object.Active = false;
        player.Object.Active = true;

        // Open has no key for alpha, so the 1 comes from the template and undoes Close; 0.5 is
        // Open's first key. Both hold before a frame has run.
        Assert.Equal((1, 0.5f), (bg.Get<Picture>()!.Alpha, bg.Place.LocalScale.X));
        host.Run(1);
        Assert.Equal(2, player.Get<Bell>()!.Rings.Count);
    }

    [Theory]
    [InlineData("Open\n  Bgg.scale: 0 1", "Tip.motion, line 2: Open: there is no 'Bgg' below Tip; did you mean 'Bg'?")]
    [InlineData("Open\n  Bg.scael: 0 1", "Tip.motion, line 2: Open: Bg has no 'scael'; did you mean 'scale'?")]
    [InlineData("Open\n  Bg.scale: 0 1; 1 2 OutBakc", "Tip.motion, line 2: there is no ease OutBakc; did you mean 'OutBack'?")]
    [InlineData("Open\n  Bg.scale: smooth 0 1 OutBack; 1 2", "Tip.motion, line 2: OutBack cannot stand here: a smooth curve runs through its keys by itself")]
    [InlineData("Open\n  0.2 Rang('x')", "Tip.motion, line 2: Open: nothing on Tip or above it can do 'Rang('x')'; did you mean 'Ring'?")]
    public void A_renamed_child_breaks_the_template_with_the_motion_s_line(string motion, string complaint)
    {
        host.Expect("Tip.motion, line 2");
        Assets.Add("Tip.motion", motion);

        Make();

        Assert.Contains(complaint, Assert.Single(host.Lines).Message);
    }

    (MotionPlayer Player, SceneObject Bg, SceneObject Icon) Make()
    {
        var tip = Assets.Copy("Tip", Canvas.Make().Object)!;
        return (tip.Get<MotionPlayer>()!, tip.Child("Bg")!, tip.Child("Bg/Icon")!);
    }
}

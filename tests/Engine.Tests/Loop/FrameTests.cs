/*
 * Checks what happens within a frame and in which order, by driving a simulated game through
 * TestHost. A test builds scene objects inside a host, lets frames pass with Frame or Run, and
 * compares what came of it with the expected order, counts or positions. The small components at
 * the end record what reaches them in counters or in a Heard list, which the test replaces with
 * its own after Add has returned. A frame lasts a thirtieth of a second unless a test sets
 * FrameRate.
 */
namespace Petalwheel.Engine.Tests;

public class FrameTests
{
    [Fact]
    public void A_frame_takes_its_steps_in_the_promised_order()
    {
        using var host = new TestHost();
        var heard = new List<string>();
        var button = new SceneObject("Button", Canvas.Make().Object);
        button.Box.Size = new(100, 100);
        button.Add<Picture>();
        button.Add<Button>().Clicked += Open;
        host.Frame();
        host.Down(button.Box.StageCenter);
        host.Frame();
        // These hooks join just before the last frame, so they write only for the frame under
        // test. The settling hook still appears twice in the expected list, since that phase runs
        // again after the end-of-frame waits.
        host.Loop.Join(FramePhase.Animation, () => heard.Add("animation"));
        host.Loop.Join(FramePhase.Settling, () => heard.Add("layout"));
        host.Loop.Join(FramePhase.Drawing, () => heard.Add("drawing"));

        host.Loop.Routines.NextFrame(() => heard.Add("call"));
        host.Up();
        host.Frame();

        Assert.Equal(
            ["click", "started", "fixed", "update", "tween's end", "call", "animation", "late", "destroyed", "layout", "end of frame", "layout", "drawing"],
            heard[heard.IndexOf("click")..]);

        void Open()
        {
            heard.Add("click");
            new SceneObject("Screen").Add<Tracer>().Heard = heard;
            // A tween of zero seconds still ends in the tween step and not inside this call;
            // otherwise its entry would stand right after the click.
            button.ScaleTo(2, 0).Then(() => heard.Add("tween's end"));
        }
    }

    [Fact]
    public void The_scale_of_time_moves_the_game_and_never_the_real_clock()
    {
        using var host = new TestHost { Clocks = { Scale = 0 } };
        var thing = new SceneObject("Thing");
        var (beats, heard) = (0, "");
        host.Loop.Routines.Every(0.1, 0.1, () => beats++, realTime: true);
        foreach (var (name, seconds) in (ReadOnlySpan<(string, double)>)[("a", 0.2), ("b", 0.1), ("c", 0.15)])
            thing.MoveTo(System.Numerics.Vector3.One, seconds).Then(() => heard += name);

        host.Run(1);
        Assert.Equal((10, "", 0), (beats, heard, thing.Place.Position.X));

        // One frame at scale 8 is 8/30, about 0.27 seconds of game time, which passes all three
        // ends at once. They are told in the order of starting, abc, and not of duration, which
        // would give bca.
        host.Clocks.Scale = 8;
        host.Frame();
        Assert.Equal("abc", heard);
    }

    [Fact]
    public void A_component_that_always_fails_stops_nobody_and_writes_one_line_a_second()
    {
        using var host = new TestHost();
        host.Expect("always");
        new SceneObject("Bad").Add<Failing>();
        var good = new SceneObject("Good").Add<Counting>();

        host.Run(2.9);

        Assert.Equal(host.Clocks.FrameNumber, good.Updates);
        // Lines come at about 0, 1 and 2 seconds. At thirty frames a second, 29 failures are kept
        // back between one line and the next, and the later line counts them.
        Assert.Equal(3, host.Lines.Count(line => line.Kind == LogKind.Exception));
        Assert.Contains("and 29 times", host.Lines[^1].Message);
    }

    [Fact]
    public void Whoever_listens_to_the_log_may_fail_and_write_himself()
    {
        using var host = new TestHost();
        host.Expect("always");
        host.Expect("I heard");
        // This listener writes to the log it listens to, so its own line must not come back to it
        // without end. The next one throws, and neither may stop the frame.
        host.Loop.Log.Written += line => Log.Error($"I heard {line.Message}");
        host.Loop.Log.Written += _ => throw new InvalidOperationException("deaf");
        new SceneObject("Bad").Add<Failing>();
        var good = new SceneObject("Good").Add<Counting>();

        host.Run(1);

        Assert.Equal(host.Clocks.FrameNumber, good.Updates);
        Assert.Contains(host.Lines, line => line.Message.StartsWith("I heard /Bad", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(60)]
    public void Fixed_steps_come_thirty_times_a_second_at_any_frame_rate(double rate)
    {
        using var host = new TestHost { FrameRate = rate };
        var counting = new SceneObject("Counting").Add<Counting>();

        // Four seconds hold 120 steps of a thirtieth: at 15 frames a second two fall in each
        // frame, at 60 one falls in every second frame.
        host.Run(4);

        Assert.Equal(120, counting.FixedUpdates);
    }

    [Fact]
    public void What_moves_in_fixed_steps_is_shown_between_them_and_jumps_when_written_elsewhere()
    {
        using var host = new TestHost { FrameRate = 60 };
        var glider = new SceneObject("Glider").Add<Gliding>();
        var seen = new List<float>();
        host.Loop.Join(FramePhase.Drawing, () => seen.Add(glider.Place.LocalPosition.X));

        for (var i = 0; i < 6; i++)
            host.Frame();

        // Steps of 1 come in every second frame here, and the frame between two steps shows the
        // midpoint, such as 0.5 between 0 and 1.
        Assert.Equal([0, 0, 0.5f, 1, 1.5f, 2], seen);
        // A write from outside a fixed step is read back at once, not blended with the step
        // before.
        glider.Place.LocalPosition = new(50, 0, 0);
        Assert.Equal(50, glider.Place.LocalPosition.X);
    }

    [Fact]
    public void The_game_is_paused_once_for_whatever_reasons()
    {
        using var host = new TestHost();
        var told = new List<bool>();
        host.Loop.App.Paused += told.Add;

        host.Loop.App.ReportFocus(false);
        host.Loop.App.ReportMinimised(true);
        host.Loop.App.ReportFocus(true);
        host.Frame();
        // Focus is back but the game is still minimised, so one reason remains and no second call
        // comes.
        Assert.Equal([true], told);

        host.Loop.App.ReportMinimised(false);
        host.Frame();
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void Closing_pauses_first_lets_the_game_run_on_for_a_second_and_then_takes_it_apart()
    {
        using var host = new TestHost();
        var heard = new List<string>();
        new SceneObject("Tracer").Add<LifeTracer>().Heard = heard;
        host.Frame();

        host.Loop.App.ReportFocus(false);
        host.Loop.App.ReportMinimised(true);
        host.Loop.App.Quit();
        host.Run(0.9);
        Assert.Equal(["paused"], heard);

        // The first check lies 0.9 seconds after Quit, this one 1.1, on either side of the
        // one-second limit. Lost focus, minimising and quitting together give a single pause.
        host.Run(0.2);
        Assert.Equal(["paused", "quit", "disabled", "destroyed"], heard);
    }

    sealed class Tracer : Component
    {
        public List<string> Heard = [];

        protected override void OnStarted()
        {
            Heard.Add("started");
            Run(AtTheEnd());
            new SceneObject("Passing").Add<Passing>().Heard = Heard;
        }

        protected override void Update() => Heard.Add("update");
        protected override void UpdateFixed() => Heard.Add("fixed");
        protected override void UpdateLate() => Heard.Add("late");

        IEnumerator<Wait> AtTheEnd()
        {
            yield return Wait.EndOfFrame;
            Heard.Add("end of frame");
        }
    }

    sealed class Passing : Component
    {
        public List<string> Heard = [];

        protected override void UpdateLate() => Object.Destroy();
        protected override void OnDestroyed() => Heard.Add("destroyed");
    }

    sealed class LifeTracer : Component
    {
        public List<string> Heard = [];

        protected override void OnPause(bool paused) => Heard.Add(paused ? "paused" : "resumed");
        protected override void OnQuit() => Heard.Add("quit");
        protected override void OnDisabled() => Heard.Add("disabled");
        protected override void OnDestroyed() => Heard.Add("destroyed");
    }

    sealed class Failing : Component
    {
        protected override void Update() => throw new InvalidOperationException("always");
    }

    sealed class Counting : Component
    {
        public long Updates, FixedUpdates;

        protected override void Update() => Updates++;
        protected override void UpdateFixed() => FixedUpdates++;
    }

    sealed class Gliding : Component
    {
        protected override void UpdateFixed() => Place.LocalPosition += new System.Numerics.Vector3(1, 0, 0);
    }
}

/*
 * Checks routines, which are iterators that pause at a Wait, and the timed calls of
 * host.Loop.Routines. Routines belong to a component, so tests start them on an empty Runner;
 * timed calls can stand alone or be given an owner. The tests let frames pass and then look at
 * what the bodies and calls left in captured variables.
 */
namespace Petalwheel.Engine.Tests;

public class RoutineTests
{
    [Fact]
    public void A_routine_runs_at_once_up_to_its_first_wait()
    {
        using var host = new TestHost();
        var runner = new SceneObject("Runner").Add<Runner>();
        var heard = "";

        runner.Run(Body());
        // The body has already added a. A wait of zero seconds still lasts until the next frame,
        // so b comes before c.
        heard += "b";
        host.Frame();

        Assert.Equal("abc", heard);

        IEnumerator<Wait> Body()
        {
            heard += "a";
            yield return Wait.Seconds(0);
            heard += "c";
        }
    }

    [Theory]
    [InlineData("end")]
    [InlineData("stop")]
    [InlineData("destroy")]
    [InlineData("error")]
    public void However_a_routine_ends_it_cleans_up_once(string how)
    {
        using var host = new TestHost();
        host.Expect("broken");
        var runner = new SceneObject("Runner").Add<Runner>();
        var cleaned = 0;

        var routine = runner.Run(Body());
        host.Frame();
        if (how == "stop")
            routine.Stop();
        if (how == "destroy")
            runner.Object.Destroy();
        host.Run(1);

        // Stopping or destroying leaves the body at its wait, so its finally runs only if the
        // iterator is disposed. After an error it has run already and must not count twice.
        Assert.Equal(1, cleaned);
        Assert.True(routine.IsDone);

        IEnumerator<Wait> Body()
        {
            try
            {
                yield return Wait.Seconds(0.5);
                if (how == "error")
                    throw new InvalidOperationException("broken");
            }
            finally
            {
                cleaned++;
            }
        }
    }

    [Fact]
    public void A_routine_stands_still_while_its_object_is_switched_off()
    {
        using var host = new TestHost();
        var runner = new SceneObject("Runner").Add<Runner>();
        var done = false;
        runner.Run(Body());

        host.Run(0.5);
        runner.Object.Active = false;
        host.Run(5);
        runner.Object.Active = true;
        // This makes 0.5 + 0.4 = 0.9 of the one second waited for; the five seconds switched off
        // do not count.
        host.Run(0.4);
        Assert.False(done);

        host.Run(0.2);
        Assert.True(done);

        IEnumerator<Wait> Body()
        {
            yield return Wait.Seconds(1);
            done = true;
        }
    }

    [Fact]
    public void Whoever_is_switched_off_in_the_very_frame_takes_no_step_that_was_due()
    {
        using var host = new TestHost();
        var (closer, screen) = (new SceneObject("Closer").Add<Runner>(), new SceneObject("Screen").Add<Runner>());
        var steps = 0;
        // Both waits end in the same frame, and Close, started first, switches the screen off
        // before Work has its turn.
        closer.Run(Close());
        screen.Run(Work());

        host.Run(2);
        Assert.Equal(0, steps);

        screen.Object.Active = true;
        host.Frame();
        Assert.Equal(1, steps);

        IEnumerator<Wait> Close()
        {
            yield return Wait.Seconds(1);
            screen.Object.Active = false;
        }

        IEnumerator<Wait> Work()
        {
            yield return Wait.Seconds(1);
            steps++;
        }
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    public void Calls_laid_out_from_one_moment_keep_their_times(double rate)
    {
        using var host = new TestHost { FrameRate = rate };
        var at = new List<double>();
        for (var i = 1; i <= 7; i++)
            host.Loop.Routines.After(i * 0.7, () => at.Add(host.Clocks.Game));

        host.Run(6);

        Assert.Equal(7, at.Count);
        // A call may come up to one frame after its time, but lateness must not add up: the
        // seventh, due at 4.9, has the same margin as the first. The tiny negative bound allows
        // for rounding.
        Assert.All(at.Select((time, index) => time - (index + 1) * 0.7), late => Assert.InRange(late, -1e-6, 1 / rate));
    }

    [Fact]
    public void Calls_follow_their_clock_their_owner_and_their_cancelling()
    {
        using var host = new TestHost();
        var owner = new SceneObject("Owner");
        var heard = "";
        var late = host.Loop.Routines.After(0.5, () => heard += "cancelled");
        host.Loop.Routines.After(0.5, () => heard += "real ", realTime: true);
        // Runs at 0.4, before the call it stops falls due at 0.5.
        host.Loop.Routines.After(0.4, late.Stop);
        host.Loop.Routines.After(0.5, () => heard += "owned", owner);
        var (repeated, frames) = (0, 0);
        host.Loop.Routines.Every(0.1, 0.1, () => repeated++, realTime: true);
        host.Loop.Routines.Every(0, 0, () => frames++, realTime: true);

        owner.Destroy();
        host.Clocks.Scale = 0;
        host.Run(1);
        Assert.Equal("real ", heard);
        // With game time standing, only real-time calls come: ten at 0.1 apart, and one in each of
        // the 30 frames for an interval of zero.
        Assert.Equal((10, 30), (repeated, frames));

        host.Clocks.Scale = 1;
        host.Run(1);
        Assert.Equal("real ", heard);
    }

    sealed class Runner : Component;
}

/*
 * Checks how a Cutscene keeps time, counts holds, reports its end and picks out map actors. Each
 * test opens a TestHost, builds a cutscene of ten seconds with Make, and lets time pass through
 * the host's frames.
 */
using Petalwheel.Story;

namespace Petalwheel.Tests.Story;

public class CutsceneTests
{
    [Fact]
    public void Two_holds_need_two_releases()
    {
        using var host = new TestHost();
        var cutscene = Make();
        cutscene.Play(false);
        cutscene.Pause();
        cutscene.Pause();

        // Each Pause adds a hold and each Play takes one off, so the first Play leaves the
        // cutscene paused at its old time.
        cutscene.Play(false);
        host.Run(1);
        Assert.Equal(CutsceneState.Paused, cutscene.State);

        cutscene.Play(false);
        host.Run(1);
        Assert.Equal(1, cutscene.RunningTime, 0.05);
    }

    [Fact]
    public void A_long_frame_ends_half_way_between_the_next_two_time_points()
    {
        using var host = new TestHost { FrameRate = 0.5 };
        var cutscene = Make();
        cutscene.timePoint = [1, 2, 3];
        cutscene.Play(false);
        cutscene.SetRunningTime(1.5f);

        // At 0.5 frames a second this frame lasts 2 seconds and would lead from 1.5 to 3.5. The
        // next two time points are 2 and 3, so it ends at 2.5.
        host.Frame();

        Assert.Equal(2.5f, cutscene.RunningTime);
    }

    [Fact]
    public void It_tells_its_end_once_at_its_end_and_at_every_stop()
    {
        using var host = new TestHost();
        var cutscene = Make();
        var ends = 0;
        cutscene.CutsceneFinished += _ => ends++;

        cutscene.Play(false);
        host.Run(11);
        Assert.Equal(1, ends);

        cutscene.Stop();
        cutscene.Play(true);
        Assert.Equal(2, ends);
        Assert.Equal(CutsceneState.Inactive, cutscene.State);
    }

    [Fact]
    public void The_map_actors_are_the_short_entries_that_begin_with_a_digit()
    {
        using var host = new TestHost();
        var cutscene = Make();
        cutscene.MapActors = ["3", "12_a", "12_walk", "Camera", "123456", ""];

        // "123456" and "12_walk" begin with a digit but are too long, while "12_a" is short enough
        // and is cut at the underscore.
        Assert.Equal(["3", "12"], cutscene.filterMapActors);
    }

    static Cutscene Make()
    {
        var cutscene = new SceneObject("T_task10001").Add<Cutscene>();
        cutscene.duration = 10;
        new SceneObject("Group", cutscene.Object).Add<TrackGroup>();
        return cutscene;
    }
}

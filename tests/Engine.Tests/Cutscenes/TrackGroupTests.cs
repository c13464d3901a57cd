/*
 * Drives a TrackGroup by steps, jumps and replays and compares the calls that its items receive.
 * Showcase builds one track of five items that all write to one shared list, which a test joins
 * into a string. A Spoken writes its bare name when it fires; the Lasting span writes + when it
 * starts, .s for a step and - at its end; both write ~ when taken back.
 */
namespace Petalwheel.Engine.Tests;

public class TrackGroupTests
{
    [Theory]
    [InlineData(0.4f)]
    [InlineData(5f)]
    public void Items_fire_in_the_order_of_time_then_of_their_tracks(float step)
    {
        using var host = new TestHost();
        var (group, heard) = Showcase();

        // The loop stops short of 5, so the call after it has to reach d5. With a step of 5 the
        // loop only calls StepTo(0), and that last call fires the other four items in one go.
        for (var time = 0f; time < 5; time = Math.Min(5, time + step))
            group.StepTo(time, step);
        group.StepTo(5, step);

        Assert.Equal("a0 b1 +s2 -s2 c4 d5", string.Join(' ', heard.Where(word => word != ".s")));
    }

    [Fact]
    public void A_jump_applies_what_lies_between_and_takes_it_back_on_the_way_back()
    {
        using var host = new TestHost();
        var (group, heard) = Showcase();
        // The jump to 3 passes over b1 without firing it, as it is skippable, and so the way back
        // has nothing of it to reverse.
        group.Object.Child<Spoken>("Track/b1")!.skippable = true;

        group.SetTime(3);
        group.SetTime(0.5f);

        Assert.Equal("a0 +s2 .s ~s2", string.Join(' ', heard));
        // The span ends at 2 + 2 = 4, the very time of c4, so Distinct keeps a repeated 4 from
        // mattering.
        Assert.Equal([2, 4], group.MilestonesBetween(0, 5).Distinct());
    }

    [Fact]
    public void Nothing_fires_after_a_stop_from_inside_an_item()
    {
        using var host = new TestHost();
        var (group, heard) = Showcase();
        group.Object.Child<Spoken>("Track/b1")!.Then = group.Stop;

        group.StepTo(5, 5);

        Assert.Equal("a0 b1", string.Join(' ', heard));
    }

    [Fact]
    public void A_replay_applies_only_outcomes()
    {
        using var host = new TestHost();
        var (group, heard) = Showcase();
        group.Object.Child<Spoken>("Track/c4")!.replayable = true;
        group.Object.Child<Lasting>("Track/s2")!.replayable = true;

        group.Replay();

        // Nothing is filtered out here, so the string also shows that a replay makes no Step call.
        Assert.Equal("+s2 -s2 c4", string.Join(' ', heard));
    }

    static (TrackGroup Group, List<string> Heard) Showcase()
    {
        var heard = new List<string>();
        var group = new SceneObject("Group").Add<TrackGroup>();
        var track = new SceneObject("Track", group.Object);
        track.Add<Track>();
        foreach (var name in (string[])["a0", "b1", "s2", "c4", "d5"])
        {
            TimelineItem item = name == "s2" ? new Lasting { length = 2 } : new Spoken();
            new SceneObject(name, track).Add(item);
            // The digit in the name is the time: "c4" gives '4' - '0' = 4.
            item.at = name[1] - '0';
            ((ISpeaking)item).Heard = heard;
        }

        return (group, heard);
    }

    interface ISpeaking
    {
        List<string> Heard { set; }
    }

    sealed class Spoken : TimelineItem, ISpeaking
    {
        public List<string> Heard { get; set; } = [];
        public Action? Then;

        protected override void Trigger()
        {
            Heard.Add(Object.Name);
            Then?.Invoke();
        }

        protected override void Reverse() => Heard.Add("~" + Object.Name);
    }

    sealed class Lasting : TimelineSpan, ISpeaking
    {
        public List<string> Heard { get; set; } = [];

        protected override void Trigger() => Heard.Add("+" + Object.Name);
        protected override void Reverse() => Heard.Add("~" + Object.Name);
        protected override void Step(float time, float delta) => Heard.Add(".s");
        protected override void End() => Heard.Add("-" + Object.Name);
    }
}

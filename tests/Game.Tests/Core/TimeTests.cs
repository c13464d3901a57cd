/*
 * Checks the ways in which work is put off, namely TimeModule's timers, MainThreadDispatcher's
 * queue and CommonUtil.DelayCall, and the game day of SystemClock. Tests call TimerTick or Update
 * by hand, or join them to the frame loop, and then compare when or how often the actions ran.
 */
namespace Petalwheel.Tests.Core;

public class TimeTests
{
    [Fact]
    public void A_timer_runs_its_action_one_frame_after_it_is_due_and_drops_the_overshoot()
    {
        using var game = new TestGame();
        var calls = new List<int>();
        var tick = 0;
        // The 0.5 seconds are passed at tick 3, with 0.6, and the action runs at tick 4. Counting
        // starts again from zero after tick 3, so the next runs come at 7 and 10. The closure
        // reads `tick` when it runs.
        TimeModule.Instance.SetTimeout(() => calls.Add(tick), 0.5f, loop: true);

        for (tick = 1; tick <= 10; tick++)
            TimeModule.Instance.TimerTick(0.2f);

        Assert.Equal([4, 7, 10], calls);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(60)]
    public void Everything_that_waits_a_second_comes_in_the_right_frame_at_any_rate(int framesInASecond)
    {
        using var game = new TestGame { FrameRate = framesInASecond };
        game.Loop.Join(FramePhase.Input, () =>
        {
            // Update is given the time on the clock, while TimerTick is given the length of the
            // step.
            MainThreadDispatcher.Instance.Update(game.Clocks.Game);
            TimeModule.Instance.TimerTick(game.Clocks.GameStep);
        });
        game.Run(7);
        var (begin, frames) = (game.Clocks.FrameNumber, new Dictionary<string, List<long>>());
        Action Note(string name) => () =>
        {
            if (!frames.TryAdd(name, [game.Clocks.FrameNumber - begin]))
                frames[name].Add(game.Clocks.FrameNumber - begin);
        };
        TimeModule.Instance.SetTimeout(Note("timer"), 1);
        TimeModule.Instance.SetTimeout(Note("repeating timer"), 1, loop: true);
        CommonUtil.DelayCall(1, Note("delayed call"));
        CommonUtil.DelayCall(0, Note("call without delay"));
        MainThreadDispatcher.Instance.ExecuteOnMainThread(Note("queued"));
        MainThreadDispatcher.Instance.ExecuteOnMainThread(Note("queued for later"), 1);

        game.Run(3.5);

        // A timer runs one frame after it is due, and a repeating one does not drift: at 15 frames
        // a second it runs in frames 16, 31 and 46. Delayed calls and the queue come in frame 15
        // itself, or in frame 1 without a delay.
        Assert.Equal([framesInASecond + 1], frames["timer"]);
        Assert.Equal([framesInASecond + 1, 2 * framesInASecond + 1, 3 * framesInASecond + 1], frames["repeating timer"]);
        Assert.Equal([framesInASecond], frames["delayed call"]);
        Assert.Equal([1], frames["call without delay"]);
        Assert.Equal([1], frames["queued"]);
        Assert.Equal([framesInASecond], frames["queued for later"]);
    }

    [Fact]
    public void A_waiting_action_that_takes_itself_back_takes_no_other_with_it()
    {
        using var game = new TestGame();
        var calls = "";
        void First()
        {
            calls += "a";
            // This removal happens while the waiting actions are being run, and it must not make
            // the run skip b or c.
            TimeModule.Instance.RemoveTimeaction(First);
        }

        TimeModule.Instance.ExecuteOnNextFrame(First);
        TimeModule.Instance.ExecuteOnNextFrame(() => calls += "b");
        TimeModule.Instance.ExecuteOnNextFrame(() => calls += "c");
        TimeModule.Instance.TimerTick(0.1f);

        Assert.Equal("abc", calls);
    }

    [Fact]
    public void An_action_has_one_timer_and_can_be_taken_back_when_it_is_due()
    {
        using var game = new TestGame();
        var calls = 0;
        void Count() => calls++;
        // Each use of Count makes a delegate, and those of the same method and closure are equal.
        // That is how the second SetTimeout and the removal can find the first timer.
        TimeModule.Instance.SetTimeout(Count, 0.1f);
        TimeModule.Instance.SetTimeout(Count, 5);
        Assert.Single(TimeModule.Instance.Functions);

        TimeModule.Instance.TimerTick(0.2f);
        TimeModule.Instance.RemoveTimeaction(Count);
        TimeModule.Instance.TimerTick(0.2f);
        Assert.Equal(0, calls);

        // A delay of 0 runs the action at once, without a tick.
        TimeModule.Instance.SetTimeout(Count, 0);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_failing_or_self_repeating_action_holds_nothing_up()
    {
        using var game = new TestGame();
        game.Expect("broken");
        var calls = 0;
        void Again()
        {
            calls++;
            // Queued during a tick, the action must wait for the next one; otherwise the first
            // TimerTick would never return.
            TimeModule.Instance.ExecuteOnNextFrame(Again);
        }

        TimeModule.Instance.ExecuteOnNextFrame(() => throw new InvalidOperationException("broken"));
        TimeModule.Instance.ExecuteOnNextFrame(Again);
        TimeModule.Instance.TimerTick(0.1f);
        TimeModule.Instance.TimerTick(0.1f);

        Assert.Equal(2, calls);
    }

    [Fact]
    public void Work_from_other_threads_arrives_on_the_main_thread_none_lost()
    {
        using var game = new TestGame();
        var dispatcher = MainThreadDispatcher.Instance;
        var (main, done) = (Environment.CurrentManagedThreadId, 0);
        // The threads only queue. `done` changes inside Update, on the main thread, so it needs no
        // lock; an action run elsewhere would add 0.
        Parallel.For(0, 1000, _ => dispatcher.ExecuteOnMainThread(() => done += Environment.CurrentManagedThreadId == main ? 1 : 0));
        // What is queued during an Update waits for the following one, hence 1000 and then 1001.
        dispatcher.ExecuteOnMainThread(() => dispatcher.ExecuteOnMainThread(() => done++));

        dispatcher.Update(0);
        Assert.Equal(1000, done);
        dispatcher.Update(0);
        Assert.Equal(1001, done);
    }

    [Fact]
    public void A_game_day_changes_at_eight_in_the_morning_UTC()
    {
        using var game = new TestGame();
        SystemClock.Init();
        // Eight o'clock is second 28800, so 28799 still belongs to the game day that began at
        // 28800 - 86400.
        SystemClock.SetServerTime(28799);

        Assert.False(SystemClock.Instance.SameDay(28800, 28799));
        Assert.Equal(28800 - 86400, SystemClock.ServerToday);
        game.Run(90.7);
        Assert.Equal(28799 + 90, SystemClock.ServerTime);
        Assert.Equal("2024-1-5", SystemClock.TimeFormate(new DateTime(2024, 1, 5)));
    }
}

namespace Petalwheel.Tests.Core;

public class TimeTests
{
    [Fact]
    public void A_timer_runs_its_action_one_frame_after_it_is_due_and_drops_the_overshoot()
    {
        using var game = new TestGame();
        var calls = new List<int>();
        var tick = 0;
        TimeModule.Instance.SetTimeout(() => calls.Add(tick), 0.5f, loop: true);

        for (tick = 1; tick <= 10; tick++)
            TimeModule.Instance.TimerTick(0.2f);

        Assert.Equal([4, 7, 10], calls);
    }

    [Fact]
    public void An_action_has_one_timer_and_can_be_taken_back_when_it_is_due()
    {
        using var game = new TestGame();
        var calls = 0;
        void Count() => calls++;
        TimeModule.Instance.SetTimeout(Count, 0.1f);
        TimeModule.Instance.SetTimeout(Count, 5);
        Assert.Single(TimeModule.Instance.Functions);

        TimeModule.Instance.TimerTick(0.2f);
        TimeModule.Instance.RemoveTimeaction(Count);
        TimeModule.Instance.TimerTick(0.2f);
        Assert.Equal(0, calls);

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
        Parallel.For(0, 1000, _ => dispatcher.ExecuteOnMainThread(() => done += Environment.CurrentManagedThreadId == main ? 1 : 0));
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
        SystemClock.SetServerTime(28799);

        Assert.False(SystemClock.Instance.SameDay(28800, 28799));
        Assert.Equal(28800 - 86400, SystemClock.ServerToday);
        game.Run(90.7);
        Assert.Equal(28799 + 90, SystemClock.ServerTime);
        Assert.Equal("2024-1-5", SystemClock.TimeFormate(new DateTime(2024, 1, 5)));
    }
}

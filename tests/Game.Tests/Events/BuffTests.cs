/*
 * Checks the bonus that doubles blossoms for half an hour, given by the game itself or by a server
 * event. Begin sets the level and a fixed time and then starts the logic, Enter announces the main
 * scene, which is when the bonus may start or come back, and Raised shows its effect on two sample
 * rewards.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class BuffTests
{
    const int HalfAnHour = 1800, Day = 86400;

    static BuffRewardLogic Bonus => ActivityManager.Instance.BuffRewardLogic;

    [Fact]
    public void The_first_half_hour_of_twice_the_blossoms_comes_by_itself_and_survives_a_restart()
    {
        using var game = Begin(level: 13);
        Enter(game);
        Assert.Equal([6, 25], Raised());

        // Release ends the effect but not the player's claim to the rest of the half hour:
        // entering again brings it back.
        Bonus.Release();
        Assert.Equal([3, 25], Raised());
        Enter(game);
        Assert.Equal([6, 25], Raised());

        SystemClock.SetServerTime(SystemClock.ServerTime + HalfAnHour + 1);
        Enter(game);
        Assert.Equal([3, 25], Raised());
    }

    [Fact]
    public void It_waits_until_a_level_comes_that_brings_blossoms()
    {
        using var game = Begin(level: 12);
        Enter(game);
        Assert.Equal([3, 25], Raised());

        DataManager.userInfo.Level++;
        Enter(game);
        Assert.Equal([6, 25], Raised());
    }

    [Fact]
    public void A_clock_that_is_set_back_makes_it_no_longer()
    {
        using var game = Begin(level: 13);
        Enter(game);
        Bonus.Release();
        // The old end now lies about 90 days ahead; half an hour and a second later the bonus must
        // be over all the same.
        SystemClock.SetServerTime(SystemClock.ServerTime - 90 * Day);
        Enter(game);
        SystemClock.SetServerTime(SystemClock.ServerTime + HalfAnHour + 1);
        Assert.Equal([3, 25], Raised());
    }

    [Fact]
    public void The_server_gives_it_once_on_each_day_of_the_event()
    {
        using var game = Begin(level: 13);
        ServerDataManager.activityInfo.Add(new ActivityItem(2300001, (int)ActivityId.LevelBuff, SystemClock.ServerTime - 1, 3 * Day));
        List<bool> given = [];
        // The waits add up: the checks fall at 0, 1801 and 88201 seconds. The second is past the
        // half hour on the same day, the third on the next.
        foreach (var wait in (int[])[0, HalfAnHour + 1, Day])
        {
            SystemClock.SetServerTime(SystemClock.ServerTime + wait);
            EventDispatcher.TriggerEvent(EventKey.OnActivityItemsBack);
            given.Add(Bonus.TryGetBuff(out _));
        }

        Assert.Equal([true, false, true], given);
    }

    static TestGame Begin(int level)
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        DataManager.userInfo.Level = level;
        SystemClock.SetServerTime(1_800_000_000);
        Bonus.Init();
        return game;
    }

    static void Enter(TestGame game)
    {
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Run(0.1);
    }

    static int[] Raised()
    {
        // Kind 3 goes from 3 to 6 under the bonus, while kind 1 stays at 25 and so shows that
        // other goods are left alone.
        List<Goods> rewards = [new(3, 3, 0), new(1, 25, 0)];
        Bonus.Raise(rewards);
        return [.. rewards.Select(static reward => reward.Count)];
    }
}

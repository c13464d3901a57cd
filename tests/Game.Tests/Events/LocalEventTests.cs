/*
 * Checks how the event manager picks, ends and rests the events of one group as days pass. Begin
 * loads a small table of rows and fires a first scene load, Travel moves the device clock and
 * fires another, and Running reads back which id is active. The manager and the storage are
 * singletons, so a test begins with Begin and disposes its game when it is done.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class LocalEventTests
{
    const int Day = 86400, First = 1, Second = 2, Repeated = 3;

    static LocalActivityManager Events => LocalActivityManager.Instance;

    /// <summary>
    /// Asks for ids 1 to 4 in turn and gives the first that runs, or 0 when none does. The row with
    /// id 5 lies outside this range.
    /// </summary>
    static int Running => Enumerable.Range(First, 4).FirstOrDefault(Events.IsRunActy);

    [Fact]
    public void Of_a_group_one_event_runs_at_a_time_and_each_but_the_last_comes_once()
    {
        using var game = Begin();
        List<int> byDay = [Running];
        for (var day = 1; day < 8; day++)
            byDay.Add(Travel(game, 1));

        // Event 1 runs on day 0 and is over on day 1. Its CD of 172800 seconds is two days, so
        // event 2 comes on day 3. With a CD of one day after that, event 3 follows on day 5 and
        // comes again on day 7.
        Assert.Equal([First, 0, 0, Second, 0, Repeated, 0, Repeated], byDay);
    }

    [Fact]
    public void An_event_ends_while_the_player_is_there()
    {
        using var game = Begin();
        List<int> ended = [];
        EventDispatcher.AddEventListener(EventKey.LocalActivityFinishOrEnd, entry => ended.Add(entry.Id));

        game.DeviceTime += TimeSpan.FromSeconds(Day);
        // No scene load is fired here, so the end must be noticed while the game merely runs.
        game.Run(4);

        Assert.Equal([First], ended);
        Assert.Equal((0, false), (Running, Events.LocalTraffickingSellLogic.IsShow));
    }

    [Fact]
    public void A_clock_that_was_set_back_neither_hides_an_event_nor_makes_its_group_rest_for_years()
    {
        using var game = Begin();
        Assert.Equal(First, Travel(game, -1000));
        Assert.True(Events.LocalTraffickingSellLogic.IsOpen);

        Assert.Equal(0, Travel(game, 1));
        Assert.Equal(Second, Travel(game, -1000));
    }

    [Fact]
    public void Another_account_has_its_own_events()
    {
        using var game = Begin();
        // The account is kept as JSON before the storage is cleared, so that it can be put back
        // below. Travel with 0 days then only fires the scene load.
        StorageManager.Instance.SaveToLocal(null);
        var mine = StorageManager.Instance.getJson();
        StorageManager.Instance.Clear();
        StorageManager.Instance.Refresh();
        Events.Refresh();
        Assert.Equal(0, Running);

        StorageManager.Instance.SetData(mine!, fromLocal: false);
        Assert.Equal(First, Travel(game, 0));
    }

    /// <summary>Days pass, and the player comes back to the villa.</summary>
    static int Travel(TestGame game, int days)
    {
        game.DeviceTime += TimeSpan.FromDays(days);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        return Running;
    }

    /// <summary>In front of the events stands one of a kind that the game does not know.</summary>
    static TestGame Begin()
    {
        var game = new TestGame();
        game.Expect("is of the kind 99");
        game.Loop.Assets.Add("GameData/LocalActivityData/LocalActivityConfigNew.json", """
            {"class": "LocalActivityConfig", "activityConfigs": [
              {"Id": 5, "ActivityType": 99, "GroupId": 1, "Duration": 86400, "IsLowestAward": true},
              {"Id": 4, "ActivityType": 11, "GroupId": 1, "Condition": 1020, "Duration": 86400, "CD": 86400},
              {"Id": 1, "ActivityType": 11, "GroupId": 1, "Duration": 86400, "CD": 172800},
              {"Id": 2, "ActivityType": 11, "GroupId": 1, "Duration": 86400, "CD": 86400},
              {"Id": 3, "ActivityType": 11, "GroupId": 1, "Duration": 86400, "CD": 86400, "IsLowestAward": true}]}
            """);
        StorageManager.Instance.Init();
        Events.Init();
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        return game;
    }
}

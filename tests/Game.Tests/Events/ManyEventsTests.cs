/*
 * Tests how the many events of the calendar get along with each other, over repeated visits to the
 * villa. Some tests use a served game whose server clock decides the date, others a plain TestGame
 * in which EventRehearsal schedules single events. EnterLater makes the player advanced enough and
 * enters the villa, and CloseTop clears one screen per call until it returns false. Played, the
 * sum of what the account has recorded as played, shows whether a mere visit counts as playing.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

public class ManyEventsTests
{
    static int Played => StorageManager.Account.Played.Values.Sum();

    /// <summary>On days between them every event of the calendar runs once.</summary>
    [Theory]
    [InlineData(1, 6)]
    [InlineData(1, 14)]
    [InlineData(1, 20)]
    [InlineData(1, 27)]
    [InlineData(2, 3)]
    public void Visit_after_visit_another_event_opens_and_the_way_is_free_again(int month, int day)
    {
        const int visits = 14, mostScreens = 12;
        using var server = new NearServer();
        // The server clock is set before the game starts, so the calendar is read for this day
        // from the beginning.
        server.Clock.Set(new DateTimeOffset(2026, month, day, 12, 0, 0, TimeSpan.Zero));
        using var game = new ServedGame(server.Gateway).Start();
        EnterLater(game);
        for (var visit = 0; visit < visits; visit++)
        {
            var screens = 0;
            do
            {
                game.Run(5);
                // The bound turns an endless chain of screens into a failure. The last round, in
                // which nothing is left to close, counts too, so at most 11 screens may be closed
                // per visit.
                Assert.InRange(++screens, 1, mostScreens);
            }
            while (CloseTop(game));

            // Cleared between visits, so that what was recorded on this visit does not keep events
            // from opening on the next.
            StorageManager.User.CDRecord.Clear();
            SceneLoadManager.Instance.ForceLoadScene("Main");
        }

        var joined = ActivityManager.Instance.AllEvents.Count(static activity => activity.IsEnter);
        Assert.True(joined >= 10, $"Only {joined} events were opened.");
    }

    /// <summary>Who has done the same on another computer would be asked which villa goes on. In these weeks events take their goods back.</summary>
    [Fact]
    public void Whoever_only_looks_at_the_villa_for_45_days_has_not_played()
    {
        var start = new DateTimeOffset(2026, 1, 6, 12, 0, 0, TimeSpan.Zero);
        using var server = new NearServer();
        server.Clock.Set(start);
        using var game = new ServedGame(server.Gateway) { DeviceTime = start }.Start();
        EnterLater(game);
        var before = 0;
        for (var day = 0; day <= 45; day++)
        {
            // Server and device move on together; otherwise the game would see two different days.
            server.Clock.Set(start.AddDays(day));
            game.DeviceTime = start.AddDays(day);
            SceneLoadManager.Instance.ForceLoadScene("Main");
            do
                game.Run(5);
            while (CloseTop(game));

            StorageManager.User.CDRecord.Clear();
            // Only day 0 goes on to take the comparison value. Whatever the first visit and the
            // two film counters add to Played is therefore in before, and the 45 days after it
            // must add nothing.
            if (day > 0)
                continue;

            // The next day brings more films.
            StorageManager.User.PreciousAdsCount--;
            StorageManager.User.LovePackageAdsCount++;
            before = Played;
        }

        Assert.Equal(before, Played);
    }

    [Fact]
    public void The_decoration_that_comes_with_an_event_has_not_been_played_for()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        EventRehearsal.Schedule(ActivityManager.Instance.TradeActivity);
        ActivityManager.Instance.TradeActivity.RequestActivity();
        var before = Played;
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        PopStackManager.Instance.Pop();
        game.Screens.HideAllUI(immediately: true);
        // Makes sure that the decoration has really arrived; without it an unchanged Played would
        // prove nothing.
        Assert.NotEmpty(StorageManager.User.ExistingSkins);
        Assert.Equal(before, Played);
    }

    /// <summary>Both events have something new on each visit.</summary>
    [Theory]
    [InlineData(10, "Crystal Board"), InlineData(100, "Promenade")]
    public void Who_comes_rarely_hears_of_another_event_once_the_account_is_old(int days, string second)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        // The install time is counted back from now in seconds, so the account is 10 or 100 days
        // old.
        StorageManager.Account.InstallTime = SystemClock.Now - days * SystemClock.secondsOfDay;
        // The visits run one after the other in the same game, so the second knows what the first
        // announced. A young account hears of the same event twice, an old one of the other event
        // on its second visit.
        Assert.Equal(["Crystal Board", second], new[] { 1, 2 }.Select(Visit));

        string Visit(int run)
        {
            foreach (var activity in (BaseActivityLogic[])[ActivityManager.Instance.RankActivityLogic, ActivityManager.Instance.MonopolyActivityLogic])
            {
                // A new run number on each visit gives both events something new, so either could
                // be announced.
                EventRehearsal.Schedule(activity, run: run);
                activity.RequestActivity();
            }

            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
            PopStackManager.Instance.Pop();
            game.TurnTo("UITipActivity");
            var title = game.TextOf("Bg/Title/Text");
            game.Screens.HideAllUI(immediately: true);
            return title;
        }
    }

    [Fact]
    public void The_list_of_all_events_leads_to_each_of_them()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        game.EnterVilla();
        List<string> nowhere = [];
        // Copied to an array first, because scheduling and requesting happen inside the loop.
        foreach (var activity in ActivityManager.Instance.AllEvents.OfType<BaseActivityLogic>().ToArray())
        {
            EventRehearsal.Schedule(activity);
            activity.RequestActivity();
            // The pattern also fails when Config is null, so an event without one is passed over.
            if (activity is not { IsListed: true, Config.UIName: not "" })
                continue;

            activity.Show();
            game.Run(2);
            if (game.Screens.UIStack.Count == 0)
                nowhere.Add(activity.Title);

            game.Screens.HideAllUI(immediately: true);
            game.Run(1);
        }

        Assert.Empty(nowhere);
    }

    /// <summary>The player is far enough for nearly everything, and knows it.</summary>
    static void EnterLater(ServedGame game)
    {
        DataManager.userInfo.Level = 50;
        // Tasks and guides are marked as done before the villa is entered, so that neither holds
        // up the events. Several steps share a group, hence Distinct.
        for (var task = 10001; task <= 10020; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        foreach (var group in Table.Guide.GetAll().Select(static step => step.Group).Distinct())
            DataManager.userInfo.SaveGuide(group);

        game.EnterVilla();
    }

    static bool CloseTop(ServedGame game)
    {
        // The dialog goes first and through its own skip button. Anything else is hidden from the
        // top of the stack, and an empty stack ends the caller's loop.
        if (game.Screens.IsUIVisible("UIDialog"))
        {
            game.TurnTo("UIDialog");
            game.Press("SkipDialogBtn");
            return true;
        }

        if (game.Screens.UIStack.Count == 0)
            return false;

        game.Screens.HideUI(game.Screens.UIStack[^1]);
        return true;
    }
}

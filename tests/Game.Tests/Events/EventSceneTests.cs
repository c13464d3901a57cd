/*
 * Follows the scenes that open an event, close it or put up a reward, and what the player sees
 * before and after them. The tests prepare tasks, level and progress, enter the villa, and wait
 * until CutsceneManager names the expected scene. Events of the server end through End or
 * SystemClock, local ones through the device time. HideAllUI often comes before the step under
 * test, so that other windows do not stand in the way. The constructor skips the guide for the
 * same reason.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

/// <summary>Events begin with a scene in the villa, and say goodbye with one.</summary>
public sealed class EventSceneTests : IDisposable
{
    const int Cove = 1;

    readonly TestGame game = new();

    public EventSceneTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        SROptions.Current.SkipGuide = true;
    }

    static ActivityManager Events => ActivityManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Pairs an event with its closing scene. The id is passed as a number, as GetActivityLogic
    /// takes it.
    /// </summary>
    public static TheoryData<int, string> Closings => new()
    {
        { (int)ActivityId.Theme, "T_h_task31042" }, { (int)ActivityId.Renovation, "T_h_task31272" }, { (int)ActivityId.TraffickingSell, "T_h_task31112" },
        { (int)ActivityId.Ball, "T_h_task31092" }, { (int)ActivityId.Banquet, "T_h_task31252" }, { (int)ActivityId.DatingBySea, "T_h_task31282" },
        { (int)ActivityId.Monopoly, "T_h_task31212" },
    };

    [Theory]
    [MemberData(nameof(Closings))]
    public void The_first_visit_after_the_end_shows_how_an_event_closes_and_the_next_one_does_not(int type, string scene)
    {
        End(Events.GetActivityLogic(type)!);
        game.EnterVilla();
        game.RunUntil(() => CutsceneManager.MainCutsene == scene, scene);
        game.SkipTalk();
        // The scene must be over before the villa is entered again, or the null at the end could
        // not tell a second goodbye from the first.
        game.RunUntil(static () => !CutsceneManager.isInMain, "its end");

        game.EnterVilla();
        // Three seconds give a second goodbye the time to begin, if there were one.
        game.Run(3);
        Assert.Null(CutsceneManager.MainCutsene);
    }

    [Theory]
    [InlineData((int)ActivityId.Banquet, "T_h_task31251", 0)]
    [InlineData((int)ActivityId.DatingBySea, "T_h_task31281", Cove)]
    [InlineData((int)ActivityId.TraffickingSell, "T_h_task31111", 0)]
    [InlineData((int)ActivityId.Monopoly, "T_h_task31211", 0)]
    public void Who_joins_an_event_sees_how_it_opens_and_then_its_page(int type, string scene, int area)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 50)]);
        // The seaside event starts in the cove, the others in area 0. The check during the scene
        // expects area 0 in both cases, so the player in the cove must have been moved.
        StorageManager.User.CurrentAreaID = area;
        var activity = Events.GetActivityLogic(type)!;
        EventRehearsal.Begin(activity);
        game.EnterVilla();
        // Removed after the villa is entered, so that it is Show which meets an event not yet
        // joined and plays the opening.
        activity.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        game.Screens.HideAllUI(immediately: true);
        activity.Show();
        game.RunUntil(() => CutsceneManager.MainCutsene == scene, scene);
        Assert.Equal(0, AreaManager.Instance.currentAreaID);

        game.SkipTalk();
        // An event with a place in the common entry opens there, any other on its own screen.
        game.RunUntil(() => game.Screens.IsUIVisible(activity.Config!.IsInActivityEntry ? nameof(UIActivityEntry) : activity.Config.UIName), "its page");
    }

    [Fact]
    public void Who_is_in_the_cove_is_led_to_the_scene_and_the_stall_goes_with_it()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 50)]);
        StorageManager.User.CurrentAreaID = Cove;
        End(Events.TraffickingSellActivity);
        game.EnterVilla();
        game.RunUntil(static () => CutsceneManager.isInMain, "the scene");
        var stall = MapManager.viewRoot!.Object.Child("Events/Sale")!;
        // The stall still stands while the scene plays, and is cleared away only after it. Its
        // parent stays, so the count of children tells the two states apart.
        Assert.Equal((0, 1), (AreaManager.Instance.currentAreaID, stall.Children.Count));

        game.SkipTalk();
        game.RunUntil(() => stall.Children.Count == 0, "the stall to go");
    }

    /// <summary>Its time is up in the middle of a level, and the player goes on to the next one before coming home.</summary>
    [Fact]
    public void What_a_level_brings_to_an_event_that_has_just_ended_still_counts_and_the_goodbye_waits_in_the_villa()
    {
        LocalActivityManager.Instance.Init();
        DataManager.userInfo.Level = 15;
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        var cups = LocalActivityManager.Instance.LocalAccumulationActivityLogic;
        // Marks the player as having taken part before the event ends.
        cups.ActivityData![ActivityLogic.FirstEnter] = 1;
        LevelManager.EnterGamePlay();
        game.Arrive();
        // The end comes during the level. Local events go by the device time, so the server clock
        // is left alone here.
        game.DeviceTime += TimeSpan.FromDays(3);
        game.Run(3);
        // Just enough for the first reward, and earned after the end. NextLevel has to count it
        // although the event is over.
        DataManager.userInfo.SetGoodsCount(cups.CurrencyType, cups.Rows[0].RewardCondition);
        LevelManager.NextLevel();
        game.Run(1);
        LevelManager.CurBasePlay!.ExitLevel();
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task32032", "the goodbye");
        // Exactly one letter bears the event's title, and it holds the first row's reward and
        // nothing more.
        Assert.Equal([cups.Rows[0].Reward], Assert.Single(StorageManager.User.MailData, letter => letter.Title == cups.Title).Reward);
    }

    [Fact]
    public void Who_comes_back_when_many_events_have_ended_sees_one_goodbye()
    {
        LocalActivityManager.Instance.Init();
        DataManager.userInfo.Level = 33;
        game.EnterVilla();
        // Marks the whole list as joined, so that several goodbyes could be due at once.
        foreach (var activity in LocalActivityManager.Instance.AllEvents)
            activity.ActivityData![ActivityLogic.FirstEnter] = 1;

        game.Screens.HideAllUI(immediately: true);
        game.DeviceTime += TimeSpan.FromDays(14);
        game.EnterVilla();
        game.SkipTalk();
        // SkipTalk ends the one goodbye. If the others were queued behind it, one would be playing
        // after these five seconds.
        game.Run(5);
        Assert.Null(CutsceneManager.MainCutsene);
    }

    [Fact]
    public void The_last_gift_of_a_race_is_followed_by_its_closing_scene()
    {
        var races = LocalActivityManager.Instance;
        DataManager.userInfo.Level = 20;
        races.UpdateActivity();
        game.EnterVilla();
        var race = races.LocalBallActivityLogic;
        race.ActivityData![ActivityLogic.FirstEnter] = 1;
        ((IRace)race).ConfirmSelectBallTexture("hedgehog2");
        // With this progress stored, opening the page leads to the gift box without further play.
        race.ActivityData.BallProgress = "12,4,6,2,5";
        game.Screens.HideAllUI(immediately: true);
        race.Show();
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIGetRewardWithBox) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the gift");
        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox);
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task32092", "the goodbye");
        // The goodbye takes the place of the page, which must not be open behind it.
        Assert.False(game.Screens.IsUIVisible(nameof(UIActivityEntry)));
    }

    [Fact]
    public void The_last_thing_from_the_workshop_is_seen_in_its_place_before_it_closes()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 18)]);
        DataManager.userInfo.Level = 20;
        LocalActivityManager.Instance.UpdateActivity();
        var workshop = LocalActivityManager.Instance.LocalTradeActivityLogic;
        workshop.ActivityData![ActivityLogic.FirstEnter] = 1;
        ITrade trade = workshop;
        // Left is read before anything is bought, so the amount covers the last row too.
        DataManager.userInfo.SetGoodsCount(workshop.CurrencyType, trade.Left);
        // The check also does the buying: AddAwardNode is called for the rows but the last, which
        // is left for the button on the page.
        Assert.All(trade.Rows.SkipLast(1), row => Assert.True(trade.AddAwardNode(row)));
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        workshop.Show();
        game.Run(2);
        game.TurnTo(nameof(UIActivityEntry));
        game.Press($"Pages/Viewport/Content/UILocalTrade/Rows/Row {trade.Rows[^1].Id}/Get");
        game.RunUntil(() => !game.Screens.IsUIVisible(nameof(UIActivityEntry)), "a free view");
        // The page is gone, but the goodbye has to hold off for at least three more seconds, so
        // that the new thing can be seen where it stands.
        game.Run(3);
        Assert.Null(CutsceneManager.MainCutsene);
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task32072", "the goodbye");
    }

    [Theory]
    [InlineData(6, "T_h_task32043")]
    [InlineData(4, "T_h_task32043")]
    [InlineData(null, "T_h_task31043")]
    public void A_reward_of_a_theme_is_put_up_in_a_scene_and_then_the_page_is_back(int? boughtFrom, string scene)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 30)]);
        DataManager.userInfo.Level = 40;
        LocalActivityManager.Instance.UpdateActivity();
        var isBought = boughtFrom is not null;
        ActivityLogic theme = isBought ? LocalActivityManager.Instance.LocalThemeActivityLogic : Events.ThemeActivity;
        if (!isBought)
            EventRehearsal.Begin(Events.ThemeActivity);

        theme.ActivityData![ActivityLogic.FirstEnter] = 1;
        var rules = (ITheme)theme;
        var row = rules.Rows.First(static row => row.TaskID != 0);
        // When buying, the same number goes into TD_ACLevel_Data and the level count. Otherwise
        // the count is set to what the first row with a task asks for, and Show gives the reward
        // by itself.
        rules.SetCommonLevelCount(boughtFrom is { } won ? rules.TD_ACLevel_Data = won : row.UnlockCondition);
        DataManager.userInfo.ChangeGoodsCount(rules.Rows[2].Award, []);
        // Set after the award above is given, so that the price takes it into account and the
        // purse holds exactly that price.
        DataManager.userInfo.ACoins = rules.ForSale.Price;
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        theme.Show();
        game.RunUntil(() => game.Screens.GetUI(nameof(UIActivityEntry)) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the page");
        game.Run(2);
        if (isBought)
        {
            game.TurnTo(nameof(UIActivityEntry));
            game.Press($"Pages/Viewport/Content/UILocalTheme/Way/Rows/Row {row.Id}/Card/Buy");
            game.Run(1);
            game.TurnTo(UIModuleEnum.UIConfirmTips);
            game.Press("Bg/Buttons/Ok");
            game.Run(1);
        }

        // The scene is awaited only after the gift box is out of the way.
        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox);
        game.RunUntil(() => CutsceneManager.MainCutsene == scene, scene);
        game.SkipTalk();
        // The common entry can show several events, so it must also have come back to this theme.
        game.RunUntil(() => game.Screens.GetUI(nameof(UIActivityEntry)) is UIActivityEntry { m_CurrentStage: UILifeCircle.ShowEnd } hub && hub.CurShowId == theme.ID, "the page again");
    }

    [Fact]
    public void The_last_cup_of_the_tower_mends_something_before_the_players_eyes()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 40)]);
        DataManager.userInfo.Level = 40;
        var tower = Events.AccumulationActivity;
        EventRehearsal.Begin(tower);
        DataManager.userInfo.SetGoodsCount(tower.CurrencyType, 110);
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        tower.Show();
        game.RunUntil(() => game.Screens.GetUI(nameof(UIActivityEntry)) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the page");
        game.Run(2);
        var last = tower.Rows[^1];
        // Looked up below the tower's own component, so the path starts there and not at the
        // common entry. The last row is taken directly, without the earlier ones being pressed
        // first.
        game.Screens.GetUI(nameof(UIActivityEntry))!.Object.GetBelow<UIAccumulation>()!.Object.Child<Button>($"Tower/Rows/Row {last.Id}/Card/Take")!.Press();
        game.RunUntil(() => CutsceneManager.MainCutsene == $"T_h_task{last.task}", "the scene");
        Assert.False(game.Screens.IsUIVisible(nameof(UIActivityEntry)));
        game.SkipTalk();
        // The reward names a skin, and after the scene that skin must be the one in use for its
        // object.
        Assert.Equal(DataTransfer.GetSkinIdx(last.Reward.Item), DataManager.userInfo.GetSkinIndex(DataTransfer.GetSkinId(last.Reward.Item)));
    }

    /// <summary>The player took part, and comes back on the day after.</summary>
    static void End(BaseActivityLogic activity)
    {
        EventRehearsal.Begin(activity);
        activity.TryGetActivity(out var run);
        // The run is lengthened before the clock moves: it ends at activity_end, but its results
        // may be shown a day longer. The clock then stands 60 seconds after the end, well inside
        // that day.
        run!.activity_show_end += SystemClock.secondsOfDay;
        SystemClock.SetServerTime(run.activity_end + 60);
    }
}

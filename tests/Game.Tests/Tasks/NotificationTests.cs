/*
 * Checks which reminders wait on the device after events of the game, and how the player's
 * permission and answers change them. The constructor initialises the notification logic and then
 * allows reminders, so tests about a missing permission take it back first. Most tests trigger an
 * event or call CheckSpecialPush, then compare the waiting ids or times. Device time is moved by
 * hand, which makes due times exact.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Tasks;

public sealed class NotificationTests : IDisposable
{
    readonly TestGame game = new();
    readonly NotificationLogic logic;

    public NotificationTests()
    {
        StorageManager.Instance.Init();
        DataManager.Instance.SetDefaultValue();
        _ = game.Screens;
        // The logic under test is the one the activity manager owns, so events sent through
        // EventDispatcher reach the same object the tests call.
        logic = ActivityManager.Instance.NotificationLogic;
        logic.Init();
        game.Loop.Reminders.Permission = ReminderPermission.Allowed;
    }

    /// <summary>
    /// Sorted by id, so expected lists have to be written in ascending order, whatever order the
    /// reminders were set in.
    /// </summary>
    IEnumerable<int> Waiting => game.Loop.Reminders.Waiting.Select(static reminder => reminder.Id).Order();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_building_is_announced_until_it_is_ended()
    {
        var task = Table.Task.GetAll().First(static row => row.BuildTime > 0);
        EventDispatcher.TriggerEvent(EventKey.TaskBuilding, task.Id);
        // Due five seconds after the building is finished: a BuildTime of 600 would give 605
        // seconds from now. Single also proves that nothing else was set.
        Assert.Equal(game.Loop.Clocks.Device.AddSeconds(task.BuildTime + 5), Assert.Single(game.Loop.Reminders.Waiting).Time);

        EventDispatcher.TriggerEvent(EventKey.TaskFinished, task.Id);
        Assert.Empty(Waiting);
    }

    [Fact]
    public void A_change_of_villa_keeps_the_players_yes_and_forgets_what_the_last_one_was_building()
    {
        EventDispatcher.TriggerEvent(EventKey.TaskBuilding, Table.Task.GetAll().First(static row => row.BuildTime > 0).Id);
        // Imitates another villa being loaded: storage is emptied and refilled, the defaults are
        // set, and then the logic refreshes itself. The reminder for the building must be gone and
        // the two general ones set.
        StorageManager.Instance.Clear();
        StorageManager.Instance.Refresh();
        DataManager.Instance.SetDefaultValue();
        ((IFeature)logic).Refresh();

        Assert.Equal(ReminderPermission.Allowed, game.Loop.Reminders.Permission);
        Assert.Equal([NotificationLogic.SECOND_DAY_PUSH, NotificationLogic.THREE_DAYS_OFF_PUSH], Waiting);
    }

    [Fact]
    public void The_second_day_is_announced_once_and_three_days_off_from_each_start()
    {
        logic.CheckSpecialPush();
        var first = game.Loop.Reminders.Waiting.ToDictionary(static reminder => reminder.Id, static reminder => reminder.Time);
        // Five seconds separate the two calls, enough to tell a reminder that kept its time from
        // one that was set anew.
        game.DeviceTime += TimeSpan.FromSeconds(5);
        logic.CheckSpecialPush();
        Assert.Equal([NotificationLogic.SECOND_DAY_PUSH, NotificationLogic.THREE_DAYS_OFF_PUSH], Waiting);
        Assert.Equal(first[NotificationLogic.SECOND_DAY_PUSH], game.Loop.Reminders.Waiting.Single(static reminder => reminder.Id == NotificationLogic.SECOND_DAY_PUSH).Time);
        // The reminder for three days off is the later of the two, so Max picks it. Its time must
        // have moved, while the one for the second day has not.
        Assert.True(first[NotificationLogic.THREE_DAYS_OFF_PUSH] < game.Loop.Reminders.Waiting.Max(static reminder => reminder.Time));

        // Adds up to 5 seconds plus 24 hours less 10, so 23:59:55 after the first call. The second
        // day's reminder is gone by then and must not be set again.
        game.DeviceTime += TimeSpan.FromHours(24) - TimeSpan.FromSeconds(10);
        logic.CheckSpecialPush();
        Assert.Equal([NotificationLogic.THREE_DAYS_OFF_PUSH], Waiting);
    }

    [Fact]
    public void Only_who_leaves_in_the_middle_of_a_long_level_gets_a_word_of_it()
    {
        // Two ways of leaving that earn no reminder: with no level opened, and with the daily
        // puzzle as the type of play.
        StorageManager.User.lastLevelOpenTime = 0;
        EventDispatcher.TriggerEvent(EventKey.OnOutGame);
        LevelManager.playType = PlayType.DAILY_PUZZLE;
        EventDispatcher.TriggerEvent(EventKey.OnOutGame);
        Assert.Empty(Waiting);

        var play = game.EnterLevel(24);
        var word = play.GetAllWords()[0].answer;
        game.Spell(word);
        // The level is an hour old and has one word solved. Spelling just two letters of it
        // afterwards is a last move that does not finish the level.
        game.DeviceTime = game.DeviceTime.AddHours(1);
        game.Spell(word[..2]);
        EventDispatcher.TriggerEvent(EventKey.OnOutGame);
        Assert.Single(Waiting);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(22, false)]
    public void The_word_is_one_of_the_board_that_waits_and_a_chain_does_not_wait(int level, bool waits)
    {
        game.EnterLevelScene(level);
        Assert.Equal(waits ? game.Play.GetAllWords()[0].answer : "", LevelManager.GetNotifyWord());
    }

    [Fact]
    public void Whoever_comes_by_a_reminder_is_counted_before_the_start_and_while_the_game_runs()
    {
        // The game is running and the logic already initialised, so opening the reminder is
        // counted at once.
        game.Loop.Reminders.Open(NotificationLogic.THREE_DAYS_OFF_PUSH);
        Assert.Equal(1, StorageManager.User.ClickNotificationNum);

        // The second game opens its reminder before any logic exists for it, so the count has to
        // be made up for in Init. Storage starts afresh, which is why 1 is expected and not 2.
        using var next = new TestGame();
        StorageManager.Instance.Init();
        next.Loop.Reminders.Set(NotificationLogic.LevelAnswerPushId, "", "", TimeSpan.FromHours(1));
        next.Loop.Reminders.Open(NotificationLogic.LevelAnswerPushId);
        new NotificationLogic().Init();
        Assert.Equal((1, 0), (StorageManager.User.ClickNotificationNum, next.Loop.Reminders.Waiting.Count));
    }

    [Fact]
    public void Who_does_not_want_reminders_gets_none_and_a_yes_is_thanked_once()
    {
        var coins = DataManager.userInfo.Coins;
        game.Loop.Reminders.Permission = ReminderPermission.NotAsked;
        logic.CheckSpecialPush();
        Assert.Empty(Waiting);

        // The same yes is given twice, yet the coins may grow by one reward.
        for (var time = 0; time < 2; time++)
        {
            game.Show(UIModuleEnum.UILocalNotification);
            game.Press("Bg/Buttons/Yes");
            game.Run(1);
        }

        Assert.Equal((true, coins + Table.LocalNotification.GetAll()[0].notificationReward.Count), (StorageManager.User.OpenNotification, DataManager.userInfo.Coins));
        Assert.Equal(ReminderPermission.Allowed, game.Loop.Reminders.Permission);
        Assert.Equal([NotificationLogic.SECOND_DAY_PUSH, NotificationLogic.THREE_DAYS_OFF_PUSH], Waiting);
    }

    [Fact]
    public void The_question_comes_back_after_some_levels_until_a_yes()
    {
        game.Loop.Reminders.Permission = ReminderPermission.NotAsked;
        // The count adds up over the calls: asked at 16, not again at 17, asked once more at 31.
        // After permission is requested, level 46 leaves it at 2.
        Assert.Equal(1, AskedAfterLevel(16));
        Assert.Equal(1, AskedAfterLevel(17));
        Assert.Equal(2, AskedAfterLevel(31));

        LocalNotificationManager.Instance.RequestPermission();
        Assert.Equal(2, AskedAfterLevel(46));
    }

    /// <summary>
    /// Replays what follows a won level: the level change, the arrival on the map, and then the
    /// queue of pop-ups. The question is hidden at the end so that it can come up again next time.
    /// Returns the total so far, not whether this call asked.
    /// </summary>
    int AskedAfterLevel(int level)
    {
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level - 1, level);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        PopStackManager.Instance.Pop();
        game.Run(1);
        game.Screens.HideUI(UIModuleEnum.UILocalNotification, immediately: true);
        return StorageManager.User.NotificationPermissionRequestNum;
    }
}

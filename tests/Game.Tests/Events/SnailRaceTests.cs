/*
 * Checks the snail race of BallActivityLogic: steps for levels won, the others' progress, the end,
 * and gifts sent by mail. The constructor brings a local game to the map with guides out of the
 * way and then begins the event. Tests place the runners through Race.Places, move SystemClock
 * past deadlines and raise the scene events on which the race settles its accounts. The second
 * class asks a NearServer for the race instead, with its clock set to different days.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class SnailRaceTests : IDisposable
{
    readonly TestGame game = new();

    public SnailRaceTests()
    {
        StorageManager.Instance.Init();
        // A bare scene with a map object is enough, but it has to be among the assets before the
        // scene is changed.
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        _ = game.Screens;
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.Arrive();
        // Guides would put their own screens between a test's presses, so they are switched off
        // and these three stored as seen before the event begins.
        SROptions.Current.SkipGuide = true;
        foreach (var guide in (int[])[10020, 10021, 10022])
            DataManager.userInfo.SaveGuide(guide);

        EventRehearsal.Begin(Snails);
    }

    static BallActivityLogic Snails => ActivityManager.Instance.BallActivityLogic;
    /// <summary>
    /// The same object as Snails, seen as IRace. In its lists and in Places the player comes first,
    /// so index 0 is the player.
    /// </summary>
    static IRace Race => Snails;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_level_with_paint_is_a_step_and_the_player_sees_it()
    {
        Snails.Show();
        game.Run(2);
        game.Root = game.Screens.GetUI(nameof(UIActivityEntry))!.Object.GetBelow<UIBallActivity>()!.Object;
        game.Press("Choice/Runners/snail3");
        game.Press("Choice/Ok");
        Assert.Equal("snail3", Race.GetBallTextureList()[0]);

        game.Press("Play");
        game.RunUntil(static () => LevelManager.CurBasePlay is PalettePlay, "the level");
        game.Arrive();
        game.Run(1);
        // Asks for the next word and answers with it until none is left or another kind of play
        // has taken over; CurBasePlay is read afresh in each round.
        while (LevelManager.CurBasePlay is ITeachesWords play && play.GetGuideSpellWord() is { } word)
            LevelManager.CurBasePlay.CheckAnswer(word);

        Assert.Equal(1, Race.GetProcessList()[0]);
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.Arrive();
        // Back on the map, the end of the main view's opening is what brings up the race page.
        // Only then does Seen catch up with the step just made.
        EventDispatcher.TriggerEvent(EventKey.UIMainViewShowEnd);
        game.Run(2);
        Assert.Equal((Snails.ID, 1), (((UIActivityEntry)game.Screens.GetUI(nameof(UIActivityEntry))!).CurShowId, Race.Seen));
    }

    [Fact]
    public void A_run_without_levels_of_its_own_counts_those_of_the_story_and_leads_to_them()
    {
        Snails.ActivityData!.LevelSheet = "";
        // With LevelSheet changed, won levels of the story are the steps: 30 to 31 and 31 to 32
        // make two.
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 30, 31);
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 31, 32);
        Assert.Equal(2, Race.GetProcessList()[0]);

        Snails.EnterLevel();
        game.RunUntil(static () => LevelManager.CurBasePlay is CommonPlay, "a level of the story");
    }

    [Fact]
    public void Who_has_fallen_behind_sees_the_others_leap_ahead_once()
    {
        EventRehearsal.Schedule(Snails, days: 2);
        Snails.RequestActivity();
        Race.Places = "0,0,0,0,0";
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        Race.UpdPlayerProcess(completeLevel: false);
        var leapt = Race.GetProcessList();

        // A day has passed before the first update, but only 900 seconds before the second. A
        // place may grow by one in that time, say from 6 to 7; a larger step would be another
        // leap.
        SystemClock.SetServerTime(SystemClock.ServerTime + 900);
        Race.UpdPlayerProcess(completeLevel: false);
        Assert.All(Race.GetProcessList().Zip(leapt), static place => Assert.InRange(place.First - place.Second, 0, 1));
    }

    [Fact]
    public void Its_button_stays_after_the_end_for_who_took_part()
    {
        Snails.TryGetActivity(out var run);
        // The race is over after activity_end but may still be shown until activity_show_end.
        // Moving the latter by a day makes room for the minute in which the button is checked.
        run!.activity_show_end += SystemClock.secondsOfDay;
        SystemClock.SetServerTime(run.activity_end + 60);
        var button = game.Show("UIMainGameView").Object.GetAllBelow<SideButtonBall>()[0];
        Assert.True(button.IsEnable());

        // The FirstEnter key is the mark of having taken part; without it the button goes although
        // the time is the same.
        Snails.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        Assert.False(button.IsEnable());
    }

    [Fact]
    public void Gifts_that_were_left_beside_the_way_come_by_mail_once_the_race_is_over()
    {
        var letters = ActivityManager.Instance.MailLogic.GetUnReadMail();
        Snails.TryGetActivity(out var run);
        run!.activity_show_end += SystemClock.secondsOfDay;
        // The player stands at 7, far enough for two gifts. Both come in one letter, and the
        // second scene event must not send another.
        Race.Places = "7,3,3,3,3";
        SystemClock.SetServerTime(run.activity_end + 60);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);

        Assert.Equal(letters + 1, ActivityManager.Instance.MailLogic.GetUnReadMail());
        Assert.Equal(2, Snails.Rows.Count(Race.IsGetReward));
    }

    [Fact]
    public void The_level_that_was_under_way_when_the_time_was_up_is_a_step_too()
    {
        var gift = Snails.Rows[0];
        // One step short of the first gift: if it lies at 3, this gives "2,1,1,1,1". The level
        // entered now would be the step that reaches it.
        Race.Places = $"{gift.ProcessNum - 1},1,1,1,1";
        StorageManager.User.ActivityLevel[Snails.ID] = gift.ProcessNum;
        Snails.EnterLevel();
        game.RunUntil(static () => LevelManager.CurBasePlay is PalettePlay, "the level");
        game.Arrive();
        game.Run(1);
        Snails.TryGetActivity(out var run);
        run!.activity_show_end += SystemClock.secondsOfDay;
        // The end falls between entering the level and its first answer. The words are spelled
        // only afterwards, yet the step still counts and its gift comes by mail.
        SystemClock.SetServerTime(run.activity_end + 60);
        while (LevelManager.CurBasePlay is ITeachesWords play && play.GetGuideSpellWord() is { } word)
            LevelManager.CurBasePlay.CheckAnswer(word);

        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        Assert.Equal(gift.Reward, StorageManager.User.MailData.SelectMany(static letter => letter.Reward ?? []));
    }
}

public class SnailRaceCalendarTests
{
    [Theory]
    [InlineData(14, "UIPalettePlay")]
    [InlineData(28, "UIPaletteLimitPlay")]
    [InlineData(42, "UIPalettePlayLayout")]
    public void Each_run_of_the_servers_race_brings_another_kind_of_levels(int dayOfYear, string screen)
    {
        using var server = new NearServer();
        // Day 1 of the year adds nothing, so 14 adds 13 days. The clock is set before the game
        // starts, so that it asks for the run of that day.
        server.Clock.Set(new DateTimeOffset(2026, 1, 1, 12, 0, 0, TimeSpan.Zero).AddDays(dayOfYear - 1));
        using var game = new ServedGame(server.Gateway).Start();
        StorageManager.User.Level = 30;
        var race = ActivityManager.Instance.BallActivityLogic;
        race.RequestActivity();
        Assert.True(race.IsOpen);

        race.EnterLevel();
        // Comparing the end of the name allows for a path before it and still tells UIPalettePlay
        // from UIPalettePlayLayout.
        game.RunUntil(() => LevelManager.CurBasePlay is BaseUI play && play.m_PrefabName.EndsWith(screen, StringComparison.Ordinal), screen);
    }
}

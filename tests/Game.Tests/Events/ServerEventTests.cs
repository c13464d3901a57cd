/*
 * Checks events that a server schedules, from their start through their results and letters to the
 * next run, and how they share the game with its own local events. Most tests put a ServedGame
 * before a NearServer whose clock they set, then call Visit so that the game fetches the time and
 * the calendar. Setting the clock alone changes nothing in the game until that visit. Tests that
 * need no server use TestGame and let EventRehearsal start or schedule an event. At gives the
 * dates, and LetterOf reads what the mail brought.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

/// <summary>Ring of Keys runs from 5 to 19 January 2026, shows its results for a day, and comes again on 2 February.</summary>
public class ServerEventTests
{
    /// <summary>
    /// Read anew at each use, so it follows the activity manager of the game that is running at
    /// that moment.
    /// </summary>
    static KeyChallengeActivityLogic Keys => ActivityManager.Instance.KeyChallengeActivityLogic;

    [Fact]
    public void An_event_begins_ends_and_comes_again_while_the_game_stays_open()
    {
        using var server = new NearServer();
        // One day before the run starts. Level 15 is enough for the event, so the date is what
        // keeps it hidden.
        server.Clock.Set(At(1, 4));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 15;
        Visit(game);
        Assert.False(Keys.IsShow);

        Travel(1, 6);
        // The run is open, but the player has not entered it until Show is called.
        Assert.Equal((2000001, true, false), (Keys.ID, Keys.IsOpen, Keys.IsEnter));
        Keys.Show();
        Assert.Contains(ActivityManager.Instance.SetActivityEntryConfig(), static entry => entry.logic == Keys);
        // Four keys reach the first two rows. Row 1 is taken by hand, so the letter at the end
        // must hold the award of row 2 and nothing else.
        DataManager.userInfo.SetGoodsCount(143, 4);
        Assert.True(Keys.GainAward(GMTable.KeyChallenge.Get(1)!));

        Travel(1, 19);
        // At noon on the 19th the run is over but its results are still on show; two days later it
        // is gone from the list too.
        Assert.Equal((true, false), (Keys.IsShow, Keys.IsOpen));
        var letter = Assert.Single(StorageManager.User.MailData, static letter => letter.Title == "Event_20");
        Assert.Equal(GMTable.KeyChallenge.Get(2)!.Award, letter.Reward);

        Travel(1, 21);
        Assert.False(Keys.IsShow);
        Assert.DoesNotContain(ActivityManager.Instance.SetActivityEntryConfig(), static entry => entry.logic == Keys);

        Travel(2, 3);
        // The second run has its own ID and starts unentered with no keys, although four were held
        // in the first.
        Assert.Equal((2000002, true, false, 0), (Keys.ID, Keys.IsOpen, Keys.IsEnter, Keys.Collect));
        Keys.Show();
        Assert.Single(ActivityManager.Instance.SetActivityEntryConfig(), static entry => entry.logic == Keys);
        Assert.Equal(5005003, GMTable.KeyChallenge.Get(6)!.Award[1].Item);

        // The clock has to be set before the visit, since the visit is what asks the server for
        // the time.
        void Travel(int month, int day)
        {
            server.Clock.Set(At(month, day));
            Visit(game);
        }
    }

    [Fact]
    public void Gifts_of_a_run_and_of_its_done_missions_are_sent_to_who_returns_in_the_next_one_and_its_keys_open_nothing_there()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 6));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 15;
        Visit(game);
        Keys.Show();
        // Three keys reach row 1 but not row 2, which is why Awardlink is empty once row 1 has
        // been taken.
        DataManager.userInfo.SetGoodsCount(143, 3);
        Assert.True(Keys.GainAward(GMTable.KeyChallenge.Get(1)!));
        Assert.Empty(Keys.Awardlink);
        // Missions are kept under the ID of the run. Mission 101 is set to done by hand and its
        // gift is left untaken; that gift must bring row 2 within reach when the run is settled.
        var missions = StorageManager.Instance.GetStorage<StorageActivityInfo>().KeyChallenge_Data[Keys.ID];
        missions.AddNode(Table.ChallengeLib.Get(101)!);
        missions[101]!.Progress = 3;
        // Noted before the clock moves, because the sheet can hold other rows once the next run
        // has begun.
        var missed = string.Join(',', GMTable.KeyChallenge.Get(2)!.Award);

        // The player skips the end of the first run and its results altogether, so the settling
        // must happen on a visit that already belongs to the second.
        server.Clock.Set(At(2, 3));
        Visit(game);
        Assert.Equal(missed, LetterOf("Event_20"));
        Assert.Equal((2000002, 0), (Keys.ID, Keys.Collect));
        Assert.Empty(Keys.Awardlink);
    }

    /// <summary>The tree stands from 12 to 19 January. Eight and twelve coins for five levels, and five for coming, are enough for four wishes.</summary>
    [Fact]
    public void Coins_that_nobody_took_or_spent_make_their_wishes_at_the_end()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 13));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 31;
        Visit(game);
        var tree = ActivityManager.Instance.WishingTreeActivityLogic;
        tree.Show();
        // Five story levels, from 31 to 36, earn 8 + 12 coins, and 5 more come for entering: 25 in
        // all. Nothing in the test takes or spends them.
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 31, 36);

        server.Clock.Set(At(1, 22));
        Visit(game);
        Assert.NotEmpty(LetterOf("Event_33"));
        // Counts just the keys 1 to 15, so other entries in the same dictionary do not pass for
        // wishes.
        Assert.Equal(4, tree.ActivityData!.Dic.Keys.Count(static present => present is > 0 and < 16));
    }

    [Fact]
    public void The_player_hears_of_an_event_once_and_then_finds_it_behind_its_button()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Keys);
        // Begin leaves the event marked as entered. Without that mark the event is new to the
        // player again and gets announced.
        Keys.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        game.EnterVilla();
        game.Root = Wait("UITipActivity");
        game.Press("Bg/Ok");
        game.Run(2);
        // Ok joins the event but does not open the list of events; that takes the later call to
        // Show.
        Assert.Equal((true, false), (Keys.IsEnter, game.Screens.IsUIVisible("UIActivityEntry")));
        game.Root = Wait("UIMainGameView");
        Assert.True(game.Root.GetAllBelow<SideButtonActivityEntry>()[0].IsShown);
        Keys.Show();
        game.Root = Wait("UIActivityEntry");
        Assert.Equal(Keys.ID, ((UIActivityEntry)game.Root.Get<BaseUI>()!).CurShowId);
        game.Run(1);
        game.Press("Close");
        game.Run(1);
        // Sends the signal of a finished scene once more and asks for the next waiting popup,
        // which are chances for the announcement to come back. It must not.
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        PopStackManager.Instance.Pop();
        game.Run(2);
        Assert.False(game.Screens.IsUIVisible("UITipActivity"));

        // Waits for the screen to finish showing and also for AnimTip to be gone, so that neither
        // is still under way when the test goes on.
        SceneObject Wait(string screen)
        {
            game.RunUntil(() => game.Screens.GetUI(screen) is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Screens.IsUIVisible("AnimTip"), screen);
            return game.Screens.GetUI(screen)!.Object;
        }
    }

    [Fact]
    public void An_event_that_nobody_announces_opens_by_itself_once()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        // A filled sheet is not replaced by a later Init, so this row has to go in before the
        // table has others. Its PopAnnouncementType of 0 makes this the event without an
        // announcement.
        GMTable.Init(nameof(GMTable.ActivityConfig), """
            [{"Id": 100001, "sheet": "Rank_100001", "ActivityType": 1, "Condition": 1001, "PopAnnouncementType": 0, "LevelSheet": "RankLevels", "IsInActivityEntry": true, "UIName": "Activity/Rank/UIRankActivity"}]
            """);
        var board = ActivityManager.Instance.RankActivityLogic;
        // Schedules the event without entering it. Requesting it must not enter it either; that is
        // left to the arrival in the villa.
        EventRehearsal.Schedule(board);
        board.RequestActivity();
        Assert.False(board.IsEnter);

        game.EnterVilla();
        game.RunUntil(() => game.Screens.IsUIVisible("UIActivityEntry"), "the event");
        Assert.True(board.IsEnter);

        // Hidden at once, so that a screen seen after the next signal would be one that opened a
        // second time.
        game.Screens.HideUI("UIActivityEntry", immediately: true);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Run(2);
        Assert.False(game.Screens.IsUIVisible("UIActivityEntry"));
    }

    [Fact]
    public void Who_joins_an_event_finds_what_the_feast_brings_in_the_front_court()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(ActivityManager.Instance.AccumulationActivity);
        // Takes back the entry that Begin made, so the villa is first seen by a player who has not
        // joined and the arch has no feast style.
        ActivityManager.Instance.AccumulationActivity.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        game.EnterVilla();
        Assert.Equal(-1, Arch());

        ActivityManager.Instance.AccumulationActivity.Show();
        game.Run(1);
        Assert.Equal(3, Arch());

        // Gives -1 when the arch has no style index, which keeps that case apart from style 0.
        static int Arch() => MapManager.viewRoot!.GetMapViewRoomByRoomID("OutSide")!.GetObj("CourtArch")!.SkinIndex ?? -1;
    }

    [Fact]
    public void The_games_own_event_rests_while_the_server_has_one_of_its_kind()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 6));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.taskInfo.AddTaskIdToFinishedList(10001);
        // At level 13 the server's event does not hold the place, so the game's own one runs. At
        // level 15 the server's opens and the own one must give way.
        DataManager.userInfo.Level = 13;
        Visit(game);
        Assert.True(LocalActivityManager.Instance.isRunActyType((int)ActivityId.Accumulation));

        // Forgets the local event that is already running, so that the next visit decides afresh
        // whether to start one.
        LocalActivityManager.Instance.Refresh();
        StorageManager.Instance.GetStorage<StorageActivityInfo>().CareerActivityData.Clear();
        DataManager.userInfo.Level = 15;
        Visit(game);
        Assert.False(LocalActivityManager.Instance.isRunActyType((int)ActivityId.Accumulation));
        Assert.True(ActivityManager.Instance.AccumulationActivity.IsOpen);
    }

    /// <summary>The ladder stands from 19 to 26 January, and again from 9 February on.</summary>
    [Theory]
    [InlineData(1, 26)]
    [InlineData(2, 3)]
    [InlineData(2, 10)]
    public void The_server_lists_the_players_best_time_and_a_gift_left_on_the_ladder_comes_by_mail(int month, int dayOfReturn)
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 20));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 49;
        Visit(game);
        var ladder = ActivityManager.Instance.TimeLimitedLevelLogic;
        ladder.Show();
        ladder.FinishedLevelsCount = 3;
        ladder.TrySendMineRankRecord(3, 9_000);
        ladder.SyncStorageTop3RankData();
        // The list comes from the server, so it can be read only after the request has finished.
        game.Await(static () => !HttpRequestTool.IsBusy, "the fastest");
        Assert.Equal((StorageManager.Account.Uid, 9_000, 1), ladder.TLLAllLevelsRankData[3].Top3DataList.Select(static row => (row.PID, row.RecordTime, row.Rank)).First());

        var gift = string.Join(',', ladder.GetItemLevelNodeDataById(3)!.TableInfo.StageRewards);
        // The three dates stand for the last day of the run, the gap between two runs and the
        // middle of the next run. The gift was noted before, while the first run was still the
        // current one.
        server.Clock.Set(At(month, dayOfReturn));
        Visit(game);
        // A second visit must not send the gift again; LetterOf fails if two letters carry the
        // title.
        Visit(game);
        Assert.Equal(gift, LetterOf("Event_35"));
        // What came by mail can no longer be claimed on the ladder.
        Assert.False(ladder.TryUpdateLevelExtraRewardData(3));
    }

    [Fact]
    public void The_list_of_events_leads_to_those_that_run_and_names_those_that_come()
    {
        using var server = new NearServer();
        // Two days before Ring of Keys starts, so it has to be listed among those to come.
        server.Clock.Set(At(1, 3));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 25;
        Visit(game);
        Assert.Contains("Event_20", Titles(isRunning: false));

        server.Clock.Set(At(1, 6));
        Visit(game);
        // Asks for at least these two titles, so other running events do not disturb the test.
        Assert.Superset(new HashSet<string> { "Event_1", "Event_20" }, Titles(isRunning: true));

        static HashSet<string> Titles(bool isRunning) =>
            [.. EventNotice.All().Where(notice => notice.IsRunning == isRunning).Select(static notice => notice.Title)];
    }

    [Fact]
    public void An_event_waits_for_its_rows_and_for_the_player_to_be_far_enough()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 6));
        using var game = new ServedGame(server.Gateway).Start();
        // The date is right but no level has been set, so this first refusal comes from the
        // player's progress.
        Visit(game);
        Assert.False(Keys.IsShow);

        DataManager.userInfo.Level = 15;
        // Now the level is enough, but the table of events is emptied and the request is made
        // directly. A visit could fetch the rows again.
        GMTable.ActivityConfig.Clear();
        Keys.RequestActivity();
        Assert.False(Keys.IsShow);
    }

    [Fact]
    public void An_event_that_lives_on_the_story_begins_only_while_enough_levels_are_left_but_then_goes_on()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 6));
        using var game = new ServedGame(server.Gateway).Start();
        var (tower, album) = (ActivityManager.Instance.AccumulationActivity, ActivityManager.Instance.BattlePassActivity);
        var highest = LevelManager.GetMaxLevel(0, 0);
        // The limit lies between these two cases: with 24 levels left the tower stays shut, with
        // 25 it opens.
        DataManager.userInfo.Level = highest - 24;
        Visit(game);
        Assert.False(tower.IsOpen);

        // Drops the local events and their record, so that the first visit does not influence the
        // second.
        LocalActivityManager.Instance.Refresh();
        StorageManager.Instance.GetStorage<StorageActivityInfo>().CareerActivityData.Clear();
        DataManager.userInfo.Level = highest - 25;
        Visit(game);
        Assert.True(tower.IsOpen);

        WinElsewhere();
        // While story levels remain, a level won in another event does not move the album on.
        Assert.Equal(0, album.CurrActivityProgress);

        // Past the last level the tower would not be allowed to start, but it is already running
        // and must stay open through a refresh and a visit.
        DataManager.userInfo.Level = highest + 1;
        tower.Refresh();
        Visit(game);
        Assert.True(tower.IsOpen);

        server.Clock.Set(At(2, 3));
        Visit(game);
        WinElsewhere();
        // By February the tower's run is over. The album is open, and with the story finished a
        // level won elsewhere now counts, from 0 to 1.
        Assert.Equal((false, true, 1), (tower.IsShow, album.IsOpen, album.CurrActivityProgress));

        var walk = ActivityManager.Instance.MonopolyActivityLogic;
        EventRehearsal.Begin(walk);
        WinElsewhere();
        Assert.Equal(1, walk.PassedLevel);

        EventRehearsal.Begin(Keys);
        var levels = Table.ChallengeLib.Get(101)!;
        // Puts a known challenge in the first place, so that the progress can be asked for by its
        // id.
        Keys.Switch(Keys.GetCurChallengeList()[0], levels);
        WinElsewhere();
        Assert.Equal(1, Keys.GetChallengeProgress(levels.Id));

        // Reports a step from level 1 to 2 under event ID 1, which stands for none of the events
        // under test.
        static void WinElsewhere() => EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, 1, 1, 2, new List<Goods>());
    }

    [Fact]
    public void What_the_save_knows_of_a_run_goes_a_month_after_its_letter_and_the_times_of_the_ladder_with_it()
    {
        using var server = new NearServer();
        server.Clock.Set(At(1, 20));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 49;
        Visit(game);
        var (ladder, events) = (ActivityManager.Instance.TimeLimitedLevelLogic, StorageManager.Instance.GetStorage<StorageActivityInfo>());
        // Both are noted while the run is current, since ladder.ID can name another run later. The
        // record of an event is kept under its type, 35, and the ID of the run.
        var (run, record) = (ladder.ID, $"35_{ladder.ID}");
        ladder.TrySendMineRankRecord(3, 9_000);

        server.Clock.Set(At(2, 3));
        Visit(game);
        // After the run its times are dropped from the user's data, while the record of the event
        // is still kept.
        Assert.Equal((false, true), (StorageManager.User.TimeLimitedLevel_Data.ContainsKey(run), events.LimitActivity_Data.ContainsKey(record)));

        server.Clock.Set(At(2, 27));
        Visit(game);
        // 27 February is 32 days after the run ended on 26 January. Record and letter mark must
        // both be gone by then, but the clean-up must leave other records in place.
        Assert.Equal((false, false), (events.LimitActivity_Data.ContainsKey(record), events.EventEndEmail_Data.ContainsKey(run)));
        Assert.NotEmpty(events.LimitActivity_Data);
    }

    [Fact]
    public void Without_a_server_the_game_runs_on_and_no_event_of_the_server_begins()
    {
        using var game = new ServedGame("http://127.0.0.1:9/gateway").Start();
        // Far above the level that Ring of Keys needs, so the missing server is what keeps it from
        // beginning.
        DataManager.userInfo.Level = 60;
        Visit(game);
        Assert.False(Keys.IsShow);
    }

    /// <summary>What lies in the one letter with this title.</summary>
    static string LetterOf(string title) => string.Join(',', Assert.Single(StorageManager.User.MailData, letter => letter.Title == title).Reward!);

    /// <summary>Noon UTC.</summary>
    static DateTimeOffset At(int month, int day) => new(2026, month, day, 12, 0, 0, TimeSpan.Zero);

    /// <summary>The player comes into the villa, and the game hears what is new.</summary>
    static void Visit(ServedGame game)
    {
        // The order matters: the heartbeat brings the server's time, the first scene signal then
        // asks for the calendar that fits it, and the second lets the game act on what has
        // arrived. Each step waits until no request is open, or the next would work with old data.
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(() => !HttpRequestTool.IsBusy, "the time");
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Await(() => !HttpRequestTool.IsBusy, "the calendar");
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Await(() => !HttpRequestTool.IsBusy, "nothing new");
    }
}

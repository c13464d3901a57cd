/*
 * Checks the tournament from joining a season to its prizes: tickets, pennants, stage laurels, and
 * the change from one season to the next. Tests that need the calendar, the board or letters run a
 * ServedGame against a NearServer and move that server's clock. The others use Begin, which starts
 * the cup locally, or EnterLevel, which goes on into a paid level. Tickets and pennants live in
 * static game state, reached through Cup, Stored and Player, so each test creates and disposes its
 * own game. Expected numbers build on five free tickets and a first stage at 12 pennants.
 */
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

/// <summary>The first season runs from 8 to 13 January 2026 and shows its results for two days; then the next one begins.</summary>
public class HarbourCupTests
{
    const int Season = 1600001;
    const string WinScreen = "GameWord/UILevel/UIGameWinTour";

    /// <summary>
    /// These are properties, not fields, so each use asks for the current objects and none is kept
    /// from an earlier test.
    /// </summary>
    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;
    static TourMatchActivityStorageData Stored => TournamentActivityLogic.StorageData;
    static UserInfo Player => DataManager.userInfo;

    /// <summary>
    /// The leaves of a row add up to its laurels: 7 is seven leaves of 1, 25 is ten leaves of 2 and
    /// a last one of 5, and 30 is ten leaves of 3.
    /// </summary>
    [Theory]
    [InlineData(7, new[] { 1, 1, 1, 1, 1, 1, 1 })]
    [InlineData(25, new[] { 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 5 })]
    [InlineData(30, new[] { 3, 3, 3, 3, 3, 3, 3, 3, 3, 3 })]
    public void Won_laurels_leave_the_wreath_leaf_by_leaf_and_the_screen_closes_after_the_last(int laurels, int[] leaves)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Player.ChangeGoodsCountWithFly(Table.GoodsId.HonorPoints, laurels);
        Player.SetGoodsCount(Table.GoodsId.HonorPoints, laurels);
        _ = game.Screens;
        game.Root = UITournamentGetReward.Open(laurels)!.Object;
        game.Run(2);
        game.Press("click");
        // The wait condition gathers the leaves itself, because they have to be found while the
        // screen is still up. The set keeps each leaf once, however often the condition runs.
        HashSet<AnimationEventCallback> seen = [];
        game.RunUntil(() =>
        {
            seen.UnionWith(game.Root.GetAllBelow<AnimationEventCallback>().Where(static leaf => leaf.parm is not null));
            return !game.Screens.IsUIVisible(UIModuleEnum.UITournamentGetReward);
        }, "the last leaf");
        Assert.Equal(leaves, seen.Select(static leaf => (int)leaf.parm!));
        // The count was set to the laurels at the start, so with that count unchanged this holds
        // only if UnIncludeHonorPoint is zero at the end.
        Assert.Equal(laurels, Player.GetGoodsCount(Table.GoodsId.HonorPoints) - Player.UnIncludeHonorPoint);
    }

    /// <summary>
    /// Follows one season through the server's clock: day 9 lies in the season, day 14 in the days
    /// of results, day 16 in the next season. The two rows differ only in whether the player
    /// fetches the reward at the podium. Whoever does gets no letter, and whoever does not gets
    /// exactly one.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_season_counts_pennants_here_and_on_the_server_and_pays_on_the_podium_or_by_mail(bool comesToThePodium)
    {
        using var server = new NearServer();
        server.Clock.Set(At(9));
        using var game = new ServedGame(server.Gateway).Start();
        Player.Level = 28;
        Visit();
        Assert.Equal((Season, TournamentActivityLogic.Stage.InSeason, 5), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));

        // Two calls with 6 make the score of 12 that is expected below, so the second argument
        // adds nothing to it.
        Cup.AddButterfly(6, 3);
        Cup.AddButterfly(6, 4);
        Player.Level = 20;
        Assert.True(Cup.IsListed, "An update that opens the cup later in the story has ended the season for the player.");
        Player.Level = 28;
        // The board is asked for only when the scores have left the queue and no request is
        // running, or it could answer without them.
        game.Await(() => ServerDataManager.TourMatchInfo.Count == 0 && !HttpRequestTool.IsBusy, "the scores");
        var isHere = false;
        Cup.GetRankList2(() => isHere = true);
        game.Await(() => isHere, "the board");
        Assert.Equal((12, 3), (Cup.MyScore, Cup.Top3RankDataList.Count));

        // Twelve differs from the five free tickets, so the checks below can tell a kept count
        // from a refilled one: it stays 12 in the off season and becomes 5 when the next season
        // begins.
        Player.TournamentTicket = 12;
        server.Clock.Set(At(14));
        Visit();
        Assert.Equal((Season, TournamentActivityLogic.Stage.OffSeason, 12), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));

        if (comesToThePodium)
        {
            Cup.GetThreePlayerDatas(null);
            game.Await(() => !HttpRequestTool.IsBusy, "the podium");
            // The parts of the tuple are evaluated from left to right, so the first call receives
            // the reward and the second shows that nothing is left to receive.
            Assert.Equal((true, 0), (Cup.GetSeasonReward().Count > 0, Cup.GetSeasonReward().Count));
        }

        server.Clock.Set(At(16));
        // The second visit shows that the old season is not paid again: the letters are counted
        // after both.
        Visit();
        Visit();
        Assert.Equal((Season + 1, TournamentActivityLogic.Stage.InSeason, 5), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));
        Assert.Equal((0, 0), (Cup.MyRank, Cup.MyScore));
        Assert.Equal(comesToThePodium ? 0 : 1, StorageManager.User.MailData.Count(static letter => letter is { Id: Season, Reward.Count: > 0 }));

        // The heartbeat comes first, so that the game knows the server's new time before the scene
        // events ask for anything. Three rounds, each waiting for its requests to end, let one
        // request build on the answer to an earlier one.
        void Visit()
        {
            ServerDataManager.heartBeatInfo.HeartBeat();
            game.Await(() => !HttpRequestTool.IsBusy, "the time");
            for (var time = 0; time < 3; time++)
            {
                EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
                game.Await(() => !HttpRequestTool.IsBusy, "the calendar, the board and the letters");
            }
        }
    }

    /// <summary>
    /// The first arrival gives five tickets and 150 coins buy five more. If the second arrival
    /// opened the season anew, the count would fall from 10 back to 5.
    /// </summary>
    [Fact]
    public void Tickets_that_are_bought_on_the_first_visit_of_a_season_stay()
    {
        using var server = new NearServer();
        server.Clock.Set(At(9));
        using var game = new ServedGame(server.Gateway).Start();
        Player.Level = 28;
        Arrive();
        Player.SetGoodsCount(Table.GoodsId.Coin, 150);
        Assert.NotEmpty(Cup.BuyTickets(Cup.GetTicketOffer()!, Table.GoodsId.Coin));
        Arrive();
        Assert.Equal(10, Player.TournamentTicket);

        void Arrive()
        {
            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
            game.Await(() => !HttpRequestTool.IsBusy, "the calendar");
        }
    }

    [Fact]
    public void A_season_is_announced_also_when_the_visit_before_has_brought_news()
    {
        using var server = new NearServer();
        server.Clock.Set(At(9));
        using var game = new ServedGame(server.Gateway).Start();
        Player.Level = 28;
        Table.Guide.GetAll().ForEach(static step => Player.SaveGuide(step.Group));
        // Day 9 already lies in the season, but its first tip tells of something else. The cup's
        // own news must still come on day 10 and not be lost.
        Assert.NotEqual(LanguageTool.Get("Event_16"), News(9));
        Assert.Equal(LanguageTool.Get("Event_16"), News(10));

        string News(int day)
        {
            // The server's clock and the device's move to the same noon, so code that reads either
            // of them sees the new day.
            server.Clock.Set(At(day));
            game.Loop.Clocks.DeviceSource = () => At(day);
            // A tip left from the day before would satisfy the wait below at once, and its old
            // title would be read.
            game.Screens.HideAllUI(immediately: true);
            game.EnterVilla();
            game.RunUntil(() => game.Screens.IsUIVisible("UITipActivity"), "an event");
            game.TurnTo("UITipActivity");
            return game.TextOf("Bg/Title/Text");
        }
    }

    [Fact]
    public void A_ticket_buys_a_level_whose_pennants_count_when_enough_are_caught()
    {
        using var game = EnterLevel();
        var level = game.Play.GetCurLevel();
        // Entering has taken one of the five tickets. The used-ticket state stays true while the
        // level is open and turns false once it is won.
        Assert.Equal((4, true), (Player.TournamentTicket, Cup.CheckUsedTicketState()));
        Assert.InRange(game.Play.GetAllWords()[0].cellList[0].Box.Width, 44, 100);
        while (game.Play.IsCollect)
            CatchOne(game);

        var caught = LevelManager.CurMaxCollect;
        Assert.Equal((caught, false), (Stored.GetButterfly(Cup.ID), Cup.CheckUsedTicketState()));
        game.RunUntil(() => game.Screens.GetUI(WinScreen) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the win");
        game.Run(2);
        game.TurnTo(WinScreen);
        // The screen sets the catch against the goal of the first stage, which is 12.
        Assert.Equal($"{caught}/12", game.TextOf("Panel/Progress/Text"));
        game.Press("Panel/Buttons/NextLevel");
        // The won level can still be the current play for a while, so the wait also asks for a
        // different level number.
        game.RunUntil(() => LevelManager.CurBasePlay is UIActivityTourMatchPlay next && next.GetCurLevel() != level, "the next level");
        Assert.Equal(3, Player.TournamentTicket);
    }

    [Fact]
    public void A_ticket_and_the_level_that_it_pays_for_are_saved_in_one_step()
    {
        using var game = Begin();
        // The callback does nothing, so no level is started here. After the refresh the spent
        // ticket and the used-ticket state have to appear together: one without the other would
        // cost the player a ticket or give a level away.
        Cup.PayForLevel(game.Show(UIModuleEnum.UITournamentRank), default, static () => { });
        StorageManager.Instance.Refresh();
        Assert.Equal((4, true), (Player.TournamentTicket, Cup.CheckUsedTicketState()));
    }

    [Fact]
    public void Laurels_are_saved_before_the_win_is_shown()
    {
        using var game = EnterLevel();
        // Eleven is one short of the first stage at 12, so the catches of this level are sure to
        // reach it and earn its 2 laurels. They must be there while the win screen is not yet
        // visible.
        Stored.AddButterfly(Cup.ID, 11);
        while (game.Play.IsCollect)
            CatchOne(game);

        StorageManager.Instance.Refresh();
        Assert.Equal((false, 2), (game.Screens.IsUIVisible(WinScreen), Player.HonorPoints));
    }

    [Fact]
    public void A_level_that_is_left_waits_with_its_pennants_and_its_ticket()
    {
        using var game = EnterLevel();
        var level = game.Play.GetCurLevel();
        CatchOne(game);
        game.Play.ExitLevel();
        game.Arrive();
        game.Screens.HideAllUI(immediately: true);
        Play(game);

        Assert.Equal((level, 4), (game.Play.GetCurLevel(), Player.TournamentTicket));
        // The bar counts down what is still to be caught, so the one catch made before leaving
        // shows as one less than the maximum. The ticket count stays at 4 because coming back is
        // not charged.
        Assert.Equal($"{LevelManager.CurMaxCollect - 1}", game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/CollectSlider/Progress")!.Value);
    }

    [Fact]
    public void A_level_is_lost_when_too_few_words_are_left_and_another_try_takes_another_ticket()
    {
        using var game = EnterLevel();
        var level = game.Play.GetCurLevel();
        // One pennant is caught first, so that the zero expected after the loss proves that
        // catches of a lost level do not count.
        CatchOne(game);
        while (game.Play.IsCollect)
        {
            // Only words without a gull are spelled. That uses up the words until too few are
            // left, and IsCollect turns false without the goal being reached.
            game.Spell(game.Play.GetAllWords().First(static word => word is { hasFind: false, isFire: false }).answer);
            game.Run(1);
        }

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGameFailed), "the news");
        Assert.Equal((0, 4), (Stored.GetButterfly(Cup.ID), Player.TournamentTicket));
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIGameFailed);
        game.Press("Bg/Buttons/BtnReplay");
        game.RunUntil(() => !game.Screens.IsUIVisible(UIModuleEnum.UIGameFailed), "another try");
        // The same level is played again, but the count goes from 4 to 3.
        Assert.Equal((level, 3), (game.Play.GetCurLevel(), Player.TournamentTicket));
    }

    [Fact]
    public void After_the_season_no_level_takes_a_ticket()
    {
        using var game = Begin();
        SystemClock.SetServerTime(SystemClock.ServerTime + 6 * SystemClock.secondsOfDay);
        var board = game.Show(UIModuleEnum.UITournamentRank);
        // The count is set after the board has opened, so nothing that opening does to the tickets
        // can blur the comparison. The callback would start the level, so reaching it fails the
        // test.
        Player.TournamentTicket = 3;
        Cup.PayForLevel(board, default, static () => Assert.Fail("The season is over."));
        Assert.Equal(3, Player.TournamentTicket);
    }

    [Fact]
    public void Each_stage_pays_its_laurels_once()
    {
        using var game = Begin();
        Assert.Equal(new Int2(0, 12), Cup.GetStageProgress());
        // 31 pennants pass the stages at 12 and 30 in one go, so a single call pays 5 laurels for
        // both and the next call pays 0. The progress then gives the bounds of the open stage, 30
        // and 60, not the score itself.
        Stored.AddButterfly(Cup.ID, 31);
        Assert.Equal((5, 0, 5), (Cup.GetStageAward(), Cup.GetStageAward(), Player.HonorPoints));
        Assert.Equal(new Int2(30, 60), Cup.GetStageProgress());

        Stored.AddButterfly(Cup.ID, 1000);
        Assert.Equal(45, Cup.GetStageAward());
        // Two zeros mean that no stage is left.
        Assert.Equal(new Int2(0, 0), Cup.GetStageProgress());
    }

    [Fact]
    public void A_day_fills_up_the_tickets_once_and_lets_their_price_begin_anew()
    {
        using var game = Begin();
        (Player.TournamentTicket, Stored.BoughtTicketGearValue) = (2, 4);
        // The first check of the day lifts 2 tickets to 5 and sets the price step back to 1. The
        // second, with no ticket left, fails because the day's filling is already used.
        Assert.True(Cup.CheckTicketsEnoughEnter());
        Assert.Equal((5, 1), (Player.TournamentTicket, Stored.BoughtTicketGearValue));

        Player.TournamentTicket = 0;
        Assert.False(Cup.CheckTicketsEnoughEnter());
    }

    [Fact]
    public void Tickets_get_dearer_with_each_purchase_up_to_the_highest_price()
    {
        using var game = Begin();
        // 2050 is exactly the sum of the five prices, 150 + 200 + 500 + 600 + 600, so the last
        // purchase leaves no coin.
        Player.SetGoodsCount(Table.GoodsId.Coin, 2050);
        Assert.Empty(Cup.BuyTickets(Cup.GetTicketOffer()!, Table.GoodsId.ACoin));
        var prices = Enumerable.Range(0, 5).Select(static _ => Buy()).ToList();

        Assert.Equal([150, 200, 500, 600, 600], prices);
        Assert.Equal((0, 5 + 5 + 10 + 10 + 10), (Player.Coins, Player.TournamentTicket - Table.GameConst.TourFreeTicketNumOneDay));

        static int Buy()
        {
            // The offer is taken before paying, because the purchase moves on to the next price.
            var offer = Cup.GetTicketOffer()!;
            Cup.BuyTickets(offer, Table.GoodsId.Coin);
            return offer.CoinCost;
        }
    }

    [Fact]
    public void An_offer_that_is_open_at_midnight_shows_the_new_days_price_and_has_brought_its_free_tickets()
    {
        using var game = Begin();
        Player.SetGoodsCount(Table.GoodsId.Coin, 1000);
        // Today's free tickets are used up first. Otherwise the zero set next could be filled up
        // again as soon as the offer opens.
        Cup.RefreshTourFreeTicketsCount();
        (Player.TournamentTicket, Stored.BoughtTicketGearValue) = (0, 4);
        game.Show(UIModuleEnum.UIConfirmTourTicketBuy);
        Assert.Equal("600", game.TextOf("Bg/Buttons/Coins/Price"));

        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        game.Run(0.1);
        // The open screen has to notice the new day by itself: price step 4 at 600 falls to the
        // first at 150, and five free tickets arrive. Buying then leaves 1000 - 150 = 850 coins
        // and 5 + 5 = 10 tickets.
        Assert.Equal(("150", 5), (game.TextOf("Bg/Buttons/Coins/Price"), Player.TournamentTicket));
        game.Press("Bg/Buttons/Coins");
        Assert.Equal((850, 10), (Player.Coins, Player.TournamentTicket));
    }

    /// <summary>
    /// Ranks 10 and 11 lie on the two sides of a border between bands, and 5000 shows that a very
    /// low place still finds a prize.
    /// </summary>
    [Theory]
    [InlineData(1, 1), InlineData(3, 3), InlineData(10, 4), InlineData(11, 5), InlineData(5000, 7)]
    public void A_rank_finds_its_prize(int rank, int band)
    {
        using var game = new TestGame();
        Assert.Equal(band, TournamentActivityLogic.GetBand(rank)!.Id);
    }

    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Cup);
        return game;
    }

    /// <summary>The player has pressed the button on the board, and the first gull is on its way.</summary>
    static TestGame EnterLevel()
    {
        var game = Begin();
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        _ = game.Screens;
        (Player.NoAdExp, TournamentActivityLogic.IsFinishEnterLevelTip) = (int.MaxValue, true);
        Play(game);
        return game;
    }

    /// <summary>
    /// The wait asks for a play that is alive, since one that has just been left may still be set.
    /// The three seconds at the end give a gull time to come.
    /// </summary>
    static void Play(TestGame game)
    {
        game.Show(UIModuleEnum.UITournamentRank);
        game.Press("ButtonEnter");
        game.RunUntil(static () => LevelManager.CurBasePlay is UIActivityTourMatchPlay { IsAlive: true }, "the level");
        game.Arrive();
        game.Run(3);
    }

    /// <summary>Spells the word on which the gull has settled, and lets the next one come.</summary>
    internal static void CatchOne(TestGame game)
    {
        // Without this wait a word could be spelled that carries no gull, and callers that loop
        // while IsCollect holds would use up words without catching.
        game.RunUntil(() => game.Play.GetAllWords().Any(static word => word is { isFire: true, hasFind: false }), "a gull");
        game.Spell(game.Play.NextWord()!.answer);
        game.Run(3);
    }

    /// <summary>Noon UTC.</summary>
    static DateTimeOffset At(int day) => new(2026, 1, day, 12, 0, 0, TimeSpan.Zero);
}

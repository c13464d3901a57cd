/*
 * Checks the two ranked events, the Crystal Board and the derby, from the first score to the
 * prize, along with their button in the villa. Most tests start a ServedGame against a NearServer,
 * set the server's clock with At, and call Visit so that the game learns the time and fetches the
 * boards. JoinBoard adds a first score of 10. Answers arrive later, so a test awaits the state it
 * needs before it compares. The last test runs without a server, on saved data alone.
 */
using Petalwheel.Events;
using Petalwheel.Story;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

/// <summary>
/// Both boards are open from 5 to 12 January 2026 and show their results for two days. The Crystal Board comes again on the 19th, the derby on the 26th.
/// </summary>
public class RankedEventTests
{
    /// <summary>
    /// On the 12th the results are still on show and the prize is taken on the page, so no letter
    /// comes. On the 15th that time is over, and on the 27th the derby's next run has already
    /// begun; the prize of the earlier run must then come by mail.
    /// </summary>
    [Theory]
    [InlineData(ActivityId.Rank, 12, 0)]
    [InlineData(ActivityId.Rank, 15, 1)]
    [InlineData(ActivityId.Championship, 12, 0)]
    [InlineData(ActivityId.Championship, 27, 1)]
    public void A_score_counts_once_and_the_place_is_paid_on_the_board_or_by_mail(ActivityId type, int dayOfReturn, int letters)
    {
        using var server = new NearServer();
        server.Clock.Set(At(6));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 43;
        Visit(game);
        var board = (RankedActivityLogic)ActivityManager.Instance.GetActivityLogic((int)type)!;
        // The board is opened while the level is still high enough; the lower level set next must
        // not throw the player out.
        board.Show();

        // An update may open the event later in the story, but not in the middle of a run.
        DataManager.userInfo.Level = 20;
        // The derby takes its score directly. The Crystal Board listens for won levels and picks
        // its own goods from the reward: of 20 of goods 1 and 1 of goods 126, a score of 1 must
        // result.
        if (board is RankChampionshipLogic derby)
            derby.SendScore(1);
        else
            EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, board.ID, 1, 2, [new(1, 20, 0), new(126, 1, 0)]);

        game.Await(() => board.MyRankData is { score: 1 }, "the score on the board");
        Assert.InRange(board.MyRankData!.rank, 1, 999);
        // While the event runs, a place on the board does not give a prize yet.
        Assert.Empty(board.GetReward());

        server.Clock.Set(At(dayOfReturn));
        Visit(game);
        Assert.Equal(letters, Letters());
        if (letters == 0)
            TakePrizeOnPage(game, board);

        // Once paid, whether on the page or by mail, the prize is gone, and another visit must not
        // send a second letter.
        Assert.Empty(board.GetReward());
        Visit(game);
        Assert.Equal(letters, Letters());
    }

    [Fact]
    public void The_first_and_the_last_place_of_a_band_win_the_same()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var board = ActivityManager.Instance.RankActivityLogic;
        EventRehearsal.Begin(board);
        Assert.NotEmpty(board.Bands);
        // Both ends belong to the band: looking up its first and its last place must lead back to
        // the same band, so neighbouring bands may not overlap at their edges.
        Assert.All(board.Bands, band => Assert.Equal((band, band), (board.GetRewardByRankNum(band.RankStart), board.GetRewardByRankNum(band.RankEnd))));
    }

    [Fact]
    public void Who_has_not_played_wins_nothing()
    {
        using var server = new NearServer();
        server.Clock.Set(At(6));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 43;
        Visit(game);
        var board = ActivityManager.Instance.RankActivityLogic;
        board.Show();
        server.Clock.Set(At(12));
        Visit(game);
        // Opening the board is enough for a place on it, so the prize must depend on the score and
        // not on HasPlace.
        Assert.Equal((true, 0), (board.HasPlace, board.GetReward().Count));
    }

    [Fact]
    public void Each_arrival_in_the_villa_asks_how_the_players_stand()
    {
        using var server = new NearServer();
        server.Clock.Set(At(9));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 43;
        Visit(game);
        // The visit above has asked already, so the test looks for a rise in the count and not for
        // a fixed number.
        var before = Asked();
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Await(() => !HttpRequestTool.IsBusy, "the boards");
        Assert.True(Asked() > before);

        int Asked() => server.Requests.Count(static request => request.Request == "QActivityRank");
    }

    [Fact]
    public void A_new_score_is_counted_up_and_the_own_row_is_seen_once()
    {
        using var server = new NearServer();
        server.Clock.Set(At(10));
        using var game = new ServedGame(server.Gateway).Start();
        var board = JoinBoard(game);
        // A rank below the tenth keeps the own row out of sight at the top, which the check of the
        // fixed row relies on.
        game.Await(() => board.MyRankData is { score: 10, rank: > 10 } && !HttpRequestTool.IsBusy, "the score on the board");
        CutsceneManager.StopAll();
        game.Screens.GetUI(nameof(UIActivityEntry))?.Hide(true);

        var page = game.Show(nameof(UIActivityEntry), board.ID, false, 10).Object.GetBelow<UIRankActivity>()!.Object;
        var seen = new HashSet<string>();
        // The condition is checked again and again while waiting and notes the score shown each
        // time. More than three different texts prove that the number climbs instead of appearing
        // at once.
        game.Await(HasCounted, "the new score");
        Assert.True(seen.Count > 3, "It was there at once.");
        Assert.True(page.Child("Mine")!.Active);

        var list = page.Child<LongList>("Rows")!;
        list.JumpTo(list.Count - 1);
        // Starts at the end of the list and goes up row by row until a visible cell shows the
        // player's rank. The fixed row must then disappear.
        while (!Rows().Any(row => row.Child<Text>("Place")?.Value == $"{board.MyRankData!.rank}"))
            list.JumpTo(list.FirstIndex - 1);

        game.Run(0.1);
        Assert.False(page.Child("Mine")!.Active);

        bool HasCounted()
        {
            seen.Add(Score());
            return Score() == "10" && !HttpRequestTool.IsBusy;
        }

        string Score() => page.Child<Text>("Mine/Score")!.Value;
        // Both ends are visible, hence the added 1: from 5 to 12 there are eight rows.
        IEnumerable<SceneObject> Rows() => Enumerable.Range(list.FirstIndex, list.LastIndex - list.FirstIndex + 1).Select(index => list.CellAt(index)!.Object);
    }

    [Fact]
    public void Who_is_overtaken_sees_the_lower_place_after_the_next_level()
    {
        using var server = new NearServer();
        server.Clock.Set(At(6));
        using var game = new ServedGame(server.Gateway).Start();
        var board = JoinBoard(game);
        game.Await(() => board.HasPlace && !HttpRequestTool.IsBusy, "a place among the others");
        var place = board.MyRankData!.rank;

        // Four days pass in which the player adds nothing while the others move ahead. The new
        // rank arrives with the boards that are asked for on entering the villa.
        server.Clock.Set(At(10));
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        game.Await(() => !HttpRequestTool.IsBusy, "the boards");
        Assert.True(board.MyRankData.rank > place, $"still on place {place}");
        // The rank button sits inside the pouch, which therefore has to be open.
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        game.Show("UIMainGameView");
        game.Run(2);
        Assert.Equal($"#{board.MyRankData.rank}", game.TextOf("RightPouchBg/Viewport/RightToolBtns/RankBtnContent/RankBtn/Rank/Text"));
    }

    [Fact]
    public void Who_has_risen_sees_the_way_up_in_the_villa_however_often_the_board_was_asked_for_since()
    {
        using var server = new NearServer();
        server.Clock.Set(At(6));
        using var game = new ServedGame(server.Gateway).Start();
        var board = JoinBoard(game);
        game.Await(() => board.MyRankData is { score: 10 } && !HttpRequestTool.IsBusy, "a place among the others");
        // The first score has asked for the effect too. It is cleared here, so that what is seen
        // below comes from the second score.
        board.isNeedShowChangeEffect = false;
        var place = board.MyRankData!.rank;

        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, board.ID, 2, 3, [new(126, 10, 0)]);
        game.Await(() => board.MyRankData is { score: 20 } && !HttpRequestTool.IsBusy, "a better place");
        // Asks for the board again with the score unchanged, which must not wipe out the rise
        // still waiting to be shown.
        Visit(game);
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        game.Show("UIMainGameView");
        // The view is closed before a frame has run, so this first opening must not use up the
        // effect.
        game.Screens.HideUI("UIMainGameView", immediately: true);
        game.Show("UIMainGameView");
        var seen = new HashSet<string>();
        // Looks at the text 40 times, 0.05 seconds apart, for two seconds in all. More than one
        // text means that the rank moved visibly.
        for (var frame = 0; frame < 40; frame++)
        {
            game.Run(0.05);
            seen.Add(game.TextOf("RightPouchBg/Viewport/RightToolBtns/RankBtnContent/RankBtn/Rank/Text"));
        }

        Assert.True(seen.Count > 1, $"From {place} to {board.MyRankData.rank} in one step: {string.Join(' ', seen)}");
        Assert.Equal($"#{board.MyRankData.rank}", seen.Last());
    }

    [Fact]
    public void Without_a_server_the_villa_still_shows_the_last_known_place()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var user = StorageManager.User;
        // The saved data describe a board that ends in a day, with the player on place 7. The end
        // time of the other board is long past, so it cannot claim the button.
        user.RankActivityEndTimes["100001"] = SystemClock.Now + SystemClock.secondsOfDay;
        user.RankActivityEndTimes["1400001"] = 1;
        user.RankActivityMyRanks["100001"] = 7;
        user.JoinActivity.Add("100001");
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        game.Show("UIMainGameView");
        game.Run(1);
        const string button = "RightPouchBg/Viewport/RightToolBtns/RankBtnContent/RankBtn";
        Assert.Equal(("#7", true), (game.TextOf(button + "/Rank/Text"), game.Shows(button + "/NoNet")));
        game.Press(button);
        // Without a connection the button answers with a tip.
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip));
    }

    /// <summary>That of the Crystal Board is given by itself.</summary>
    static void TakePrizeOnPage(ServedGame game, RankedActivityLogic board)
    {
        // The prize has to be waiting before the page opens, as the window with it may follow at
        // once.
        Assert.NotEmpty(board.Prize);
        CutsceneManager.StopAll();
        game.Show(nameof(UIActivityEntry), board.ID);
        game.Run(1);
        if (board is RankChampionshipLogic)
            game.Press("Pages/Viewport/Content/UIChampionshipActivity/Finish/Get");

        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
        Assert.False(board.CanGetReward);
    }

    /// <summary>
    /// Counted by title, so that other letters in the box do not matter.
    /// </summary>
    static int Letters() => StorageManager.User.MailData.Count(static letter => letter.Title == "Rank_Mail_Title");

    static DateTimeOffset At(int day) => new(2026, 1, day, 12, 0, 0, TimeSpan.Zero);

    /// <summary>The player comes to the Crystal Board and wins ten crystals there.</summary>
    static RankActivityLogic JoinBoard(ServedGame game)
    {
        DataManager.userInfo.Level = 43;
        Visit(game);
        var board = ActivityManager.Instance.RankActivityLogic;
        board.Show();
        // The score travels to the server and back after this call, so callers wait for MyRankData
        // before they use it.
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, board.ID, 1, 2, [new(126, 10, 0)]);
        return board;
    }

    static void Visit(ServedGame game)
    {
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(() => !HttpRequestTool.IsBusy, "the time");
        // The second arrival can act on what the answers to the first have brought, such as the
        // result of a run that is over.
        for (var i = 0; i < 2; i++)
        {
            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
            game.Await(() => !HttpRequestTool.IsBusy, "the news");
        }
    }
}

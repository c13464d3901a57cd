/*
 * Follows the ranking event from a won level to the payment of the place, against a NearServer
 * whose clock the test sets. On the 12th the prize is taken from the board itself, on the 15th it
 * has come as a letter and the board gives nothing. Visit has to follow a change of the clock,
 * because it fetches the time before it asks for the news.
 */
using Petalwheel.Events;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

/// <summary>The board is open from 5 to 12 January 2026, shows its results for two days, and comes again on the 19th.</summary>
public class CrystalBoardTests
{
    static RankActivityLogic Board => ActivityManager.Instance.RankActivityLogic;

    [Theory]
    [InlineData(12, 0)]
    [InlineData(15, 1)]
    public void A_won_level_counts_once_and_the_place_is_paid_on_the_board_or_by_mail(int dayOfReturn, int letters)
    {
        using var server = new NearServer();
        server.Clock.Set(At(6));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 16;
        Visit(game);
        Board.Show();
        // This one trigger has to give a score of exactly 1, and the server answers later, so the
        // test waits for it.
        EventDispatcher.TriggerEvent<int, int, int, List<Triangle<int, int, int>>>(EventKey.ActyLevelChange, Board.ID, 1, 2, [new(1, 20, 0), new(126, 1, 0)]);
        game.Await(() => Board.MyRankData is { score: 1 }, "the score on the board");
        Assert.InRange(Board.MyRankData!.rank, 1, 999);

        server.Clock.Set(At(dayOfReturn));
        Visit(game);
        Assert.Equal(letters, StorageManager.User.MailData.Count(static letter => letter.Title == "Rank_Mail_Title"));
        var prize = Board.GetReward();
        Assert.Equal(letters == 0, prize.Count > 0);
        // A second claim is empty in both cases, and one more visit adds no second letter.
        Assert.Empty(Board.GetReward());
        Visit(game);
        Assert.Equal(letters, StorageManager.User.MailData.Count(static letter => letter.Title == "Rank_Mail_Title"));
    }

    static DateTimeOffset At(int day) => new(2026, 1, day, 12, 0, 0, TimeSpan.Zero);

    static void Visit(ServedGame game)
    {
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(() => !HttpRequestTool.IsBusy, "the time");
        for (var i = 0; i < 2; i++)
        {
            // The second round begins only when the requests of the first are done.
            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
            game.Await(() => !HttpRequestTool.IsBusy, "the news");
        }
    }
}

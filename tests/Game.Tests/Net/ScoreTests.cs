/*
 * Checks that each event score counts exactly once on the server, even when answers are lost or
 * both sides stop and start again. StartServer and StartGame keep their data in one temporary
 * folder, so calling them a second time in a test continues with the same server data and the same
 * player. LoseAnswers lets the server write a score while the game hears nothing, which makes the
 * game send it again. At the end ScoreOf asks the server for the player's row in the ranking and
 * compares the total.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public sealed class ScoreTests : IDisposable
{
    const int Crystals = 100001, Derby = 1400001, Cup = 1600001;
    static readonly DateTimeOffset firstDays = new(2026, 1, 9, 8, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The clock is set to the same moment at each start, so a server that is started again goes on
    /// at the time the first one began with.
    /// </summary>
    NearServer StartServer()
    {
        var server = new NearServer(Path.Combine(folder, "server"));
        server.Clock.Set(firstDays);
        return server;
    }

    /// <summary>The same device each time, with what it has kept.</summary>
    ServedGame StartGame(NearServer server)
    {
        var game = new ServedGame(server.Gateway, folder: Path.Combine(folder, "player"));
        // The preferences have to be exchanged before Start, because the game's start already
        // reads what the last run left behind.
        game.Loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
        return game.Start();
    }

    /// <summary>
    /// The ranking comes from the server, not from the game's own count. The result is null when
    /// the player has no row.
    /// </summary>
    static int? ScoreOf(ServedGame game, Body request) =>
        RankList.FindOwnRow(RankList.DecodeRankList(game.Ask(request).ToString(), "rank_list")!, StorageManager.Account.Uid)?.score;

    /// <summary>
    /// Five scores of 1 are sent and the first two answers get lost. The total must be 5: dropping
    /// equal scores as repeats would give less, and counting the two repeated ones again would give
    /// 7.
    /// </summary>
    [Fact]
    public void Equal_scores_all_count_and_none_twice_when_answers_get_lost()
    {
        using var server = StartServer();
        using var game = StartGame(server);
        LoseAnswers(server, "QActivityVipSyncScore", 2);
        for (var butterfly = 0; butterfly < 5; butterfly++)
            ServerDataManager.ChampionshipInfo.SendScore(1, 14, Derby, Derby, 7, 0);

        game.Await(() => ServerDataManager.ChampionshipInfo.Count == 0 && !HttpRequestTool.IsBusy, "all butterflies");

        Assert.Equal(5, ScoreOf(game, new ChampionshipBody($"{Derby}", "14", 0)));
    }

    /// <summary>
    /// The server has written the score of 3, but the game still keeps it as unsent when it closes.
    /// After both have started again it goes out once more, and the total must stay 3 rather than
    /// become 6.
    /// </summary>
    [Fact]
    public void A_score_whose_answer_was_lost_counts_once_after_both_sides_have_started_again()
    {
        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            LoseAnswers(server, "QActivitySyncScore", 2);
            ServerDataManager.RankInfo.Send(new ActivitySyncScoreBody(3, $"{Crystals}", Crystals, 21));
            // Waits until the failed score is back in the queue, so that closing the game finds it
            // there.
            game.Await(() => ServerDataManager.RankInfo.Count == 1, "the score to come back");
            game.Close();
        }

        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            game.Await(() => server.Requests.Any(request => request.Request == "QActivitySyncScore") && !HttpRequestTool.IsBusy, "the score to go out again");

            Assert.Equal(0, ServerDataManager.RankInfo.Count);
            Assert.Equal(3, ScoreOf(game, new ActivityRankingBody($"{Crystals}")));
        }
    }

    /// <summary>
    /// The game closes with one score written but unanswered and two that follow it. All three go
    /// out at the next start: the Derby must end at 1 + 1 = 2, not 3, and the Cup at 9.
    /// </summary>
    [Fact]
    public void Scores_without_an_answer_when_the_game_closes_count_once_with_the_next_start()
    {
        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            server.Faults.Plan("QActivityVipSyncScore", FaultKind.TimeoutAfter);
            ServerDataManager.ChampionshipInfo.SendScore(1, 14, Derby, Derby, 7, 0);
            ServerDataManager.ChampionshipInfo.SendScore(1, 14, Derby, Derby, 7, 0);
            ServerDataManager.TourMatchInfo.SendScore(9, 16, Cup, Cup, 1, 5);
            // Taken rises when the planned fault is used, so the first score has reached the
            // server before the game closes.
            game.Await(() => server.Faults.Taken == 1, "the server to count the first");
            game.Close();
        }

        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            game.Await(() => server.Requests.Count(request => request.Request.EndsWith("SyncScore")) == 3 && !HttpRequestTool.IsBusy, "all three to go out again");

            Assert.Equal((2, 9), (ScoreOf(game, new ChampionshipBody($"{Derby}", "14", 0)), ScoreOf(game, new TourMatchBody2($"{Cup}", 16))));
        }
    }

    /// <summary>The score is written, but the game hears nothing and gives up after a second.</summary>
    static void LoseAnswers(NearServer server, string request, int times)
    {
        // The short limit makes the game give up quickly; the fault then applies to the given
        // number of requests of this kind.
        HttpTimeoutConfig.Instance.mEles.Add(new() { Method = request, TimeOutSeconds = 1 });
        server.Faults.Plan(request, FaultKind.TimeoutAfter, times);
    }

    /// <summary>
    /// The total of 12 is made of 6, 4 and 2. The two sends of 6 agree in all their arguments and
    /// count as one; adding both would give 18.
    /// </summary>
    [Fact]
    public void The_cup_sends_its_scores_in_turn_and_mends_a_small_gap_once()
    {
        using var server = StartServer();
        using var game = StartGame(server);
        var cup = ServerDataManager.TourMatchInfo;
        // Before any score has been sent, Verify must not queue anything to mend.
        cup.Verify(3, Cup, 16, 5);
        Assert.Equal(0, cup.Count);

        cup.SendScore(6, 16, Cup, Cup, 1, 5);
        cup.SendScore(6, 16, Cup, Cup, 1, 5);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "both scores");
        cup.SendScore(4, 16, Cup, Cup, 2, 5);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "the third");
        // The same gap of 2 is reported twice but queued once, which the count of 1 confirms
        // before it is sent.
        cup.Verify(2, Cup, 16, 5);
        cup.Verify(2, Cup, 16, 5);
        Assert.Equal(1, cup.Count);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "the gap");

        Assert.Equal(6 + 4 + 2, ScoreOf(game, new TourMatchBody2($"{Cup}", 16)));
    }
}

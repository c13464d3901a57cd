using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public sealed class ScoreTests : IDisposable
{
    const int Derby = 1400001, Cup = 1600001;
    static readonly DateTimeOffset firstDays = new(2026, 1, 7, 8, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    NearServer StartServer()
    {
        var server = new NearServer(Path.Combine(folder, "server"));
        server.Clock.Set(firstDays);
        return server;
    }

    ServedGame StartGame(NearServer server) => new ServedGame(server.Gateway, folder: Path.Combine(folder, "player")).Start();

    static int? ScoreOf(ServedGame game, Body request) =>
        RankList.FindOwnRow(RankList.DecodeRankList(game.Ask(request).ToString(), "rank_list")!, StorageManager.Account.Uid)?.score;

    [Fact]
    public void Each_score_counts_once_though_answers_get_lost_and_both_sides_start_again()
    {
        string queue;
        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            HttpTimeoutConfig.Instance.mEles.Add(new() { Method = "QActivityVipSyncScore", TimeOutSeconds = 1 });
            server.Faults.Plan("QActivityVipSyncScore", FaultKind.TimeoutAfter, 3);
            for (var butterfly = 0; butterfly < 5; butterfly++)
                ServerDataManager.ChampionshipInfo.SendScore(1, 14, Derby, Derby, 7, 0);

            game.Await(() => !HttpRequestTool.IsBusy, "the butterflies' way to the server");
            queue = ServerDataManager.ChampionshipInfo.CacheSendStr;
            Assert.InRange(ServerDataManager.ChampionshipInfo.Count, 1, 2);
        }

        using (var server = StartServer())
        using (var game = StartGame(server))
        {
            ServerDataManager.ChampionshipInfo.CacheSendStr = queue;
            ServerDataManager.ChampionshipInfo.ReadCacheData();
            game.Await(() => ServerDataManager.ChampionshipInfo.Count == 0 && !HttpRequestTool.IsBusy, "those that had waited");

            Assert.Equal(5, ScoreOf(game, new ChampionshipBody($"{Derby}", "14", 0)));
            Assert.Equal("[]", ServerDataManager.ChampionshipInfo.CacheSendStr);
        }
    }

    [Fact]
    public void The_cup_sends_its_scores_in_turn_and_mends_a_small_gap_once()
    {
        using var server = StartServer();
        using var game = StartGame(server);
        var cup = ServerDataManager.TourMatchInfo;
        cup.Verify(3, Cup, 16, 5);
        Assert.Equal(0, cup.Count);

        cup.SendScore(6, 16, Cup, Cup, 1, 5);
        cup.SendScore(6, 16, Cup, Cup, 1, 5);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "both scores");
        cup.SendScore(4, 16, Cup, Cup, 2, 5);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "the third");
        cup.Verify(2, Cup, 16, 5);
        cup.Verify(2, Cup, 16, 5);
        Assert.Equal(1, cup.Count);
        game.Await(() => cup.Count == 0 && !HttpRequestTool.IsBusy, "the gap");

        Assert.Equal(6 + 4 + 2, ScoreOf(game, new TourMatchBody2($"{Cup}", 16)));
    }
}

using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Requests;

/// <summary>A client that hears nothing asks again: at once, or from its queue after both sides have restarted.</summary>
public class RepeatTests
{
    static readonly DateTimeOffset derby = new(2026, 1, 6, 8, 0, 0, TimeSpan.Zero);

    /// <summary>Uploads that are equal but for their number are honest: each thing collected in a level sends one. A number begins with its time.</summary>
    static JsonObject Collected(long number, string build = "1.0.0") =>
        new() { ["activity_id"] = "1400001", ["score"] = 1, ["levelType"] = 1400001, ["level"] = 7, ["once"] = (derby.ToUnixTimeSeconds() << 30) + number, ["appVer"] = build };

    static GameServer Start(string? folder = null)
    {
        var server = new GameServer(new() { Data = folder, Inline = true });
        server.Clock.Set(derby);
        return server;
    }

    static long Count(GameServer server) => server.Data.Read(rows => rows.Number("select sum(score) from score"));

    [Fact]
    public void Five_equal_uploads_count_five_times_however_often_their_answers_are_lost()
    {
        using var server = Start();
        var player = TestPlayer.LoggedIn(server);
        for (var upload = 1; upload <= 5; upload++)
        {
            server.Faults.Plan("QActivityVipSyncScore", FaultKind.TimeoutAfter, upload);
            for (var attempt = 1; attempt <= upload; attempt++)
                Assert.True(player.Ask("QActivityVipSyncScore", Collected(upload)).IsLost);
            Assert.Equal(0, player.Send("QActivityVipSyncScore", Collected(upload)).Code());
            Assert.Equal(upload, Count(server));
        }
    }

    [Fact]
    public void A_repeat_from_the_queue_counts_once_after_a_restart_and_a_new_build()
    {
        using var folder = new TestFolder();
        using (var server = Start(folder.Path))
        {
            server.Faults.Plan("QActivityVipSyncScore", FaultKind.TimeoutAfter);
            TestPlayer.LoggedIn(server).Ask("QActivityVipSyncScore", Collected(int.MaxValue));
        }
        using (var server = Start(folder.Path))
        {
            server.Clock.Move(TimeSpan.FromDays(2));
            var player = TestPlayer.LoggedIn(server);
            player.Send("QActivityVipSyncScore", Collected(int.MaxValue, "1.0.1"));
            Assert.Equal(1, Count(server));
            player.Send("QActivityVipSyncScore", Collected(8, "1.0.1"));
            Assert.Equal(2, Count(server));
            TestPlayer.LoggedIn(server, "somebody else").Send("QActivityVipSyncScore", Collected(8));
            Assert.Equal(3, Count(server));
            const long tenDays = 10L * 24 * 3600 << 30;
            Assert.Equal(Code.EventClosed, player.Send("QActivityVipSyncScore", Collected(8 - tenDays)).Code());
        }
    }

    [Fact]
    public async Task A_repeat_waits_for_the_request_that_is_still_at_work()
    {
        using var server = Start();
        var player = TestPlayer.LoggedIn(server);
        server.Faults.Plan("QActivityVipSyncScore", FaultKind.TimeoutAfter, times: 1);

        var (first, client) = player.Begin("QActivityVipSyncScore", Collected(1));
        var (second, _) = player.Begin("QActivityVipSyncScore", Collected(1));
        Assert.False(first.IsCompleted || second.IsCompleted);
        await client.CancelAsync();

        Assert.True(first.IsCompleted && second.IsCompletedSuccessfully);
        Assert.Equal(0, (await second).Code);
        Assert.Equal(1, Count(server));
    }

    [Fact]
    public void Too_many_waiting_requests_of_one_account_are_turned_away()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        server.Faults.Plan("QHeartBeat", FaultKind.TimeoutAfter, times: 1);

        var (_, client) = player.Begin("QHeartBeat");
        var waiting = Enumerable.Range(0, 40).Select(_ => player.Begin("QHeartBeat").Answer).ToList();

        Assert.Equal(8, waiting.Count(answer => answer.IsCompleted && answer.Result.Code == Code.TooBusy));
        client.Cancel();
        Assert.Equal(32, waiting.Count(answer => answer.IsCompleted && answer.Result.Code == 0));
    }
}

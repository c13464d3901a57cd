/*
 * Plans a fault for one named request on a GameServer, sends that request through a TestPlayer,
 * and checks both the answer and the play data that a later login returns. With times: 1 a single
 * request uses the fault up, so each Plan must come just before the call it is meant for. The
 * clock test runs without a server.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Petalwheel.Server.Tests.Testing;

public class FaultTests
{
    [Fact]
    public void An_ended_session_leads_to_one_login_and_the_next_save_arrives()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        // Only the first save meets the fault, yet the heartbeat fails too, because the session
        // stays gone until LogIn makes a new one.
        server.Faults.Plan("QSyncPlayData", FaultKind.ExpireSession, times: 1);

        Assert.Equal(Code.SessionUnknown, player.Save(player.Document(version: 1)).Code());
        Assert.Equal(Code.SessionUnknown, player.Send("QHeartBeat").Code());
        player.LogIn();
        Assert.Equal(0, player.Save(player.Document(version: 2)).Code());
        Assert.Equal(player.Document(version: 2), player.LogIn()["playdata"]!.GetValue<string>());
    }

    [Fact]
    public void A_lost_answer_means_done_or_not_done_as_planned()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        // TimeoutBefore drops the request before the save is done, so playdata is still empty;
        // TimeoutAfter below loses only the answer, so the document is stored.
        server.Faults.Plan("QSyncPlayData", FaultKind.TimeoutBefore, times: 1);
        Assert.True(player.Ask("QSyncPlayData", TestPlayer.SaveOf(player.Document())).IsLost);
        Assert.Equal("", player.LogIn()["playdata"]!.GetValue<string>());

        server.Faults.Plan("QSyncPlayData", FaultKind.TimeoutAfter, times: 1);
        Assert.True(player.Ask("QSyncPlayData", TestPlayer.SaveOf(player.Document())).IsLost);
        Assert.Equal(player.Document(), player.LogIn()["playdata"]!.GetValue<string>());
    }

    [Fact]
    public void Answers_can_be_spoilt()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        server.Faults.Plan("QHeartBeat", FaultKind.Garbage, times: 1);
        Assert.ThrowsAny<JsonException>(() => player.Send("QHeartBeat"));

        server.Faults.Plan("QActivitiesCheck", FaultKind.BadGzip, times: 1);
        // The first call uses up the fault and the second must unpack cleanly.
        Assert.Throws<InvalidDataException>(Unpack);
        Unpack();

        void Unpack()
        {
            var bytes = player.Send("QActivitiesCheck")["info"]!.AsArray().Select(value => value!.GetValue<byte>()).ToArray();
            using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
            // GZipStream decompresses only as it is read, so without this copy damaged data would
            // go unnoticed.
            gzip.CopyTo(Stream.Null);
        }
    }

    [Fact]
    public void The_clock_can_be_set_stopped_and_hurried()
    {
        var clock = new ServerClock();
        var day = new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);
        // A stopped clock makes the exact comparison below possible.
        clock.Speed = 0;
        clock.Set(day);
        clock.Move(TimeSpan.FromDays(-3));
        Assert.Equal(day.AddDays(-3), clock.GetUtcNow());

        clock.Speed = 1e6;
        // The condition is never true, so this waits 10 ms; at a million times speed that is
        // 10,000 seconds, about 2.8 hours, which clears the 2 hours asserted.
        SpinWait.SpinUntil(() => false, 10);
        Assert.True(clock.GetUtcNow() > day.AddDays(-3).AddHours(2));
    }
}

/*
 * Gives a GameServer a text writer as its log and checks what ends up in it, or that a failing
 * writer does no harm. The tests that read the log do so after the using block has disposed the
 * server, so that whatever is written at shutdown is included.
 */
namespace Petalwheel.Server.Tests.Testing;

public class ServerLogTests
{
    sealed class FullDisk : StringWriter
    {
        public override void Flush() => throw new IOException("No space left on device");
        /// <summary>
        /// Closing the writer fails as well, not only flushing it.
        /// </summary>
        protected override void Dispose(bool disposing) => Flush();
    }

    [Fact]
    public void A_full_disk_takes_the_log_and_nothing_else()
    {
        using var server = new GameServer(log: new FullDisk());
        // There is no assertion: the test passes if neither the login nor disposing the server
        // throws.
        TestPlayer.LoggedIn(server);
    }

    [Fact]
    public void A_server_on_its_own_sums_up_what_went_well()
    {
        var log = new StringWriter();
        using (var server = new GameServer(ServerSettings.Alone, log: log))
        {
            var player = TestPlayer.LoggedIn(server);
            server.Faults.Plan("QMailList", new Fault(FaultKind.Code, Code.Fault));
            for (var beat = 0; beat < 10; beat++)
                player.Send("QHeartBeat");
            player.Send("QMailList");
        }

        // Exactly one non-empty line may remain and it must name the failed QMailList, so the
        // login and ten heartbeats add no lines of their own.
        Assert.Contains("QMailList", Assert.Single(log.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }

    [Fact]
    public void The_log_names_requests_but_no_secrets()
    {
        var log = new StringWriter();
        TestPlayer player;
        using (var server = new GameServer(log: log))
        {
            player = TestPlayer.LoggedIn(server, "the device's secret id");
            // Every request gets the same fields, fitting or not; the lone surrogate in word is
            // not valid Unicode text.
            foreach (var name in Catalogue.Names.Except(["QLogin"]))
                player.Send(name, new() { ["thirdtoken"] = "platform token", ["id"] = "name", ["mail_ids"] = "spoilt", ["word"] = "\ud800" });
            player.Save(player.Document());
            // Cutting off the last character sends a damaged document.
            player.Save(player.Document()[..^1]);
            // Written raw, this name would start a new log line with "error", which the check
            // below rules out.
            player.Send("QForged\nerror: all is lost");
            Assert.Equal(2, server.Log.Requests.Count(request => request is { Request: "QHeartBeat" or "QMailList" }));
        }

        var text = log.ToString();
        Assert.Contains($"\"QHeartBeat\" account {player.Account} code 0", text);
        Assert.DoesNotContain("\nerror", text);
        foreach (var secret in (string[])[player.Session, player.Device, player.Headers()["sign"], "platform token", "Linnet", new ServerSettings().ClientKey])
            Assert.DoesNotContain(secret, text);
    }
}

using System.Net;
using System.Text;

namespace Petalwheel.Server.Tests.Accounts;

public class LoginTests
{
    [Fact]
    public void A_device_finds_its_own_account_again()
    {
        using var server = new GameServer();
        var first = new TestPlayer(server, "first device").LogIn();
        var second = new TestPlayer(server, "second device").LogIn();
        var again = new TestPlayer(server, "first device").LogIn();

        Assert.Equal(("guest", "", "1", ""), (Text(first, "type"), Text(first, "id"), Text(first, "status"), Text(first, "playdata")));
        Assert.True(first["pid"]!.GetValue<int>() > 10_000);
        Assert.NotEqual(first["pid"]!.GetValue<int>(), second["pid"]!.GetValue<int>());
        Assert.Equal(first["pid"]!.GetValue<int>(), again["pid"]!.GetValue<int>());

        static string Text(System.Text.Json.Nodes.JsonObject reply, string member) => reply[member]!.GetValue<string>();
    }

    [Fact]
    public void A_session_ends_after_30_days_without_use_and_with_the_next_login()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        Assert.Equal(Code.NoSession, new TestPlayer(server).Send("QHeartBeat").Code());

        server.Clock.Move(TimeSpan.FromDays(29));
        Assert.Equal(0, player.Send("QHeartBeat").Code());
        server.Clock.Move(TimeSpan.FromDays(29));
        Assert.Equal(0, player.Send("QHeartBeat").Code());
        server.Clock.Move(TimeSpan.FromDays(31));
        Assert.Equal(Code.SessionUnknown, player.Send("QHeartBeat").Code());

        var former = player.Session;
        player.LogIn();
        Assert.Equal(0, player.Send("QHeartBeat").Code());
        player.Session = former;
        Assert.Equal(Code.SessionUnknown, player.Send("QHeartBeat").Code());
    }

    [Fact]
    public void A_device_that_was_replaced_hears_the_reason_and_its_late_save_is_kept()
    {
        using var server = new GameServer();
        var old = TestPlayer.LoggedIn(server, "old device");
        old.Save(old.Document(version: 5));
        var other = TestPlayer.LoggedIn(server, "new device");
        server.Data.Write(rows => rows.Run("update device set pid = ?1 where pid = ?2", old.Account, other.Account));

        Assert.Equal(old.Document(version: 5), other.LogIn()["playdata"]!.GetValue<string>());
        Assert.Equal(Code.SessionReplaced, old.Send("QHeartBeat").Code());
        Assert.Equal(Code.SessionReplaced, old.Save(old.Document(version: 6)).Code());
        Assert.Equal(0, other.Send("QHeartBeat").Code());

        var copy = Assert.Single(server.Data.Read(rows => Server.Saves.SaveBook.Copies(rows, old.Account)));
        Assert.Equal(6, copy.Version);
        Assert.Equal(old.Document(version: 5), other.LogIn()["playdata"]!.GetValue<string>());
    }

    [Fact]
    public void Two_computers_with_copies_of_one_folder_hear_of_each_other()
    {
        using var server = new GameServer();
        var first = TestPlayer.LoggedIn(server, "device");
        var second = TestPlayer.LoggedIn(server, "device");
        Assert.Equal((Code.SessionReplaced, 0), (first.Send("QHeartBeat").Code(), second.Send("QHeartBeat").Code()));
    }

    [Fact]
    public void A_developer_may_look_at_an_account_but_change_nothing()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server, "player");
        player.Save(player.Document());
        var developer = new TestPlayer(server, "developer");

        Assert.Equal(player.Document(), developer.LogIn("local", $"{player.Account}")["playdata"]!.GetValue<string>());
        Assert.Equal(Code.NotOffered, developer.Save(player.Document(version: 2)).Code());
        Assert.Equal(0, player.Send("QHeartBeat").Code());

        using var open = new GameServer(new() { Listen = "0.0.0.0:5600" });
        TestPlayer.LoggedIn(open);
        Assert.Equal(Code.NotOffered, new TestPlayer(open, "stranger").LogIn("local", "10001").Code());
    }

    [Fact]
    public void A_blocked_account_gets_neither_session_nor_save()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document());
        server.Data.Write(rows => rows.Run("update account set blocked = 1"));

        var reply = player.LogIn();

        Assert.Equal("2", reply["status"]!.GetValue<string>());
        Assert.Equal("", reply["session"]!.GetValue<string>());
        Assert.Equal("", reply["playdata"]!.GetValue<string>());
    }

    [Fact]
    public async Task Another_machine_cannot_make_accounts_without_end()
    {
        using var server = new GameServer();
        Assert.Equal(20, await CountNew("192.168.0.7", from: 0));
        Assert.Equal(30, await CountNew("127.0.0.1", from: 100));
        server.Clock.Move(TimeSpan.FromHours(1));
        Assert.Equal(20, await CountNew("192.168.0.7", from: 200));

        async Task<int> CountNew(string address, int from)
        {
            var made = 0;
            for (var device = from; device < from + 30; device++)
            {
                var headers = RequestHeaders.Read(name => new TestPlayer(server).Headers().GetValueOrDefault(name)) with { Client = IPAddress.Parse(address) };
                var body = Encoding.UTF8.GetBytes(TestPlayer.Body("QLogin", new() { ["deviceid"] = $"device {device}" }));
                made += (await server.Answer(headers, new(body), CancellationToken.None)).Code == 0 ? 1 : 0;
            }
            return made;
        }
    }
}

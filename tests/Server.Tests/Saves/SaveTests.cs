using System.Text.Json.Nodes;
using CsCheck;
using Petalwheel.Server.Saves;

namespace Petalwheel.Server.Tests.Saves;

public class SaveTests
{
    [Fact]
    public void A_save_comes_back_to_the_byte()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        Gen.String.Where(text => !text.Any(char.IsSurrogate)).Sample(text =>
        {
            var document = player.Document(extra: $",\"Odd\" :  {JsonValue.Create(text).ToJsonString()}, \"Raw\":\"与园 🐈 \\u00e9\\/\"");
            return player.Save(document).Code() == 0 && player.LogIn()["playdata"]!.GetValue<string>() == document;
        }, iter: 200, threads: 1);
    }

    [Fact]
    public void A_damaged_or_foreign_save_is_refused_and_kept_aside()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        var good = player.Document(version: 3);
        player.Save(good);

        Assert.Equal(Code.NotUnderstood, player.Save("{}").Code());
        Assert.Equal(Code.NotUnderstood, player.Save(good[..^1]).Code());
        Assert.Equal(Code.NotUnderstood, player.Save(good + good).Code());
        Assert.Equal(Code.NotUnderstood, player.Send("QSyncPlayData", new() { ["playdata"] = 5 }).Code());
        Assert.Equal(Code.NotOffered, player.Save(player.Document(version: 9, account: player.Account + 1)).Code());
        var spoilt = TestPlayer.SaveOf(player.Document(version: 4));
        spoilt["playdata"] = player.Document(version: 5);
        Assert.Equal(Code.NotSigned, player.Send("QSyncPlayData", spoilt).Code());

        Assert.Equal(good, player.LogIn()["playdata"]!.GetValue<string>());
        Assert.Equal([(5, CopyReason.Damaged), (9, CopyReason.OtherAccount)], Copies(server, player));
    }

    [Fact]
    public void The_last_save_wins_and_a_step_back_leaves_a_copy()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        foreach (var version in (int[])[7, 8, 2, 3])
            player.Save(player.Document(version));

        Assert.Equal(player.Document(version: 3), player.LogIn()["playdata"]!.GetValue<string>());
        Assert.Equal([(8, CopyReason.Older)], Copies(server, player));

        for (var version = 100; version > 80; version--)
            player.Save(player.Document(version));
        Assert.Equal(10, Copies(server, player).Count);
    }

    /// <summary>The game takes the server's save when that names no device; while it plays, an ended session makes it log in.</summary>
    [Fact]
    public async Task A_restored_copy_reaches_a_game_that_is_running()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document(version: 50, extra: ""","Villa":"complete" """));
        player.Save(player.Document(version: 1, extra: ""","Villa":"empty" """));
        var copy = server.Data.Read(rows => SaveBook.Copies(rows, player.Account))[0].Number;

        Assert.True(await server.Data.Write(rows => SaveBook.Restore(rows, player.Account, copy, server.Clock.Now)));

        Assert.Equal(Code.SessionUnknown, player.Save(player.Document(version: 2, extra: ""","Villa":"empty" """)).Code());
        var save = JsonNode.Parse(player.LogIn()["playdata"]!.GetValue<string>())!;
        Assert.Equal("complete", save["Villa"]!.GetValue<string>());
        Assert.Contains((1, CopyReason.Restored), Copies(server, player));
        Assert.Equal("", save["StorageAccountInfo"]!["_DevId"]!.GetValue<string>());
    }

    static List<(int Version, string Reason)> Copies(GameServer server, TestPlayer player) =>
        [.. server.Data.Read(rows => SaveBook.Copies(rows, player.Account)).Select(copy => (copy.Version, copy.Reason))];
}

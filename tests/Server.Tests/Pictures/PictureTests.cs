/*
 * Checks the upload and download of players' pictures over real HTTP. Each test starts a
 * LocalServer on a temporary data folder, logs players in directly through its Game, and then uses
 * Send to post a form as the game does. Picture makes the bytes for it. Rows that tie a picture to
 * an outfit are written straight into the database, and the clock is moved by hand, so that the
 * limits on number and age can be reached without playing.
 */
using System.Buffers.Binary;
using System.Net;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Pictures;

public sealed class PictureTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly HttpClient http = new();

    public void Dispose()
    {
        http.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// Gives sixteen fixed bytes, then width and height as big-endian numbers at offsets 16 and 20,
    /// and zeros up to size. A size below 24 has no room for these and throws. Equal arguments give
    /// equal bytes, which the tests rely on when they send a picture twice.
    /// </summary>
    static byte[] Picture(int width = 300, int height = 500, int size = 100)
    {
        var bytes = new byte[size];
        Convert.FromHexString("89504E470D0A1A0A0000000D49484452").CopyTo(bytes, 0);
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(16), width);
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(20), height);
        return bytes;
    }

    async Task<int> Send(LocalServer server, TestPlayer player, string name, byte[] picture)
    {
        using var form = new MultipartFormDataContent { { new StringContent(name), "filename" }, { new ByteArrayContent(picture), "filedata" } };
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Address}/pictures/uploadToCdn") { Content = form, Headers = { { "session", player.Session } } };
        using var response = await http.SendAsync(request);
        // A successful answer yields the code in its body, another one its HTTP status. A failed
        // status is never 0, so 0 can only mean that the picture was accepted.
        return response.IsSuccessStatusCode ? JsonNode.Parse(await response.Content.ReadAsStringAsync())!.AsObject().Code() : (int)response.StatusCode;
    }

    [Fact]
    public async Task A_players_picture_can_be_fetched_is_never_replaced_and_goes_when_nothing_shows_it()
    {
        await using var server = await LocalServer.Start(new() { Data = folder.Path, Inline = true });
        var player = TestPlayer.LoggedIn(server.Game, "device");
        var name = $"{player.Account}_1770000000.png";

        Assert.Equal(0, await Send(server, player, name, Picture()));
        // Sending the same bytes again succeeds, so a repeated upload does no harm. Other bytes
        // under the same name are refused, and the first picture stays.
        Assert.Equal(0, await Send(server, player, name, Picture()));
        Assert.Equal(Code.NotOffered, await Send(server, player, name, Picture(width: 301)));
        Assert.Equal(Picture(), await http.GetByteArrayAsync($"{server.Address}/pictures/{name}"));

        // With the first picture these make twenty, and the next one is refused.
        for (var number = 1; number < 20; number++)
            Assert.Equal(0, await Send(server, player, $"{player.Account}_{number}.png", Picture()));
        Assert.Equal(Code.TooBusy, await Send(server, player, $"{player.Account}_20.png", Picture()));
        // The outfit belongs to pid 1 and not to the sender: a picture is kept because its name
        // stands in some outfit. Eleven minutes later there is room again, the first picture,
        // which no outfit shows, is gone, and number 19 is still there.
        await server.Game.Data.Write(rows => rows.Run("insert into outfit (activity, pid, dressup, picture) values (1, 1, '', ?1)", $"{player.Account}_19.png"));
        server.Game.Clock.Move(TimeSpan.FromMinutes(11));
        Assert.Equal(0, await Send(server, player, $"{player.Account}_20.png", Picture()));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"{server.Address}/pictures/{name}")).StatusCode);
        Assert.Equal(Picture(), await http.GetByteArrayAsync($"{server.Address}/pictures/{player.Account}_19.png"));
    }

    [Fact]
    public async Task Who_has_stood_on_many_podiums_can_still_send_a_picture()
    {
        await using var server = await LocalServer.Start(new() { Data = folder.Path, Inline = true });
        var player = TestPlayer.LoggedIn(server.Game, "device");
        // One more than the twenty pictures that fill the allowance in the test above. Each is
        // tied to an outfit before the next is sent, so pictures on show must not use up the
        // allowance for good.
        for (var cup = 1; cup <= 21; cup++)
        {
            var name = $"{player.Account}_{cup}.png";
            Assert.Equal(0, await Send(server, player, name, Picture()));
            await server.Game.Data.Write(rows => rows.Run("insert into outfit (activity, pid, dressup, picture) values (?1, ?2, '', ?3)", cup, player.Account, name));
            server.Game.Clock.Move(TimeSpan.FromHours(1));
        }
    }

    [Fact]
    public async Task Whatever_is_no_picture_of_the_sender_is_refused()
    {
        await using var server = await LocalServer.Start(new() { Data = folder.Path, Inline = true });
        var (player, stranger) = (TestPlayer.LoggedIn(server.Game, "device"), TestPlayer.LoggedIn(server.Game, "on another machine"));
        // A name that is accepted for this player. Where the list below pairs it with other bytes,
        // the bytes must be the reason for the refusal.
        var own = $"{player.Account}_1.png";
        (string Name, byte[] Bytes)[] refused =
        [
            ("..", Picture()), ("../" + own, Picture()), ("/etc/" + own, Picture()), (own + "/../x.png", Picture()), (own + "\n", Picture()), ("1_1.png", Picture()),
            ($"{stranger.Account}_1.png", Picture()), ("99999999999_1.png", Picture()), (own, "a text named png, long enough"u8.ToArray()), (own, Picture(width: 2049)),
            (own, Picture(height: 0)), (own, Picture(size: 5 << 20)), (own, []),
        ];

        // The reason may come as a code or as an HTTP status, so the test only asks that it is not
        // 0.
        foreach (var (name, bytes) in refused)
            Assert.NotEqual(0, await Send(server, player, name, bytes));
        // Keeps the session that the player has now. The second device is then moved to the same
        // account, and its login ends that session, so an upload with it must fail even though
        // name and picture are in order.
        var former = new TestPlayer(server.Game, "device") { Session = player.Session };
        await server.Game.Data.Write(rows => rows.Run("update device set pid = ?1 where pid = ?2", player.Account, stranger.Account));
        stranger.LogIn();
        Assert.Equal(Code.SessionUnknown, await Send(server, former, own, Picture()));
        // Refused uploads must leave nothing behind, not even the folder, which is why no picture
        // may be accepted earlier in this test.
        Assert.False(Directory.Exists(Path.Combine(folder.Path, "pictures")));
        // The slash is written as %2F because the client would resolve a plain "../" itself and
        // the server would never see it.
        foreach (var name in (string[])["..%2Fserver.db", "server.db", own])
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"{server.Address}/pictures/{name}")).StatusCode);
    }
}

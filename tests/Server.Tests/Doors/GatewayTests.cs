/*
 * Tests the server through real HTTP connections: size limits, repeated requests, who may reach
 * it, restarts, stopping and the test hooks. Start runs a LocalServer on this test's temporary
 * folder, and LogIn fetches a session that the player's later requests carry. Post returns the raw
 * response with whatever status it has, while Send insists on 200 and returns the JSON, in which
 * errors of the game appear as a code.
 */
using System.Net;
using System.Net.Http.Json;
using System.Net.NetworkInformation;
using System.Text;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Doors;

public sealed class GatewayTests : IDisposable
{
    readonly TestFolder folder = new();
    /// <summary>
    /// Fails a test after 20 seconds if an answer never comes; the default would be 100.
    /// </summary>
    readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(20) };

    public void Dispose()
    {
        http.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// Replaces only the data folder in the given settings. Starting twice within one test
    /// therefore finds what the first server left there.
    /// </summary>
    Task<LocalServer> Start(ServerSettings? settings = null) => LocalServer.Start((settings ?? new()) with { Data = folder.Path });

    /// <summary>
    /// The caller has to dispose the response. An origin is sent only if given, since its presence
    /// is what marks a request as coming from a web page.
    /// </summary>
    async Task<HttpResponseMessage> Post(LocalServer server, TestPlayer player, string body, string? origin = null, CancellationToken stop = default)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Gateway) { Content = new StringContent(body, Encoding.UTF8, "application/json") };
        foreach (var (name, value) in player.Headers())
            request.Headers.Add(name, value);
        if (origin is not null)
            request.Headers.Add("Origin", origin);
        return await http.SendAsync(request, stop);
    }

    async Task<JsonObject> Send(LocalServer server, TestPlayer player, string name, JsonObject? members = null)
    {
        using var response = await Post(server, player, TestPlayer.Body(name, members));
        Assert.Equal(HttpStatusCode.OK, response.StatusCode);
        return (await response.Content.ReadFromJsonAsync<JsonObject>())!;
    }

    /// <summary>
    /// Logs in over HTTP and stores the session in the player, whose headers Post then sends along.
    /// </summary>
    async Task<TestPlayer> LogIn(LocalServer server, string device = "device")
    {
        var player = new TestPlayer(server.Game, device);
        player.Session = (await Send(server, player, "QLogin", new() { ["deviceid"] = device }))["session"]!.GetValue<string>();
        return player;
    }

    [Fact]
    public async Task Large_bodies_are_read_only_from_players_and_only_as_saves()
    {
        await using var server = await Start();
        var player = await LogIn(server);
        // The first body carries 1,048,576 extra characters and passes as a save. The second has
        // 3,145,728 and is too large even for that.
        var large = TestPlayer.SaveOf(player.Document(extra: $",\"Villa\":\"{new string('x', 1 << 20)}\""));
        var tooLarge = TestPlayer.Body("QSyncPlayData", new() { ["playdata"] = new string('x', 3 << 20) });

        Assert.Equal(0, (await Send(server, player, "QSyncPlayData", large)).Code());
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await Post(server, player, tooLarge)).StatusCode);
        // 70,000 characters would be small for a save but are too many for any other kind of
        // request tried here.
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await Post(server, player, TestPlayer.Body("QWordSearch", new() { ["word"] = new string('x', 70_000) }))).StatusCode);

        // Kept to be put back at the end, where a heartbeat shows that the refused saves have not
        // ended the session.
        var session = player.Session;
        player.Session = "";
        Assert.Equal(Code.NoSession, (await Send(server, player, "QSyncPlayData", large)).Code());
        player.Session = "forgotten";
        Assert.Equal(Code.SessionUnknown, (await Send(server, player, "QSyncPlayData", large)).Code());
        player.Session = session;
        Assert.Equal(0, (await Send(server, player, "QHeartBeat")).Code());
    }

    /// <summary>
    /// The first request is well-formed JSON, but its name holds half a surrogate pair and cannot
    /// become a string. The second is an array instead of an object, the third no JSON at all.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"a\ud800bcd","password":"abcdefgh12","new":true}""")]
    [InlineData("[]")]
    [InlineData("?")]
    public async Task A_pass_that_makes_no_sense_is_refused(string request)
    {
        await using var server = await Start();
        using var reply = await http.PostAsync($"{server.Address}/platform/login", new StringContent(request));
        Assert.Equal(Code.NotUnderstood, (await reply.Content.ReadFromJsonAsync<JsonObject>())!.Code());
    }

    [Fact]
    public async Task A_client_that_hangs_up_and_asks_again_is_counted_once()
    {
        var settings = new ServerSettings { Data = folder.Path };
        var counted = 0;
        await using var server = await LocalServer.Start(new GameServer(settings, null, null, [new SlowCounter(() => counted++)]), settings);
        var player = await LogIn(server);
        // In round 2 the first post raises the count to 2 and is abandoned. The second sends the
        // same number and must be answered without raising it to 3.
        for (var round = 1; round <= 3; round++)
        {
            var upload = TestPlayer.Body("QActivitySyncScore", new() { ["score"] = 1, ["once"] = round });
            // 100 milliseconds are shorter than the handler's delay of 300, so the client leaves
            // after the counting but before the answer.
            using var impatient = new CancellationTokenSource(100);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Post(server, player, upload, stop: impatient.Token));
            using var answer = await Post(server, player, upload);
            Assert.Equal((HttpStatusCode.OK, round), (answer.StatusCode, counted));
        }
    }

    /// <summary>Takes longer than its client waits, but only when there is something to count.</summary>
    sealed class SlowCounter(Action count) : IHandler
    {
        public string Request => "QActivitySyncScore";

        public async ValueTask<Reply> Answer(Call call)
        {
            // Set only if WriteOnce really runs the function. For a repeated number it returns a
            // reply without running it, so the second post is not delayed and gets its answer.
            var counted = false;
            var reply = await call.WriteOnce(_ =>
            {
                count();
                counted = true;
                return Reply.Done;
            });
            // The wait comes after the write and ignores cancellation, so a client hanging up
            // cannot cut it short.
            if (counted)
                await Task.Delay(300, CancellationToken.None);
            return reply;
        }
    }

    [Fact]
    public async Task Web_pages_and_other_machines_cannot_reach_it()
    {
        await using var server = await Start();
        var player = await LogIn(server);
        using var refused = await Post(server, player, TestPlayer.Body("QHeartBeat"), origin: "https://example.org");
        Assert.Equal(HttpStatusCode.Forbidden, refused.StatusCode);
        // Without these headers a browser would not let the page read the answer either.
        Assert.DoesNotContain(refused.Headers, header => header.Key.StartsWith("Access-Control"));

        var port = new Uri(server.Address).Port;
        // Compares the whole list of listeners on this port, so a further one on an outside
        // address would fail the test too.
        Assert.Equal([IPAddress.Loopback], IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Where(end => end.Port == port).Select(end => end.Address));
        // With the test hooks on, an address open to other machines must be refused at the start.
        await Assert.ThrowsAsync<ArgumentException>(() => Start(new() { Listen = "0.0.0.0:0", TestHooks = true }));
    }

    [Fact]
    public async Task It_keeps_its_port_and_its_players_over_a_restart()
    {
        // Here no connection of another program takes the port meanwhile.
        var own = new ServerSettings { Listen = "127.0.0.2:0" };
        TestPlayer player;
        string address;
        await using (var server = await Start(own))
        {
            player = await LogIn(server);
            address = server.Address;
        }
        // The setting still asks for port 0, meaning any free one. The same address can only come
        // from what the first server kept in the data folder.
        await using (var server = await Start(own))
        {
            Assert.Equal(address, server.Address);
            // The session was given out by the first server and must be known to the second.
            Assert.Equal(0, (await Send(server, player, "QHeartBeat")).Code());
        }
    }

    [Fact]
    public async Task A_running_request_is_finished_when_the_server_stops()
    {
        // Not declared with await using, because stopping the server is itself the step under
        // test.
        var server = await Start();
        var player = await LogIn(server);
        server.Game.Faults.Plan("QHeartBeat", new Fault(FaultKind.Slow, 300));
        var running = Send(server, player, "QHeartBeat");
        // Waits until the slow fault has taken hold, which shows that the request is inside.
        // Otherwise the server might stop before it arrives.
        while (server.Game.Faults.Taken == 0)
            await Task.Delay(5, CancellationToken.None);

        await server.DisposeAsync();
        Assert.Equal(0, (await running).Code());
    }

    [Fact]
    public async Task Test_hooks_move_the_clock_and_spoil_answers()
    {
        await using var server = await Start(new() { TestHooks = true });
        var player = await LogIn(server);
        // Speed 0 makes the clock stand still. One day more then gives exactly midnight of 2
        // January, and the time can be compared to the second.
        await Hook("clock", """{"set":"2027-01-01T00:00:00Z","speed":0}""");
        await Hook("clock", """{"days":1}""");
        Assert.Equal(new DateTimeOffset(2027, 1, 2, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(), (await Send(server, player, "QHeartBeat"))["time"]!.GetValue<long>());

        await Hook("faults", """{"request":"QHeartBeat","fault":"disconnect","times":1}""");
        await Assert.ThrowsAsync<HttpRequestException>(() => Send(server, player, "QHeartBeat"));
        await Hook("faults", """{"request":"QHeartBeat","fault":"code","value":-10102}""");
        Assert.Equal(-10102, (await Send(server, player, "QHeartBeat")).Code());
        // Names no request and therefore also hits QMailList, which had no fault of its own.
        await Hook("faults", """{"fault":"http-500"}""");
        Assert.Equal(HttpStatusCode.InternalServerError, (await Post(server, player, TestPlayer.Body("QMailList"))).StatusCode);
        // Clears the planned faults, so the heartbeat after it is answered normally again.
        await http.DeleteAsync($"{server.Address}/test/faults");
        Assert.Equal(0, (await Send(server, player, "QHeartBeat")).Code());
        Assert.Equal(HttpStatusCode.BadRequest, await Hook("faults", """{"fault":"earthquake"}"""));

        // The status is checked only for the unknown fault. A hook that failed earlier would show
        // in the assertion after it.
        async Task<HttpStatusCode> Hook(string name, string order)
        {
            using var response = await http.PostAsync($"{server.Address}/test/{name}", new StringContent(order));
            return response.StatusCode;
        }
    }
}

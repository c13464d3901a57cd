/*
 * Checks how HttpRequestTool queues, repeats and reports requests, and what their bodies and log
 * lines contain, without any network. The constructor puts a function in place of the web that
 * notes each call and then asks the answer field for a reply, which a test may exchange at any
 * moment. Send adds either the request's name or its error to heard, so the order of that list is
 * the order in which senders were told. Nothing is answered until the test runs the game on.
 */
using Petalwheel.Boot;

namespace Petalwheel.Tests.Net;

public sealed class RequestTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> heard = [];
    readonly List<WebCall> calls = [];
    Func<WebCall, WebReply?> answer = _ => WebReply.Of("""{"code":0}""");

    public RequestTests()
    {
        // The two gateways differ in their host, so a recorded address tells which one was tried.
        GameConfig.Instance.OwnGateway = "http://main/gateway";
        GameConfig.Instance.Brimholt_Backup_Gateway = "http://backup/gateway";
        StorageManager.Instance.Init();
        game.Loop.Web.StandIn = call =>
        {
            // The call is noted before it is answered, so an answer can go by calls.Count and
            // finds 1 for the first call.
            calls.Add(call);
            return answer(call);
        };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// One request is on its way and 22 more follow. Twenty find a place in the queue; the last two
    /// are refused on the spot, so their errors stand in heard before any reply.
    /// </summary>
    [Fact]
    public void Requests_go_out_one_after_the_other_and_more_than_twenty_waiting_ones_are_refused()
    {
        Send("on the way");
        for (var i = 0; i < 22; i++)
            Send($"{i}");

        Assert.Single(calls);
        game.Run(2);

        Assert.Equal(["error: Download_Conten02", "error: Download_Conten02", "on the way", .. Enumerable.Range(0, 20).Select(number => $"{number}")], heard);
    }

    /// <summary>
    /// The first request times out at main and succeeds at backup, so its sender hears no error.
    /// The second times out at both and is reported once, not once for each gateway.
    /// </summary>
    [Fact]
    public void A_request_that_waited_in_vain_is_sent_once_more_to_the_second_gateway()
    {
        answer = call => call.Address.Contains("main") ? WebReply.TimedOut : WebReply.Of("""{"code":0}""");
        Send("one");
        game.Run(0.2);
        answer = _ => WebReply.TimedOut;
        Send("two");
        game.Run(0.2);

        Assert.Equal(["one", "error: Request timeout"], heard);
        // The second request starts with main again: a success at backup does not change where the
        // next one goes first.
        Assert.Equal(["main", "backup", "main", "backup"], calls.Select(call => new Uri(call.Address).Host));
    }

    /// <summary>
    /// Any readable reply reaches the sender, even with an error code or none at all. Codes -12 and
    /// -10103 also announce the end of the session, and do so before the sender hears; -10101 does
    /// not. Text that is not JSON, or is empty, counts as an error.
    /// </summary>
    [Theory]
    [InlineData("""{"code":-10101}""", "take")]
    [InlineData("""{"code":-12}""", "session over, take")]
    [InlineData("""{"code":-10103}""", "session over, take")]
    [InlineData("""{"news":[]}""", "take")]
    [InlineData("no json", "error")]
    [InlineData("", "error")]
    public void A_reply_that_can_be_read_is_handed_over_whatever_its_code(string reply, string expected)
    {
        EventDispatcher.AddEventListener(EventKey.SessionExpiredOrEmpty, _ => heard.Add("session over"));
        // Only the first call gets the reply under test, so requests that follow from it cannot
        // add to heard by the same answer.
        answer = call => calls.Count == 1 ? WebReply.Of(reply) : null;
        HttpRequestTool.SendMessage(new HeartBeatBody(), _ => heard.Add("take"), _ => heard.Add("error"));
        game.Run(0.2);

        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>
    /// The first request fails on its way. The second is refused without any time passing, as its
    /// error is there before the game runs again. After a pause of 4 the third is tried and
    /// succeeds.
    /// </summary>
    [Fact]
    public void Without_a_connection_the_sender_hears_it_at_once()
    {
        answer = _ => WebReply.Unreachable;
        Send("first");
        game.Run(0.2);
        Send("second");

        Assert.Equal(["error: No connection", "error: Download_Conten02"], heard);
        answer = _ => WebReply.Of("{}");
        game.Run(4);
        Send("third");
        game.Run(0.2);
        Assert.Equal("third", heard[^1]);
    }

    /// <summary>
    /// The whole text is compared, so the order of fields counts: those of the request come first,
    /// then its name and the common ones. An id that is not set is written as null, not left out.
    /// </summary>
    [Fact]
    public void Bodies_say_who_asks_in_the_words_of_the_server()
    {
        GameConfig.DebugEnable = true;
        GameConfig.LogEnable = false;
        var text = JsonBody.Write(new ChampionshipSynScoreBody(5, "1401", "14", 2, 30, 0));

        Assert.Equal(
            """{"score":5,"activity_id":"1401","activity_type":"14","levelType":2,"level":30,"chargeMoney":0,"name":"QActivityVipSyncScore","appChannel":"desktop","language":"EN","appVer":"1.0.0","assetVer":"1.0.0","ZQDAppID":"petalwheel","isDebug":"1"}""",
            text);
        Assert.Contains("\"id\":null", JsonBody.Write(new LoginBody()));
    }

    /// <summary>
    /// The login reply holds a session and a save, and ForceSave sends a save out, so both
    /// directions are logged. The line for the login must keep code and pid but drop the rest.
    /// </summary>
    [Fact]
    public void What_developers_read_holds_no_key_to_an_account()
    {
        GameConfig.DebugEnable = true;
        answer = _ => WebReply.Of("""{"code":0,"session":"a-token","pid":7,"playdata":"{\"StorageUserInfo\":{\"_NickName\":\"Linnet\"}}"}""");
        LoginManager.Instance.ReadyLogin(_ => { });
        game.Run(0.2);
        StorageManager.Instance.ForceSave();
        game.Run(0.2);

        var log = string.Join('\n', game.Lines.Select(line => line.Message).Where(line => line.Contains("[HttpTool]")));
        Assert.Contains("[HttpTool] Result of [QLogin]:{\"code\":0,\"pid\":7}", log);
        Assert.All(["a-token", DeviceHelper.GetDeviceId(), "Linnet", "_NickName"], secret => Assert.DoesNotContain(secret, log));
    }

    void Send(string name) => HttpRequestTool.SendMessage(new HeartBeatBody(), _ => heard.Add(name), error => heard.Add("error: " + error));
}

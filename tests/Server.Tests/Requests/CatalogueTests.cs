using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Requests;

public class CatalogueTests
{
    /// <summary>These come with their features.</summary>
    static readonly string[] notYet =
    [
        "QGiaLogin", "QDebugSwitch",
    ];

    /// <summary>What the game sends beside the envelope, and the members it needs in the reply.</summary>
    public static TheoryData<string, string, string[]> Built => new()
    {
        { "QCheckVersion", "{}", ["assetUrl", "appUrl", "appVersion", "assetVersion", "appNewestVersion", "appUpdateType", "assetUpdateType", "appNotice", "assetNotice"] },
        { "QGetConst", """{"consts":"client_all"}""", ["data"] },
        { "QLogin", """{"type":"guest","id":null,"thirdtoken":null,"deviceid":"d","appid":"petalwheel","time":"1","sign":"","pver":"1","device":"{}"}""", ["session", "pid", "type", "id", "status", "playdata"] },
        { "QHeartBeat", "{}", ["time", "signin_status", "signin_days"] },
        { "QSignIn", "{}", ["days", "status", "total"] },
        { "QMailList", """{"mail_ids":[]}""", ["mails"] },
        { "QDeleteMails", """{"mail_ids":[1,99]}""", [] },
        { "QActivities", "{}", ["time", "activities"] },
        { "QActivitiesCheck", """{"actCreateTime":0}""", ["state", "info"] },
        { "QActivityRank", """{"activity_id":"100001"}""", ["rank_list"] },
        { "QActivityVipRank", """{"activity_id":"1400001","activity_type":"14","chargeMoney":0}""", ["rank_list"] },
        { "QActivityBigRank", """{"activity_id":"1600001","activity_type":16,"index":1}""", ["rank_list", "rank_total", "ownrank"] },
        { "QActivityBigRank2", """{"activity_id":"1600001","activity_type":16}""", ["rank_list", "top3_list"] },
        { "QGetDressupData", """{"activity_id":"1600001","activity_type":16}""", ["own", "dressup_list", "name"] },
        { "QGetLimitedLevelRank", """{"activity_id":"3500001","activity_type":35,"level":3}""", ["rank_lists"] },
        { "QGetDressupRankData", """{"activity_id":"2200001"}""", ["ownrank"] },
        { "QActivityDressupRank", """{"activity_id":"2200001","index":1}""", ["rank_list", "ownrank"] },
        { "QSensitiveWord", """{"word":"RAT"}""", [] },
        { "QWordSearch", """{"word":"art,rat"}""", ["data"] },
    };

    [Theory, MemberData(nameof(Built))]
    public void A_request_of_the_game_is_answered_in_the_form_it_reads(string request, string members, string[] expected)
    {
        using var server = new GameServer();
        var reply = TestPlayer.LoggedIn(server).Send(request, JsonNode.Parse(members)!.AsObject());

        Assert.Equal(0, reply.Code());
        Assert.All(expected, member => Assert.NotNull(reply[member]));
    }

    [Fact]
    public void Requests_of_features_to_come_are_answered_not_offered()
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);

        Assert.Equal(notYet.Order(), Catalogue.Names.Where(name => name != "QSyncPlayData" && player.Send(name).Code() == Code.NotOffered).Order());
        Assert.Equal(32, Catalogue.Names.Distinct().Count());
        Assert.Equal(Code.UnknownRequest, player.Send("QEverything").Code());
    }

    [Fact]
    public void Requests_without_a_session_never_get_a_session_code()
    {
        using var server = new GameServer();
        var player = new TestPlayer(server) { Session = "long forgotten" };
        int[] sessionCodes = [-12, -10100, -10101, -10102, -10103];

        Assert.All(Catalogue.WithoutSession, name => Assert.DoesNotContain(player.Send(name).Code(), sessionCodes));
        Assert.Equal(Code.SessionUnknown, player.Send("QHeartBeat").Code());
    }

    [Theory]
    [InlineData("not json", Code.NotUnderstood)]
    [InlineData("[1,2]", Code.NotUnderstood)]
    [InlineData("""{"name":7}""", Code.UnknownRequest)]
    [InlineData("""{"name":null}""", Code.UnknownRequest)]
    [InlineData("""{"name":"QMailList","mail_ids":"all"}""", Code.NotUnderstood)]
    [InlineData("""{"name":"QMailList","mail_ids":[99999999999]}""", Code.NotUnderstood)]
    [InlineData("""{"name":"QActivitiesCheck","actCreateTime":"now"}""", Code.NotUnderstood)]
    [InlineData("""{"name":"QWordSearch","word":"\ud800"}""", Code.NotUnderstood)]
    [InlineData("""{"name":"QSyncPlayData","playdata":"\ud800"}""", Code.NotUnderstood)]
    [InlineData("""{"\ud800":1,"name":"QWordSearch"}""", Code.NotUnderstood)]
    [InlineData("""{"name":"QWordSearch","word":[[[[[[[[[[[[[[[[[1]]]]]]]]]]]]]]]]]}""", Code.NotUnderstood)]
    public async Task A_body_that_makes_no_sense_is_refused(string body, int code)
    {
        using var server = new GameServer();
        var player = TestPlayer.LoggedIn(server);
        Assert.Equal(code, (await server.Answer(player.Headers(), body)).Code);
        Assert.Equal(0, player.Send("QHeartBeat").Code());
    }

    [Fact]
    public async Task A_wrong_signature_is_refused()
    {
        using var server = new GameServer();
        var headers = TestPlayer.LoggedIn(server).Headers();
        foreach (var (name, value) in new[] { ("sign", new string('0', 32)), ("sign", ""), ("appid", "other"), ("time", "2") })
            Assert.Equal(Code.NotSigned, (await server.Answer(new Dictionary<string, string>(headers) { [name] = value }, TestPlayer.Body("QHeartBeat"))).Code);
    }
}

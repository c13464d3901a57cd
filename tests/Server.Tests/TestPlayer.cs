using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests;

/// <summary>A client of the game as the server sees it: one device that signs its requests.</summary>
sealed class TestPlayer(GameServer server, string device = "0123456789abcdef0123456789abcdef")
{
    static readonly ServerSettings shared = new();
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string Device => device;
    public string Session { get; set; } = "";
    public int Account { get; private set; }

    public static TestPlayer LoggedIn(GameServer server, string device = "0123456789abcdef0123456789abcdef")
    {
        var player = new TestPlayer(server, device);
        Assert.Equal(0, player.LogIn().Code());
        return player;
    }

    public JsonObject LogIn(string type = "guest", string? id = null)
    {
        Session = "";
        var reply = Send("QLogin", new() { ["type"] = type, ["id"] = id, ["deviceid"] = device });
        if (reply.Code() == 0)
        {
            Session = reply["session"]!.GetValue<string>();
            Account = reply["pid"]!.GetValue<int>();
        }
        return reply;
    }

    public JsonObject Send(string request, JsonObject? members = null) => Ask(request, members).Json();

    public Reply Ask(string request, JsonObject? members = null, CancellationToken hungUp = default)
    {
        var answer = server.Answer(Headers(), Body(request, members), hungUp);
        Assert.True(answer.IsCompleted, "A server in the calling thread answers at once.");
        return answer.Result;
    }

    /// <summary>A request whose client waits for the answer until it gives up.</summary>
    public (Task<Reply> Answer, CancellationTokenSource Client) Begin(string request, JsonObject? members = null)
    {
        var client = new CancellationTokenSource();
        return (server.Answer(Headers(), Body(request, members), client.Token).AsTask(), client);
    }

    public JsonObject Save(string document) => Send("QSyncPlayData", SaveOf(document));

    public static JsonObject SaveOf(string document) => new() { ["playdata"] = document, ["sign"] = Md5(shared.SavePrefix + document) };

    /// <summary>A small save of this player.</summary>
    public string Document(int version = 1, int? account = null, string extra = "") =>
        $$$"""{"StorageAccountInfo":{"_Uid":{{{account ?? Account}}},"_DevId":"{{{device}}}","_StorageVersion":{{{version}}}},"StorageUserInfo":{"_NickName":"Linnet","_HeadIconID":3,"_ReadServerMail":[]}{{{extra}}}}""";

    public Dictionary<string, string> Headers()
    {
        const string time = "1767600000";
        var headers = new Dictionary<string, string>
        {
            ["appid"] = shared.AppId,
            ["time"] = time,
            ["pver"] = "1",
            ["sign"] = Md5(shared.AppId + time + shared.ClientKey),
        };
        if (Session != "")
            headers["session"] = Session;
        return headers;
    }

    public static string Body(string request, JsonObject? members = null)
    {
        var body = new JsonObject
        {
            ["name"] = request, ["appChannel"] = "desktop", ["language"] = "EN", ["appVer"] = "1.0.0",
            ["assetVer"] = "1.0.0", ["ZQDAppID"] = "", ["isDebug"] = "0",
        };
        foreach (var (name, value) in members ?? [])
            body[name] = value?.DeepClone();
        return body.ToJsonString(plain);
    }

    static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}

static class Replies
{
    public static JsonObject Json(this Reply reply) => JsonNode.Parse(reply.Body.Span)!.AsObject();

    /// <summary>The game takes only a number for a code.</summary>
    public static int Code(this JsonObject reply) => reply["code"]!.GetValue<int>();
}

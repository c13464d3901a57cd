using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Petalwheel.Server;

namespace Petalwheel.Bench;

/// <summary>One connection that sends ready-made requests: next to nothing is spent on the client's side.</summary>
sealed class LoadClient : IDisposable
{
    static readonly ServerSettings shared = new();

    /// <summary>Quotes are sent as the game sends them.</summary>
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly byte[] lengthHeader = "Content-Length: "u8.ToArray();
    const int ShortRequest = 1000, Digits = 19;

    /// <summary>Each thread waits for one answer at a time.</summary>
    [ThreadStatic] static byte[]? buffer;

    static readonly TimeSpan idle = TimeSpan.FromSeconds(15);

    Socket? socket;
    long used;
    readonly int port;

    public LoadClient(string address) => port = new Uri(address).Port;

    public string Session { get; set; } = "";

    /// <param name="members">The request's own members as JSON, each with a comma before it.</param>
    public byte[] Request(string name, string members = "")
    {
        const string time = "1767600000";
        var body = Encoding.UTF8.GetBytes($$"""{"name":"{{name}}","appChannel":"desktop","language":"EN","appVer":"1.0.0","assetVer":"1.0.0","ZQDAppID":"","isDebug":"0"{{members}}}""");
        var head = $"POST /gateway HTTP/1.1\r\nHost: 127.0.0.1:{port}\r\nContent-Type: application/json\r\nContent-Length: {body.Length}\r\n"
            + $"appid: {shared.AppId}\r\ntime: {time}\r\npver: 1\r\nsign: {Md5(shared.AppId + time + shared.ClientKey)}\r\n"
            + (Session == "" ? "\r\n" : $"session: {Session}\r\n\r\n");
        return [.. Encoding.ASCII.GetBytes(head), .. body];
    }

    public byte[] SaveRequest(string document) =>
        Request("QSyncPlayData", $",\"playdata\":{JsonSerializer.Serialize(document, plain)},\"sign\":\"{Md5(shared.SavePrefix + document)}\"");

    static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public void LogIn(string device)
    {
        using var reply = JsonDocument.Parse(Send(Request("QLogin", $",\"deviceid\":\"{device}\"")).ToArray());
        Session = reply.RootElement.GetProperty("session").GetString()!;
    }

    /// <summary>Sends a request and reads its whole answer. The span holds until the next one.</summary>
    public ReadOnlySpan<byte> Send(byte[] request)
    {
        if (request.Length < ShortRequest)
            Renumber(request);

        var open = Connect();
        open.Send(request);
        var (answer, received) = (buffer ??= new byte[1 << 20], 0);
        while (true)
        {
            received += open.Receive(answer.AsSpan(received)) is > 0 and var count ? count : throw new IOException("The server hung up.");
            var text = answer.AsSpan(0, received);
            var head = text.IndexOf("\r\n\r\n"u8) + 4;
            if (head > 3 && received == head + LengthOf(text[..head]))
                return text[head..].StartsWith("{\"code\":0"u8) ? text[head..] : throw new IOException(Encoding.UTF8.GetString(text[head..]));
        }
    }

    /// <summary>The server closes what nobody uses, so the client begins anew before that.</summary>
    Socket Connect()
    {
        var now = Stopwatch.GetTimestamp();
        if (socket is null || Stopwatch.GetElapsedTime(used, now) > idle)
        {
            socket?.Dispose();
            socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            socket.Connect(IPAddress.Loopback, port);
        }

        used = now;
        return socket;
    }

    /// <summary>A score is sent with a number of its own, as the game does.</summary>
    static void Renumber(Span<byte> request)
    {
        var mark = "\"once\":"u8;
        if (request.IndexOf(mark) is >= 0 and var at)
            ((DateTimeOffset.UtcNow.ToUnixTimeSeconds() << 30) + Random.Shared.Next(1 << 30)).TryFormat(request.Slice(at + mark.Length, Digits), out _);
    }

    static int LengthOf(ReadOnlySpan<byte> head)
    {
        var value = head[(head.IndexOf(lengthHeader) + lengthHeader.Length)..];
        return int.Parse(value[..value.IndexOf((byte)'\r')]);
    }

    public void Dispose() => socket?.Dispose();
}

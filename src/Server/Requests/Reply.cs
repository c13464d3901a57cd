using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Server.Requests;

/// <summary>The answer to one request.</summary>
public sealed class Reply
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    Reply(int code, ReadOnlyMemory<byte> body, int status = 200)
    {
        Code = code;
        Body = body;
        Status = status;
    }

    public int Code { get; }

    /// <summary>The HTTP status: 200, also for refusals that the game understands by their code.</summary>
    public int Status { get; }

    /// <summary>JSON text in UTF-8.</summary>
    public ReadOnlyMemory<byte> Body { get; }

    /// <summary>Nothing reaches the client: the connection ends without an answer.</summary>
    public bool IsLost => Status == 0;

    public static Reply Done { get; } = Refused(Requests.Code.Done);
    public static Reply Lost { get; } = new(0, default, 0);

    public static Reply Refused(int code) => new(code, CodeOnly(code));
    public static Reply Failed(int status) => new(Requests.Code.Fault, CodeOnly(Requests.Code.Fault), status);

    /// <summary>A reply that has these members beside its code, which is 0 unless it tells why something was refused.</summary>
    public static Reply With(Action<Utf8JsonWriter> members, int expectedSize = 256, int code = Requests.Code.Done)
    {
        var buffer = new ArrayBufferWriter<byte>(expectedSize);
        using (var json = new Utf8JsonWriter(buffer, plain))
        {
            json.WriteStartObject();
            json.WriteNumber("code", code);
            members(json);
            json.WriteEndObject();
        }
        return new Reply(code, buffer.WrittenMemory);
    }

    /// <summary>A reply given once before.</summary>
    internal static Reply Again(byte[] body)
    {
        using var json = JsonDocument.Parse(body);
        return new Reply(json.RootElement.GetProperty("code").GetInt32(), body);
    }

    /// <summary>The same reply with other bytes, for tests of a client that gets them.</summary>
    internal Reply Spoilt(ReadOnlyMemory<byte> body) => new(Code, body, Status);

    static byte[] CodeOnly(int code) => System.Text.Encoding.ASCII.GetBytes($$"""{"code":{{code}}}""");
}

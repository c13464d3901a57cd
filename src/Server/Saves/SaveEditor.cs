using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Saves;

/// <summary>The one change that the server ever makes to a save, when an operator brings back a copy.</summary>
static class SaveEditor
{
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = 64 };

    /// <summary>The save with no device named in it, with its account's number, and with the time, by which each game knows whether it has taken it.</summary>
    public static byte[] ForAnyDevice(ReadOnlySpan<byte> document, int account, long now)
    {
        var save = JsonNode.Parse(document, documentOptions: new JsonDocumentOptions { MaxDepth = 64 })!.AsObject();
        var owner = save["StorageAccountInfo"]!.AsObject();
        owner["_DevId"] = "";
        owner["_Uid"] = account;
        owner["_RestoredAt"] = now;
        return JsonSerializer.SerializeToUtf8Bytes(save, plain);
    }
}

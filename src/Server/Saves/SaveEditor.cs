using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Saves;

/// <summary>The one change that the server ever makes to a save, when an operator brings back a copy.</summary>
static class SaveEditor
{
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = 64 };

    /// <summary>
    /// The save with no device named in it, with its account's number, and with the time, by which each game knows whether it has taken it. What it counts as played
    /// is what the save counts that gives way: so whoever has played on without the server since is asked by the game.
    /// </summary>
    public static byte[] BringBack(ReadOnlySpan<byte> document, ReadOnlySpan<byte> former, int account, long now)
    {
        var save = Read(document);
        var owner = save["StorageAccountInfo"]!.AsObject();
        owner["_DevId"] = "";
        owner["_Uid"] = account;
        owner["_RestoredAt"] = now;
        if (Read(former)["StorageAccountInfo"]?["_Played"] is { } counts)
            owner["_Played"] = counts.DeepClone();

        return JsonSerializer.SerializeToUtf8Bytes(save, plain);
    }

    static JsonObject Read(ReadOnlySpan<byte> document) => JsonNode.Parse(document, documentOptions: new JsonDocumentOptions { MaxDepth = 64 })!.AsObject();
}

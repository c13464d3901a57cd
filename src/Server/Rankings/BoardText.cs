/*
 * Turns board rows into JSON for the replies. WriteList builds its array in a buffer of its own,
 * lets ByteList pack the bytes and puts the result into the reply as one raw value. WriteRow
 * writes a single row and also serves replies that are not packed.
 */
using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Writes boards as the game reads them.</summary>
static class BoardText
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Rows from a rank on, packed; and the asking player's own when it stands behind them.</summary>
    public static void WriteList(Utf8JsonWriter reply, string member, ReadOnlySpan<BoardRow> rows, int first, BoardPart? own = null)
    {
        var text = new ArrayBufferWriter<byte>(16384);
        // The inner writer must be disposed of before the buffer is read, since that flushes its
        // last bytes.
        using (var json = new Utf8JsonWriter(text, plain))
        {
            json.WriteStartArray();
            for (var index = 0; index < rows.Length; index++)
                WriteRow(json, rows[index], first + index);

            // With 100 rows from rank 1, a player at 101 is added and one at 100 is not, being in
            // the list already.
            if (own is { Own: { } row } && own.OwnRank >= first + rows.Length)
                WriteRow(json, row, own.OwnRank);

            json.WriteEndArray();
        }

        reply.WritePropertyName(member);
        // The writer does not check these bytes, so ByteList must deliver valid JSON.
        reply.WriteRawValue(ByteList.Of(text.WrittenSpan), skipInputValidation: true);
    }

    public static void WriteRow(Utf8JsonWriter json, BoardRow row, int rank, IEnumerable<string>? outfits = null)
    {
        json.WriteStartObject();
        json.WriteNumber("rank", rank);
        json.WriteString("userinfo", Card(row));
        json.WriteNumber("score", row.Score);
        if (outfits is not null)
        {
            json.WriteStartArray("dressups");
            foreach (var outfit in outfits)
                json.WriteStringValue(outfit);

            json.WriteEndArray();
        }

        json.WriteEndObject();
    }

    /// <summary>A JSON text within the row.</summary>
    static string Card(BoardRow row) =>
        $$"""{"_HeadIconID":{{row.Head}},"_Level":1,"_NickName":"{{JsonEncodedText.Encode(row.Name, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)}}","pid":{{row.Pid}}}""";
}

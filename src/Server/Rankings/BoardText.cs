using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Writes boards as the game reads them.</summary>
static class BoardText
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The rows from one rank to another, packed; and that of a player wherever it stands.</summary>
    public static void WriteList(Utf8JsonWriter reply, string member, List<BoardRow> board, int first, int last, int alsoPid = 0)
    {
        var text = new ArrayBufferWriter<byte>(16384);
        using (var json = new Utf8JsonWriter(text, plain))
        {
            json.WriteStartArray();
            for (var rank = 1; rank <= board.Count; rank++)
            {
                if ((rank >= first && rank <= last) || (rank > last && board[rank - 1].Pid == alsoPid))
                    WriteRow(json, board[rank - 1], rank);
            }

            json.WriteEndArray();
        }

        reply.WritePropertyName(member);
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

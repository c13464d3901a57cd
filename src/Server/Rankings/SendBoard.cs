using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Sends the first hundred of a competition, and the asking player wherever they stand. It answers for runs that are over too: the game pays the prizes by it.</summary>
sealed class SendBoard(string request, int type, Boards boards, ServerContent content) : IHandler
{
    const int Shown = 100;
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        if (content.Rivals.Find(content.Events, type, call.Text("activity_id")) is not { } found)
            return Reply.Refused(Code.EventClosed);

        var list = ByteList.Of(Write(await boards.Of(found.Run, found.Rules), call.Account));
        return Reply.With(json =>
        {
            json.WritePropertyName("rank_list");
            json.WriteRawValue(list, skipInputValidation: true);
        }, list.Length + 64);
    }

    static ReadOnlySpan<byte> Write(List<BoardRow> board, int account)
    {
        var text = new ArrayBufferWriter<byte>(16384);
        using (var json = new Utf8JsonWriter(text, plain))
        {
            json.WriteStartArray();
            for (var i = 0; i < board.Count; i++)
            {
                if (i < Shown || board[i].Pid == account)
                    WriteRow(json, board[i], i + 1);
            }

            json.WriteEndArray();
        }

        return text.WrittenSpan;
    }

    static void WriteRow(Utf8JsonWriter json, BoardRow row, int rank)
    {
        json.WriteStartObject();
        json.WriteNumber("rank", rank);
        json.WriteString("userinfo", Card(row));
        json.WriteNumber("score", row.Score);
        json.WriteEndObject();
    }

    /// <summary>A JSON text within the row.</summary>
    static string Card(BoardRow row) =>
        $$"""{"_HeadIconID":{{row.Head}},"_Level":1,"_NickName":"{{JsonEncodedText.Encode(row.Name, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)}}","pid":{{row.Pid}}}""";
}

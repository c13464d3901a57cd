using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Answers a question about the board of one run, also long after its end: the game pays the prizes by it.</summary>
sealed class SendBoard(string request, int type, Boards boards, ServerContent content, Action<Utf8JsonWriter, List<BoardRow>, Call> write) : IHandler
{
    const int FirstPlaces = 100, Page = 50, Podium = 3, BesidePodium = 300;

    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        if (content.Rivals.Find(content.Events, type, call.Text("activity_id")) is not var (run, rules))
            return Reply.Refused(Code.EventClosed);

        var board = await boards.Of(run, rules);
        return Reply.With(json => write(json, board, call), 16384);
    }

    /// <summary>The first hundred, and the asking player.</summary>
    public static void WriteFirst(Utf8JsonWriter json, List<BoardRow> board, Call call) => BoardText.WriteList(json, "rank_list", board, 1, FirstPlaces, call.Account);

    /// <summary>Fifty rows from a place on, and where the player stands; 0 for nowhere.</summary>
    public static void WritePage(Utf8JsonWriter json, List<BoardRow> board, Call call)
    {
        var first = (int)Math.Clamp(call.Number("index"), 1, board.Count + 1);
        BoardText.WriteList(json, "rank_list", board, first, first + Page - 1);
        json.WriteNumber("rank_total", board.Count);
        json.WriteStartObject("ownrank");
        json.WriteNumber("rank", board.FindIndex(row => row.Pid == call.Account) + 1);
        json.WriteEndObject();
    }

    /// <summary>The podium by itself. The player is always in one of the two lists.</summary>
    public static void WriteWithPodium(Utf8JsonWriter json, List<BoardRow> board, Call call)
    {
        BoardText.WriteList(json, "top3_list", board, 1, Podium);
        BoardText.WriteList(json, "rank_list", board, Podium + 1, BesidePodium, call.Account);
    }
}

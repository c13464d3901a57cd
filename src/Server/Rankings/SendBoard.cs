using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Answers a question about the board of one run, also long after its end: the game pays the prizes by it.</summary>
/// <param name="common">Up to this rank all players get the same answer; 0 when each gets their own.</param>
sealed class SendBoard(string request, int type, Boards boards, ServerContent content, int common, Action<Utf8JsonWriter, Board, Call> write) : IHandler
{
    public const int FirstPlaces = 100, BesidePodium = 300;
    const int Page = 50, Podium = 3;

    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        if (content.Rivals.Find(content.Events, type, call.Text("activity_id")) is not var (run, rules))
            return Reply.Refused(Code.EventClosed);

        var board = await boards.Of(run, rules);
        return common > 0 && board.RankOf(call.Account) <= common ? board.Replies.GetOrAdd(request, _ => Write()) : Write();

        Reply Write() => Reply.With(json => write(json, board, call), 16384);
    }

    /// <summary>The first hundred, and the asking player.</summary>
    public static void WriteFirst(Utf8JsonWriter json, Board board, Call call) => BoardText.WriteList(json, "rank_list", board.Rows, 1, FirstPlaces, call.Account);

    /// <summary>Fifty rows from a place on, and where the player stands; 0 for nowhere.</summary>
    public static void WritePage(Utf8JsonWriter json, Board board, Call call)
    {
        var first = (int)Math.Clamp(call.Number("index"), 1, board.Rows.Count + 1);
        BoardText.WriteList(json, "rank_list", board.Rows, first, first + Page - 1);
        json.WriteNumber("rank_total", board.Rows.Count);
        json.WriteStartObject("ownrank");
        json.WriteNumber("rank", board.RankOf(call.Account));
        json.WriteEndObject();
    }

    /// <summary>The podium by itself. The player is always in one of the two lists.</summary>
    public static void WriteWithPodium(Utf8JsonWriter json, Board board, Call call)
    {
        BoardText.WriteList(json, "top3_list", board.Rows, 1, Podium);
        BoardText.WriteList(json, "rank_list", board.Rows, Podium + 1, BesidePodium, call.Account);
    }
}

using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Answers a question about the board of one run, also long after its end: the game pays the prizes by it.</summary>
/// <param name="length">How many rows it holds.</param>
/// <param name="isPage">The player asks from which rank on; otherwise it begins with the first, and all who stand among them get the same answer.</param>
sealed class SendBoard(string request, int type, Boards boards, int length, bool isPage, Action<Utf8JsonWriter, BoardPart> write) : IHandler
{
    public const int FirstPlaces = 100, BesidePodium = 300, Page = 50;
    const int Podium = 3;

    sealed record Common(BoardRow[] Rows, Reply Reply);

    volatile Common? last;

    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        if (boards.Find(type, call.Text("activity_id")) is not var (run, rules))
            return Reply.Refused(Code.EventClosed);

        var first = isPage ? (int)Math.Clamp(call.Number("index"), 1, int.MaxValue) : 1;
        var part = await boards.Look(run, rules, first, length, call.Account);
        return isPage || part.OwnRank > length ? Write(part) : WriteCommon(part);
    }

    Reply WriteCommon(BoardPart part)
    {
        if (last is { } ready && ready.Rows.AsSpan().SequenceEqual(part.Rows))
            return ready.Reply;

        var reply = Write(part);
        last = new(part.Rows, reply);
        return reply;
    }

    Reply Write(BoardPart part) => Reply.With(json => write(json, part), 16384);

    /// <summary>The first places, and the asking player.</summary>
    public static void WriteFirst(Utf8JsonWriter json, BoardPart part) => BoardText.WriteList(json, "rank_list", part.Rows, 1, own: part);

    /// <summary>Rows from a place on, and where the player stands; 0 for nowhere.</summary>
    public static void WritePage(Utf8JsonWriter json, BoardPart part)
    {
        BoardText.WriteList(json, "rank_list", part.Rows, part.First);
        json.WriteNumber("rank_total", part.Total);
        json.WriteStartObject("ownrank");
        json.WriteNumber("rank", part.OwnRank);
        json.WriteEndObject();
    }

    /// <summary>The podium by itself. The player is always in one of the two lists.</summary>
    public static void WriteWithPodium(Utf8JsonWriter json, BoardPart part)
    {
        var podium = Math.Min(Podium, part.Rows.Length);
        BoardText.WriteList(json, "top3_list", part.Rows.AsSpan(0, podium), 1);
        BoardText.WriteList(json, "rank_list", part.Rows.AsSpan(podium), podium + 1, own: part);
    }
}

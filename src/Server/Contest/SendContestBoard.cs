namespace Petalwheel.Server.Contest;

/// <summary>Tells a player's own place, also long after the end: the game pays the prizes by it.</summary>
sealed class SendOwnEntry(DataStore data, Boards boards, ServerContent content) : ContestHandler(data, boards, content)
{
    public override string Request => "QGetDressupRankData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        var own = OwnRow(call, run, await Boards.Of(run, rules));
        return Reply.With(json => json.WriteString("ownrank", own));
    }
}

/// <summary>A page of the board, and the player's own place.</summary>
sealed class SendContestBoard(DataStore data, Boards boards, ServerContent content) : ContestHandler(data, boards, content)
{
    const int Page = 100;

    public override string Request => "QActivityDressupRank";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        var board = await Boards.Of(run, rules);
        var first = (int)Math.Clamp((call.Number("index") - 1) * Page + 1, 1, board.Rows.Count + 1);
        var own = OwnRow(call, run, board);
        var page = Data.Read(rows => Enumerable.Range(first, Math.Min(Page, board.Rows.Count + 1 - first)).Select(rank => RowText(rows, run, board, rank)).ToList());
        return Reply.With(json =>
        {
            json.WritePropertyName("rank_list");
            json.WriteRawValue(ByteList.Of(System.Text.Encoding.UTF8.GetBytes($"[{string.Join(',', page)}]")), skipInputValidation: true);
            json.WriteString("ownrank", own);
        }, 32768);
    }
}

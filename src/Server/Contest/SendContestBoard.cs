/*
 * Answers two requests from the same board: one for the player's own row alone, one for a page of
 * rows with the own row beside it. Both pass the caller's account to Boards.Look and make text of
 * the own row through OwnRow. Neither checks the state of the run, so a contest that has ended is
 * answered as long as Boards.Find knows it.
 */
namespace Petalwheel.Server.Contest;

/// <summary>Tells a player's own place, also long after the end: the game pays the prizes by it.</summary>
sealed class SendOwnEntry(DataStore data, Boards boards, ServerContent content) : ContestHandler(data, boards, content)
{
    public override string Request => "QGetDressupRankData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        var own = OwnRow(run, await Boards.Look(run, rules, 1, 0, call.Account));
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
        // Pages count from 1: index 3 starts at (3 - 1) * 100 + 1 = 201. The upper bound keeps the
        // result within an int for the cast below.
        var first = (Math.Clamp(call.Number("index"), 1, int.MaxValue / Page) - 1) * Page + 1;
        var part = await Boards.Look(run, rules, (int)first, Page, call.Account);
        var own = OwnRow(run, part);
        var page = Data.Read(rows => part.Rows.Select((row, index) => RowText(rows, run, row, part.First + index)).ToList());
        return Reply.With(json =>
        {
            json.WritePropertyName("rank_list");
            json.WriteRawValue(ByteList.Of(System.Text.Encoding.UTF8.GetBytes($"[{string.Join(',', page)}]")), skipInputValidation: true);
            json.WriteString("ownrank", own);
        }, 32768);
    }
}

/*
 * Draws one outfit to vote on while the contest runs. A window of the board gives the real players
 * other than the caller, all rivals follow them, and those already voted on are left out unless
 * nothing else remains. One chance places the window and picks from the pool; it is keyed by the
 * number of votes so far, so a new vote changes the draw.
 */
namespace Petalwheel.Server.Contest;

/// <summary>Shows a player somebody's outfit to vote on: one they have not seen yet, as long as there is any.</summary>
sealed class OfferOutfit(DataStore data, Boards boards, ServerContent content, ServerClock clock) : ContestHandler(data, boards, content)
{
    const int Lot = 720, MostOffered = 500;

    public override string Request => "QGetRandDressupData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        if (run.StateAt(clock.Now) != RunState.Running)
            return Reply.Refused(Code.EventClosed);

        var seen = Data.Read(rows => ContestEntries.VotedBy(rows, run.Id, call.Account));
        var chance = Rival.Chance(run.Id, call.Account, Lot + seen.Count);
        var total = (await Boards.Look(run, rules, 1, 0, call.Account)).Total;
        // With a total of 1200 and a chance of 0.5 the window starts at 1 + 350 = 351; up to a
        // total of 500 it starts at 1.
        var board = await Boards.Look(run, rules, 1 + (int)(chance * Math.Max(0, total - MostOffered)), MostOffered, call.Account);

        // Real players come first and are drawn more often.
        var others = board.Rows.Where(row => row.Pid != call.Account && !RivalBook.IsRival(row.Pid))
            .Concat(Enumerable.Range(0, RivalBook.Rivals).Select(rival => Find(RivalBook.FirstPid + rival) ?? Content.Rivals.RowOf(run, rules, rival, clock.Now))).ToList();
        var unseen = others.Where(row => !seen.Contains(row.Pid)).ToList();
        var pool = unseen.Count > 0 ? unseen : others;
        // Squaring favours the front, where the real players are: in a pool of 100, a chance of
        // 0.5 picks index 25, not 50.
        var chosen = pool[(int)(chance * chance * pool.Count)];
        var outfit = Data.Read(rows => OutfitOf(rows, run, chosen.Pid));
        return Reply.With(json => json.WriteString("userinfo", Card(chosen, outfit)));

        BoardRow? Find(int pid) => Array.Find(board.Rows, row => row.Pid == pid);
    }
}

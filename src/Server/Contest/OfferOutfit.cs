namespace Petalwheel.Server.Contest;

/// <summary>Shows a player somebody's outfit to vote on: one they have not seen yet, as long as there is any.</summary>
sealed class OfferOutfit(DataStore data, Boards boards, ServerContent content, ServerClock clock) : ContestHandler(data, boards, content)
{
    const int Lot = 720;

    public override string Request => "QGetRandDressupData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        if (run.StateAt(clock.Now) != RunState.Running)
            return Reply.Refused(Code.EventClosed);

        var board = await Boards.Of(run, rules);
        return Data.Read(rows =>
        {
            // Real players come first and are drawn more often.
            var seen = ContestEntries.VotedBy(rows, run.Id, call.Account);
            var others = board.Rows.Where(row => row.Pid != call.Account && !RivalBook.IsRival(row.Pid))
                .Concat(Enumerable.Range(0, RivalBook.Rivals).Select(rival => Find(RivalBook.FirstPid + rival) ?? Content.Rivals.RowOf(run, rules, rival, clock.Now))).ToList();
            var unseen = others.Where(row => !seen.Contains(row.Pid)).ToList();
            var pool = unseen.Count > 0 ? unseen : others;
            var chance = Rival.Chance(run.Id, call.Account, Lot + seen.Count);
            var chosen = pool[(int)(chance * chance * pool.Count)];
            return Reply.With(json => json.WriteString("userinfo", Card(chosen, OutfitOf(rows, run, chosen.Pid))));
        });

        BoardRow? Find(int pid) => board.Rows.Find(row => row.Pid == pid);
    }
}

/*
 * Stores the caller's outfit while the contest runs, once IsOutfit accepts its text. Reopening the
 * board and storing the outfit share one write, and Boards.Change follows only when that write has
 * been awaited.
 */
namespace Petalwheel.Server.Contest;

/// <summary>A player sends an outfit to the contest, or another one in its place.</summary>
sealed class TakeEntry(DataStore data, Boards boards, ServerContent content, ServerClock clock) : ContestHandler(data, boards, content)
{
    public override string Request => "QUploadDressupRankData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        // The clock is read once, so the time that is stored is the one the state was checked
        // against.
        var (outfit, now) = (call.Text("dressup"), clock.Now);
        if (run.StateAt(now) != RunState.Running)
            return Reply.Refused(Code.EventClosed);

        if (!ContestEntries.IsOutfit(outfit))
            return Reply.Refused(Code.NotUnderstood);

        var reply = await call.Write(rows =>
        {
            Boards.Reopen(rows, run.Id);
            ContestEntries.Send(rows, run.Id, call.Account, outfit, now);
            return Reply.Done;
        });
        Boards.Change(run.Id, call.Account);
        return reply;
    }
}

namespace Petalwheel.Server.Contest;

/// <summary>
/// A player likes an outfit, or passes it by. Of several votes on one outfit the last one counts, so that a slip can be mended. A like from an
/// account that was only just made counts as passing by, and nobody is told.
/// </summary>
sealed class TakeVote(DataStore data, Boards boards, ServerContent content, ServerClock clock) : ContestHandler(data, boards, content)
{
    public override string Request => "QLikeDressupData";

    protected override async ValueTask<Reply> Answer(Call call, EventRun run, Competition rules)
    {
        var (voted, isLiked) = (call.Number("pid"), call.Number("like") == 1);
        if (run.StateAt(clock.Now) != RunState.Running)
            return Reply.Refused(Code.EventClosed);

        if (voted is < 1 or > int.MaxValue || voted == call.Account || Data.Read(rows => OutfitOf(rows, run, (int)voted)) == "")
            return Reply.Refused(Code.NotUnderstood);

        var reply = await call.Write(rows =>
        {
            var counts = ContestEntries.MayVote(rows, call.Account, Content.StoryLevelOf(run), clock.Now);
            Boards.Reopen(rows, run.Id);
            ContestEntries.Vote(rows, run.Id, call.Account, (int)voted, isLiked && counts);
            return Reply.Done;
        });
        Boards.Change(run.Id, (int)voted);
        return reply;
    }
}

namespace Petalwheel.Server.Contest;

/// <summary>A player likes an outfit, or passes it by. Of several votes on one outfit the last one counts.</summary>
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
            ContestEntries.Vote(rows, run.Id, call.Account, (int)voted, isLiked);
            return Reply.Done;
        });
        Boards.Change(run.Id);
        return reply;
    }
}

namespace Petalwheel.Server.Rankings;

/// <summary>Adds what a player has earned in a competition. What can never count is refused for good, or the game would send it for ever.</summary>
/// <param name="levelsOnce">Whether each level pays once in a run. Others send an upload for every thing collected in a level.</param>
sealed class TakeScore(string request, int type, bool levelsOnce, Boards boards, ServerContent content, ServerClock clock) : IHandler
{
    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        var (score, levelType, level, now) = (call.Number("score"), call.Number("levelType"), call.Number("level"), clock.Now);
        if (content.Rivals.Find(content.Events, type, call.Text("activity_id")) is not var (run, rules)
            || now < run.Start || now > run.End + Boards.Grace || score < 1 || score > rules.Most)
            return Reply.Refused(Code.EventClosed);

        var reply = await call.WriteOnce(rows =>
        {
            if (levelsOnce && rows.Run("insert or ignore into score_level (activity, pid, type, level) values (?1, ?2, ?3, ?4)", run.Id, call.Account, levelType, level) == 0)
                return Reply.Refused(Code.ScoreRepeated);

            rows.Run("""
                insert into score (activity, pid, score, reached) values (?1, ?2, ?3, ?4)
                on conflict do update set score = score + excluded.score, reached = excluded.reached
                """, run.Id, call.Account, score, now);
            return Reply.Done;
        });
        boards.Change(run.Id);
        return reply;
    }
}

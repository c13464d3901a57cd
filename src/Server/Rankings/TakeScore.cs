namespace Petalwheel.Server.Rankings;

/// <summary>Adds what a player has earned in a competition. What can never count is refused for good, or the game would send it for ever.</summary>
sealed class TakeScore(string request, int type, LevelRule rule, Boards boards, ServerContent content, ServerClock clock) : IHandler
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
            if (!MayPay(rows, run.Id, call.Account, levelType, level))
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

    /// <summary>Notes the level as paid unless it may not pay.</summary>
    bool MayPay(Database rows, int run, int account, long levelType, long level)
    {
        if (rule == LevelRule.Always || (rule == LevelRule.AfterOthers && level == 0))
            return true;

        var hasPaid = rule == LevelRule.Once
            ? "select exists (select 1 from score_level where activity = ?1 and pid = ?2 and type = ?3 and level = ?4)"
            : "select exists (select 1 from (select * from score_level where activity = ?1 and pid = ?2 order by counted desc limit 5) where type = ?3 and level = ?4)";
        if (rows.Number(hasPaid, run, account, levelType, level) == 1)
            return false;

        rows.Run("""
            insert or replace into score_level (activity, pid, type, level, counted)
            values (?1, ?2, ?3, ?4, 1 + (select coalesce(max(counted), 0) from score_level where activity = ?1 and pid = ?2))
            """, run, account, levelType, level);
        return true;
    }
}

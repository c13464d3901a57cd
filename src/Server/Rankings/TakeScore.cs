namespace Petalwheel.Server.Rankings;

/// <summary>
/// Adds what a player has earned in a competition. What can never count is refused for good, or the game would send it for ever. What comes
/// more quickly than anybody can play has to come again.
/// </summary>
sealed class TakeScore(string request, int type, LevelRule rule, Boards boards, ServerContent content, ServerClock clock) : IHandler
{
    /// <summary>The game sends the scores of a cup three seconds apart, also those that have waited for a connection.</summary>
    const int AtOnce = 20, SecondsApart = 2;

    const int LargestGap = 5;

    readonly Allowance<int> pace = new(clock, AtOnce, SecondsApart);

    public string Request => request;

    public async ValueTask<Reply> Answer(Call call)
    {
        var (score, level, now) = (call.NumberOr("score", 0), call.NumberOr("level", -1), clock.Now);
        if (boards.Find(type, call.Text("activity_id")) is not var (run, rules) || now > run.End + Boards.Grace || score < 1 || score > MostOf(run, rules, level)
            || Receipts.IsForgotten(call.Number("once"), now))
            return Reply.Refused(Code.EventClosed);

        if (rule == LevelRule.AfterOthers && !pace.Take(call.Account))
            return Reply.Refused(Code.TooBusy);

        var reply = await call.WriteOnce(rows =>
        {
            if (!MayPay(rows, run.Id, call.Account, level))
                return Reply.Refused(Code.ScoreRepeated);

            boards.Reopen(rows, run.Id);
            rows.Run("""
                insert into score (activity, pid, score, reached) values (?1, ?2, ?3, ?4)
                on conflict do update set score = min(score + excluded.score, ?5), reached = excluded.reached where score < ?5
                """, run.Id, call.Account, score, now, rules.Highest);
            return Reply.Done;
        });
        if (reply.Code == Code.Done)
            boards.Change(run.Id, call.Account);

        return reply;
    }

    /// <summary>What a level can pay at once; 0 for one that the run does not have. In a cup level 0 mends a gap; what is collected last in a level may name the next one.</summary>
    int MostOf(EventRun run, Competition rules, long level) =>
        level == 0 && rule == LevelRule.AfterOthers ? LargestGap
        : level < 1 || level > content.LevelsOf(run) + (rule == LevelRule.Always ? 1L : 0) ? 0
        : rules.Most;

    /// <summary>Notes the level as paid unless it may not pay.</summary>
    bool MayPay(Database rows, int run, int account, long level)
    {
        if (rule == LevelRule.Always || level == 0)
            return true;

        var hasPaid = rule == LevelRule.Once
            ? "select exists (select 1 from score_level where activity = ?1 and pid = ?2 and level = ?3)"
            : "select exists (select 1 from (select * from score_level where activity = ?1 and pid = ?2 order by counted desc limit 5) where level = ?3)";
        if (rows.Number(hasPaid, run, account, level) == 1)
            return false;

        rows.Run("""
            insert or replace into score_level (activity, pid, type, level, counted)
            values (?1, ?2, ?1, ?3, 1 + (select coalesce(max(counted), 0) from score_level where activity = ?1 and pid = ?2))
            """, run, account, level);
        return true;
    }
}

namespace Petalwheel.Server.Rankings;

/// <summary>Notes the time in which a player has solved a timed level. Only the best one is kept, so that hearing of it twice does no harm.</summary>
sealed class TakeTime(int type, ServerContent content, ServerClock clock) : IHandler
{
    const int Longest = 24 * 3600 * 1000;

    public string Request => "QLimitedRankSyncScore";

    public async ValueTask<Reply> Answer(Call call)
    {
        var (level, time, now) = (call.NumberOr("level", 0), call.NumberOr("score", 0), clock.Now);
        if (EventRun.Find(content.Events, type, call.Text("activity_id")) is not { } run || now < run.Start || now > run.End + Boards.Grace || time is < 1 or > Longest)
            return Reply.Refused(Code.TimeRefused);

        var known = TimedLevel.AllOf(run, content).FirstOrDefault(known => known.Id == level);
        if (known.Id == 0)
            return Reply.Refused(Code.LevelUnknown);

        if (time < known.Shortest)
            return Reply.Refused(Code.TimeRefused);

        return await call.Write(rows =>
        {
            rows.Run("""
                insert into level_time (activity, level, pid, time, reached) values (?1, ?2, ?3, ?4, ?5)
                on conflict do update set time = excluded.time, reached = excluded.reached where excluded.time < time
                """, run.Id, level, call.Account, time, now);
            return Reply.Done;
        });
    }
}

namespace Petalwheel.Server.Rankings;

/// <summary>Notes the time in which a player has solved a timed level. Only the best one is kept, so that hearing of it twice does no harm.</summary>
sealed class TakeTime(int type, ServerContent content, ServerClock clock) : IHandler
{
    const int Shortest = 100, Longest = 24 * 3600 * 1000;

    public string Request => "QLimitedRankSyncScore";

    public async ValueTask<Reply> Answer(Call call)
    {
        var (level, time, now) = (call.Number("level"), call.Number("score"), clock.Now);
        if (EventRun.Find(content.Events, type, call.Text("activity_id")) is not { } run || now < run.Start || now > run.End + Boards.Grace || time is < Shortest or > Longest)
            return Reply.Refused(Code.TimeRefused);

        if (!TimedLevel.AllOf(run, content).Any(known => known.Id == level))
            return Reply.Refused(Code.LevelUnknown);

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

namespace Petalwheel.Server.Accounts;

/// <summary>Tells the time, by which the game runs its events, and whether today's sign-in is open.</summary>
sealed class HeartBeat(DataStore data, ServerClock clock) : IHandler
{
    const int Open = 1, Claimed = 2;

    public string Request => "QHeartBeat";

    public ValueTask<Reply> Answer(Call call)
    {
        var (now, session) = (clock.Now, call.Session);
        var today = Attendance.DayOf(now, call.Region);
        var known = session.Attendance ??= data.Read(rows => Attendance.Of(rows, session.Account));
        return new(Reply.With(json =>
        {
            json.WriteNumber("time", now);
            json.WriteNumber("signin_status", known.MayClaim(today) ? Open : Claimed);
            json.WriteNumber("signin_days", known.DaysOn(today));
        }));
    }
}

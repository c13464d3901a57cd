/*
 * Reads the attendance, tests it and stores the claim within a single WriteOnce callback, with the
 * day reckoned from the server's clock and the call's region.
 */
namespace Petalwheel.Server.Accounts;

/// <summary>Claims the player's game day.</summary>
sealed class SignIn(ServerClock clock) : IHandler
{
    public string Request => "QSignIn";

    public async ValueTask<Reply> Answer(Call call)
    {
        var reply = await call.WriteOnce(rows =>
        {
            var (known, today) = (Attendance.Of(rows, call.Account), Attendance.DayOf(clock.Now, call.Region));
            if (!known.MayClaim(today))
                return Reply.Refused(Code.DoneToday);

            var claimed = known.Claim(today);
            claimed.Store(rows, call.Account);
            return Reply.With(json =>
            {
                json.WriteNumber("days", claimed.Days);
                json.WriteNumber("status", 1);
                json.WriteNumber("total", claimed.Total);
            });
        });
        // Drops the attendance looked up before the claim, so that the session doesn't go on with
        // the old one.
        call.Session.Attendance = null;
        return reply;
    }
}

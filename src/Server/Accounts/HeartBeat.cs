namespace Petalwheel.Server.Accounts;

/// <summary>Tells the time, by which the game runs its events.</summary>
sealed class HeartBeat(ServerClock clock) : IHandler
{
    /// <summary>Nothing to claim: the daily sign-in is not offered yet.</summary>
    const int NothingToClaim = 2;

    public string Request => "QHeartBeat";

    public ValueTask<Reply> Answer(Call call) => new(Reply.With(json =>
    {
        json.WriteNumber("time", clock.Now);
        json.WriteNumber("signin_status", NothingToClaim);
        json.WriteNumber("signin_days", 0);
    }));
}

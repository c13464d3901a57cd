namespace Petalwheel.Schedule;

/// <summary>Which events run when. Days begin at 08:00 UTC; day 0 is Monday, 5 January 2026.</summary>
public static class Calendar
{
    public const int SeasonDays = 28, Seasons = 13;
    const int Day = 24 * 3600;

    static readonly long dayZero = new DateTimeOffset(2026, 1, 5, 8, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    public static long StartOf(int day) => dayZero + (long)day * Day;
    public static int DayOf(long now) => (int)Math.Floor((now - dayZero) / (double)Day);

    /// <summary>The start of the week that holds this moment.</summary>
    public static long WeekOf(long now) => StartOf((int)Math.Floor(DayOf(now) / 7.0) * 7);

    /// <summary>
    /// What the game is told at its login: of each type the running run first, for the game takes the first, then one whose
    /// results still show, then the next ones.
    /// </summary>
    public static IEnumerable<EventRun> Listed(IEnumerable<EventPlan> plans, long now) => plans.SelectMany(plan => plan
        .Runs(now, now + 1 + plan.ListedAhead * Day)
        .OrderBy(run => run.StateAt(now))
        .ThenBy(run => run.Start));
}

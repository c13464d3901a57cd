namespace Petalwheel.Server.Accounts;

/// <summary>How often a player has signed in: the last game day claimed, the days of the present run, and all of them. A missed day breaks nothing.</summary>
readonly record struct Attendance(long Day, int Days, int Total)
{
    /// <summary>As many as the game has rewards for.</summary>
    const int DaysOfRun = 7;

    /// <summary>Once a day. A claim from the days to come was made while the clock was wrong, and keeps nobody away.</summary>
    public bool MayClaim(long today) => Day < today || Day > today + 1;

    /// <summary>A full run is followed by a new one with the next game day.</summary>
    public int DaysOn(long today) => Days == DaysOfRun && MayClaim(today) ? 0 : Days;

    public Attendance Claim(long today) => new(today, DaysOn(today) + 1, Total + 1);

    /// <summary>The number of the day that the region's players live in: German packages count in UTC+1, all others in UTC-8.</summary>
    public static long DayOf(long now, string region) => (now + (region == "DE" ? 1 : -8) * 3600) / (24 * 3600);

    public static Attendance Of(Database rows, int account) => rows.First("select day, days, total from attendance where pid = ?1",
        row => new Attendance(row.GetInt64(0), row.GetInt32(1), row.GetInt32(2)), account);

    public void Store(Database rows, int account) =>
        rows.Run("insert or replace into attendance (pid, day, days, total) values (?1, ?2, ?3, ?4)", account, Day, Days, Total);
}

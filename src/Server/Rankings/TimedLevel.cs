namespace Petalwheel.Server.Rankings;

/// <summary>A level that is played against the clock.</summary>
/// <param name="Seconds">What the clock gives.</param>
readonly record struct TimedLevel(int Id, int Seconds)
{
    const int Rivals = 12, Day = 24 * 3600;
    const double Fastest = 0.3, Slowest = 0.9;

    /// <summary>In milliseconds. The clock gives more time for more words, and nobody spells them in a twentieth of it.</summary>
    public int Shortest => Seconds * 1000 / 20;

    public static IEnumerable<TimedLevel> AllOf(EventRun run, ServerContent content) =>
        content.Sheets.Rows(run)?.Select(static row => new TimedLevel((int)row!["Id"]!, (int)row["LimitTime"]!)) ?? [];

    /// <summary>The invented players who have solved it by now, with their times in milliseconds. The first come early, and high levels are reached late.</summary>
    public IEnumerable<BoardRow> RivalsAt(long now, EventRun run, RivalBook book)
    {
        for (var turn = 0; turn < Rivals; turn++)
        {
            var lot = Id * Rivals + turn;
            var reached = run.Start + (long)(run.Plan.Days * Day * Math.Pow(Rival.Chance(run.Id, lot, 3), 2)) + Id * Day / 8;
            if (reached > now)
                continue;

            var share = Fastest + (Slowest - Fastest) * Rival.Chance(run.Id, lot, 4);
            yield return book.RowOf(run, (int)(Rival.Chance(run.Id, Id, 5) * (RivalBook.Rivals - Rivals)) + turn, (int)(Seconds * 1000 * share), reached);
        }
    }
}

namespace Petalwheel.Server.Rankings;

/// <summary>
/// An invented player of one run. The score follows from run, number and time alone: it needs no memory, never falls, and knows nothing of
/// real players. It grows while the rival plays, one to three times a day and not on every day.
/// </summary>
readonly struct Rival(EventRun run, Competition rules, int number)
{
    const int Day = 24 * 3600, ShortestPlay = 900, LongestPlay = 3600;
    const double Noise = 0.06, LatestBeginning = 0.4, DaysOff = 0.2;

    /// <summary>What chance decides, each with a number of its own.</summary>
    enum Lot { Luck = 10, Beginning, Hour, Off = 100, Times = 200, Length = 300 }

    /// <summary>The final scores lie on a curve from the best through the median down to one level's pay.</summary>
    int Final
    {
        get
        {
            var steepness = Math.Log((double)rules.Median / rules.Best) / Math.Log(0.5);
            var score = rules.Best * Math.Pow(1 - number / (RivalBook.Rivals - 1.0), steepness) * (1 + Noise * (2 * Chance(Lot.Luck) - 1));
            return Math.Max(1, (int)Math.Round(score / rules.Step)) * rules.Step;
        }
    }

    /// <summary>The score at a moment, and when it was reached.</summary>
    public (int Score, long Reached) At(long now)
    {
        var plays = Plays();
        var whole = plays.Sum(play => play.End - play.Begin);
        var levels = Final / rules.Step;
        var played = plays.Sum(play => Math.Clamp(now - play.Begin, 0, play.End - play.Begin));
        var won = Math.Min(rules.Highest / rules.Step, (int)(levels * played / whole));
        return (won * rules.Step, TimeAfter(plays, (long)Math.Ceiling((double)won * whole / levels)));
    }

    /// <summary>From 0 up to, not including, 1; always the same for the same numbers.</summary>
    public static double Chance(int run, int rival, int lot)
    {
        var mixed = ((ulong)(uint)run << 32 | (uint)(rival * 1000 + lot)) + 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return ((mixed ^ mixed >> 31) >> 11) * (1.0 / (1ul << 53));
    }

    static long TimeAfter(List<(long Begin, long End)> plays, long seconds)
    {
        foreach (var (begin, end) in plays)
        {
            if (seconds <= end - begin)
                return begin + seconds;

            seconds -= end - begin;
        }

        return plays[^1].End;
    }

    List<(long Begin, long End)> Plays()
    {
        var plays = new List<(long, long)>();
        var first = (int)(Chance(Lot.Beginning) * LatestBeginning * run.Plan.Days);
        var hour = Chance(Lot.Hour) * Day / 4;
        for (var day = first; day < run.Plan.Days; day++)
        {
            if (day > first && Chance(Lot.Off + day) < DaysOff)
                continue;

            var times = 1 + (int)(Chance(Lot.Times + day) * 3);
            for (var time = 0; time < times; time++)
            {
                var begin = run.Start + (long)day * Day + (long)hour + time * (Day / 4);
                plays.Add((begin, begin + ShortestPlay + (long)(Chance(Lot.Length + day * 3 + time) * (LongestPlay - ShortestPlay))));
            }
        }

        return plays;
    }

    double Chance(Lot lot) => Chance(run.Id, number, (int)lot);
}

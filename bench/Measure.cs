using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Petalwheel.Bench;

/// <summary>One line of the table: what we need, what a rival needs for the same, and what we want.</summary>
/// <param name="Unit">Of both numbers.</param>
/// <param name="Most">The most we may need; for a ratio, the most times the rival.</param>
readonly record struct Measure(string Name, double Ours, double? Rival, string Unit, double Most, bool IsRatio = false)
{
    public double? Ratio => Ours / Rival;
    public bool IsOver => (IsRatio ? Ratio ?? 0 : Ours) > Most;

    public string[] Cells =>
    [
        Name, $"{Ours:0.##} {Unit}", Rival is { } rival ? $"{rival:0.##} {Unit}" : "", Ratio is { } ratio ? $"{ratio:0.00}" : "",
        IsRatio ? $"{Most:0.##} times" : $"{Most:0.##} {Unit}", IsOver ? "over" : "ok",
    ];
}

/// <summary>Takes times so that they can be compared on a busy machine, and on another one.</summary>
static class Pace
{
    /// <summary>Milliseconds that <see cref="LookUp"/> takes on the machine for which the goals were written, when it has its processors to itself.</summary>
    const double Usual = 0.1;

    static readonly Dictionary<string, int> words = Enumerable.Range(0, 8000).ToDictionary(static number => number.ToString());

    static Pace() => WarmUp(static () => LookUp());

    /// <summary>
    /// How fast this machine is just now, beside that one. Others who share its processors can halve it from one second to the next, and then all
    /// that is measured takes twice as long.
    /// </summary>
    public static double Speed
    {
        get
        {
            LookUp(); // What was measured has taken the place of the words in the processor's own memory.
            var start = Worked;
            LookUp();
            return Usual / (Worked - start);
        }
    }

    /// <summary>Milliseconds that this thread has worked, without those in which the machine did something else. Where the system does not tell, those that went by.</summary>
    public static double Worked
    {
        get
        {
            const int thisThread = 3;
            return OperatingSystem.IsLinux() && clock_gettime(thisThread, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : Passed;
        }
    }

    /// <summary>Milliseconds on the clock, for what other threads and processes do.</summary>
    public static double Passed => Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;

    /// <summary>The middle of many turns, in milliseconds of work.</summary>
    public static double Of(Action turn, int turns = 60) => Middle([.. Enumerable.Range(0, turns).Select(_ => Time(turn, static () => Worked))]);

    /// <summary>Both take turns, so that whatever the machine does slows both alike.</summary>
    public static (double Ours, double Rival) Of(Action ours, Action rival, int turns = 60) => Compare(ours, rival, turns, static () => Worked);

    /// <inheritdoc cref="Of(Action, Action, int)"/>
    public static (double Ours, double Rival) ByTheClock(Action ours, Action rival, int turns = 60) => Compare(ours, rival, turns, static () => Passed);

    /// <summary>Does it until the compiler has made its best of it. How soon that is differs from machine to machine.</summary>
    public static void WarmUp(Action turn)
    {
        for (var end = Passed + 1000; Passed < end;)
            turn();
    }

    /// <summary>The milliseconds of work that something takes once.</summary>
    public static double Once(Action turn) => Time(turn, static () => Worked);

    public static double Middle(IEnumerable<double> numbers)
    {
        double[] sorted = [.. numbers.Order()];
        return sorted[sorted.Length / 2];
    }

    static (double Ours, double Rival) Compare(Action ours, Action rival, int turns, Func<double> clock)
    {
        var times = Enumerable.Range(0, turns).Select(_ => (Ours: Time(ours, clock), Rival: Time(rival, clock)));
        return times.OrderBy(static time => time.Ours / time.Rival).ElementAt(turns / 2);
    }

    static double Time(Action turn, Func<double> clock)
    {
        var start = clock();
        turn();
        return (clock() - start) * Speed;
    }

    /// <summary>A little of what games do all the time.</summary>
    static int LookUp()
    {
        var sum = 0;
        foreach (var word in words.Keys)
            sum += words[word];

        return sum;
    }

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Instant time);

    struct Instant
    {
        public long Seconds, Nanoseconds;
    }
}

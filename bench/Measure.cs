using System.Diagnostics;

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

/// <summary>Takes times so that they can be compared on a busy machine.</summary>
static class Pace
{
    /// <summary>The middle of many turns, in milliseconds.</summary>
    public static double Of(Action turn, int turns = 60)
    {
        var times = new double[turns];
        for (var i = 0; i < turns; i++)
            times[i] = Time(turn);

        return Middle(times);
    }

    /// <summary>Both take turns, so that whatever else the machine does slows both alike.</summary>
    public static (double Ours, double Rival) Of(Action ours, Action rival, int turns = 60)
    {
        var (one, other) = (new double[turns], new double[turns]);
        for (var i = 0; i < turns; i++)
            (one[i], other[i]) = (Time(ours), Time(rival));

        return (Middle(one), Middle(other));
    }

    static double Time(Action turn)
    {
        var start = Stopwatch.GetTimestamp();
        turn();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static double Middle(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 2];
    }
}

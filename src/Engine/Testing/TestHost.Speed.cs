using System.Diagnostics;

namespace Petalwheel.Engine;

public partial class TestHost
{
    /// <summary>
    /// The milliseconds of the fastest of many runs: one that nothing else on the machine came between. Keep each run short, as a busy machine gives
    /// a program only a few milliseconds at a time.
    /// </summary>
    public static double Fastest(int runs, Action run)
    {
        var best = double.MaxValue;
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }
}

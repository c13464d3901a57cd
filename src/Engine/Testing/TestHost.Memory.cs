using System.Diagnostics;

namespace Petalwheel.Engine;

/// <summary>The rule that a steady frame takes no memory.</summary>
public partial class TestHost
{
    /// <summary>How long compiling and filling may take at most, in seconds of this machine.</summary>
    public double SecondsToSettle { get; set; } = 10;

    /// <summary>
    /// Runs so many frames that take no memory. What is still being compiled or filled may take some for a while;
    /// whatever goes on fails the test with the names of the steps.
    /// </summary>
    public void RunSteadily(int frames = 600, Action? beforeEach = null)
    {
        for (var start = Stopwatch.GetTimestamp(); BytesOf(frames, beforeEach) > 0;)
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds < SecondsToSettle)
                continue;

            Loop.Memory.IsOn = true;
            var bytes = BytesOf(frames, beforeEach);
            Loop.Memory.IsOn = false;
            throw new InvalidOperationException($"{frames} frames take {bytes} bytes:\n{string.Join('\n', Loop.Memory.Report)}");
        }
    }

    long BytesOf(int frames, Action? beforeEach)
    {
        var taken = 0L;
        for (var i = 0; i < frames; i++)
        {
            beforeEach?.Invoke();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            taken += GC.GetAllocatedBytesForCurrentThread() - before;
        }

        return taken;
    }
}

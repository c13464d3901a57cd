namespace Petalwheel.Engine;

/// <summary>The rule that a steady frame takes no memory.</summary>
public partial class TestHost
{
    /// <summary>After so many frames everything is filled.</summary>
    const int FramesToSettle = 3000;

    /// <summary>
    /// Runs so many frames that take no memory. What is still being filled may take some for a while; whatever goes on fails the test with the names of
    /// the steps. The program must be compiled in full at once, as those of the tests are.
    /// </summary>
    public void RunSteadily(int frames = 600, Action? beforeEach = null)
    {
        for (var run = frames; BytesOf(frames, beforeEach) > 0; run += frames)
        {
            if (run < FramesToSettle)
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

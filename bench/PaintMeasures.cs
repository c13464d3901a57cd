/*
 * Compares the processor's work for frames in which only changes are painted with that for frames
 * painted whole. `Take` opens the villa, warms up until its pictures are ready, and then lets
 * `Time` switch the same window between both ways. Where the window does not start out painting
 * only changes, there are no rows.
 */
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;

namespace Petalwheel.Bench;

/// <summary>What a frame takes where the processor paints it, all of its threads together: in the furnished villa, while people walk. The rival paints all of the same frames.</summary>
static class PaintMeasures
{
    const int Turns = 9, Frames = 15;

    public static IEnumerable<Measure> Take()
    {
        using var host = new TestHost();
        using var window = new GameWindow(host.Loop, "bench", Stage.UsualSize, hidden: true);
        if (!window.PaintsOnlyChanges)
            yield break;

        var pictures = Directory.CreateTempSubdirectory("petalwheel-pictures-").FullName;
        ScreenMeasures.Begin(host);
        host.Loop.Pictures.LoadBeside(pictures);
        Gallery.Open("Villa/Built");
        var now = 0.0;
        do
            Pace.WarmUp(Frame);
        while (host.Loop.Pictures.Busy);

        // Made into an array at once, since both columns are read from it and a lazy sequence
        // would measure twice.
        var times = Enumerable.Range(0, Turns).Select(_ => (Parts: Time(true), All: Time(false))).ToArray();
        Directory.Delete(pictures, recursive: true);
        yield return new Measure("frame of the villa without a graphics card, all threads", Pace.Middle(times.Select(static time => time.Parts)), Pace.Middle(times.Select(static time => time.All)), "ms", 0.5, IsRatio: true);

        void Frame() => window.Frame(now += 1 / 30.0);

        double Time(bool inParts)
        {
            window.PaintsOnlyChanges = inParts;
            // One frame after the switch stays outside the measurement.
            Frame();
            // Processor time of the whole process, so threads that paint side by side add up.
            var start = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Frames; i++)
                Frame();

            DrawingMeasures.Finish();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames * Pace.Speed;
        }
    }
}

using System.Diagnostics;

namespace Petalwheel.Engine;

/// <summary>
/// Runs the engine without a window: frames at any rate, as fast as the machine can, with clocks that the test moves.
/// An error line in the log fails the test when the host is disposed, unless it was expected.
/// </summary>
public partial class TestHost : IDisposable
{
    const double StepLimit = 600;

    /// <summary>Real seconds, of a machine that may have other work.</summary>
    const double Patience = 60;

    readonly List<string> expected = [];
    readonly List<LogLine> errors = [];

    public TestHost()
    {
        Loop = new GameLoop { Painter = new SoftPainter() };
        Loop.Log.Written += Listen;
        Loop.Web.StandIn = static _ => WebReply.Unreachable;
        Loop.Device.Browse = OpenedLinks.Add;
        DeviceTime = new DateTimeOffset(2026, 3, 2, 10, 0, 0, TimeSpan.Zero);
        Loop.Clocks.DeviceSource = () => DeviceTime + TimeSpan.FromSeconds(Loop.Clocks.Real);
    }

    public GameLoop Loop { get; }
    public Clocks Clocks => Loop.Clocks;

    public double FrameRate { get; set; } = 30;

    /// <summary>Date and time of the device when the host was made; write it to travel.</summary>
    public DateTimeOffset DeviceTime { get; set; }

    public List<LogLine> Lines { get; } = [];

    /// <summary>What a browser would show.</summary>
    public List<Uri> OpenedLinks { get; } = [];

    /// <summary>Runs so many seconds of real time.</summary>
    public void Run(double seconds)
    {
        var end = Clocks.Real + seconds - 1e-9;
        while (Clocks.Real < end)
            Frame();
    }

    /// <summary>What the modules do on threads of their own is done before the next frame, however fast these are.</summary>
    public void Frame()
    {
        Loop.Modules.WaitForModules();
        Loop.RunFrame(1 / FrameRate);
    }

    /// <summary>Runs until something holds; fails with the name of what it waited for.</summary>
    public void RunUntil(Func<bool> holds, string waitingFor, double atMostSeconds = 20)
    {
        for (var end = Clocks.Real + Math.Min(atMostSeconds, StepLimit); !holds();)
        {
            if (Clocks.Real > end)
                throw new TimeoutException($"Waited {atMostSeconds} s in vain for: {waitingFor}");

            Frame();
        }
    }

    /// <summary>Runs until something holds that takes real time: files, servers, threads.</summary>
    public void Await(Func<bool> holds, string waitingFor)
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); Thread.Sleep(1))
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > Patience)
                throw new TimeoutException($"Waited in vain for {waitingFor}.");

            Frame();
        }
    }

    /// <summary>An error whose text contains this does not fail the test.</summary>
    public void Expect(string partOfError) => expected.Add(partOfError);

    public virtual void Dispose()
    {
        Loop.Dispose();
        Loop.Log.Written -= Listen;
        GC.SuppressFinalize(this);
        var surprises = errors.Where(line => !expected.Exists(line.Message.Contains)).ToArray();
        if (surprises.Length > 0)
            throw new InvalidOperationException($"Errors in the log:\n{string.Join('\n', surprises.Select(line => line.Message))}\n\n{string.Join('\n', surprises.Select(WhereFrom))}");
    }

    /// <summary>The error again, with the way that led to it through our own code.</summary>
    static string WhereFrom(LogLine line) => $"{line.Message}\n{string.Join('\n', line.Stack.Split('\n').Where(static step => step.Contains("at Petalwheel.")))}\n";

    void Listen(LogLine line)
    {
        lock (Lines)
        {
            Lines.Add(line);
            if (line.Kind >= LogKind.Error)
                errors.Add(line);
        }
    }
}

namespace Petalwheel.Engine;

/// <summary>All the times there are. They move once, at the start of a frame; a test moves each of them by hand.</summary>
public sealed class Clocks
{
    /// <summary>Seconds between two fixed steps.</summary>
    public const double FixedStep = 1 / 30.0;

    const double FastestScale = 8;

    double toldSeconds, toldAt = double.NaN;

    /// <summary>Scaled seconds since the start, the same for everyone during one frame.</summary>
    public double Game { get; private set; }
    public double GameStep { get; private set; }

    /// <summary>How fast the game clock runs: 0 stands still, 8 is the fastest.</summary>
    public double Scale
    {
        get;
        set => field = double.IsNaN(value) ? field : Math.Clamp(value, 0, FastestScale);
    } = 1;

    /// <summary>Seconds since the process began, never scaled.</summary>
    public double Real { get; private set; }
    public double RealStep { get; private set; }

    public Func<DateTimeOffset> DeviceSource { get; set; } = () => DateTimeOffset.Now;

    /// <summary>Date and time of this device, in its own time zone.</summary>
    public DateTimeOffset Device => DeviceSource();

    /// <summary>The last second that the server told, plus the real time since; 0 while it has told none.</summary>
    public double Server => double.IsNaN(toldAt) ? 0 : toldSeconds + Real - toldAt;

    /// <summary>Frames since the start; the first one is 1.</summary>
    public long FrameNumber { get; private set; }

    /// <summary>Fixed steps since the start.</summary>
    public long Tick { get; internal set; }

    public void TellServerTime(double unixSeconds) => (toldSeconds, toldAt) = (unixSeconds, Real);

    internal void Advance(double realSeconds, double longestGameStep)
    {
        FrameNumber++;
        RealStep = realSeconds;
        Real += realSeconds;
        GameStep = Math.Min(realSeconds, longestGameStep) * Scale;
        Game += GameStep;
    }
}

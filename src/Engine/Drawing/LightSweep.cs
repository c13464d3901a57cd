using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A slanted band of light that runs over a picture again and again.</summary>
public sealed class LightSweep
{
    const float UsualWidth = 0.16f;

    public float Power { get; set; } = 1;

    /// <summary>Seconds that the band takes, and from one start to the next.</summary>
    public float Duration { get; set; } = 0.5f;
    public float Interval { get; set; } = 1;

    /// <summary>How steep the band is: widths of the picture that it goes aside are one divided by this.</summary>
    public float Angle { get; set; } = 2;

    /// <summary>How wide it is.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>-1 leans to the right, 1 to the left.</summary>
    public float Lean { get; set; } = -1;

    internal void Set(string key, float value) => _ = key switch
    {
        "_LightPower" => Power = value,
        "_LightDuration" => Duration = value,
        "_LightInterval" => Interval = value,
        "_LightAngle" => Angle = value,
        "_LightScale" => Scale = value,
        _ => Lean = value,
    };

    internal LightSweep Copy() => (LightSweep)MemberwiseClone();

    /// <summary>Where the band is at this moment, over a picture that reaches from 0, 0 to 1, 1: a direction, half the width, and how far it has come that way.</summary>
    internal Vector4 At(double seconds)
    {
        var aside = Lean / (MathF.Abs(Angle) < 0.01f ? 0.01f : Angle);
        var width = UsualWidth * Scale;
        var share = (float)(seconds % Math.Max(Interval, 0.01) / Math.Max(Duration, 0.01));
        var (start, end) = (MathF.Min(0, aside) - width, 1 + MathF.Max(0, aside) + width);
        return new Vector4(1, aside, width, float.Lerp(start, end, MathF.Min(1, share)));
    }
}

/*
 * Maps a share of time to a share of the way. At splits the enum's number into a family and a
 * direction; In holds one formula per family, and the out and in-out forms are made from it by
 * mirroring.
 */
namespace Petalwheel.Engine;

/// <summary>How a movement is spread over its time.</summary>
public enum Ease
{
    Linear,
    /// <summary>
    /// The order counts: after Linear, each family has its in, out and in-out members, and the
    /// families follow the cases of In.
    /// </summary>
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    /// <summary>For every tween that names none.</summary>
    public const Ease Default = Ease.OutQuad;

    const double Overshoot = 1.70158;
    const double Period = 0.3;

    /// <summary>The share of the way at a share of the time: 0 at 0 and 1 at 1.</summary>
    public static double At(this Ease ease, double time)
    {
        // The ends are cut off here because a formula may miss them: the elastic one gives about
        // -0.0005 at 0.
        if (time <= 0)
            return 0;

        if (time >= 1)
            return 1;

        if (ease == Ease.Linear)
            return time;

        // InOutCubic is 9: (9 - 1) / 3 gives family 2, and the remainder 2 the in-out form.
        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < 0.5 ? In(family, time * 2) / 2 : 1 - In(family, 2 - time * 2) / 2,
        };
    }

    static double In(int family, double time) => family switch
    {
        0 => 1 - Math.Cos(time * Math.PI / 2),
        1 => time * time,
        2 => time * time * time,
        3 => time * time * time * time,
        4 => time * time * time * time * time,
        5 => 1 - Math.Sqrt(1 - time * time),
        6 => time * time * ((Overshoot + 1) * time - Overshoot),
        7 => -Math.Pow(2, 10 * (time - 1)) * Math.Sin((time - 1 - Period / 4) * 2 * Math.PI / Period),
        _ => 1 - Bounce(1 - time),
    };

    /// <summary>
    /// Four arcs of a parabola that meet at height 1. The arm is chosen by the time as given; then
    /// -= shifts it, and the second factor reads the shifted time.
    /// </summary>
    static double Bounce(double time)
    {
        const double steepness = 7.5625, width = 2.75;
        return time switch
        {
            < 1 / width => steepness * time * time,
            < 2 / width => steepness * (time -= 1.5 / width) * time + 0.75,
            < 2.5 / width => steepness * (time -= 2.25 / width) * time + 0.9375,
            _ => steepness * (time -= 2.625 / width) * time + 0.984375,
        };
    }
}

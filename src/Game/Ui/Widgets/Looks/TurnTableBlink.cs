using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// A ring of lamps around a wheel. Its first child is a lit lamp, of which it makes as many as it needs; a dark one can't be seen. One pattern runs at a
/// time, and lamps keep their look until the next one changes it.
/// </summary>
public sealed class TurnTableBlink : Component
{
    public int count = 24;

    /// <summary>From the middle of the ring.</summary>
    public float raduis = 297;

    [NotCopied] Picture[] array = [];
    [NotCopied] float[] looks = [];
    [NotCopied] float fadesPerSecond;
    [NotCopied] int startIndex;
    [NotCopied] double timer, breathRate;

    /// <summary>The pattern runs on, however fast the game does.</summary>
    [NotCopied] bool isRealTime;

    /// <summary>Changes the lamps and tells how long they stay so.</summary>
    [NotCopied] Func<double>? pattern;

    /// <summary>One light runs round, or back again from each end.</summary>
    public void Sequential(double intervalTime, bool isLoop) => Start(intervalTime, () =>
    {
        var place = startIndex++ % Math.Max(1, isLoop ? array.Length : 2 * array.Length - 2);
        Light(place < array.Length ? place : 2 * array.Length - 2 - place, 1);
        return intervalTime;
    });

    /// <summary>The first lamp of each group takes turns with the others.</summary>
    public void OddEven(double intervalTime, int spaceCount) => Start(intervalTime, () =>
    {
        var isFirst = startIndex++ % spaceCount == 0;
        for (var i = 0; i < looks.Length; i++)
            looks[i] = isFirst == (i % spaceCount == 0) ? 1 : 0;

        return intervalTime;
    });

    /// <summary>All come on and stay.</summary>
    public void AllLighting(double showTime) => Start(showTime, () =>
    {
        Array.Fill(looks, 1);
        return double.MaxValue;
    });

    /// <summary>All flash together.</summary>
    public void FlashLighting(double intervalTime) => Start(0.3 * intervalTime, () =>
    {
        var isOn = startIndex++ % 2 == 0;
        Array.Fill(looks, isOn ? 1 : 0);
        return isOn ? 0.4 * intervalTime : intervalTime;
    });

    /// <summary>A light runs round with a wheel that turns so long: it slows down with it, and dims in the last second.</summary>
    public void Blink(double intervalTime, double turnTableDuration)
    {
        Start(intervalTime, () =>
        {
            Light(startIndex++ % array.Length, (float)Math.Min(breathRate, 1));
            return breathRate > 1 ? intervalTime / breathRate : intervalTime;
        });
        breathRate = turnTableDuration;
    }

    /// <summary>They go out one after the other, in so many real seconds together.</summary>
    public void SequeDispearCor(double dispearTime)
    {
        var each = dispearTime / array.Length;
        CloseCor();
        Start(2 * each, () =>
        {
            looks[startIndex++] = 0;
            return startIndex < looks.Length ? each : double.MaxValue;
        });
        isRealTime = true;
    }

    /// <summary>Ends the pattern, and each lamp stays as it is.</summary>
    public void CloseCor()
    {
        (startIndex, timer, pattern) = (0, 0, null);
        for (var i = 0; i < looks.Length; i++)
            looks[i] = array[i].Alpha;
    }

    public void Idle() => CloseCor();

    public void TurningTable() => CloseCor();

    /// <summary>All go dark at once.</summary>
    public void Close()
    {
        pattern = null;
        Array.Fill(looks, 0);
        Array.ForEach(array, static lamp => lamp.Alpha = 0);
    }

    protected override void OnCreated()
    {
        var lamp = Object.Children[0];
        array = [lamp.Get<Picture>()!, .. Enumerable.Range(1, count - 1).Select(_ => lamp.Copy(Object).Get<Picture>()!)];
        looks = new float[count];
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / count);
            array[i].Box.AnchoredPosition = new Vector2(sin, cos) * raduis;
        }

        Close();
    }

    protected override void Update()
    {
        var passed = isRealTime ? Clocks.RealStep : Clocks.GameStep;
        breathRate = Math.Max(0, breathRate - passed);
        timer -= passed;
        if (timer < 0 && pattern is not null)
            timer = pattern();

        for (var i = 0; i < array.Length; i++)
            LightDoFade(array[i], looks[i], (float)passed * fadesPerSecond);
    }

    static void LightDoFade(Picture lamp, float look, float step)
    {
        if (lamp.Alpha != look)
            lamp.Alpha += Math.Clamp(look - lamp.Alpha, -step, step);
    }

    /// <summary>A change of the lamps takes half of the time that they are given for it.</summary>
    void Start(double fadeTime, Func<double> steps)
    {
        (startIndex, timer, pattern, isRealTime) = (0, 0, steps, false);
        fadesPerSecond = (float)(2 / fadeTime);
    }

    /// <summary>This lamp comes on, all others go dark at once.</summary>
    void Light(int place, float brightness)
    {
        for (var i = 0; i < array.Length; i++)
        {
            looks[i] = i == place ? brightness : 0;
            if (i != place)
                array[i].Alpha = 0;
        }
    }
}

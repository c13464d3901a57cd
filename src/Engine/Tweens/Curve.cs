/*
 * Gives a value at a time by cubic pieces between keys. The constructor copies the keys, sorts
 * them by time and fills in missing slopes, which At relies on; Parse reads keys from text and
 * goes through the same constructor.
 */
namespace Petalwheel.Engine;

/// <summary>
/// A value over time through keys, cubic between them and constant outside. A slope that is left out is the one between the two
/// neighbours; at the ends, the one to the only neighbour.
/// </summary>
public sealed class Curve
{
    readonly Key[] keys;

    public Curve(params ReadOnlySpan<Key> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, (one, other) => one.Time.CompareTo(other.Time));
        for (var i = 0; i < this.keys.Length; i++)
        {
            var slope = SlopeAround(i);
            ref var key = ref this.keys[i];
            key = key with
            {
                SlopeIn = double.IsNaN(key.SlopeIn) ? slope : key.SlopeIn,
                SlopeOut = double.IsNaN(key.SlopeOut) ? slope : key.SlopeOut,
            };
        }
    }

    public double Duration => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>Reads "time value [slope in] [slope out]; …".</summary>
    public static Curve Parse(string text)
    {
        // "0 0; 1 5 2" gives a key at 1 with slope 2 on both sides; the first key's slope is then
        // filled in as (5 - 0) / (1 - 0) = 5.
        var keys = text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(key =>
        {
            var numbers = key.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => double.Parse(number)).ToArray();
            return numbers.Length switch
            {
                2 => new Key(numbers[0], numbers[1]),
                3 => new Key(numbers[0], numbers[1], numbers[2], numbers[2]),
                4 => new Key(numbers[0], numbers[1], numbers[2], numbers[3]),
                _ => throw new FormatException($"'{key}' is no key of a curve: time, value and at most two slopes."),
            };
        });
        return new Curve(keys.ToArray());
    }

    public double At(double time)
    {
        if (keys.Length == 0)
            return 0;

        // Written as a negation so that a NaN time also ends here, with the first value.
        if (!(time > keys[0].Time))
            return keys[0].Value;

        if (time >= keys[^1].Time)
            return keys[^1].Value;

        // Finds the first key later than time. There is one because time lies before the last key,
        // and length is above 0 even where keys share a time.
        var next = 1;
        while (keys[next].Time <= time)
            next++;

        var (from, to) = (keys[next - 1], keys[next]);
        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var (t2, t3) = (t * t, t * t * t);
        // Slopes are per unit of time while t runs from 0 to 1, hence the factor length.
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.SlopeIn;
    }

    double SlopeAround(int index)
    {
        var (before, after) = (keys[Math.Max(0, index - 1)], keys[Math.Min(keys.Length - 1, index + 1)]);
        // A lone key, or neighbours at one time, get slope 0 instead of a division by 0.
        return after.Time > before.Time ? (after.Value - before.Value) / (after.Time - before.Time) : 0;
    }

    public readonly record struct Key(double Time, double Value, double SlopeIn = double.NaN, double SlopeOut = double.NaN);
}

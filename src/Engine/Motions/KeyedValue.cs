/*
 * Gives the value of one motion track at a given time. The constructors read the key texts once,
 * into numbers for colours, floats and vectors, or into things for other types; callers must then
 * ask NumbersAt or ThingAt to match. Times must ascend, since LastKeyAt searches from the back for
 * the first key that is not later.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A value that runs through keys over time: numbers move, everything else changes at its keys.</summary>
sealed class KeyedValue
{
    static readonly Func<Amounts, double>[] parts = [static value => value.A, static value => value.B, static value => value.C, static value => value.D];

    readonly double[] times;
    readonly Ease?[] eases;
    readonly Amounts[] numbers = [];
    readonly object?[] things = [];
    readonly Curve[]? curves;

    /// <param name="rest">What the value is without any motion.</param>
    public KeyedValue(AssetSource assets, MotionKey[] keys, Type type, Amounts rest)
    {
        times = Array.ConvertAll(keys, static key => key.Time);
        eases = Array.ConvertAll(keys, static key => key.Ease);
        if (type == typeof(Color) || type == typeof(float) || type == typeof(Vector2) || type == typeof(Vector3))
            numbers = Array.ConvertAll(keys, key => ReadNumbers(assets, key.Text, type, rest));
        else
            things = Array.ConvertAll(keys, key => new ValueReader(assets).Read(key.Text, type));

        // The first key decides for the whole track: without an ease there, four curves, one per
        // part, run through the keys. With one, NumbersAt needs an ease on the later keys too.
        if (numbers.Length > 0 && eases[0] is null)
            curves = [.. parts.Select(part => new Curve([.. times.Zip(numbers, (time, value) => new Curve.Key(time, part(value)))]))];
    }

    /// <summary>Things that change at the keys, found by what is written there.</summary>
    public KeyedValue(MotionKey[] keys, Func<string, object?> find)
    {
        times = Array.ConvertAll(keys, static key => key.Time);
        eases = Array.ConvertAll(keys, static key => key.Ease);
        things = Array.ConvertAll(keys, key => find(key.Text));
    }

    /// <summary>
    /// Before the first key LastKeyAt gives -1, and the first thing is shown.
    /// </summary>
    public object? ThingAt(double time) => things[Math.Max(0, LastKeyAt(time))];

    public Amounts NumbersAt(double time)
    {
        if (curves is not null)
            return new Amounts(curves[0].At(time), curves[1].At(time), curves[2].At(time), curves[3].At(time));

        var key = LastKeyAt(time);
        if (key < 0)
            return numbers[0];

        if (key == times.Length - 1)
            return numbers[key];

        // Keys at 1 and 3 give a share of 0.25 at 1.5, shaped by the ease of the key ahead. The
        // divisor is above zero even where keys share a time, because LastKeyAt picks the last of
        // them.
        var share = (time - times[key]) / (times[key + 1] - times[key]);
        return Amounts.Between(numbers[key], numbers[key + 1], eases[key + 1]!.Value.At(share));
    }

    int LastKeyAt(double time)
    {
        var key = times.Length - 1;
        while (key >= 0 && times[key] > time)
            key--;

        return key;
    }

    static Amounts ReadNumbers(AssetSource assets, string text, Type type, Amounts rest)
    {
        // The remainder is read with a rest of zero, so that rest is not added twice: "~1 2"
        // leaves the third part at its rest.
        if (text[0] == '~')
            return rest + ReadNumbers(assets, text[1..], type, default);

        if (type == typeof(Color))
            return new Amounts(((Color)new ValueReader(assets).Read(text, type)!).AsVector4);

        var read = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static word => double.TryParse(word, out var number) ? number : throw new FormatException($"'{word}' is not a number")).ToArray();
        // Order matters: a lone "2" fills a vector as 2, 2, 2 before the float case can take it.
        // Two numbers keep the third part from rest.
        return read switch
        {
            [var all] when type != typeof(float) => new Amounts(all, all, all),
            [var one] => new Amounts(one),
            [var x, var y] when type != typeof(float) => new Amounts(x, y, rest.C),
            [var x, var y, var z] when type == typeof(Vector3) => new Amounts(x, y, z),
            _ => throw new FormatException($"'{text}' has not the right count of numbers"),
        };
    }
}

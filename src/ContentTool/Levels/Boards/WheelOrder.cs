/*
 * Searches for a wheel order by repeated shuffling: Arrange keeps the order that CountGiven
 * charges least. Both the charge and SpellsRude rest on Readings, which turns the ring into
 * strings so that any run of neighbours appears as a prefix.
 */
namespace Petalwheel.ContentTool;

/// <summary>Sets the letters around the wheel so that neighbours give no answer away and spell nothing rude.</summary>
static class WheelOrder
{
    const int Tries = 200;

    public static string Arrange(Wheel wheel, NeverWords never, Lots lots)
    {
        var letters = wheel.Letters.ToCharArray();
        var (best, fewest) = (wheel.Letters, int.MaxValue);
        // Stops early at a charge of 0. Otherwise the least bad order wins, which may still give
        // words away.
        for (var i = 0; i < Tries && fewest > 0; i++)
        {
            lots.Shuffle(letters.AsSpan());
            var order = new string(letters);
            var given = CountGiven(order, wheel, never);
            if (given < fewest)
                (best, fewest) = (order, given);
        }

        return best;
    }

    /// <summary>
    /// With the answers LAMP and AMP, the order LAMP costs 10 + 1 = 11; a rude reading adds 1000.
    /// </summary>
    static int CountGiven(string order, Wheel wheel, NeverWords never)
    {
        var given = 0;
        foreach (var around in Readings(order))
        {
            given += wheel.Answers.Count(answer => answer.Text.Length > 3 && around.StartsWith(answer.Text, StringComparison.Ordinal)) * 10;
            given += wheel.Answers.Count(answer => answer.Text.Length == 3 && around.StartsWith(answer.Text, StringComparison.Ordinal));
        }

        return SpellsRude(order, never) ? given + 1000 : given;
    }

    /// <summary>
    /// Tests prefixes from 3 letters to the full circle; Max keeps the count from going negative on
    /// very short wheels.
    /// </summary>
    public static bool SpellsRude(string order, NeverWords never) =>
        Readings(order).Any(around => Enumerable.Range(3, Math.Max(0, around.Length - 2)).Any(length => never.Contains(around[..length])));

    /// <summary>From every letter once around, in both directions.</summary>
    static IEnumerable<string> Readings(string order)
    {
        var back = string.Concat(order.Reverse());
        for (var start = 0; start < order.Length; start++)
        {
            yield return order[start..] + order[..start];
            yield return back[start..] + back[..start];
        }
    }
}

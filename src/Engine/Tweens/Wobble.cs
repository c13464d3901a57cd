namespace Petalwheel.Engine;

/// <summary>A movement away from a value and back to it: a punch in one direction, or a random shake.</summary>
sealed class Wobble
{
    readonly Amounts[] turns;
    readonly Ease ease;

    Wobble(Amounts[] turns, Ease ease) => (this.turns, this.ease) = (turns, ease);

    /// <summary>Legs of equal length, there and (by the elasticity) beyond the start, each a little shorter than the last.</summary>
    public static Wobble Punch(Amounts amount, double seconds, double vibrato, double elasticity)
    {
        var legs = Math.Max(2, (int)Math.Round(vibrato * seconds));
        var turns = new Amounts[legs + 1];
        for (var leg = 1; leg < legs; leg++)
            turns[leg] = amount * ((leg % 2 == 1 ? 1 : -elasticity) * (1 - (leg - 1.0) / legs));

        return new Wobble(turns, Ease.InOutSine);
    }

    /// <summary>A new point every 1 / vibrato seconds, roughly opposite to the last, as many degrees off as the randomness allows.</summary>
    public static Wobble Shake(Amounts strength, double seconds, double vibrato, double randomness, bool fades, Random random)
    {
        var points = Math.Max(2, (int)Math.Round(vibrato * seconds));
        var turns = new Amounts[points + 1];
        var angle = random.NextDouble() * 360;
        for (var point = 1; point < points; point++)
        {
            angle += 180 + (random.NextDouble() * 2 - 1) * randomness;
            var (sine, cosine) = Math.SinCos(angle * Math.PI / 180);
            var size = fades ? 1 - (double)point / points : 1;
            turns[point] = new Amounts(strength.A * cosine, strength.B * sine, strength.C * (strength.A == 0 && strength.B == 0 ? cosine : sine), 0) * size;
        }

        return new Wobble(turns, Ease.Linear);
    }

    /// <summary>How far from the start value at a share of the time.</summary>
    public Amounts At(double share)
    {
        var way = share * (turns.Length - 1);
        var leg = Math.Min((int)way, turns.Length - 2);
        return Amounts.Between(turns[leg], turns[leg + 1], ease.At(way - leg));
    }
}

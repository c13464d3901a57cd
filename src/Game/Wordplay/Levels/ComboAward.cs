namespace Petalwheel.Wordplay;

/// <summary>What a level pays for so many words in a row.</summary>
public sealed class ComboAward(int comboMax, List<Goods> award)
{
    public readonly int comboMax = comboMax;
    public readonly List<Goods> award = award;
}

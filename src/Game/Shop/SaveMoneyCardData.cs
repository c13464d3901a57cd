/*
 * Keeps a card's number beside a small int-to-int store, where StartTime and AwardDays are entries
 * under the negative keys -1 and -2; a key never written reads as 0.
 */
namespace Petalwheel.Shop;

/// <summary>One bought savings card.</summary>
public sealed class SaveMoneyCardData
{
    public const int StartTimeSymbol = -1, AwardDaysSymbol = -2;

    int _id;
    readonly Dictionary<int, int> _dic = [];

    public int Id { get => _id; set => _id = value; }

    public int this[int key]
    {
        get => _dic.GetValueOrDefault(key);
        set => _dic[key] = value;
    }

    public int StartTime { get => this[StartTimeSymbol]; set => this[StartTimeSymbol] = value; }
    public int AwardDays { get => this[AwardDaysSymbol]; set => this[AwardDaysSymbol] = value; }
}

/*
 * Holds the slot machine's rows by Id. Reward, points and price are each kept as text and parsed
 * separately on first reading.
 */
namespace Petalwheel.Events;

/// <summary>Something that the slot machine can give, and what it costs in the event's shop.</summary>
public sealed class SlotMachineData : IDataRow<int>
{
    public int Id;
    public int Group;
    public int Weight;
    public int UpdateWeight;
    public string RewardStr = "";
    public bool IsExchange;
    public string PointStr = "";
    public string PriceStr = "";
    public bool IsShowShop;

    public int ID => Id;
    /// <summary>
    /// The parsed value is kept, so RewardStr must be filled before the first reading; Point and
    /// Price follow the same rule.
    /// </summary>
    [NotSaved] public Triangle<int, int, int> Reward => field ??= Table.string2Triangle_int_int_int(RewardStr);
    [NotSaved] public Triangle<int, int, int> Point => field ??= Table.string2Triangle_int_int_int(PointStr);
    [NotSaved] public Triangle<int, int, int> Price => field ??= Table.string2Triangle_int_int_int(PriceStr);
}

public sealed class SlotMachineTable : DataTable<SlotMachineData, int>;

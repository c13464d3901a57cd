/*
 * Describes what the slot machine can give. A row stores its goods as strings, and turns each
 * string into goods when they are first asked for.
 */
namespace Petalwheel.Events;

/// <summary>Something that the slot machine can give, and what it costs in the event's shop.</summary>
public sealed class SlotMachineData : IDataRow<int>, ISlotRow
{
    public int Id { get; set; }
    public int Group { get; set; }
    public int Weight { get; set; }
    public int UpdateWeight { get; set; }
    public string RewardStr = "";
    public bool IsExchange { get; set; }
    public string PointStr = "";
    public string PriceStr = "";
    public bool IsShowShop { get; set; }

    public int ID => Id;
    /// <summary>
    /// Kept once it has been parsed, so a later change of RewardStr no longer reaches it. Point and
    /// Price work the same way.
    /// </summary>
    [NotSaved] public Goods Reward => field ??= Table.string2Triangle_int_int_int(RewardStr);
    [NotSaved] public Goods Point => field ??= Table.string2Triangle_int_int_int(PointStr);
    [NotSaved] public Goods Price => field ??= Table.string2Triangle_int_int_int(PriceStr);
}

public sealed class SlotMachineTable : DataTable<SlotMachineData, int>;

namespace Petalwheel.Events;

/// <summary>Something that the reels can give, and what it costs in the event's shop.</summary>
public sealed class GMTableSlotMachine : GMRow<GMTableSlotMachine>, ISlotRow
{
    /// <summary>Drawn first, then a row of it.</summary>
    public int Group { get; private set; }
    public int Weight { get; private set; }

    /// <summary>Its weight once it has been drawn.</summary>
    public int UpdateWeight { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);

    /// <summary>Who owns the reward already gets points.</summary>
    public bool IsExchange { get; private set; }
    public Goods Point { get; private set; } = new(0, 0);
    public Goods Price { get; private set; } = new(0, 0);
    public bool IsShowShop { get; private set; }
}

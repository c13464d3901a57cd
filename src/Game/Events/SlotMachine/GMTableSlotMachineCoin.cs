namespace Petalwheel.Events;

/// <summary>One spin of the penny reels: what it costs, and how much of the same it gives, the upper end excluded.</summary>
public sealed class GMTableSlotMachineCoin : GMRow<GMTableSlotMachineCoin>
{
    public Goods Price { get; private set; } = new(0, 0);
    public int Min { get; private set; }
    public int Max { get; private set; }
}

namespace Petalwheel.Events;

/// <summary>A prize on the way of a sprint. The server may send this sheet; no event of this version runs on it.</summary>
public sealed class GMTableSprint : GMRow<GMTableSprint>
{
    public int ActivityId { get; private set; }
    public int ProcessNum { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);
}

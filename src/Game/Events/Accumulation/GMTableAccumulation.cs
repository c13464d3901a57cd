namespace Petalwheel.Events;

/// <summary>A reward for having collected enough.</summary>
public sealed class GMTableAccumulation : GMRow<GMTableAccumulation>, IAccumulationRow
{
    public int RewardCondition { get; private set; }

    /// <summary>So many lie in each level while this is the next reward.</summary>
    public int LevelNum { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);

    /// <summary>The reward is built in the villa, together with all upgrades before it.</summary>
    public bool IsFurnitureUpgrade { get; private set; }
    public int task { get; private set; }
}

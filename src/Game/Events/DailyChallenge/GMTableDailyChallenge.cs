namespace Petalwheel.Events;

/// <summary>A day of the calendar of riddles.</summary>
public sealed class GMTableDailyChallenge : GMRow<GMTableDailyChallenge>
{
    public int ActivityDay { get; private set; }
    public int LevelNum { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);

    /// <summary>What it costs to play the day when it has passed.</summary>
    public Goods Cost { get; private set; } = new(0, 0);
}

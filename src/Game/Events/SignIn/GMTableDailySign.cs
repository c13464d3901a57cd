namespace Petalwheel.Events;

/// <summary>A day of the sign-in event.</summary>
public sealed class GMTableDailySign : GMRow<GMTableDailySign>
{
    public List<Goods> Reward { get; private set; } = [];

    /// <summary>Instead, for who owns the first of the rewards.</summary>
    public List<Goods> RepeatReward { get; private set; } = [];

    /// <summary>Some moment of that day.</summary>
    public int ServerTime { get; private set; }
}

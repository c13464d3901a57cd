namespace Petalwheel.Events;

/// <summary>One day of the daily challenge.</summary>
public sealed class Acty_DailyChallengeItemInfo
{
    /// <summary>Paid for after the day had passed; the reward collected.</summary>
    public bool pay, gain;

    /// <summary>Levels won and levels needed.</summary>
    public int progress, total;
}

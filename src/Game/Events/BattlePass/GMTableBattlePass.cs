namespace Petalwheel.Events;

/// <summary>A level of the season's album, with a reward for everyone and one for who has bought the album.</summary>
public sealed class GMTableBattlePass : GMRow<GMTableBattlePass>
{
    public Goods FreeAward { get; private set; } = new(0, 0);

    /// <summary>Instead of a reward that the player owns.</summary>
    public Goods FreeRepeatAward { get; private set; } = new(0, 0);
    public Goods PayAward { get; private set; } = new(0, 0);
    public Goods PayRepeatAward { get; private set; } = new(0, 0);

    /// <summary>Main levels won since the album began.</summary>
    public int UnlockCondition { get; private set; }

    /// <summary>What it costs in emeralds to get here at once.</summary>
    public int Consume { get; private set; }
    public int Stage { get; private set; }
}

namespace Petalwheel.Events;

/// <summary>A dish of the banquet.</summary>
public sealed class GMTableBanquet : GMRow<GMTableBanquet>
{
    public int Order { get; private set; }
    [Text] public string DishName { get; private set; } = "";

    /// <summary>Levels since the event began until it is served.</summary>
    public int LevelNum { get; private set; }

    /// <summary>What it costs in emeralds to serve it at once.</summary>
    public int Consume { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);

    /// <summary>Instead of a reward that the player owns.</summary>
    public Goods ExchangeReward { get; private set; } = new(0, 0);

    /// <summary>How it looks on the table.</summary>
    public List<Goods> Skin { get; private set; } = [];
    public string DishIcon { get; private set; } = "";
    public string GiftIcon { get; private set; } = "";
    public int PostCutSceneId { get; private set; }
}

namespace Petalwheel.Events;

/// <summary>A letter of the seaside event. The final reward needs no levels.</summary>
public sealed class GMTableDatingBySea : GMRow<GMTableDatingBySea>
{
    public string TreasureIcon { get; private set; } = "";

    /// <summary>Levels since the letter before.</summary>
    public int LevelNum { get; private set; }

    /// <summary>What it costs in emeralds to have it at once.</summary>
    public int Consume { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
    public int PostCutSceneId { get; private set; }
}

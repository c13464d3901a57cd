namespace Petalwheel.Events;

/// <summary>Something that can be had once for what was collected.</summary>
public sealed class GMTableTrade : GMRow<GMTableTrade>, ITradeRow
{
    /// <summary>Its price.</summary>
    public int RewardCondition { get; private set; }

    /// <summary>So many lie in each level while this is the last one that can still be had.</summary>
    public int LevelNum { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);
    [Text] public string Name { get; private set; } = "";
    [Text] public string Desc { get; private set; } = "";
    public int Rank { get; private set; }

    /// <summary>When it is not empty, the reward is shown in its room.</summary>
    public string TaskID2 { get; private set; } = "";

    /// <summary>Counts as done once the reward is had.</summary>
    public int TaskID3 { get; private set; }
    public bool IsShowDetail { get; private set; }
    public bool IsPreview { get; private set; }

    /// <summary>What stands before the reward in its room.</summary>
    public string[] HideList { get; private set; } = [];
}

namespace Petalwheel.Events;

/// <summary>Holds all players at a level until a time of the server.</summary>
public sealed class GMTableLimitLevelConfig : GMRow<GMTableLimitLevelConfig>
{
    /// <summary>The highest that can be played meanwhile.</summary>
    public int LimitLevel { get; private set; }
    public int ServerTime { get; private set; }
}

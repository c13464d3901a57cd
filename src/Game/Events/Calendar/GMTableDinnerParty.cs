namespace Petalwheel.Events;

/// <summary>A course of a dinner party, and what it brings. The server may send this sheet; no event of this version runs on it.</summary>
public sealed class GMTableDinnerParty : GMRow<GMTableDinnerParty>
{
    public int RewardCondition { get; private set; }
    public int LevelNum { get; private set; }
    public Goods Reward { get; private set; } = new(0, 0);
    [Text] public string Name { get; private set; } = "";
    [Text] public string Desc { get; private set; } = "";
    public int TaskID1 { get; private set; }
    public string TaskID2 { get; private set; } = "";
    public int TaskID3 { get; private set; }
}

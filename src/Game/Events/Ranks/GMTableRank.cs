namespace Petalwheel.Events;

/// <summary>What the places from one to another win on the board of scores.</summary>
public sealed class GMTableRank : GMRow<GMTableRank>, IRankBand
{
    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
    public string RewardIcon { get; private set; } = "";
    public float IconScale { get; private set; }
}

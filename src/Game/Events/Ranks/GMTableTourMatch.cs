namespace Petalwheel.Events;

/// <summary>What the places from one to another win in the cup.</summary>
public sealed class GMTableTourMatch : GMRow<GMTableTourMatch>
{
    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
}

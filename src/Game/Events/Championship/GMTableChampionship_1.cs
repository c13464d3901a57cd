namespace Petalwheel.Events;

/// <summary>Places and prizes of a second derby. The server may send this sheet; no event of this version runs on it.</summary>
public sealed class GMTableChampionship_1 : GMRow<GMTableChampionship_1>
{
    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
}

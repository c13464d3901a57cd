namespace Petalwheel.Events;

/// <summary>What the places from one to another win.</summary>
public interface IRankBand
{
    int RankStart { get; }
    int RankEnd { get; }
    List<Goods> Reward { get; }

    /// <summary>The picture of it, and how large it is shown.</summary>
    string RewardIcon { get; }
    float IconScale { get; }
}

namespace Petalwheel.Events;

/// <summary>What the places from one to another win in the contest of outfits. A band that ends at 0 holds all that follow.</summary>
public sealed class GMTableAvatarLeaderboard : GMRow<GMTableAvatarLeaderboard>
{
    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public List<Goods> RewardInfo { get; private set; } = [];
}

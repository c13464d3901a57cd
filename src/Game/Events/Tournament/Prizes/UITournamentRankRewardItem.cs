namespace Petalwheel.Events;

/// <summary>Places of the cup that win the same, and what that is. The first three have a medal.</summary>
public sealed class UITournamentRankRewardItem : ListCell
{
    const int Medals = 3;

    [Bind("Medal")] Picture rankIcon = null!;
    [Bind("Places")] Text txtRank = null!;
    [Bind("Rewards")] SceneObject rewardItems = null!;

    public Sprite[] medals = [];

    public void SetData(TableTourMatchRankReward band)
    {
        rankIcon.Object.Active = band.Id <= Medals;
        rankIcon.Sprite = medals.ElementAtOrDefault(band.Id - 1);
        txtRank.Object.Active = band.Id > Medals;
        txtRank.Value = band.RankEnd == 0 ? $"{band.RankStart}+" : $"{band.RankStart}-{band.RankEnd}";
        RankBandItem.ShowRewards(rewardItems, band.Reward);
    }
}

/*
 * Fills one row of the prize list from a band of places: a medal or a text for the places, then
 * the goods. BillboardPanel repeats the row for each band and calls Show.
 */
namespace Petalwheel.Events;

/// <summary>The prize of some places. It has room for three things.</summary>
public sealed class BillboardRewardItem : Component
{
    [Bind("Rank")] SceneObject places = null!;
    [Bind("Rank/txt_rank")] Text rankText = null!;
    [Bind("Medal")] Picture medal = null!;
    [Bind("First")] SceneObject first = null!;
    [Bind("RewardRoot")] SceneObject rewards = null!;

    /// <summary>For the first places, which win alone.</summary>
    public Sprite[] medals = [];

    public void Show(GMTableAvatarLeaderboard band)
    {
        var prizes = band.RewardInfo;
        // Band 2-2 takes medals[1]. A wider band, or a single place beyond the array, gets null
        // and shows the text instead.
        medal.Sprite = band.RankStart == band.RankEnd ? medals.ElementAtOrDefault(band.RankStart - 1) : null;
        medal.Object.Active = medal.Sprite is not null;
        places.Active = medal.Sprite is null;
        first.Active = band.RankStart == 1;
        // Gives "4" for 4-4, "4-10" for 4-10 and "11+" for a band from 11 that ends at 0.
        rankText.Value = band.RankStart == band.RankEnd ? $"{band.RankStart}" : band.RankEnd != 0 ? $"{band.RankStart}-{band.RankEnd}" : $"{band.RankStart}+";
        // The scene fixes how many places there are: spare ones are hidden, and prizes beyond them
        // are not shown.
        for (var i = 0; i < rewards.Children.Count; i++)
        {
            var place = rewards.Children[i];
            place.Active = i < prizes.Count;
            if (!place.Active)
                continue;

            place.Child<Picture>("Image")!.Sprite = prizes[i].Picture;
            place.Child<LookButton>("Image/Look")!.SetData(prizes[i]);
            place.Child<Text>("txt_votecount")!.Value = prizes[i] is { Item: > 0, Name: var name } ? name : CommonUtil.Times(prizes[i].Count);
        }
    }
}

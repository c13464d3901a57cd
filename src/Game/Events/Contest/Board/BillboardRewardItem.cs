namespace Petalwheel.Events;

/// <summary>The prize of some places. It has room for three things.</summary>
public sealed class BillboardRewardItem : Component
{
    [Bind("Rank/txt_rank")] Text rankText = null!;
    [Bind("RewardRoot")] SceneObject rewards = null!;

    public void Show(GMTableAvatarLeaderboard band)
    {
        rankText.Value = band.RankStart == band.RankEnd ? $"{band.RankStart}" : band.RankEnd != 0 ? $"{band.RankStart}-{band.RankEnd}" : $"{band.RankStart}+";
        for (var i = 0; i < rewards.Children.Count; i++)
        {
            var place = rewards.Children[i];
            place.Active = i < band.RewardInfo.Count;
            if (!place.Active)
                continue;

            place.Child("Image")!.Get<Picture>()!.Sprite = band.RewardInfo[i].Picture;
            place.Child("txt_votecount")!.Get<Text>()!.Value = CommonUtil.Times(band.RewardInfo[i].Count);
        }
    }
}

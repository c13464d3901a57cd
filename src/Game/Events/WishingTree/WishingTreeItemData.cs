namespace Petalwheel.Events;

/// <summary>A present on the tree, in its box.</summary>
public sealed record WishingTreeItemRewardData(int ID, int Layer, string BoxCapName, string BoxBodyName, List<Goods> reward, NormalRewardGetState rewardState)
{
    public BaseGiftAnimParams Box => new ImgGiftAnimParams(BoxCapName, BoxBodyName);
}

/// <summary>A wish: what it costs, and the branches that it can reach.</summary>
public sealed record WishingTreeItemMakeWishData(int WishIndex, int[] RandomLayerList, int Consume, bool CanMakeWish);

/// <summary>A gift for having made so many wishes.</summary>
public sealed record WishingTreeItemExtraRewardData(int WishNum, Goods ExtraReward, NormalRewardGetState ExtraRewardState, string BoxCapName, string BoxBodyName)
{
    public BaseGiftAnimParams Box => new ImgGiftAnimParams(BoxCapName, BoxBodyName);

    public bool CheckCanGetExtraReward => ExtraRewardState == NormalRewardGetState.UnLock;
}

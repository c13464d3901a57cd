namespace Petalwheel.Shop;

static class FestivalGiftArt
{
    public const string Folder = Const.ActivityUIPath + "FestivalLimitGift/";

    const string Icons = "Texture/Activity/FestivalLimitGift/", UsualIcon = "tide";

    /// <summary>On the button that leads to the gifts.</summary>
    public static string IconOf(FestivalGiftInfo? gift) => Icons + (gift is { LimitGift.Icon: not "" and var icon } ? icon : UsualIcon);
}

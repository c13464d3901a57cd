namespace Petalwheel.Events;

/// <summary>Something that an event sells for its points. <see cref="Buy"/> tells whether it was bought.</summary>
/// <param name="Left">How often it can still be bought.</param>
/// <param name="Most">How often it can be bought in all.</param>
public sealed record PointOffer(int Id, Goods Reward, int Price, int Left, int Most, Func<bool> Buy)
{
    /// <summary>What has no limit says so with this number.</summary>
    public const int Unlimited = 999;

    public bool IsGone => Left < 1;

    /// <summary>Such as "2/3"; nothing where there is no need to count.</summary>
    public string Stock => StockOf(Left, Most);

    public static string StockOf(int left, int most) => most is 1 or Unlimited ? "" : $"{left}/{most}";
}

/// <summary>What an event sells for its points, in the panel of the template PointShop. What is sold out stands last.</summary>
public sealed class PointShop : Component
{
    /// <summary>What the player reads who has too few points.</summary>
    public string tooFew = "laohuji_04";

    [Bind("Bg/Rows/Row")] SceneObject templateItem = null!;
    [Bind("Bg/Points/Icon")] Picture currencyIcon = null!;
    [Bind("Bg/Points/Text")] Text currencyCount = null!;

    [NotCopied] Func<IEnumerable<PointOffer>> offers = static () => [];
    [NotCopied] Action? bought;
    [NotCopied] int points;

    /// <summary>Shows what there is for points of this kind. It is asked again after each purchase.</summary>
    public void Show(int points, Func<IEnumerable<PointOffer>> offers, Action? bought = null)
    {
        (this.points, this.offers, this.bought) = (points, offers, bought);
        Object.Active = true;
        Refresh();
    }

    void Refresh()
    {
        currencyIcon.Sprite = CommonUtil.GetItemSprite(points);
        currencyCount.Value = DataManager.userInfo.GetGoodsCount(points).ToString();
        PointOffer[] sorted = [.. offers().OrderBy(static offer => offer.IsGone)];
        foreach (var (item, offer) in templateItem.Repeat(sorted.Length).Zip(sorted))
            item.Get<MonopolyShopItem>()!.Init(offer, currencyIcon.Sprite, Buy);
    }

    void Buy(PointOffer offer)
    {
        if (!offer.Buy())
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get(tooFew), isLocked: false);
            return;
        }

        UIGetReward.Open([offer.Reward])?.StopQueue();
        Refresh();
        bought?.Invoke();
    }
}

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

    [Bind("Bg/Rows")] SceneObject content = null!;
    [Bind("Bg/Rows/Row")] SceneObject templateItem = null!;
    [Bind("Bg/Points/Icon")] Picture currencyIcon = null!;
    [Bind("Bg/Points/Text")] Text currencyCount = null!;

    [NotCopied] readonly List<SceneObject> items = [];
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
        items.ForEach(static item => item.Destroy());
        items.Clear();
        templateItem.Active = false;
        currencyIcon.Sprite = CommonUtil.GetItemSprite(points);
        currencyCount.Value = DataManager.userInfo.GetGoodsCount(points).ToString();
        foreach (var offer in offers().OrderBy(static offer => offer.IsGone))
            items.Add(Make(offer));
    }

    SceneObject Make(PointOffer offer)
    {
        var item = templateItem.Copy(content);
        (item.Active, item.Name) = (true, $"Row {offer.Id}");
        item.Child<Picture>("Icon")!.Sprite = offer.Reward.Picture;
        item.Child<Text>("Icon/Count")!.Value = offer.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(offer.Reward, "×") : "";
        item.Child<Text>("Name")!.Value = offer.Reward.Name;
        item.Child<Text>("Left")!.Value = offer.Stock;
        item.Child<Picture>("Buy/Row/Icon")!.Sprite = currencyIcon.Sprite;
        item.Child<Text>("Buy/Row/Price")!.Value = offer.Price.ToString();
        item.Child("Ok")!.Active = offer.IsGone;
        item.Child("Buy")!.Active = !offer.IsGone;
        item.Child<LookButton>("Preview")!.SetData(offer.Reward);
        item.Child<Button>("Buy")!.Clicked += () => Buy(offer);
        return item;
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

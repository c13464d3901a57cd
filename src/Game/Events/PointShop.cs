using System.Globalization;

namespace Petalwheel.Events;

/// <summary>Something that an event sells for its points. <see cref="Buy"/> tells whether it was bought.</summary>
public sealed record PointOffer(int Id, Goods Reward, int Price, bool IsGone, Func<bool> Buy);

/// <summary>A shop that lies over an event's own screen.</summary>
public sealed class PointShop : Component
{
    [Bind("Bg/Rows")] SceneObject Content = null!;
    [Bind("Bg/Rows/Row")] SceneObject TemplateItem = null!;
    [Bind("Bg/Points/Icon")] Picture CurrencyIcon = null!;
    [Bind("Bg/Points/Text")] Text CurrencyCount = null!;

    [NotCopied] readonly List<SceneObject> items = [];

    /// <summary>Shows what there is for points of this kind. It is asked again after each purchase.</summary>
    public void Show(int points, Func<IEnumerable<PointOffer>> offers, Action bought)
    {
        items.ForEach(static item => item.Destroy());
        items.Clear();
        (Object.Active, TemplateItem.Active) = (true, false);
        CurrencyIcon.Sprite = CommonUtil.GetItemSprite(points);
        CurrencyCount.Value = DataManager.userInfo.GetGoodsCount(points).ToString(CultureInfo.InvariantCulture);
        foreach (var offer in offers())
        {
            var item = TemplateItem.Copy(Content);
            (item.Active, item.Name) = (true, $"Row {offer.Id}");
            item.Child<Picture>("Icon")!.Sprite = offer.Reward.Picture;
            item.Child<Text>("Icon/Count")!.Value = offer.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(offer.Reward, "×") : "";
            item.Child<Text>("Name")!.Value = offer.Reward.Name;
            item.Child<Picture>("Buy/Row/Icon")!.Sprite = CurrencyIcon.Sprite;
            item.Child<Text>("Buy/Row/Price")!.Value = offer.Price.ToString(CultureInfo.InvariantCulture);
            item.Child("Ok")!.Active = offer.IsGone;
            var buy = item.Child<Button>("Buy")!;
            buy.Object.Active = !offer.IsGone;
            buy.Clicked += () => Buy(offer, () => Show(points, offers, bought), bought);
            items.Add(item);
        }
    }

    static void Buy(PointOffer offer, Action again, Action bought)
    {
        if (!offer.Buy())
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, LanguageTool.Get("laohuji_04"), false);
            return;
        }

        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, new List<Goods> { offer.Reward }, LanguageTool.Get("AWARD"))?.StopQueue();
        again();
        bought();
    }

    void Close() => Object.Active = false;
}

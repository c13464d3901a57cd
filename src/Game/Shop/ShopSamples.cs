using Petalwheel.DevTools;

namespace Petalwheel.Shop;

/// <summary>The shop's dialogs with something in them.</summary>
static class ShopSamples
{
    [Sample("Shop/UIShop")]
    static void Shop() => UIManager.Instance.ShowUI(UIModuleEnum.UIShop, 1, 2);

    [Sample("Shop/UIShop/Baskets")]
    static void Baskets() => UIManager.Instance.ShowUI(UIModuleEnum.UIShop);

    [Sample("Tips/UINotEnoughCurrencyTips")]
    static void NoStars() => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughCurrencyTips, Table.GoodsId.Star, "NotEnough_star_Title");
}

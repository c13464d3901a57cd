using Petalwheel.DevTools;

namespace Petalwheel.Shop;

/// <summary>The shop's dialogs with something in them.</summary>
static class ShopSamples
{
    [Sample("Tips/UINotEnoughCurrencyTips")]
    static void NoStars() => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughCurrencyTips, Table.GoodsId.Star, "NotEnough_star_Title");
}

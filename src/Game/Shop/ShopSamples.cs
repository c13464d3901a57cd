using Petalwheel.DevTools;

namespace Petalwheel.Shop;

/// <summary>The shop's dialogs with something in them.</summary>
static class ShopSamples
{
    [Sample("Shop/UIShop")]
    static void Shop() => Open(2);

    [Sample("Shop/UIShop/Baskets")]
    static void Baskets() => Open(1);

    [Sample("Tips/UINotEnoughCurrencyTips")]
    static void NoStars() => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughCurrencyTips, Table.GoodsId.Star, "NotEnough_star_Title");

    static void Open(int tab)
    {
        UIManager.Instance.ShowUI(UIModuleEnum.UIShop, 1, tab);
        UITopBar.Instance.Show(TopBarType.Coin | TopBarType.ACoin, false);
    }
}

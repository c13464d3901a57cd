/*
 * Compares the missing currency's number with those in Table.GoodsId, and the first match picks
 * the step that follows: a notice whose button opens a shop tab, a window for that currency, or,
 * with no match, a plain notice.
 */
namespace Petalwheel.Avatar;

/// <summary>Says which money is missing for clothes, and leads to where it can be had.</summary>
static class DressShortage
{
    public static void Tell(int currency)
    {
        var ids = Table.GoodsId;
        if (currency == ids.Coin)
            Say("NotEnough_Coin_Content02", "Recharge_Title", static () => UIShop.Open(ShopVisit.Shortage, ShopTab.Coins));
        else if (currency == ids.ACoin)
            Say("NotEnough_ACoin_Content02", "Recharge_Title", static () => UIShop.Open(ShopVisit.Shortage, ShopTab.Emeralds));
        else if (currency == ids.Flower)
            UINotEnoughCurrencyTips.Open(ids.Flower, "NotEnough_Flower_Title");
        else if (currency == ids.Ornament)
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeOrnament);
        else
            Say("Dressing_NotEnough", "Button_ok", null);
    }

    /// <summary>
    /// Both text and button are language keys that are looked up here, so callers pass no finished
    /// wording.
    /// </summary>
    static void Say(string text, string button, Action? then) =>
        UICommonTipWithTitle.Say(LanguageTool.Get("Tips_Title"), LanguageTool.Get(text), LanguageTool.Get(button), then);
}

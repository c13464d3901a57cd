/*
 * Opens dialogs and tips with made-up content, so that each can be looked at without playing up to
 * it. The methods take nothing and keep no state; they go through the screen manager, a tip's own
 * Open or UICommonLogic. Prizes and prices come from the small helper at the end.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

/// <summary>The common dialogs with something in them.</summary>
static class UiSamples
{
    static UIManager Screens => UIManager.Instance;

    /// <summary>
    /// Both answers are empty callbacks, so neither button spends anything.
    /// </summary>
    [Sample("Tips/UIConfirmTips")]
    static void Question() => Screens.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips, static tip => tip.ShowCounters(TopBarType.ACoin))!
        .SetData(() => { }, () => { }, "Spend 20 emeralds?", "Button_Yse", "Button_No", "Opens after level 11");

    [Sample("UIConfirmExchangeTip")]
    static void Exchange() => UIConfirmExchangeTip.Open(
        Goods(Table.GoodsId.Coin, 120), Goods(Table.GoodsId.Flower, 5), "Swap some coins for fresh blossoms?", [], 0, ShopVisit.TopBar);

    [Sample("UICommonTipWithTitle")]
    static void Notice() => Screens.ShowUI(
        UIModuleEnum.UICommonTipWithTitle, "A letter!", "Aunt Ottilie has written. Her letter waits in the box beside the garden gate.", "Lovely");

    [Sample("Tips/UITip")]
    static void Price() => UITip.Open(Goods(Table.GoodsId.Coin, 250), "The gardener asks a small fee for the roses.", null);

    [Sample("UIBlackBar")]
    static void Bars() => Screens.ShowUI(UIModuleEnum.UIBlackBar);

    /// <summary>
    /// The third argument lies 60 before the clock's present value, so that moment has already
    /// passed when the tip opens.
    /// </summary>
    [Sample("UIHelpTip")]
    static void Help() => UIHelpTip.Open(new ActivityItem(1, 1, SystemClock.Now - 60, 100_000));

    [Sample("AnimTip")]
    static void NewThing() => AnimTip.Open(new Vector3(2, -4, 0), "AWARD", "Goods_3", CommonUtil.GetItemSprite(Table.GoodsId.Flower));

    [Sample("UnlockTip")]
    static void Hint() => UnlockTip.Open("Opens after level 11", new Vector3(0, 2, 0));

    [Sample("DefaultTipMessage")]
    static void Message() => UICommonLogic.Instance.ShowMessage("Find one more word first", isShowLock: true);

    [Sample("Tips/UIRateTips")]
    static void Rate() => Screens.ShowUI(UIModuleEnum.UIRateTips);

    [Sample("Tips/UIRateBackTips")]
    static void Thanks() => Screens.ShowUI(UIModuleEnum.UIRateBackTips);

    /// <summary>
    /// Bears the name of the type it returns: Goods(Table.GoodsId.Coin, 120) without new calls this
    /// and gives 120 of that kind.
    /// </summary>
    static Goods Goods(int kind, int count) => new(kind, count);
}

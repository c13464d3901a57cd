/*
 * Puts the top bar and the currency explanations on screen, under the names given in the Sample
 * attributes. The first writes counts into the player's data before it shows their counters; the
 * others differ only in the kind they hand to Explain.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class TopBarSamples
{
    [Sample("TopBar/UITopBar")]
    static void Counters()
    {
        var player = DataManager.userInfo;
        player.SetGoodsCount(Table.GoodsId.Coin, 1250);
        player.SetGoodsCount(Table.GoodsId.Flower, 86);
        player.SetGoodsCount(Table.GoodsId.Star, 14);
        UITopBar.Instance.Show(TopBarType.Coin | TopBarType.Flower | TopBarType.Star, isShowSetBtn: true);
        // Counters are made untappable; this turns their clicks on and lets the settings button
        // take touches.
        UITopBar.Instance.EnterMainUI(true);
    }

    [Sample("Tips/UICurrencyTips")]
    static void AboutStars() => Explain(CommonSpineTipsType.Star);

    [Sample("Tips/UICurrencyTips/Flower")]
    static void AboutBlossoms() => Explain(CommonSpineTipsType.Flower);

    [Sample("Tips/UICurrencyTips/ACoin")]
    static void AboutEmeralds() => Explain(CommonSpineTipsType.ACoin);

    [Sample("Tips/UICurrencyTips/PiggyBank")]
    static void AboutThePiggyBank() => Explain(CommonSpineTipsType.PiggyBank);

    [Sample("Tips/UICurrencyTips/Monopoly")]
    static void AboutDice() => Explain(CommonSpineTipsType.Monopoly);

    static void Explain(CommonSpineTipsType kind) => UICurrencyTips.Open(kind);
}

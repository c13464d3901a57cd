/*
 * Opens the reward screens with fixed goods, one method per case. Open runs UICommonLogic's Init
 * before it shows a screen, and passes arguments by position, so their order must match what that
 * screen's DealData reads. InAGift goes straight to UIReward.Open.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class RewardSamples
{
    [Sample("Tips/UIGetReward")]
    static void Rewards() => Open(UIModuleEnum.UIGetReward, Some, "Two Chairs");

    [Sample("Tips/UIGetReward/QuietDays")]
    static void QuietDays() => Open(UIModuleEnum.UIGetReward, new List<Goods> { new(Table.GoodsId.NoInterstitialAd, 1, 30 * SystemClock.secondsOfDay) }, "");

    /// <summary>
    /// 4 + 4 + 2 = 10 goods, the count that UIGetReward lays out in rows of 2, 3, 3 and 2.
    /// </summary>
    [Sample("Tips/UIGetReward/Ten")]
    static void Ten() => Open(UIModuleEnum.UIGetReward, Some.Concat(Some).Append(new(Table.GoodsId.Skin, 1, 1003003)).Append(new(Table.GoodsId.Coin, 5)).ToList(), "");

    [Sample("Tips/UIGetRewardWithBox")]
    static void Box() => Open(UIModuleEnum.UIGetRewardWithBox, Some, new Vector3(2, -4, 0), "Two Chairs");

    [Sample("UIReward")]
    static void InAGift() => UIReward.Open(Some, new Vector3(2, 1, 0), 60);

    static List<Goods> Some =>
        [new(Table.GoodsId.Coin, 200), new(Table.GoodsId.Flower, 90), new(Table.GoodsId.ACoin, 10), new(Table.GoodsId.MultiHint, 1)];

    static void Open(string screen, params object[] arguments)
    {
        UICommonLogic.Instance.Init();
        UIManager.Instance.ShowUI(screen, arguments);
    }
}

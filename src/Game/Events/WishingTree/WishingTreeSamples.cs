/*
 * Puts the wishing tree event into fixed states, so that its screens can be looked at without
 * playing up to them. The samples begin a rehearsal of the event, change the player's state
 * through the game's own calls, and only then show a screen. NotFarFromAGift carries on from
 * SixWishes and presses the screen's buttons itself.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class WishingTreeSamples
{
    /// <summary>Six wishes were made, and a gift waits.</summary>
    [Sample("Activity/WishingTree/Common/UIWishingTree")]
    static void SixWishes()
    {
        var tree = ActivityManager.Instance.WishingTreeActivityLogic;
        EventRehearsal.Begin(tree, days: 4);
        // Set before the loop, because a wish has its price in this currency.
        DataManager.userInfo.SetGoodsCount(tree.CurrencyType, 58);
        for (var i = 0; i < 6; i++)
            tree.MakeWish();

        // Adds 2 to today's unpaid level missions. One with up to 2 entries in Args is then done,
        // but pays only through FinisheOneMission.
        tree.MissionProxy.TryUpdateProgressByType(ChallengeType.MainLevel, 2);
        tree.Show();
        UITopBar.Instance.Show(TopBarType.WishingCOINS, false);
    }

    [Sample("Activity/WishingTree/Common/UIWishingTree/Next")]
    static void NotFarFromAGift()
    {
        SixWishes();
        var tree = ActivityManager.Instance.WishingTreeActivityLogic;
        // The tree must have an extra reward, since First throws on an empty list.
        tree.GainGift(tree.GetAllItemExtraRewardData.First());
        var screen = UIManager.Instance.GetUI("WishingTree/Common/UIWishingTree")!.Object;
        screen.Child<Button>("Wish")!.Press();
        // Both delays count from the press on Wish: Skip follows at 0.5, the reward screen goes at
        // 2. Skip may be missing by then, and nothing is pressed.
        CommonUtil.DelayCall(0.5f, () => screen.Child<Button>("Skip")?.Press());
        CommonUtil.DelayCall(2, () => UIManager.Instance.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true));
    }

    /// <summary>Today's missions still pay coins.</summary>
    [Sample("Activity/WishingTree/Common/UIWishingTree/TooFew")]
    static void TooFewCoins()
    {
        var tree = ActivityManager.Instance.WishingTreeActivityLogic;
        EventRehearsal.Begin(tree, days: 4);
        tree.MakeWish();
        tree.Show();
        UITopBar.Instance.Show(TopBarType.WishingCOINS, false);
        UIManager.Instance.GetUI("WishingTree/Common/UIWishingTree")!.Object.Child<Button>("Wish")!.Press();
    }

    [Sample(UIModuleEnum.UIExchangeWishingCOINS)]
    static void Coins()
    {
        EventRehearsal.Begin(ActivityManager.Instance.WishingTreeActivityLogic);
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeWishingCOINS);
    }
}

/*
 * Puts local events into chosen states and opens their windows, so that each sample path shows one
 * scene. Begin is the usual first step: it makes a configured entry the running one and fills in
 * its record. After it a method sets goods, progress or awards and then shows the window. All this
 * goes straight into the shared DataManager.userInfo and LocalActivityManager, and nothing here
 * puts the earlier values back.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class LocalEventSamples
{
    [Sample("Activity/TraffickingSell/UILocalTraffickingSell")]
    static void Stall()
    {
        DataManager.userInfo.ACoins = 45;
        Begin(9011001);
        UIManager.Instance.ShowUI("Activity/TraffickingSell/UILocalTraffickingSell");
        UITopBar.Instance.Show(TopBarType.ACoin, false);
    }

    [Sample("UIMainGameView/Sale")]
    static void StallOverTheVilla()
    {
        MainViewSamples.KnowTheVilla();
        // Set before Begin, which copies the level into FirstEnter; set afterwards, the record
        // would keep the older level.
        DataManager.userInfo.Level = 33;
        Begin(9011001);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample("Tips/UIConfirmBuy")]
    static void Bundle()
    {
        Stall();
        // The bundles belong to the event that Stall has just started, so Stall has to come first.
        var sale = (ISale)LocalActivityManager.Instance.LocalTraffickingSellLogic;
        Ask(sale.Bundles[0]);
    }

    [Sample("Tips/UIConfirmBuy/Single")]
    static void SingleGoods()
    {
        Stall();
        Ask(((ISale)LocalActivityManager.Instance.LocalTraffickingSellLogic).Bundles[2]);
    }

    [Sample("Activity/Trade/UILocalTrade")]
    static void Workshop()
    {
        Begin(9007001);
        DataManager.userInfo.SetGoodsCount(155, 13);
        LocalActivityManager.Instance.LocalTradeActivityLogic.Show();
    }

    /// <summary>Three events at once, and the one in the middle in front.</summary>
    [Sample("UIActivityEntry")]
    static void SeveralEvents()
    {
        var events = LocalActivityManager.Instance;
        events.Refresh();
        DataManager.userInfo.Level = 20;
        events.UpdateActivity();
        // Does for three events what Begin does for one: FirstEnter gets 20, the level set above.
        // Each must have its ActivityData by now, or this throws.
        foreach (var activity in (ActivityLogic[])[events.LocalTradeActivityLogic, events.LocalBallActivityLogic, events.LocalThemeActivityLogic])
            activity.ActivityData![ActivityLogic.FirstEnter] = 20;

        events.LocalThemeActivityLogic.Show();
    }

    [Sample("Activity/Accumulation/UILocalAccumulation")]
    static void Teacups()
    {
        Begin(9003001);
        var cups = LocalActivityManager.Instance.LocalAccumulationActivityLogic;
        DataManager.userInfo.SetGoodsCount(cups.CurrencyType, 21);
        ((IAccumulation)cups).AddAwardNode(cups.Rows[0]);
        ((IAccumulation)cups).AnimFillCount = 16;
        cups.Show();
    }

    [Sample("Activity/Theme/UILocalTheme")]
    static void BlueRoom()
    {
        Begin(9004001);
        ITheme theme = LocalActivityManager.Instance.LocalThemeActivityLogic;
        theme.SetCommonLevelCount(7);
        theme.TD_ACLevel_Data = 6;
        LocalActivityManager.Instance.LocalThemeActivityLogic.Show();
    }

    [Sample("Activity/Ball/UILocalBallActivity")]
    static void ChoiceOfHedgehogs()
    {
        Begin(9009001);
        LocalActivityManager.Instance.LocalBallActivityLogic.Show();
    }

    [Sample("Activity/Ball/UILocalBallActivity/Race")]
    static void HedgehogRace()
    {
        Begin(9009001);
        var race = LocalActivityManager.Instance.LocalBallActivityLogic;
        ((IRace)race).ConfirmSelectBallTexture("hedgehog2");
        // Raised after Begin, so that the level runs ahead of the record: a player who began at 20
        // now stands at 27, while Begin stored 20.
        DataManager.userInfo.Level += 7;
        (race.ActivityData!.BallProgress, race.ActivityData.BallAwardRecord) = ("7,4,6,2,5", ",1,2");
        race.Show();
    }

    [Sample("UITipActivity")]
    static void Announcement()
    {
        Begin(9009001);
        var race = LocalActivityManager.Instance.LocalBallActivityLogic;
        var entry = race.ActyConfig!;
        race.TryGetActivity(out var run);
        // The race itself is not shown here; race.Show is only handed over, paired with
        // Event_Look.
        UIManager.Instance.ShowUI(nameof(UITipActivity), UITipActivity.About(
            entry.Title, entry.AnnouncementText, run, null, PathMapper.getAnnouncementImage(entry.AnnouncementImagePath), ("Event_Look", race.Show)));
    }

    /// <summary>
    /// Starts no event; the window gets just a path, which ends in the id that Teacups runs.
    /// </summary>
    [Sample("UIEnterLevelTip/Event")]
    static void SugarOnTheBoard() => UIEnterLevelTip.Open(Const.ActivityUIPath + "CommonUI/9003001");

    [Sample("Activity/Trade/UIFoodDetail")]
    static void Seeds() => UIFoodDetail.Open(CommonUtil.GetItemSprite(102), LanguageTool.Get("Trade_1"), LanguageTool.Get("Trade_1_Text"));

    /// <summary>
    /// The first piece of Content lends its picture, so a bundle must not be empty. The callback
    /// does nothing, so no goods or price change hands through it.
    /// </summary>
    static void Ask(IBundle bundle) =>
        UIConfirmBuy.Open(bundle.Content[0].Picture, bundle.Price, static () => { }, bundle.Content);

    /// <summary>Lets an event run from now on. The player has seen how it opens.</summary>
    static void Begin(int id)
    {
        // Find gives null for an id that is not configured, and the ! does not check that, so
        // callers must pass an id from activityConfigs.
        var (events, entry) = (LocalActivityManager.Instance, LocalActivityManager.ConfigNew.activityConfigs.Find(entry => entry.Id == id)!);
        events.Refresh();
        events.SetRunningActy(entry);
        events.GetActivityLogic(entry.ActivityType)!.ActivityData![ActivityLogic.FirstEnter] = DataManager.userInfo.Level;
    }
}

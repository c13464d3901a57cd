/*
 * Checks what becomes of open pages, purchases, questions and announcements when an event's run
 * ends under the player's hands. A test brings up the screen, mostly from a Gallery sample, and
 * then moves the server time 15 days on, past the end of the run. After that, buttons to play or
 * buy must be gone, a late yes must cost nothing, and announcements must not appear or must lead
 * to a notice instead of the page. The state is that of shared singletons, so the storage is
 * loaded anew before anything else is opened.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

/// <summary>The player has an event's page open when its run comes to its end.</summary>
public class EndOfRunTests
{
    /// <summary>
    /// The columns are the Gallery sample, the screen it opens, the button on that screen and the
    /// shop that belongs to it. Events with a page in the common entry have UIActivityEntry as
    /// their screen and a longer path to the button. Where the shop is null, only the button is
    /// checked.
    /// </summary>
    [Theory]
    [InlineData("Activity/Monopoly/UIMonopoly", nameof(UIActivityEntry), "Pages/Viewport/Content/UIMonopoly/Throw", UIModuleEnum.UIExchangeDices)]
    [InlineData("Activity/WishingTree/Common/UIWishingTree", "WishingTree/Common/UIWishingTree", "Wish", UIModuleEnum.UIExchangeWishingCOINS)]
    [InlineData("Activity/Renovation/UIRenovation", "Renovation/UIRenovation", "Play", UIModuleEnum.UIExchangeRenovation)]
    [InlineData("Activity/BattlePass/UIBattlePass", "Activity/BattlePass/UIBattlePass", "Buttons/Buy", "Activity/BattlePass/UIBattlePass_Buy")]
    [InlineData("Activity/SlotMachineCoin/UISlotMachinesCoin", "SlotMachineCoin/UISlotMachinesCoin", "Spin", null)]
    [InlineData(UIModuleEnum.UITournamentRank, UIModuleEnum.UITournamentRank, "ButtonEnter", UIModuleEnum.UIConfirmTourTicketBuy)]
    [InlineData("Activity/TimeLimitedLevel/UITimeLimitedLvlMain", "Activity/TimeLimitedLevel/UITimeLimitedLvlMain", "Play", UIModuleEnum.UIExchangeTimeLimitedTicket)]
    [InlineData("Activity/Rank/UIRankActivity", nameof(UIActivityEntry), "Pages/Viewport/Content/UIRankActivity/Ranking/Play", null)]
    [InlineData("UITheme", nameof(UIActivityEntry), "Pages/Viewport/Content/UITheme/Play", null)]
    [InlineData("Activity/Trade/UITrade", nameof(UIActivityEntry), "Pages/Viewport/Content/UITrade/Play", null)]
    [InlineData("Activity/HardLevelCollect/UIHardLevelCollectActivity", nameof(UIActivityEntry), "Pages/Viewport/Content/UIHardLevelCollectActivity/Play", null)]
    [InlineData("UIDailyChallengePanel", "UIDailyChallengePanel", "Page/Play", null)]
    [InlineData("Activity/AvatarLeaderboard/UIAvatarLeaderboardMain", "Activity/AvatarLeaderboard/UIAvatarLeaderboardMain", "MainPanel/btn_vote", null)]
    public void Nothing_more_is_sold_or_played(string sample, string screen, string button, string? exchange)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Assert.NotNull(game.Screens);
        Gallery.Open(sample);
        game.Run(1);
        game.TurnTo(screen);
        // Makes sure that the button was there before the end, so that its absence later means
        // something.
        Assert.True(game.Shows(button));
        if (exchange is not null)
            game.Screens.ShowUI(exchange);

        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        game.Run(2);
        Assert.False(game.Shows(button));
        if (exchange is null)
            return;

        // The open shop has closed by itself. Asking for it again must fail as well, and show the
        // notice UISkinShopItemLockTip in its place.
        Assert.False(game.Screens.IsUIVisible(exchange));
        game.Screens.ShowUI(exchange);
        Assert.Equal((false, true), (game.Screens.IsUIVisible(exchange), game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip)));
    }

    /// <summary>The question stands while the run ends.</summary>
    [Theory]
    [InlineData("Activity/Renovation/UIExchangeRenovation", UIModuleEnum.UIExchangeRenovation, "Bg/Little/Exchange", UIModuleEnum.UIConfirmTips)]
    [InlineData("Activity/Monopoly/UIMonopolyDiscountGift", UIModuleEnum.UIMonopolyDiscountGift, "Bg/Buy", UIModuleEnum.UIConfirmTips)]
    [InlineData("Activity/Monopoly/UIMonopolyProp", UIModuleEnum.UIMonopolyProp, "Bg/Steps/Step_4", UIModuleEnum.UIConfirmTips)]
    [InlineData("Activity/DatingBySea/UIDatingBySea", nameof(UIActivityEntry), "Pages/Viewport/Content/UIDatingBySea/Bottom/Buy", UIModuleEnum.UIConfirmTips)]
    [InlineData("Activity/AvatarLeaderboard/UIAvatarLeaderboardMain/MoreVotes", "Activity/AvatarLeaderboard/UIAvatarLeaderboardMain", "VotingPanel/purchase_ticket_panel/Image/Button", UIModuleEnum.UIConfirmTips)]
    [InlineData("UITheme", nameof(UIActivityEntry), "Pages/Viewport/Content/UITheme/Way/Rows/Row 3/Card/Buy", UIModuleEnum.UIConfirmTips)]
    [InlineData("SlotMachine/UISlotMachines", "SlotMachine/UISlotMachines", "Ten", UIModuleEnum.UIConfirmExchangeTip)]
    [InlineData("Activity/TraffickingSell/UITraffickingSell", "Activity/TraffickingSell/UITraffickingSell", "Bundle 1/Selling/Buy", UIModuleEnum.UIConfirmBuy)]
    public void Who_says_yes_too_late_keeps_the_price(string sample, string screen, string button, string question)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Assert.NotNull(game.Screens);
        Gallery.Open(sample);
        // Set after the sample is open, so that it overrides whatever the sample put into the
        // purse. The same 500 must be left at the end.
        DataManager.userInfo.ACoins = 500;
        game.Run(1);
        game.TurnTo(screen);
        game.Press(button);
        game.Run(1);
        game.TurnTo(question);
        Assert.True(game.Screens.IsUIVisible(question));

        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        // No game time runs between the change of the clock and this press. The question therefore
        // still stands, and it is the answer itself that has to notice the end. UIConfirmBuy has
        // its button in another place than the other questions.
        game.Press(question == UIModuleEnum.UIConfirmBuy ? "Bg/Buy" : "Bg/Buttons/Ok");
        game.Run(1);
        // Both halves matter: the price is kept, and the question does not stay open after the
        // refused purchase.
        Assert.Equal((500, false), (DataManager.userInfo.ACoins, game.Screens.IsUIVisible(question)));
    }

    [Fact]
    public void What_leaves_no_choice_stays_until_it_is_read()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Assert.NotNull(game.Screens);
        Gallery.Open("Activity/Renovation/UIRenovation");
        game.Run(1);
        var isRead = false;
        // With null for the refusal there is only one way to answer. Such a message has nothing to
        // do with the event, so it must outlive the second that follows the end, and its callback
        // must still run.
        UIConfirmTips.Ask(() => isRead = true, null, "Your villa is open on another computer.");
        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Run(1);
        Assert.True(isRead);
    }

    [Fact]
    public void Who_answers_an_announcement_too_late_hears_that_the_event_is_over()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        var keys = ActivityManager.Instance.KeyChallengeActivityLogic;
        EventRehearsal.Begin(keys);
        // Without this mark the event counts as not yet entered, and the villa announces it. It
        // has to be removed before EnterVilla.
        keys.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        game.EnterVilla();
        // The announcement must have finished opening, and AnimTip must be gone, before the button
        // is pressed.
        game.RunUntil(() => game.Screens.GetUI("UITipActivity") is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Screens.IsUIVisible("AnimTip"), "the announcement");
        game.TurnTo("UITipActivity");
        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        game.Press("Bg/Look");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip), "the answer");
        // The late answer neither marks the event as entered nor opens its page.
        Assert.Equal((false, false), (keys.ActivityData!.ContainsKey(ActivityLogic.FirstEnter), game.Screens.IsUIVisible(nameof(UIActivityEntry))));
    }

    [Theory]
    [InlineData(ActivityId.KeyChallenge), InlineData(ActivityId.Tournament)]
    public void An_event_that_has_ended_before_its_announcement_had_its_turn_is_not_announced(ActivityId type)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        game.EnterVilla();
        game.Run(3);
        // The open shop holds back what wants to appear in the villa. The announcement and the
        // reward gather behind it until it is hidden.
        var shop = game.Show(UIModuleEnum.UISkinShop_New);
        BaseActivityLogic activity = type == ActivityId.KeyChallenge ? ActivityManager.Instance.KeyChallengeActivityLogic : ActivityManager.Instance.TournamentActivityLogic;
        EventRehearsal.Schedule(activity);
        activity.Init();
        activity.RequestActivity();
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        // Something harmless is queued after the announcement. When it appears, the turn of the
        // announcement has passed, and the test need not wait for a fixed time.
        PopStackManager.Instance.Push(UIModuleEnum.UIGetReward, new List<Goods> { new(Table.GoodsId.Coin, 1) });
        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        shop.Hide();
        game.RunUntil(() =>
        {
            // Checked on each poll, so that even an announcement which shows up briefly fails the
            // test.
            Assert.False(game.Screens.IsUIVisible("UITipActivity"));
            return game.Screens.IsUIVisible(UIModuleEnum.UIGetReward);
        }, "what waits behind it");
        // The event must not be noted as announced either, since the player has not seen anything
        // of it.
        Assert.DoesNotContain(StorageManager.User.CDRecord, note => note.Key.EndsWith(activity.Title, StringComparison.Ordinal));
    }

    [Fact]
    public void What_was_to_open_by_itself_stays_away_when_its_event_is_over()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        var keys = ActivityManager.Instance.KeyChallengeActivityLogic;
        EventRehearsal.Begin(keys);
        // This second event lasts 20 days and so still runs after the 15 that pass. The common
        // entry would have something to show, and stays away only because the event asked for is
        // over.
        EventRehearsal.Begin(ActivityManager.Instance.AccumulationActivity, days: 20);
        SystemClock.SetServerTime(SystemClock.ServerTime + 15 * SystemClock.secondsOfDay);
        game.Screens.ShowUI(nameof(UIActivityEntry), keys.ID, true);
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(nameof(UIActivityEntry)));
    }
}

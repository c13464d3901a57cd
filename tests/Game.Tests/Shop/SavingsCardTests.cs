/*
 * Follows the savings card over days: what it pays at once, what is collected daily, what is sent
 * by letter, and when it leaves the shop. Begin prepares a game whose server time is known, and
 * Pass moves that time and raises the heartbeat, on which the cards catch up. StateOf reads a
 * card's state for today. A day passes only through Pass, so the order of passes and collections
 * decides which days count as missed.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Shop;

namespace Petalwheel.Tests.Shop;

public sealed class SavingsCardTests
{
    const int CoinCard = 15, MonthlyCard = 3000201;

    static UserInfo Player => DataManager.userInfo;
    static SaveMoneyCardLogic Cards => ActivityManager.Instance.SaveMoneyCardLogic;

    [Fact]
    public void A_card_pays_at_once_and_each_day_and_sends_what_was_missed()
    {
        using var game = Begin();
        Purchaser.Init();
        game.Loop.Purchases.Decide = static _ => true;
        Purchaser.Buy(CoinCard);
        game.Run(0.1);
        Assert.Equal(1500, Player.Coins);

        game.Screens.GetUI(UIModuleEnum.UIGetReward)!.Hide(true);
        game.Show(UIModuleEnum.UIShop);
        const string cell = "Shelf/Viewport/Content/Large/SaveMoneyCardProductModel";
        game.Press(cell + "/Buy");
        // Collects a second time on the same day, which must add nothing: 1500 and one daily 300
        // make 1800.
        SaveMoneyCardLogic.ClickTodayCollect(CoinCard);
        Assert.Equal((1800, SaveCardState.Collect), (Player.Coins, StateOf(CoinCard)));

        Assert.False(game.Shows(cell + "/Red"));
        Pass(days: 1);
        // A frame is needed after the heartbeat before the shop's cell is looked at.
        game.Frame();
        Assert.Equal((true, SaveCardState.BuyNotCollect), (game.Shows(cell + "/Red"), StateOf(CoinCard)));
        Pass(days: 2);
        // Day 0 was collected and it is now day 3, so days 1 and 2 were missed and come as two
        // letters of 300.
        Assert.Equal([(1501, 300), (1502, 300)], StorageManager.User.MailData.Select(static mail => (mail.Id, mail.Reward![0].Count)));
        SaveMoneyCardLogic.ClickTodayCollect(CoinCard);
        Assert.Equal(2100, Player.Coins);

        Pass(days: 9);
        // Days 4, 5 and 6 bring three more letters, five in all. With the two days collected by
        // hand that makes seven, after which the card is finished.
        Assert.Equal((5, SaveCardState.Finish), (StorageManager.User.MailData.Count, StateOf(CoinCard)));
    }

    [Fact]
    public void A_card_that_is_bought_on_its_own_page_is_not_sold_a_second_time_in_the_shop()
    {
        const string cell = "Shelf/Viewport/Content/Large/SaveMoneyCardProductModel";
        using var game = Begin();
        Purchaser.Init();
        game.Loop.Purchases.Decide = static _ => true;
        var shop = game.Show(UIModuleEnum.UIShop).Object;
        game.Press(cell + "/Detail");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UISaveMoneyCard);
        game.Press("Bg/Buy");
        game.Run(1);
        game.Screens.GetUI(UIModuleEnum.UIGetReward)!.Hide(true);
        game.Run(1);
        // The shop stayed open under the card's own page, so its cell has to notice a purchase
        // made elsewhere.
        game.Root = shop;
        game.Press(cell + "/Buy");
        game.Run(1);
        // The second press collected the daily 300 and did not charge again: one payment, and 1500
        // + 300 coins.
        Assert.Equal((1800, 1), (Player.Coins, Player.PayHistory.Count));
    }

    [Fact]
    public void A_card_stays_in_its_tab_when_a_new_day_may_have_come()
    {
        using var game = Begin();
        game.Show(UIModuleEnum.UIShop, 1, 2);
        // No time passes, but the heartbeat makes the cards look at the day again, which must not
        // bring the cell into another tab.
        Pass(days: 0);
        game.Frame();
        Assert.False(game.Shows("Shelf/Viewport/Content/Large/SaveMoneyCardProductModel"));
    }

    [Fact]
    public void The_card_of_a_month_is_sold_while_it_runs_and_pays_to_its_end()
    {
        using var game = Begin();
        ServerDataManager.activityInfo.Add(new ActivityItem(MonthlyCard, (int)ActivityId.SaveMoneyCard, SystemClock.ServerTime - 1, SystemClock.secondsOfDay));
        Assert.True(Cards.IsInShop(MonthlyCard));
        // Recorded as bought, so the card stays in the shop after its activity of one day has
        // ended.
        SaveMoneyCardLogic.AddSaveCardRecord(MonthlyCard);

        Pass(days: 2);
        // The neighbouring id, which was not bought, shows that staying depends on the card's own
        // record.
        Assert.Equal((true, false), (Cards.IsInShop(MonthlyCard), Cards.IsInShop(MonthlyCard + 1)));
        // Nine days after the purchase the card has run out and leaves the shop.
        Pass(days: 7);
        Assert.False(Cards.IsInShop(MonthlyCard));
    }

    [Fact]
    public void A_card_that_was_bought_while_the_clock_was_ahead_pays_from_today()
    {
        using var game = Begin();
        Pass(days: 400);
        SaveMoneyCardLogic.AddSaveCardRecord(CoinCard);
        // The purchase now lies 400 days ahead of the clock, and the card must still be ready to
        // collect today.
        Pass(days: -400);
        Assert.Equal(SaveCardState.BuyNotCollect, StateOf(CoinCard));
    }

    [Fact]
    public void A_card_that_is_delivered_before_the_server_answers_begins_today()
    {
        // Does without Begin, because the card has to be recorded before any server time is set.
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Cards.Init();
        SaveMoneyCardLogic.AddSaveCardRecord(CoinCard);
        // Sets the server time for the first time, to now. The jump from no time at all must not
        // be taken for missed days, hence no letters.
        Pass(days: 0);
        Assert.Equal((SaveCardState.BuyNotCollect, 0), (StateOf(CoinCard), StorageManager.User.MailData.Count));
    }

    [Fact]
    public void A_card_is_announced_once_and_the_announcement_leads_to_it()
    {
        using var game = Begin();
        game.Loop.Assets.Add("TableJsons/SaveMoneyCard.json", """[{"Id": 15, "ExtraAward": "1:300:0", "IsLocal": true, "Des": "Savings_Coins_Text"}]""");
        ComeHome();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UITipActivity_SaveCard));

        // The first return had no level change to report. This event is what makes the
        // announcement due.
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 25, 26);
        ComeHome();
        game.TurnTo(UIModuleEnum.UITipActivity_SaveCard);
        game.Press("Bg/Look");
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISaveMoneyCard));

        // Both screens are closed first, so the next return home starts from a clear map.
        game.Screens.GetUI(UIModuleEnum.UISaveMoneyCard)!.Hide(true);
        game.Screens.GetUI(UIModuleEnum.UIShop)!.Hide(true);
        ComeHome();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UITipActivity_SaveCard));

        void ComeHome()
        {
            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
            PopStackManager.Instance.Pop();
            game.Run(1);
        }
    }

    /// <summary>
    /// Order matters: storage before the player's level, the cards after both, and the first Pass
    /// last so that they hear a heartbeat with a known time. The caller disposes the game.
    /// </summary>
    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        Player.Level = 30;
        Cards.Init();
        Pass(days: 0);
        return game;
    }

    static SaveCardState StateOf(int card) => Cards.GetCardState(card, out _, out _);

    static void Pass(int days)
    {
        // Without a server time it starts from the device's clock, otherwise it counts on from the
        // last one. Zero days then just raise the heartbeat, and negative days turn the clock
        // back.
        SystemClock.SetServerTime((SystemClock.ServerTime > 0 ? SystemClock.ServerTime : SystemClock.Now) + days * SystemClock.secondsOfDay);
        EventDispatcher.TriggerEvent(EventKey.HeartBeat);
    }
}

/*
 * Plays the wishing tree event both directly, through its logic object, and on its screen, where
 * buttons are pressed and game time is run. Most tests start from Begin, which sets up storage and
 * opens a run; the test about leftover coins does this itself, because it needs a balance before
 * the run starts. Wishes, gifts and missions share one coin balance in the user data, and the
 * tests read it to prove what was paid or spent. Day changes are made by moving the server clock.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class WishingTreeTests
{
    /// <summary>
    /// Day is in seconds, the unit in which the server time is moved on.
    /// </summary>
    const int Coin = 12, Day = 86400;

    static WishingTreeActivityLogic Tree => ActivityManager.Instance.WishingTreeActivityLogic;

    [Fact]
    public void Every_wish_opens_another_present_for_its_price_and_the_best_ones_come_late()
    {
        using var game = Begin();
        // The balance is exactly what the tree asks for, so the zero at the end shows that
        // CoinsWanted equals the sum of the prices really charged.
        DataManager.userInfo.SetGoodsCount(Coin, Tree.CoinsWanted);
        List<WishingTreeItemRewardData> opened = [];
        // MakeWish returns null when no present is left and also when the coins do not suffice.
        // The comparison with the whole table below tells the two apart.
        while (Tree.MakeWish() is { } present)
            opened.Add(present);

        Assert.Equal(GMTable.WishingTree.GetAll().Select(static row => row.Id), opened.Select(static present => present.ID).Order());
        Assert.DoesNotContain(opened.Take(9), static present => present.Layer == 3);
        Assert.Equal(0, DataManager.userInfo.GetGoodsCount(Coin));
    }

    [Fact]
    public void The_first_wish_is_free_and_the_next_one_is_not()
    {
        using var game = Begin();
        Assert.NotNull(Tree.MakeWish());
        Assert.Null(Tree.MakeWish());
        // The first gift has to stay shut here, as one wish is fewer than it demands.
        Assert.False(Tree.GainGift(Tree.GetAllItemExtraRewardData.First()));
    }

    [Fact]
    public void Nobody_leaves_between_a_wish_and_its_present()
    {
        using var game = Begin();
        Assert.NotNull(game.Screens);
        Tree.Show();
        game.Run(1);
        game.TurnTo("WishingTree/Common/UIWishingTree");
        game.Press("Wish");
        game.Run(0.2);
        // Escape comes 0.2 seconds after the wish, while the present is still on its way, and must
        // not close the screen before it arrives.
        game.Press(Key.Escape);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the present");
        // A block on input that outlived the present would leave the player stuck, so none may
        // remain.
        Assert.Empty(game.Loop.InputBlocks.All);
    }

    [Fact]
    public void After_the_fifth_wish_the_first_gift_opens_without_a_tap()
    {
        using var game = Begin();
        DataManager.userInfo.SetGoodsCount(Coin, 100);
        // Runs for wishes 1 to 3 only. The two calls of Wish below make the fourth and the fifth
        // on the screen.
        for (var wish = 1; wish < 4; wish++)
            Tree.MakeWish();

        game.Root = game.Show(Tree.Config!.UIName).Object;
        Wish();
        Assert.True(game.Root.Child("Next")!.Active);
        Wish();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the gift");
        Assert.True(Tree.IsExtraRewardObtained(Tree.GetAllItemExtraRewardData.First().WishNum));

        // Makes one wish and skips its show, so the present must be visible at once. Its window is
        // hidden immediately, so that the same window seen after the fifth wish can only be the
        // gift.
        void Wish()
        {
            game.Press("Wish");
            game.Run(0.1);
            game.Press("Skip");
            Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
            game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
            game.Run(0.1);
        }
    }

    [Fact]
    public void The_light_goes_straight_to_the_last_present_and_no_coins_are_sold_meanwhile()
    {
        using var game = Begin();
        DataManager.userInfo.SetGoodsCount(Coin, 10_000);
        // Stops with a single present unopened, so the wish pressed below has only one place to
        // go.
        while (Tree.GetCurObtainedTreeGiftTotalNum < GMTable.WishingTree.Count() - 1)
            Tree.MakeWish();

        game.Root = game.Show(Tree.Config!.UIName).Object;
        var counter = UITopBar.Instance.GetTopBarItem(TopBarType.WishingCOINS)!;
        Assert.True(counter.IsClick);
        game.Press("Wish");
        // Asked before any time has run: the counter must be closed to taps by the press itself.
        Assert.False(counter.IsClick);
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
    }

    [Fact]
    public void Who_lacks_coins_is_led_to_the_missions_and_asked_to_buy_only_when_none_is_left()
    {
        using var game = Begin();
        // Uses up the free wish, so the one pressed on the screen needs coins that the player
        // lacks.
        Tree.MakeWish();
        game.Root = game.Show(Tree.Config!.UIName).Object;
        game.Press("Wish");
        Assert.Equal((true, false), (game.Screens.IsUIVisible("UISkinShopItemLockTip"), game.Screens.IsUIVisible(UIModuleEnum.UIExchangeWishingCOINS)));

        Tree.MissionProxy.TryUpdateProgressByType(ChallengeType.MainLevel, 99);
        Tree.MissionProxy.TryUpdateProgressByType(ChallengeType.WatchAds, 1);
        // With the progress above taken, no mission is left to send the player to, and the same
        // press now offers the purchase instead.
        Tree.MissionProxy.TakeDone();
        game.Press("Wish");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIExchangeWishingCOINS));
    }

    [Fact]
    public void A_film_that_is_seen_to_its_end_ticks_its_mission_off_and_pays()
    {
        using var game = Begin();
        DataManager.userInfo.Level = 30;
        // Single also demands that the day's list holds exactly one film mission.
        var film = Tree.MissionProxy.GetAllCurChallengeLibList().Single(static mission => mission.Type == (int)ChallengeType.WatchAds);
        game.Root = game.Show(Tree.Config!.UIName).Object;
        game.Root.Child<Button>($"Bg/Missions/Viewport/Content/{film.Id}/Go")!.Press();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the coins");
        Assert.Equal((NormalRewardGetState.IsGot, film.FihishAward[0].Count), (Tree.MissionProxy.GetMissionStateById(film), DataManager.userInfo.GetGoodsCount(Coin)));
    }

    [Fact]
    public void Coins_of_the_last_run_come_back_as_a_letter()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        DataManager.userInfo.SetGoodsCount(Coin, 37);
        EventRehearsal.Begin(Tree);
        Assert.Equal(0, DataManager.userInfo.GetGoodsCount(Coin));
        // The 37 old coins are gone from the balance, and exactly one letter makes up for them.
        Assert.Equal("1:60:0", Assert.Single(StorageManager.User.MailData).Reward![0].ToString());
    }

    [Fact]
    public void Missions_pay_once_a_day_and_begin_anew()
    {
        using var game = Begin();
        var missions = Tree.MissionProxy;
        var visit = missions.GetAllCurChallengeLibList()[0];
        Assert.True(missions.FinisheOneMission(visit));
        Assert.False(missions.FinisheOneMission(visit));
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 30, 33);
        // The visit is paid, and the level event has made the second mission ready, but nobody has
        // collected it.
        Assert.Equal([NormalRewardGetState.IsGot, NormalRewardGetState.UnLock, NormalRewardGetState.Lock, NormalRewardGetState.Lock], missions.GetAllCurChallengeLibList().Select(missions.GetMissionStateById));

        SystemClock.SetServerTime(SystemClock.ServerTime + Day);
        Assert.Equal([NormalRewardGetState.UnLock, NormalRewardGetState.Lock, NormalRewardGetState.Lock, NormalRewardGetState.Lock], missions.GetAllCurChallengeLibList().Select(missions.GetMissionStateById));
        // The second mission was ready but uncollected when the day changed, and its coins are in
        // the balance all the same. The visit counts once, since its second attempt was refused.
        Assert.Equal(visit.FihishAward[0].Count + missions.GetAllCurChallengeLibList()[1].FihishAward[0].Count, DataManager.userInfo.GetGoodsCount(Coin));
    }

    [Fact]
    public void At_midnight_new_missions_come_under_the_players_eyes()
    {
        using var game = Begin();
        var visit = Tree.MissionProxy.GetAllCurChallengeLibList()[0];
        game.Root = game.Show(Tree.Config!.UIName).Object.Child($"Bg/Missions/Viewport/Content/{visit.Id}")!;
        game.Press("Go");
        Assert.True(game.Root.Child("Done")!.Active);
        // The screen stays open across midnight, and the same row is looked at again, so it has to
        // refresh itself within the second that follows.
        SystemClock.SetServerTime(SystemClock.ServerNextDay);
        game.Run(1);
        Assert.False(game.Root.Child("Done")!.Active);
    }

    /// <summary>
    /// Storage has to be ready before the event begins. The caller owns the returned game and must
    /// dispose of it.
    /// </summary>
    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Tree);
        return game;
    }
}

/*
 * Checks how a player's stock of goods changes: prices, gifts, duplicates, quiet days, purchase
 * and ad counters, and the reports sent about them. The constructor starts storage on top of a new
 * TestGame and gives the server clock the device's time, so tests can compare against SystemClock.
 * Tests then act through Player, which reads DataManager.userInfo at every use, and look at the
 * counts that result. Where a price opens a question, frames have to run between the question, the
 * button and the answer.
 */
using System.Reflection;
using Petalwheel.Sdk;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Player;

public sealed class WalletTests : IDisposable
{
    const int HallDoor = 1001;

    static readonly Dictionary<string, string> gift = Const.FormatAction(DataAction.Level, "1");

    readonly TestGame game = new();

    /// <summary>
    /// Field initialisers run before this body, so the TestGame already exists when storage starts.
    /// </summary>
    public WalletTests()
    {
        StorageManager.Instance.Init();
        SystemClock.SetServerTime(SystemClock.Now);
    }

    static UserInfo Player => DataManager.userInfo;
    static TableGoodsId Ids => Table.GoodsId;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_starts_with_the_first_goods_and_only_once()
    {
        // The ten coins between the two calls show both ways to go wrong: a reset would lose them,
        // and a second grant would add defaultCoin twice.
        DataManager.Instance.SetDefaultValue();
        Player.ChangeGoodsCount(Ids.Coin, 10, 0, gift);
        DataManager.Instance.SetDefaultValue();

        Assert.Equal(Table.GameConst.defaultCoin + 10, Player.Coins);
        Assert.Equal(Table.GameConst.defaultMultiHint, Player.GetGoodsCount(Ids.MultiHint));
        Assert.Equal((1, SystemClock.Now), (Player.Level, StorageManager.Account.InstallTime));
    }

    [Fact]
    public void Gift_boxes_pay_everything_in_them_and_in_the_boxes_inside_but_never_themselves()
    {
        game.Expect("gift holds itself");
        // Box 7 pays 10 coins and two boxes 8; each box 8 pays 3 flowers, the skin and box 7
        // again. That inner box 7 is dropped, so the totals are 10 + 1 = 11 coins and 2 x 3 = 6
        // flowers, with no box kept as goods.
        game.Loop.Assets.Add("TableJsons/Gift.json", $$"""
            [{"Id": 7, "GiftGoods": "{{Ids.Coin}}:10:0,{{Ids.Gift}}:2:8"},
             {"Id": 8, "GiftGoods": "{{Ids.Flower}}:3:0,{{Ids.Skin}}:1:1001003,{{Ids.Gift}}:1:7"}]
            """);

        Player.ChangeGoodsCount([new(Ids.Gift, 1, 7), new(Ids.Coin, 1)], gift);

        Assert.Equal((11, 6, true, 0), (Player.Coins, Player.Flowers, Player.HasSkin(1001003), Player.GetGoodsCount(Ids.Gift)));
    }

    [Fact]
    public void The_number_shown_rises_only_when_the_reward_has_flown_in()
    {
        // The call with a flight only marks 100 coins as still under way; the later plain change
        // is what adds them. So 100 are owned and 100 - 100 = 0 are shown.
        Player.ChangeGoodsCountWithFly(Ids.Coin, 100);
        Player.ChangeGoodsCountWithFly(Ids.Jetton, 5);
        Player.ChangeGoodsCount(Ids.Coin, 100, 0, gift);
        Assert.Equal((100, 0), (Player.Coins, Player.ShowCoin));

        // Forty have landed, which leaves 60 under way and 40 to show.
        Player.UnIncludeCoin -= 40;
        Assert.Equal(40, Player.ShowCoin);

        // Clearing releases the coins but leaves the 5 jettons under way.
        Player.ClearUncludeCurrency();
        Assert.Equal((100, 5), (Player.ShowCoin, Player.UnIncludeJetton));
    }

    [Fact]
    public void The_number_shown_is_right_also_when_a_price_takes_some_of_a_gift_that_nobody_has_seen()
    {
        // 72 + 50 - 120 leaves 2 flowers. With the 50 of the gift still unseen the plain
        // difference would be 2 - 50 = -48, so the shown number has to stop at zero.
        Player.SetGoodsCount(Ids.Flower, 72);
        Player.Give(new Goods(Ids.Flower, 50), gift);
        Player.ChangeGoodsCount(Ids.Flower, -120, 0, gift);
        Assert.Equal((2, 0), (Player.Flowers, Player.ShowFlower));
    }

    [Fact]
    public void Small_prices_are_paid_at_once_and_the_buyer_hears_of_it()
    {
        var heard = new List<bool>();
        Player.SetGoodsCount(Ids.Coin, 1000);

        // 998 is the largest coin price tried without a question; 999 in the next test opens one.
        // Two prices are paid here but only one answer is heard, and crowns may go below zero.
        Player.ChangeGoodsCount(Ids.Coin, -998, 0, gift, 0, heard.Add);
        Player.ChangeGoodsCount(Ids.Crown, -5, 0, gift, 0, heard.Add);

        Assert.Equal((2, -5), (Player.Coins, Player.Crowns));
        Assert.Equal([true], heard);
    }

    [Theory]
    [InlineData("Ok", 1, true)]
    [InlineData("Cancel", 1000, false)]
    public void A_large_price_is_asked_for_first(string button, int left, bool paid)
    {
        var heard = new List<bool>();
        Player.SetGoodsCount(Ids.Coin, 1000);
        // The property is read for its effect alone: the question needs screens to open on.
        _ = game.Screens;

        Player.ChangeGoodsCount(Ids.Coin, -999, 0, gift, 0, heard.Add);
        // Nothing is taken while the question stands open; the coins leave only after Ok.
        Assert.Equal(1000, Player.Coins);
        var question = game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!;
        Assert.Equal("Spend 999 coins?", question.Object.Child("Bg/Content")!.Get<Text>()!.Value);
        Assert.Equal(TopBarType.Coin, UITopBar.Instance.CurrentShowType);
        game.Run(1);
        // Paths given to Press start at Root, so it has to be the question before a button is
        // named.
        game.Root = question.Object;
        game.Press($"Bg/Buttons/{button}");
        game.Run(1);

        // Single fails if the callback was silent and also if it answered twice.
        Assert.Equal((left, paid), (Player.Coins, heard.Single()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_question_that_ends_without_payment_is_answered_with_no(bool confirms)
    {
        var heard = new List<bool>();
        Player.SetGoodsCount(Ids.Coin, 1000);
        _ = game.Screens;
        Player.ChangeGoodsCount(Ids.Coin, -999, 0, gift, 0, heard.Add);
        game.Run(1);
        // The coins shrink while the question is open, so even Ok can no longer pay 999. Both that
        // and closing the window without a button must answer false and leave the 5 alone.
        Player.SetGoodsCount(Ids.Coin, 5);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        if (confirms)
            game.Press("Bg/Buttons/Ok");
        else
            game.Screens.HideUI(UIModuleEnum.UIConfirmTips);

        game.Run(1);
        Assert.Equal((5, false), (Player.Coins, heard.Single()));
    }

    [Fact]
    public void Furniture_that_the_player_has_already_is_paid_back_and_told_once()
    {
        // The row must be one the player lacks, or the first gain below would already be paid back
        // and the count at the end would be twice too high.
        var skin = Table.MapSkin.GetAll().Find(row => !Player.HasSkin(row.Id) && row.RepeatedReward.Count > 0)!;
        var won = new Goods(Ids.Skin, 1, skin.Id);
        Player.ChangeGoodsCount(won, gift);
        Assert.True(Player.HasSkin(won));

        Player.ChangeGoodsCount(won, gift);

        Assert.Equal(skin.RepeatedReward.Count, Player.GetGoodsCount(skin.RepeatedReward.Kind));
        // Asking for the exchange uses it up: the first call names the refund, the second finds
        // nothing.
        Assert.Equal(skin.RepeatedReward, CommonUtil.GetExchangeGoods([won])[0]);
        Assert.Empty(CommonUtil.GetExchangeGoods([won]));
    }

    [Fact]
    public void A_dress_or_a_portrait_that_the_player_has_already_is_paid_back()
    {
        var dress = Table.Dress.GetAll().Find(static row => row.RepeatedReward.Count > 0)!;
        var head = Table.Head.GetAll().Find(static row => row.RepeatedReward is { Count: > 0 } && !Player.IsExistProfile(row.Id))!;
        foreach (var (won, price) in ((Goods, Goods)[])[(new(Ids.Avatar, 1, dress.Id), dress.RepeatedReward), (new(Ids.Profile, 1, head.Id), head.RepeatedReward!)])
        {
            Player.ChangeGoodsCount(won, gift);
            // Counted after the first gain, so only the refund for the second is measured,
            // whatever the player owned or was paid before.
            var before = Player.GetGoodsCount(price.Kind);
            Player.ChangeGoodsCount(won, gift);

            Assert.Equal(before + price.Count, Player.GetGoodsCount(price.Kind));
        }
    }

    [Fact]
    public void A_piece_shows_the_chosen_variant_once_its_tasks_are_done()
    {
        var thing = Table.MapObj.GetAll().Find(row => row.SkinId == HallDoor)!;
        // A negative index counts the tasks still open, so with none finished it is minus their
        // number; at 0 the piece stands in its first form.
        Assert.Equal(-thing.TaskIds.Length, Player.GetSkinIndex(HallDoor));

        StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.AddRange(thing.TaskIds);
        Assert.Equal(0, Player.GetSkinIndex(HallDoor));

        // The variant's id is the piece's id followed by three digits: 1001 and 002 give index 2.
        CommonUtil.SetUserInfoSkin(new Goods(Ids.Skin, 1, 1001002));
        Assert.Equal(2, Player.GetSkinIndex(HallDoor));
    }

    [Fact]
    public void Days_without_advertising_are_added_to_those_left()
    {
        var now = SystemClock.ServerTime;
        // For this kind the third argument is a length in seconds. The second gain starts from the
        // end of the first: 86400 + 100 = 86500.
        Player.ChangeGoodsCount(Ids.NoInterstitialAd, 1, 86400, gift);
        Player.ChangeGoodsCount(Ids.NoInterstitialAd, 1, 100, gift);

        Assert.Equal(now + 86500, Player.NoAdExp);
        // The end must lie strictly later than the moment asked about, so 86499 seconds ahead is
        // still quiet and 86500 is not.
        Assert.True(CommonUtil.IsRemovedInterstitialAd(86499));
        Assert.False(CommonUtil.IsRemovedInterstitialAd(86500));
    }

    [Fact]
    public void Quiet_days_that_come_before_the_server_has_told_its_time_are_whole()
    {
        // With a server time of 0 the device clock has to serve. The old end lies ten days back,
        // and the new day must count from now, not from that end.
        SystemClock.SetServerTime(0);
        Player.NoAdExp = SystemClock.Now - 864000;

        Player.ChangeGoodsCount(Ids.NoInterstitialAd, 1, 86400, gift);

        Assert.Equal(SystemClock.Now + 86400, Player.NoAdExp);
    }

    [Fact]
    public void Purchases_count_for_a_week_and_ads_for_a_day()
    {
        game.Loop.Assets.Add("TableJsons/Store.json", """[{"Id": 10012, "Price": 499}, {"Id": 10013}]""");
        var now = SystemClock.ServerTime;
        Player.AddPurchaseProduct(Table.Store.Get(10012));
        Player.AddPurchaseProduct(Table.Store.Get(10013));
        Assert.True(Player.HasPurchase(20012));
        // The last second of the seventh day still counts. Product 10013 has no price and adds
        // nothing to the 499.
        Assert.Equal(499, Player.getPayCountInSevenDays(now + UserInfo.DAY_7_SECONDS));
        Assert.Equal(0, Player.getPayCountInSevenDays(now + UserInfo.DAY_7_SECONDS + 1));

        // With false the call only asks which number the next ad would have; with true it records
        // one. A day later the numbering starts at 1 again.
        Assert.Equal(1, Player.WatchAdCount(AdType.Reward, false));
        Player.WatchAdCount(AdType.Reward, true);
        Assert.Equal(2, Player.WatchAdCount(AdType.Reward, false));
        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.Equal(1, Player.WatchAdCount(AdType.Reward, false));
    }

    [Fact]
    public void A_game_without_ads_is_offered_after_the_third_ad_of_a_day()
    {
        // The calls share one record and run from left to right, so their order is part of the
        // test: the same argument 2 gives true at the fourth call and false after the call with 1.
        bool[] offers = [.. Enumerable.Range(0, 4).Select(_ => Player.TipAdRecord(2)), Player.TipAdRecord(1), Player.TipAdRecord(2), Player.TipAdRecord(0)];

        Assert.Equal([false, false, false, true, true, false, false], offers);
    }

    [Fact]
    public void Every_change_of_a_currency_is_reported_with_what_caused_it()
    {
        var module = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, module);
        // Changed before reports go out, so it must not be heard; it only brings the stock to 1,
        // which makes the reported new number 51.
        Player.ChangeGoodsCount(Ids.Coin, 1, 0, gift);
        module.Begin();

        Player.ChangeGoodsCount(Ids.Coin, 50, 0, gift, Const.GMSource);

        var (name, report) = Assert.Single(module.Heard);
        Assert.Equal(("Resources", "9", "1", "2", "51", "50", "1"), (name, report["Action"].Text, report["V1"].Text, report["source"].Text,
            report["NewNum"].Text, report["ChangeNum"].Text, report["CurrentLevel"].Text));
    }

    [Fact]
    public void The_platform_takes_every_report_that_the_game_can_send()
    {
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, new DataModule());
        ZQDSdk.init("app", "key", "AVST");
        // Methods are found by the start of their name, so a new log or track method is covered
        // without a change here. An exception inside one comes out of Invoke and fails the test.
        foreach (var report in typeof(ZQDSdk).GetMethods(BindingFlags.Public | BindingFlags.Static).Where(static call => call.Name.StartsWith("log") || call.Name.StartsWith("track")))
        {
            var values = report.GetParameters().Select(static value => value.ParameterType == typeof(string) ? "" : value.ParameterType.IsValueType ? Activator.CreateInstance(value.ParameterType) : null);
            report.Invoke(null, [.. values]);
        }
    }
}

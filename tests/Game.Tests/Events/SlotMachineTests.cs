/*
 * Checks two slot machines: the local one, reached as Dial, and the penny reels of
 * SlotMachineCoinLogic. The constructor prepares storage, level and local activities in that
 * order, and xUnit builds the class anew for each test, so a test starts with its free turn
 * unused. Some tests call the logic directly and compare balances; others open the screen, press
 * its buttons and run the game until the prize is up. Goods counts in DataManager.userInfo are
 * what both ways have in common.
 */
using Petalwheel.Events;
using Petalwheel.Sdk;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Events;

public sealed class SlotMachineTests : IDisposable
{
    /// <summary>
    /// Goods id of what a turn costs once the free one is gone. A new player has none, so a second
    /// Spin returns null until a test grants some.
    /// </summary>
    const int Token = 164;

    readonly TestGame game = new();

    public SlotMachineTests()
    {
        StorageManager.Instance.Init();
        DataManager.userInfo.Level = 25;
        LocalActivityManager.Instance.UpdateActivity();
    }

    static ISlotMachine Dial => LocalActivityManager.Instance.LocalSlotMachineActivityLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_is_led_to_the_turn_that_costs_nothing_once_and_finds_something_rare()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        GuideMananger.Instance.Init();
        game.Show("SlotMachine/UILocalSlotMachines");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.TurnTo(UIModuleEnum.UIGuide);
        game.Run(1);
        // The hint's own button makes the turn, so the free one is gone afterwards.
        game.Press("GuideButton");
        Assert.False(Dial.IsFree);
        // What was won is recorded in ActivityData under the row's id; one of the recorded rows
        // has to be of the guide's group.
        Assert.Contains(Dial.Rows.Where(static row => row.Group == Table.GameConst.GuideSlotGroup), row => Dial.ActivityData!.ContainsKey(row.Id));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        game.Screens.HideAllUI(immediately: true);
        Assert.Equal((0, true), (GuideMananger.Instance.CurentGoupId, GuideMananger.Instance.HasGuideId(10009)));

        // A day later the turn is free again, but the hint stays away because guide 10009 is
        // stored as seen.
        game.DeviceTime += TimeSpan.FromDays(1);
        game.Show("SlotMachine/UILocalSlotMachines");
        game.Run(1);
        Assert.Equal((true, false), (Dial.IsFree, game.Screens.IsUIVisible(UIModuleEnum.UIGuide)));
    }

    [Fact]
    public void One_spin_is_free_and_the_others_cost_a_token()
    {
        Assert.Equal(Table.GameConst.GuideSlotGroup, Dial.Spin()!.Value.Row.Group);
        Assert.Equal((false, null), (Dial.IsFree, Dial.Spin()));

        DataManager.userInfo.SetGoodsCount(Token, 1);
        Assert.NotNull(Dial.Spin());
        Assert.Equal(0, DataManager.userInfo.GetGoodsCount(Token));
    }

    [Fact]
    public void A_turn_costs_nothing_from_the_moment_on_at_which_its_button_says_so()
    {
        Assert.NotNull(Dial.Spin());
        // The token is there to be missed: if the button said "free" a moment too early, the press
        // would take it and leave 0. Without one, a wrong charge could not be noticed.
        DataManager.userInfo.SetGoodsCount(Token, 1);
        game.DeviceTime += TimeSpan.FromSeconds(Table.GameConst.SlotMachineResetTime - 3);
        game.Show("SlotMachine/UILocalSlotMachines");
        game.RunUntil(() => game.Find("Once/Free").Active, "the free turn");
        game.Press("Once");
        Assert.Equal(1, DataManager.userInfo.GetGoodsCount(Token));
    }

    [Fact]
    public void Reports_tell_for_which_spin_tokens_go_and_prizes_come()
    {
        var reports = new Reports();
        // The listener has to be in place before the first spin, or that spin's report would be
        // lost.
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        // Ten tokens cover all three turns: the first is free, the second takes one, and the
        // remaining nine are enough for ten spins at once.
        DataManager.userInfo.SetGoodsCount(Token, 10);
        Assert.NotNull(Dial.Spin());
        Assert.NotNull(Dial.Spin());
        Assert.Equal(10, Dial.SpinTen().Count);
        Assert.Equal(["1", "2", "3"], reports.Of(nameof(TableBI.SlotMachine), "type"));
        // Only types 2 and 3 report tokens, since the free turn takes none.
        Assert.Equal(["2", "3"], reports.Heard.Where(static report => report.Name == nameof(TableBI.Goods) && report.Values["GoodsId"].Text == $"{Token}")
            .Select(static report => report.Values["V2"].Text));
    }

    [Fact]
    public void Ten_spins_hold_something_rare_and_nothing_that_is_owned_comes_twice()
    {
        var dress = Dial.Rows.First(static row => row.IsExchange);
        // The draws vary, so one round would prove little. Tokens are set to nine again each time,
        // enough for exactly one SpinTen.
        for (var round = 0; round < 20; round++)
        {
            DataManager.userInfo.SetGoodsCount(Token, 9);
            // Both values must be read before the spins, which change them. If the dress was owned
            // by then, each time it is drawn in this round it must come exchanged.
            var (points, owned) = (Dial.Points, CommonUtil.IsExistGoods(dress.Reward));
            var prizes = Dial.SpinTen();
            Assert.Equal(10, prizes.Count);
            Assert.Contains(prizes, static prize => prize.Row.Group == Table.GameConst.SlotTenAwardGroup);
            Assert.Equal(prizes.Where(static prize => prize.Given.Kind == Dial.CurrencyType).Sum(static prize => prize.Given.Count), Dial.Points - points);
            Assert.All(prizes.Where(prize => owned && prize.Row == dress), static prize => Assert.True(prize.IsExchanged));
        }
    }

    [Fact]
    public void The_shop_takes_points_once_for_what_can_be_had_once()
    {
        var dress = Dial.Rows.First(static row => row.IsExchange);
        // Prices are negative counts. With a price of -100 this gives 201 points: the first
        // purchase leaves 101, so the second is refused because the dress is owned and not for
        // want of points.
        DataManager.userInfo.SetGoodsCount(Dial.CurrencyType, -dress.Price.Count * 2 - 1);
        Assert.Equal((true, false), (Dial.Buy(dress), Dial.Buy(dress)));
        Assert.Equal(-dress.Price.Count - 1, Dial.Points);
    }

    [Fact]
    public void The_reels_stop_and_show_what_was_won()
    {
        game.Show("SlotMachine/UILocalSlotMachines");
        game.Press("Once");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
        Assert.False(game.Loop.InputBlocks.Any);
        // The free turn is used and there are no tokens, so this press can only bring the offer to
        // exchange. It also shows that the buttons work again once the reels have stopped.
        game.Press("Once");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmExchangeTip));
    }

    [Fact]
    public void Each_spin_of_the_penny_reels_is_bought_once_and_pays_what_it_promises()
    {
        var pennies = ActivityManager.Instance.SlotMachineCoinLogic;
        EventRehearsal.Begin(pennies);
        Coins = 5;
        Assert.False(pennies.Buy(out _));

        Coins = 5000;
        foreach (var row in GMTable.SlotMachineCoin.GetAll())
        {
            var before = Coins;
            Assert.True(pennies.Buy(out var result));
            // Max itself is never paid, while InRange includes both ends, hence the 1 taken off.
            Assert.InRange(result, row.Min, row.Max - 1);
            // The price is negative in the table and comes off as a positive amount. From 5000
            // coins, a price of -50 and a result of 80 leave 5030.
            Assert.Equal(before - Math.Abs(row.Price.Count) + result, Coins);
        }

        // The tuple is evaluated from left to right: with every row bought, one more purchase
        // fails, and then IsFinish is read.
        Assert.Equal((false, true), (pennies.Buy(out _), pennies.IsFinish));
    }

    static int Coins { get => DataManager.userInfo.GetGoodsCount(Table.GoodsId.Coin); set => DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, value); }
}

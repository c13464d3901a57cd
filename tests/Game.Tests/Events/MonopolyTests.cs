using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

public sealed class MonopolyTests : IDisposable
{
    readonly TestGame game = new();

    public MonopolyTests()
    {
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Walk);
        Walk.IsSameDay();
    }

    static MonopolyActivityLogic Walk => ActivityManager.Instance.MonopolyActivityLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_throw_costs_a_die_leads_on_and_gives_what_lies_there()
    {
        Assert.NotNull(Walk.Throw());
        Assert.Null(Walk.Throw());

        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Dice, 300);
        for (var turn = 0; turn < 200; turn++)
        {
            var (place, isDoubled, dice, held) = (Walk.CurrStep, Walk.DoubleRewardTimes > 0, Walk.Dices, Held());
            var thrown = Walk.Throw()!.Value;
            Assert.Equal((place + thrown.Number) % MonopolyActivityLogic.Tiles.Count, Walk.CurrStep);
            if (thrown is { Kind: TileKind.Plain, Reward: { } reward } && reward.Kind != Table.GoodsId.Dice)
            {
                Assert.Equal(dice - 1, Walk.Dices);
                Assert.Equal(reward.Count, Held(reward.Kind) - held[reward.Kind]);
                Assert.Equal(Table.string2Triangle_int_int_int(thrown.Tile.Award).Count * (isDoubled ? 2 : 1), reward.Count);
            }
        }
    }

    [Fact]
    public void Levels_bring_dice_three_times_a_day_and_the_next_day_a_free_throw()
    {
        for (var level = 30; level < 55; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        Assert.Equal(6, Walk.Dices);
        Walk.Throw();
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        Walk.IsSameDay();
        Assert.Equal((1, 6), (Walk.FreeDices, Walk.Dices));
    }

    [Fact]
    public void The_pebble_shop_sells_each_thing_as_often_as_it_says()
    {
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Jetton, 500);
        var clovers = Walk.Offers().First(static offer => offer.Reward.Kind == 9);
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => clovers.Buy()));
        Assert.Equal(500 - 3 * clovers.Price, DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton));
        Assert.True(Walk.Offers().First(offer => offer.Id == clovers.Id).IsGone);
    }

    [Fact]
    public void Comma_walks_and_the_board_is_free_again()
    {
        _ = game.Screens;
        Walk.Show();
        game.RunUntil(() => game.Screens.GetUI("UIActivityEntry") is { m_CurrentStage: UILifeCircle.ShowEnd }, "the board");
        game.TurnTo("UIActivityEntry");
        game.Press("Pages/Viewport/Content/UIMonopoly/Throw");
        Assert.True(game.Loop.InputBlocks.Any);
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the walk");
        Assert.Equal(0, Walk.FreeDices);
    }

    static int Held(int goods) => DataManager.userInfo.GetGoodsCount(goods);

    static Dictionary<int, int> Held() => Table.Goods.GetAll().ToDictionary(static goods => goods.Id, static goods => Held(goods.Id));
}

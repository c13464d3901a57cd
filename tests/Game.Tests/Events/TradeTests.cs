/*
 * Checks how a trade run starts, how it survives a restart, and how a collected total reports its
 * changes. The first test drives the activity through its ITrade view and the activity manager;
 * the second needs only a lone item record and the event dispatcher. Each test has its own
 * TestGame, closed by Dispose.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

/// <summary>The trade that the server schedules, with the rows that it sends.</summary>
public sealed class TradeTests : IDisposable
{
    readonly TestGame game = new();

    static TradeActivityLogic Swap => ActivityManager.Instance.TradeActivity;
    static ITrade Trade => Swap;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_run_begins_with_nothing_left_over_and_goes_on_after_a_restart_with_what_was_collected()
    {
        StorageManager.Instance.Init();
        // Thirty pieces are in stock before the run, yet Held must be 0 once it has begun.
        DataManager.userInfo.SetGoodsCount(151, 30);
        EventRehearsal.Begin(Swap);
        Assert.Equal((0, 4, true), (Trade.Held, Swap.Collect.ToCollectNum, Swap.Collect.IsOpen));

        DataManager.userInfo.SetGoodsCount(151, 9);
        Assert.True(Trade.AddAwardNode(Trade.Rows[0]));
        ActivityManager.Refresh();
        Assert.False(Swap.IsShow);
        ActivityManager.Instance.RequestActy();
        // Of the 9 pieces set above, 1 is still held, and only the first row counts as taken.
        Assert.Equal((1, true, false), (Trade.Held, Trade.IsExist(Trade.Rows[0]), Trade.IsExist(Trade.Rows[1])));
    }

    [Fact]
    public void Whoever_wants_to_know_hears_of_each_change_of_what_was_collected()
    {
        StorageManager.Instance.Init();
        List<(int, int)> heard = [];
        EventDispatcher.AddEventListener(EventKey.MainLevelChange, (before, now) => heard.Add((before, now)));
        var seeds = new Acty_TradeItemInfo(EventKey.MainLevelChange) { TotalCollect = 4 };
        // Setting 4 over 4 must stay silent, so three assignments give just two pairs. The
        // listener is added before the record is made, so it also hears the step from 0 to 4.
        seeds.TotalCollect = 4;
        seeds.TotalCollect = 9;
        Assert.Equal([(0, 4), (4, 9)], heard);
    }
}

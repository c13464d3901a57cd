/*
 * Checks the daily card of a seven-day event: one claim a day, no catching up, and something else
 * in place of what the player already owns. Begin starts a run on its first day, the tests move
 * the server time on, and Claimed measures what a claim adds.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class PostcardTests
{
    const int Day = 86400, Wallpaper = 500002;

    static DailySignActivityLogic Cards => ActivityManager.Instance.DailySignActivityLogic;

    [Fact]
    public void Each_day_gives_its_own_card_once_and_a_missed_one_is_gone()
    {
        using var game = Begin();
        Assert.Equal(30, Claimed(1));
        Assert.Equal(0, Claimed(1));

        // Two days on, the third card is due. The second one stays unclaimed, and a further claim
        // brings nothing.
        SystemClock.SetServerTime(SystemClock.ServerTime + 2 * Day);
        Assert.Equal(1, Claimed(102));
        Assert.False(Cards.IsClaimed(GMTable.DailySign.Get(2)!));
        Assert.Equal(0, Claimed(3));
    }

    [Fact]
    public void What_the_player_has_already_is_replaced()
    {
        using var game = Begin();
        DataManager.userInfo.ChangeGoodsCount(401, 1, Wallpaper, []);
        SystemClock.SetServerTime(SystemClock.ServerTime + 6 * Day);
        Assert.Equal(15, Claimed(5));
    }

    [Fact]
    public void What_the_card_does_not_replace_is_paid_back_by_the_wallet()
    {
        using var game = Begin();
        DataManager.userInfo.ChangeGoodsCount(401, 1, Wallpaper, []);
        SystemClock.SetServerTime(SystemClock.ServerTime + 6 * Day);
        // With the replacement emptied, the wallpaper already owned has to turn into 150 of goods
        // 1.
        DailySignActivityLogic.Today!.RepeatReward.Clear();
        Assert.Equal(150, Claimed(1));
    }

    [Fact]
    public void Each_run_ends_with_another_wallpaper()
    {
        using var game = Begin();
        Assert.Equal(Wallpaper, LastCard());
        // The table follows the current run, so card 7 is read again after the second run has
        // begun.
        EventRehearsal.Begin(Cards, days: 7, run: 2);
        Assert.Equal(200006, LastCard());

        static int LastCard() => GMTable.DailySign.Get(7)!.Reward[0].Item;
    }

    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Cards, days: 7);
        return game;
    }

    /// <summary>How many goods of a kind today's card brings.</summary>
    static int Claimed(int goods)
    {
        // The difference is taken, so goods owned beforehand do not count and a refused claim
        // gives 0.
        var before = DataManager.userInfo.GetGoodsCount(goods);
        Cards.Claim();
        return DataManager.userInfo.GetGoodsCount(goods) - before;
    }
}

/*
 * Plays level 20 round by round through a TestGame and checks the save, the coins and the flowers
 * along the way. The constructor prepares the storage first, since the tests read static managers
 * that live on it. Solve then finishes one board and waits for the next, while Round and Counted
 * read the live state that the assertions compare.
 */
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Modes;

public sealed class RoundsTests : IDisposable
{
    const int Level = 20;

    readonly TestGame game = new();

    public RoundsTests()
    {
        StorageManager.Instance.Init();
        LevelManager.MainSerialLevelsStorage.AlreadlyTip = true;
    }

    static int Round => LevelManager.MainSerialLevelsStorage.CurLevelID;

    /// <summary>The flowers over the board.</summary>
    int Counted => int.Parse(game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/Flowers/Text")!.Value);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_last_round_wins_the_level_and_pays_it()
    {
        var rounds = Table.LevelDegree.Get(Level)!.LevelGroup;
        game.EnterLevel(Level);
        var coins = DataManager.userInfo.Coins;
        foreach (var round in rounds)
        {
            // Checked before each board: the round moves on, while level and coins must stay as
            // they were until the last round is won.
            Assert.Equal((Level, round, coins), (StorageManager.User.Level, Round, DataManager.userInfo.Coins));
            Solve();
        }

        // A level without a gift adds 0 here. The award and the gift are summed because both reach
        // the same purse.
        var gift = LevelGift.Of(Level)?.Goods.Where(static goods => goods.Kind == Table.GoodsId.Coin).Sum(static goods => goods.Count) ?? 0;
        Assert.Equal((Level + 1, coins + LevelManager.CurCoinAward!.Count + gift), (StorageManager.User.Level, DataManager.userInfo.Coins));
    }

    [Fact]
    public void The_flowers_of_all_rounds_are_counted_together_and_paid_with_the_level()
    {
        SystemClock.SetServerTime(1_800_000_000);
        ActivityManager.Instance.BuffRewardLogic.Init();
        game.EnterLevel(Level);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        var owned = DataManager.userInfo.GetGoodsCount(Table.GoodsId.Flower);
        Solve();
        var grown = Counted;
        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);
        // The board was left and entered again, so the count has to come back with the saved
        // progress.
        Assert.Equal(grown, Counted);

        while (!game.Play.isComplete)
            Solve();

        game.Run(2);
        Assert.True(Counted > grown && grown > 0);
        // The purse gains twice what the counter shows: 7 counted flowers would add 14.
        Assert.Equal(2 * Counted, DataManager.userInfo.GetGoodsCount(Table.GoodsId.Flower) - owned);
    }

    [Fact]
    public void A_player_who_leaves_goes_on_in_the_same_round()
    {
        game.EnterLevel(Level);
        Solve();
        // Taken after the first Solve, so a return to the first round would fail both assertions
        // below.
        var (round, word) = (Round, game.Play.GetAllWords()[0].answer);
        game.Spell(word);
        game.Play.ExitLevel();
        game.Arrive();
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(0.5);

        Assert.Equal(round, Round);
        Assert.Equal([word], game.Play.GetAllWords().Where(static one => one.hasFind).Select(static one => one.answer));
    }

    /// <summary>Solves a board and waits for the next one.</summary>
    void Solve()
    {
        game.SpellEveryAnswer();
        // After the last board no other follows, so waiting would never end well. A solved board
        // has no cells left, which is why a positive count marks the new one.
        if (!game.Play.isComplete)
            game.RunUntil(() => game.Play.RemainCellCount > 0 && !game.Loop.InputBlocks.Any, "the next round");
    }
}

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

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_last_round_wins_the_level_and_pays_it()
    {
        var rounds = Table.LevelDegree.Get(Level)!.LevelGroup;
        game.EnterLevel(Level);
        var coins = DataManager.userInfo.Coins;
        foreach (var round in rounds)
        {
            Assert.Equal((Level, round, coins), (StorageManager.User.Level, Round, DataManager.userInfo.Coins));
            Solve();
        }

        var gift = LevelGift.Of(Level)?.Goods.Where(static goods => goods.Kind == Table.GoodsId.Coin).Sum(static goods => goods.Count) ?? 0;
        Assert.Equal((Level + 1, coins + LevelManager.CurCoinAward!.Count + gift), (StorageManager.User.Level, DataManager.userInfo.Coins));
    }

    [Fact]
    public void A_player_who_leaves_goes_on_in_the_same_round()
    {
        game.EnterLevel(Level);
        Solve();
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
        if (!game.Play.isComplete)
            game.RunUntil(() => game.Play.RemainCellCount > 0 && !game.Loop.InputBlocks.Any, "the next round");
    }
}

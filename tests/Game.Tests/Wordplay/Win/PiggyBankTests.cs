using Petalwheel.Shop;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Win;

public sealed class PiggyBankTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>There is room for 100 coins, and a level brings 40.</summary>
    [Theory]
    [InlineData(0, 40)]
    [InlineData(70, 30)]
    [InlineData(100, null)]
    public void A_won_level_fills_the_piggy_bank_before_its_win_is_shown(int before, int? gain)
    {
        game.Loop.Assets.Add("TableJsons/PiggyBank.json", """[{"Id": 1, "RemainTime": 1000, "TriggerLevel": 1, "RewardCoinList": "50,100"}]""");
        game.EnterLevel(2);
        Assert.Equal(1, CommonUtil.IsOpenedPiggyBank());
        StorageManager.User.PiggyBankCoin = before;

        game.SpellEveryAnswer();
        Assert.Equal(before + (gain ?? 0), StorageManager.User.PiggyBankCoin);
        game.RunUntil(() => game.Screens.UIModulesList.Exists(static screen => screen is UIGetPiggyBankCoin or GameWinNew), "what follows the board");
        if (gain is not null)
        {
            var pig = Assert.IsType<UIGetPiggyBankCoin>(game.Screens.UIModulesList[^1]);
            Assert.Equal($"+{gain}", pig.Object.Child<Text>("Bg/Count")!.Value);
            game.RunUntil(() => game.Screens.UIModulesList.Exists(static screen => screen is GameWinNew), "the win");
        }

        Assert.IsType<GameWinNew>(game.Screens.UIModulesList[^1]);
    }
}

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
        game.Loop.Assets.Classes.Add(typeof(Pig));
        game.Loop.Assets.Add("UIs/FunctionUIs/PiggyBank/UIGetPiggyBankCoin.xml", """<Screen class="Pig"/>""");
        game.Loop.Assets.Add("TableJsons/PiggyBank.json", """[{"Id": 1, "RemainTime": 1000, "TriggerLevel": 1, "RewardCoinList": "50,100"}]""");
        game.EnterLevel(2);
        Assert.Equal(1, CommonUtil.IsOpenedPiggyBank());
        StorageManager.User.PiggyBankCoin = before;

        game.SpellEveryAnswer();
        Assert.Equal(before + (gain ?? 0), StorageManager.User.PiggyBankCoin);
        game.RunUntil(() => game.Screens.UIModulesList.Exists(static screen => screen is Pig or GameWinNew), "what follows the board");
        if (gain is not null)
        {
            var pig = Assert.IsType<Pig>(game.Screens.UIModulesList[^1]);
            Assert.Equal(gain, pig.Gain);
            pig.GoOn!();
        }

        Assert.IsType<GameWinNew>(game.Screens.UIModulesList[^1]);
    }

    public sealed class Pig : BaseUI
    {
        public int? Gain { get; private set; }
        public Action? GoOn { get; private set; }

        protected override void InitData(object?[] objs) => (Gain, GoOn) = (objs[0] as int?, objs[1] as Action);
    }
}

/*
 * Plays the piggy bank's screen and the pop-up for coins that drop into it. The constructor puts a
 * table with a single bank in place before storage and purchaser start, so steps, time and minimum
 * are known to the tests. A test sets the coins held, opens the screen and compares what it shows,
 * or pays and follows the coins to the counter.
 */
using Petalwheel.Shop;

namespace Petalwheel.Tests.Shop;

public sealed class PiggyScreenTests : IDisposable
{
    readonly TestGame game = new();

    public PiggyScreenTests()
    {
        game.Loop.Assets.Add("TableJsons/PiggyBank.json",
            """[{"Id": 1, "StoreId": 31, "TriggerLevel": 1, "RemainTime": 1000, "RewardCoinList": "100,300,500", "MinCollectCoin": 100, "Des": "One,Two,Three"}]""");
        StorageManager.Instance.Init();
        Purchaser.Init();
        game.Loop.Purchases.Decide = _ => true;
        // Guards the setup: without a current bank the tests below would have nothing to open.
        Assert.NotNull(PiggyBank.Current);
    }

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(50, 0, 0.09f, false)]
    [InlineData(250, 1, 0.45f, true)]
    [InlineData(350, 2, 0.7f, true)]
    [InlineData(900, 3, 1, true)]
    public void It_marks_the_step_that_the_coins_have_reached(int coins, int marked, float share, bool canBuy)
    {
        StorageManager.User.PiggyBankCoin = coins;
        var bank = game.Show<UIPiggyBank>(UIModuleEnum.UIPiggyBank).Object;

        // Only the highest step reached is lit. With steps at 100, 300 and 500, 250 coins light
        // step 1 and 350 light step 2, while 50 light none.
        Assert.Equal(marked == 0 ? [] : [marked], Enumerable.Range(1, 3).Where(step => bank.Child($"Bg/Bar/Steps/Step{step}/Reached")!.Active));
        Assert.Equal(share, bank.Child<Slider>("Bg/Bar")!.Value, 0.001f);
        // The button wakes at MinCollectCoin, 100, so 50 coins leave it grey.
        Assert.Equal(canBuy, !bank.Child<Button>("Bg/Buy")!.Greyed);
    }

    [Fact]
    public void What_it_held_flies_to_the_counter_and_the_bank_goes()
    {
        StorageManager.User.PiggyBankCoin = 350;
        var bank = game.Show<UIPiggyBank>(UIModuleEnum.UIPiggyBank);
        game.Press("Bg/Buy");
        game.Run(0.1);
        // The coins belong to the player at once, but the counter still shows 0 until they have
        // flown there.
        Assert.Equal((1350, 0), (Player.Coins, Player.ShowCoin));

        game.RunUntil(() => !game.Screens.IsUIVisible(bank), "the bank to go");
        Assert.Equal((1350, 0), (Player.ShowCoin, game.Screens.MaskCount));
        Assert.Null(PiggyBank.Current);
    }

    [Fact]
    public void A_bank_that_runs_out_while_its_price_is_looked_at_still_pays()
    {
        // With no Decide the payment stays open until Answer is called, which leaves time for the
        // bank to run out.
        game.Loop.Purchases.Decide = null;
        StorageManager.User.PiggyBankCoin = 350;
        game.Show(UIModuleEnum.UIPiggyBank);
        game.Press("Bg/Buy");
        // 2000 seconds exceed the bank's RemainTime of 1000, yet the 350 coins held must still be
        // paid.
        game.DeviceTime += TimeSpan.FromSeconds(2000);
        game.Run(2);
        game.Loop.Purchases.Answer(true);
        game.Run(0.1);
        Assert.Equal(1350, Player.Coins);
    }

    [Fact]
    public void Coins_are_seen_to_drop_and_the_way_goes_on()
    {
        var isNext = false;
        _ = game.Screens;
        UIGetPiggyBankCoin.Open(40, () => isNext = true);
        // The callback must wait until the pop-up has gone, not fire on opening.
        Assert.False(isNext);
        game.RunUntil(() => isNext, "the pop-up to go by itself");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGetPiggyBankCoin));
    }
}

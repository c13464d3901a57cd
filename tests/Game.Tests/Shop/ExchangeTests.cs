/*
 * Plays the exchange screens, where the player trades coins or other goods for a scarcer one.
 * xUnit builds the class anew for each case, so a case starts with its own TestGame and freshly
 * initialised storage. A test fills the purse through Player, opens a screen, presses its buttons
 * and lets game time run. It then reads the purse and the visible screens, because a trade must
 * change both.
 */
using Petalwheel.DevTools;
using Petalwheel.Shop;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Shop;

public sealed class ExchangeTests : IDisposable
{
    const int StoryPack = 501;

    readonly TestGame game = new();

    public ExchangeTests() => StorageManager.Instance.Init();

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Coins_become_clovers_after_a_question()
    {
        Player.SetGoodsCount(Table.GoodsId.Coin, 250);
        var exchange = game.Show<UIExchangeOrnament>(UIModuleEnum.UIExchangeOrnament);
        game.Press("Bg/Little/Exchange");
        game.Run(1);
        // The first press has only raised the question, so the purse must still be full here.
        Assert.Equal(250, Player.Coins);

        game.TurnTo(UIModuleEnum.UIConfirmTips);
        Assert.Equal("Trade 200 coins for 10 clovers?", game.TextOf("Bg/Content"));
        game.Press("Bg/Buttons/Ok");
        game.Run(0.1);
        Assert.Equal((50, 10), (Player.Coins, Player.GetGoodsCount(Table.GoodsId.Ornament)));
        Assert.True(game.Screens.IsUIVisible(exchange));
    }

    [Fact]
    public void A_slow_double_click_on_a_price_does_not_answer_the_question_that_it_brings()
    {
        Player.SetGoodsCount(Table.GoodsId.Coin, 900);
        game.Show(UIModuleEnum.UIExchangeOrnament);
        game.Run(0.5);
        // The point is taken once, before the question covers the button, so the later presses
        // land on the same spot whatever lies on top by then.
        var price = game.Find("Bg/Large/Exchange").Box.StageCenter;
        game.PressAt(price);
        game.Run(0.4);
        game.PressAt(price);
        game.Run(1);
        Assert.Equal(900, Player.Coins);

        // The question is still open after the early second press. A third press at the same
        // point, a second later, does answer it and spends all 900.
        game.PressAt(price);
        game.Run(1);
        Assert.Equal(0, Player.Coins);
    }

    /// <summary>One is missing, and bought here.</summary>
    [Theory]
    [InlineData(TopBarType.WishingCOINS, UIModuleEnum.UIExchangeWishingCOINS, "Bg/Little/Exchange")]
    [InlineData(TopBarType.Renovation, "Activity/Renovation/UIExchangeRenovation", "Bg/Little/Exchange")]
    [InlineData(TopBarType.Key, "Activity/KeyChallenge/UIBuyKeyTip", "Bg/Buy")]
    [InlineData(TopBarType.Crown, "Shop/UIExchangeVioletStar", "Bg/Little/Exchange")]
    public void Who_has_enough_for_all_that_is_left_is_sold_no_more(TopBarType counter, string shop, string price)
    {
        _ = game.Screens;
        Gallery.Open(shop);
        game.Run(1);
        var currency = Currencies.Of(counter)!;
        // One short of what is wanted: if 12 were wanted, the player would start with 11, and a
        // single purchase would reach the limit.
        Player.SetGoodsCount(currency.Id, currency.Wanted!() - 1);
        // The four cases share this body, so coins and ACoins are both stocked before the price is
        // pressed.
        Player.SetGoodsCount(Table.GoodsId.Coin, 100);
        Player.ACoins = 20;
        game.TurnTo(shop);
        game.Press(price);
        game.Run(1);
        // Not each of these shops has to ask first, so the question is answered only when it is
        // showing.
        if (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips))
            game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();

        game.Run(1);
        Assert.Equal((true, false), (Player.GetGoodsCount(currency.Id) >= currency.Wanted(), game.Screens.IsUIVisible(shop)));

        // Opening the shop again must fail and bring the tip instead, so the limit holds at the
        // door as well as after a purchase.
        game.Screens.ShowUI(shop);
        Assert.Equal((false, true), (game.Screens.IsUIVisible(shop), game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip)));
    }

    [Theory]
    [InlineData(UIModuleEnum.UIExchangeOrnament, "Coin")]
    [InlineData(UIModuleEnum.UIExchangeVioletStar, "Green")]
    public void Who_has_too_little_is_led_to_where_it_is_sold(string screen, string tab)
    {
        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, StoryPack, []);
        game.Show(screen);
        game.Press("Bg/Large/Exchange");
        game.Run(0.1);
        Assert.True(game.Screens.GetUI(UIModuleEnum.UIShop)!.Object.Child($"Tabs/{tab}/Select")!.Active);
    }
}

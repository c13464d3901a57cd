using Petalwheel.Shop;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Shop;

public sealed class ExchangeTests : IDisposable
{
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
        Assert.Equal(250, Player.Coins);

        game.TurnTo(UIModuleEnum.UIConfirmTips);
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
        var price = game.Find("Bg/Large/Exchange").Box.StageCenter;
        game.PressAt(price);
        game.Run(0.4);
        game.PressAt(price);
        game.Run(1);
        Assert.Equal(900, Player.Coins);

        game.PressAt(price);
        game.Run(1);
        Assert.Equal(0, Player.Coins);
    }

    [Theory]
    [InlineData(UIModuleEnum.UIExchangeOrnament, "Coin")]
    [InlineData(UIModuleEnum.UIExchangeVioletStar, "Green")]
    public void Who_has_too_little_is_led_to_where_it_is_sold(string screen, string tab)
    {
        game.Show(screen);
        game.Press("Bg/Large/Exchange");
        game.Run(0.1);
        Assert.True(game.Screens.GetUI(UIModuleEnum.UIShop)!.Object.Child($"Tabs/{tab}/Select")!.Active);
    }
}

using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Shop;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Shop;

public sealed class FestivalGiftTests : IDisposable
{
    const int Day = SystemClock.secondsOfDay, Tide = 51, Rain = 52, Swap = 56, Snow = 61, SnowEvent = 1700101;

    readonly TestGame game = new();

    public FestivalGiftTests()
    {
        StorageManager.Instance.Init();
        game.Root = game.Screens.Object;
        Purchaser.Init();
        game.Loop.Purchases.Decide = static _ => true;
        Gifts.Init();
    }

    static FestivalLimitGiftLogic Gifts => ActivityManager.Instance.FestivalLimitGiftLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_gift_goes_after_its_time_or_when_it_is_bought_and_comes_again_after_a_rest()
    {
        Assert.False(IsOffered(Rain));
        DataManager.userInfo.Level = 20;
        Assert.True(IsOffered(Rain));
        Pass(Day + 1);
        Assert.False(IsOffered(Rain));
        Pass(5 * Day);
        Assert.True(IsOffered(Rain));

        Buy(Rain);
        Assert.False(IsOffered(Rain));
        Pass(4 * Day);
        Assert.False(IsOffered(Rain));
        Pass(Day + 1);
        Assert.True(IsOffered(Rain));
    }

    [Fact]
    public void Coins_buy_emeralds_once_a_day()
    {
        DataManager.userInfo.Level = 100;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 1000);
        Assert.True(IsOffered(Swap));
        Buy(Swap);
        Assert.Equal((600, 15, false), (DataManager.userInfo.Coins, DataManager.userInfo.GetGoodsCount(Table.GoodsId.ACoin), IsOffered(Swap)));
        Pass(Day);
        Assert.True(IsOffered(Swap));
    }

    [Fact]
    public void A_gift_of_a_festival_is_sold_twice_and_ends_with_it()
    {
        DataManager.userInfo.Level = 30;
        Assert.False(IsOffered(Snow));
        SystemClock.SetServerTime(SystemClock.Now);
        ServerDataManager.activityInfo.Add(new ActivityItem(SnowEvent, (int)ActivityId.BattlePass, SystemClock.ServerTime - 1, Day));
        Assert.True(IsOffered(Snow));
        Buy(Snow);
        Assert.True(IsOffered(Snow));
        Buy(Snow);
        Assert.False(IsOffered(Snow));
    }

    [Fact]
    public void An_offer_opens_by_itself_once_a_level_is_won_one_a_day_and_a_purchase_closes_it()
    {
        DataManager.userInfo.Level = 30;
        Visit();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));

        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 29, 30);
        Visit();
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));
        Assert.False(Gifts.PopGift());
        game.TurnTo(UIModuleEnum.UIGiftLimit);
        game.Press("Bg/Buy");
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));
        Assert.Equal(800, DataManager.userInfo.Coins);
        Pass(30 * Day);
        Assert.False(IsOffered(Tide));
    }

    void Visit()
    {
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        PopStackManager.Instance.Pop();
        game.Run(1);
    }

    static bool IsOffered(int product)
    {
        Gifts.LoadData();
        return Gifts.GetShowGifts.Any(gift => gift.Product.Id == product);
    }

    void Buy(int product)
    {
        Purchaser.Buy(product);
        game.Run(0.1);
    }

    void Pass(int seconds) => game.DeviceTime += TimeSpan.FromSeconds(seconds);
}

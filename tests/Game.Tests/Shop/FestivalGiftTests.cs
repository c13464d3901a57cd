/*
 * Follows the limited gifts from offer to purchase, expiry and return. IsOffered asks the gift
 * logic what it would show now, Buy sends a product through the purchaser, and Pass moves the
 * device clock. Tests about festivals also set the server time, since an activity's start is
 * reckoned from it. Visit plays a return to the map, which is when an offer may open by itself.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Shop;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Shop;

public sealed class FestivalGiftTests : IDisposable
{
    /// <summary>
    /// The two-digit numbers are product ids, as Buy and IsOffered take them. SnowEvent is the id
    /// of an activity, and SnowEvent + 1 serves as its next run.
    /// </summary>
    const int Day = SystemClock.secondsOfDay, Tide = 51, Rain = 52, Snow = 61, SnowEvent = 1700101;

    const string Page = "UISnowParcel", List = nameof(UILimitGiftList);

    readonly TestGame game = new();

    /// <summary>
    /// Storage comes first, since the purchaser and the gifts are started on top of it. Decide says
    /// yes to each payment, so Buy needs no answer from the test.
    /// </summary>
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
        DataManager.userInfo.Level = 30;
        Assert.True(IsOffered(Rain));
        Pass(Day + 1);
        Assert.False(IsOffered(Rain));
        // The offer ran out after a day and a second, and this rest of five days brings it back.
        Pass(5 * Day);
        Assert.True(IsOffered(Rain));

        Buy(Rain);
        Assert.False(IsOffered(Rain));
        // After a purchase, four days are too short a rest. The further day and second below make
        // five days and a second, and the gift returns.
        Pass(4 * Day);
        Assert.False(IsOffered(Rain));
        Pass(Day + 1);
        Assert.True(IsOffered(Rain));
    }

    [Theory]
    [InlineData(56, 1, 400, 5, 15), InlineData(57, 3, 500, 9, 8)]
    public void What_is_left_over_buys_what_is_scarce_once_a_day(int swap, int paid, int price, int bought, int count)
    {
        DataManager.userInfo.Level = 300;
        DataManager.userInfo.SetGoodsCount(paid, 1000);
        Assert.True(IsOffered(swap));
        Buy(swap);
        // Not each swap has to raise a question, hence the null check before the Ok button is
        // pressed.
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)?.Object.Child<Button>("Bg/Buttons/Ok")!.Press();
        game.Run(1);
        // For swap 56, 1000 of goods 1 become 600 and 15 of goods 5 arrive. The swap is then gone
        // until a day has passed.
        Assert.Equal((1000 - price, count, false), (DataManager.userInfo.GetGoodsCount(paid), DataManager.userInfo.GetGoodsCount(bought), IsOffered(swap)));
        Pass(Day);
        Assert.True(IsOffered(swap));
    }

    [Fact]
    public void A_gift_of_a_festival_is_sold_twice_each_time_the_festival_comes()
    {
        DataManager.userInfo.Level = 30;
        SystemClock.SetServerTime(SystemClock.Now);
        // The limit is counted for each run of the festival: two purchases use up the first id,
        // and the next id opens two more.
        for (var run = SnowEvent; run < SnowEvent + 2; run++)
        {
            Assert.False(IsOffered(Snow));
            ServerDataManager.activityInfo.Add(new ActivityItem(run, (int)ActivityId.BattlePass, SystemClock.ServerTime - 1, Day));
            Assert.True(IsOffered(Snow));
            Buy(Snow);
            Assert.True(IsOffered(Snow));
            Buy(Snow);
            // The clock moves a second, so the second run gets a later start than the first.
            SystemClock.SetServerTime(SystemClock.ServerTime + 1);
        }

        Assert.False(IsOffered(Snow));
    }

    [Fact]
    public void An_offer_opens_by_itself_once_a_level_is_won_one_a_day_and_a_purchase_closes_it()
    {
        DataManager.userInfo.Level = 30;
        // Setting Level directly raises no event, so this visit must stay without an offer. The
        // event below is what reports the win.
        Visit();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));

        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 29, 30);
        Visit();
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));
        // One offer has already opened today, so a second is refused.
        Assert.False(Gifts.PopGift());
        game.TurnTo(UIModuleEnum.UIGiftLimit);
        game.Press("Bg/Buy");
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGiftLimit));
        Assert.Equal(800, DataManager.userInfo.Coins);
        // Unlike Rain, which returns after its rest, Tide is not offered again even thirty days
        // after the purchase.
        Pass(30 * Day);
        Assert.False(IsOffered(Tide));
    }

    [Fact]
    public void The_first_look_of_a_day_begins_with_the_festivals_own_page()
    {
        DataManager.userInfo.Level = 30;
        SystemClock.SetServerTime(SystemClock.Now);
        ServerDataManager.activityInfo.Add(new ActivityItem(SnowEvent, (int)ActivityId.BattlePass, SystemClock.ServerTime - 1, 9 * Day));
        Assert.True(IsOffered(Snow));
        StorageManager.User.ShopUnlockEffect = 1;
        StorageManager.User.GlobalCounter[CounterManager.GlobalSetSkinTipSymbol] = 0;
        // Kept because Look turns to other screens and must come back to this one before it
        // presses the gift button again.
        var main = game.Show(UIModuleEnum.UIMainGameView).Object;
        game.Run(1);

        Assert.Equal([Page, List], Look());
        Assert.Equal([List], Look());
        // A second look on the same day showed the list alone; a day later the festival's page
        // leads again.
        SystemClock.SetServerTime(SystemClock.ServerTime + Day);
        Assert.Equal([Page, List], Look());

        // Opens the gifts and closes whatever appears, one screen at a time, returning the names
        // in the order seen.
        List<string> Look()
        {
            List<string> seen = [];
            game.Root = main;
            game.Press("RightPouchBg/Viewport/RightToolBtns/GiftsBtnContent/GiftsBtn");
            // A second runs before each check of the stack, so a screen that opens when another
            // closes is still caught. The loop ends when the stack is empty.
            for (game.Run(1); game.Screens.UIStack.Count > 0; game.Run(1))
            {
                seen.Add(Path.GetFileName(game.Screens.UIStack[^1]));
                game.TurnTo(game.Screens.UIStack[^1]);
                // The festival's page keeps its close button at another path than the list does.
                game.Press(seen[^1] == Page ? "Bg/Close" : "Close");
            }

            return seen;
        }
    }

    /// <summary>
    /// The event goes out before Pop, so its listeners have had their turn when the waiting pop-ups
    /// are asked for.
    /// </summary>
    void Visit()
    {
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        PopStackManager.Instance.Pop();
        game.Run(1);
    }

    static bool IsOffered(int product)
    {
        // Loads the gifts again on each question, so a level or clock that a test has just changed
        // counts in the answer.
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

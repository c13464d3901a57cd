/*
 * Follows purchases from the request to the goods, for payments through the store as well as for
 * baskets paid with coins or tickets. The constructor starts storage and purchaser, has payments
 * approved and records each purchase result. Most tests call Purchaser.Buy and run a moment, so
 * that the answer is dealt with before they look at the purse, the results or the screens. The
 * restart test instead carries the saved preferences into a second game.
 */
using Petalwheel.Boot;
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Shop;

public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// Product ids for Purchaser.Buy; FirstPack is compared with a story pack's StoreId.
    /// </summary>
    const int Coins = 1, Helpers = 13, Tickets = 300, Quiet = 16, FirstBank = 31, FirstPack = 22;

    readonly TestGame game = new();
    readonly List<(bool Success, int Product)> results = [];

    public PurchaseTests()
    {
        StorageManager.Instance.Init();
        game.Root = game.Screens.Object;
        Purchaser.Init();
        game.Loop.Purchases.Decide = _ => true;
        // Keeps only the product's id, so a test can compare the whole list, including how many
        // results there were.
        EventDispatcher.AddEventListener(EventKey.OnPurchaseResult, (success, product) => results.Add((success, product.Id)));
    }

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_paid_is_the_players_once()
    {
        PurchaseAnswer? answer = null;
        // Keeps the store's answer so that the same one can be handed in a second time.
        game.Loop.Purchases.Answered += given => answer = given;
        Purchaser.Buy(Coins);
        game.Run(0.1);
        Assert.Equal((1000, 199), (Player.Coins, StorageManager.User.PayCount));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetReward));

        // Delivering the same answer again must add neither coins nor a second result, which is
        // why the whole list is compared.
        Purchaser.Instance.DealPurchaseSuc(answer!);
        Assert.Equal(1000, Player.Coins);
        Assert.Equal([(true, Coins)], results);
        Assert.Equal(0, game.Screens.NetMaskCount);
    }

    [Fact]
    public void Furniture_that_is_bought_in_a_level_stands_there_when_the_player_comes_home()
    {
        const int stairs = 1004, withStairs = 53;
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002, 10003, 10004]);
        game.EnterVilla();
        LevelManager.EnterGamePlay();
        game.Arrive();
        // Bought while the level is the scene, so the villa has to show the new skin when it is
        // loaded afterwards.
        Purchaser.Buy(withStairs);
        game.Run(1);
        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        game.Arrive();

        Assert.Equal(3, Player.GetSkinIndex(stairs));
        // The saved index above and the pieces in the view are checked separately, since the view
        // has to be built from what was saved.
        Assert.All(MapManager.viewRoot!.PiecesOf(stairs), static piece => Assert.Equal(3, piece.SkinIndex));
    }

    [Fact]
    public void A_no_costs_nothing_and_is_told_to_whoever_asked()
    {
        // Starts as null, so a callback that never came is told apart from one that said no.
        bool? heard = null;
        game.Loop.Purchases.Decide = _ => false;
        Purchaser.Buy(Coins, success => heard = success);
        game.Run(0.1);

        Assert.Equal((0, false, 0), (Player.Coins, heard, StorageManager.User.PayHistory.Count));
        Assert.Equal(0, game.Screens.NetMaskCount);
    }

    [Fact]
    public void Quiet_days_are_shown_before_the_way_goes_on()
    {
        bool? heard = null;
        game.Show(() => UIBuyAdTip.Open(isQuiet => heard = isQuiet));
        game.Press("Bg/Buy");
        game.Run(1);
        // The payment went through, but the callback waits until the reward screen has been
        // closed.
        Assert.Null(heard);

        game.TurnTo(UIModuleEnum.UIGetReward);
        game.Press("RewardPanel/Ok");
        game.RunUntil(() => heard is not null, "the way on");
        Assert.True(heard);
    }

    [Fact]
    public void A_game_that_broke_off_after_the_payment_delivers_at_the_next_start()
    {
        // Goes straight to the store with the product id and extra goods. The game is not run
        // after the answers, so only the saved preferences carry the payments over.
        game.Loop.Purchases.Buy("petalwheel.coins.1000", 199, "1", "6:7:0");
        game.Loop.Purchases.Buy("petalwheel.story", 499, $"{FirstPack}");
        game.Loop.Purchases.Answer(true);
        game.Loop.Purchases.Answer(true);
        var prefs = game.Loop.Prefs;
        game.Dispose();

        using var next = new TestGame();
        // Has to come before storage starts, or the second game would begin without what the first
        // one saved.
        next.Loop.Prefs = prefs;
        StorageManager.Instance.Init();
        _ = next.Screens;
        Purchaser.Init();
        // Started twice on purpose: the waiting payments must be delivered once, giving 1000 coins
        // and not 2000.
        Purchaser.Init();
        // The 7 cards come from the extra goods "6:7:0" that were attached to the first payment.
        Assert.Equal((1000, 7), (Player.Coins, Player.GetGoodsCount(Table.GoodsId.Card)));
        Assert.True(DataManager.taskInfo.TaskIsFinshed(Table.PaidCutSceneConfig.GetAll().Find(static pack => pack.StoreId == FirstPack)!.PreCutSceneTask));
    }

    [Theory]
    [InlineData(500, true, 0)]
    [InlineData(499, false, 499)]
    public void A_basket_for_coins_needs_enough_of_them(int coins, bool buys, int left)
    {
        Player.SetGoodsCount(Table.GoodsId.Coin, coins);
        Purchaser.Buy(Helpers);
        game.Run(0.1);

        // The basket costs 500: with exactly 500 it leaves 0 and brings 5 hints, while 499 stay
        // untouched.
        Assert.Equal((left, buys ? 5 : 0), (Player.Coins, Player.GetGoodsCount(Table.GoodsId.RandomHint)));
        // A refusal for lack of coins is reported as a result too, with Success false.
        Assert.Equal([(buys, Helpers)], results);
    }

    [Theory]
    [InlineData(5, 1, 1)]
    [InlineData(3, 3, 0)]
    public void Gold_tickets_from_the_sign_in_buy_a_basket(int tickets, int left, int threads)
    {
        Player.SetGoodsCount(Table.GoodsId.GoldTicket, tickets);
        Purchaser.Buy(Tickets);
        game.Run(0.1);

        // The basket takes 4 tickets, so 5 leave 1 and bring one ComboHint, while 3 are too few
        // and stay.
        Assert.Equal((left, threads), (Player.GoldTickets, Player.GetGoodsCount(Table.GoodsId.ComboHint)));
    }

    [Fact]
    public void An_opened_piggy_bank_pays_its_coins_and_makes_room_for_the_next()
    {
        Player.Level = 30;
        Assert.Equal(1, PiggyBank.Current!.Id);
        StorageManager.User.PiggyBankCoin = 350;

        Purchaser.Buy(FirstBank);
        game.Run(0.1);

        // The 350 coins held come on top of 1000 that the product brings.
        Assert.Equal(1350, Player.Coins);
        // The next bank takes over at once, and starts empty.
        Assert.Equal((2, 0), (PiggyBank.Current!.Id, StorageManager.User.PiggyBankCoin));
    }

    [Fact]
    public void Days_without_films_can_be_bought_until_there_are_many_and_outlast_the_pause_that_every_purchase_brings()
    {
        Player.Level = 30;
        game.Show(UIModuleEnum.UIShop, 1, 2);
        var cell = game.Screens.GetUI(UIModuleEnum.UIShop)!.Object.GetAllBelow<NoAdProduct>().Single();
        Purchaser.Buy(Quiet);
        game.Run(0.1);
        Assert.True(cell.Object.Child("Activated")!.Active);
        Assert.False(cell.Object.Child("Buy")!.Active);

        // A purchase brings a pause of its own, so breaks are held back now whether or not quiet
        // days were bought.
        Assert.False(AdBreaks.MayCome);
        // Fifteen days later the pause is over and MayCome is true again, but AreOff shows that
        // the bought days still run.
        game.DeviceTime += TimeSpan.FromDays(15);
        SystemClock.SetServerTime(SystemClock.Now);
        Assert.Equal((true, true), (AdBreaks.MayCome, AdBreaks.AreOff(0)));
    }

    [Theory]
    [InlineData(30, 0, true), InlineData(20, 0, false), InlineData(30, 2000, false)]
    public void Days_without_films_are_sold_to_who_would_see_some(int level, int paid, bool areSold)
    {
        (Player.Level, StorageManager.User.PayCount) = (level, paid);
        game.Show(UIModuleEnum.UIShop, 1, 2);
        // Only level 30 without earlier payments sees the offer; level 20, or 2000 already paid,
        // leaves it out.
        Assert.Equal(areSold, game.Screens.GetUI(UIModuleEnum.UIShop)!.Object.GetAllBelow<NoAdProduct>().Count > 0);
    }
}

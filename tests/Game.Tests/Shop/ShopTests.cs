/*
 * Checks the shop screen: what it lists, in which order, and where it leads a player who cannot
 * pay. Simple cases run on a TestGame with storage started, some with small tables put in place of
 * the usual ones. Cases about events need a NearServer with a fixed date and a game started
 * against it. Tests either press the cells or call Purchaser.Buy while the shop is open, then
 * compare purse and shelf.
 */
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Shop;

public sealed class ShopTests
{
    static UserInfo Player => DataManager.userInfo;

    [Fact]
    public void Who_runs_out_of_coins_in_a_level_buys_some_and_plays_on()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        Purchaser.Init();
        game.Loop.Purchases.Decide = _ => true;
        // Kept so that the test can return to the level's own buttons after the shop and reward
        // screens.
        var level = game.EnterLevel(24).Object;
        (DataManager.skillInfo.hintsCount, game.Root) = (0, level);
        // With neither hints nor coins left, pressing the hint button has to lead to the shop.
        Player.SetGoodsCount(Table.GoodsId.Coin, 0);

        // The space at the end is part of the path and must stay, or the button is not found.
        game.Press("UILayer/Skills/NormalHint ");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIShop);
        game.Press("Tabs/Coin");
        game.Press("Shelf/Viewport/Content/Small/SingleProductModel/Buy");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIGetReward);
        game.Press("RewardPanel/Ok");
        game.Run(4);
        game.TurnTo(UIModuleEnum.UIShop);
        game.Press("Close");
        game.Run(1);

        game.Root = level;
        game.Press("UILayer/Skills/NormalHint ");
        // The second press pays for a hint with the new coins, so exactly its price is missing
        // from the 1000.
        Assert.Equal(1000 - Table.GameConst.RandomHintCoin, Player.Coins);
    }

    [Fact]
    public void Who_lacks_the_coins_for_a_basket_is_led_to_them()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        game.Show(UIModuleEnum.UIShop, 1, 1);
        // The player has no coins, so this basket, which is paid for in coins, is refused with a
        // tip.
        Purchaser.Buy(13);
        game.Screens.GetUI(UIModuleEnum.UICommonTipWithTitle)!.Hide(true);
        game.Run(0.1);
        // Closing the tip has moved the shop from the baskets to the shelf where coins are sold.
        Assert.True(game.Shows("Shelf/Viewport/Content/Small/SingleProductModel"));
    }

    [Fact]
    public void Stars_buy_something_only_when_the_story_needs_none()
    {
        const int StarBasket = 301;
        using var game = new TestGame();
        StorageManager.Instance.Init();
        // Tasks are still open, so the stars are needed for the story and the basket is not
        // listed.
        Assert.DoesNotContain(UIShop.Listed, row => row.Id == StarBasket);

        // Paid tasks are left out: they stay unfinished, and the basket must be listed all the
        // same.
        foreach (var task in Table.Task.GetAll().Where(static task => !TaskInfo.isPayTask(task)))
            DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);
        Player.SetGoodsCount(Table.GoodsId.Star, 100);
        game.Show(UIModuleEnum.UIShop, 1, 1);
        Purchaser.Buy(StarBasket);

        Assert.Contains(UIShop.Listed, row => row.Id == StarBasket);
        // The basket takes 60 of the 100 stars and brings 5 ACoins.
        Assert.Equal((40, 5), (Player.GetGoodsCount(Table.GoodsId.Star), Player.GetGoodsCount(Table.GoodsId.ACoin)));
    }

    [Theory]
    [InlineData("""{"SaleType": 1, "Rank": 5}""", """{"SaleType": 1, "Rank": 2}""", """{"SaleType": -1, "Rank": 9}""", new[] { 3, 2, 1 })]
    [InlineData("""{"SaleType": 1, "Rank": 1}""", """{"SaleType": -1, "Rank": 5}""", """{"SaleType": 1, "Rank": 1}""", new[] { 1, 3, 2 })]
    [InlineData("""{"State": 1, "Rank": 1}""", """{"State": 2, "Rank": 2}""", """{"State": 3, "Rank": 3}""", new[] { 2 })]
    public void What_is_sold_once_stands_with_the_first(string one, string two, string three, int[] order)
    {
        using var game = new TestGame();
        string[] rows = [one, two, three];
        // Each row gets its place as its Id: the first becomes {"Id": 1, "SaleType": 1, "Rank":
        // 5}. Replacing the brace works because a row has just one opening brace.
        game.Loop.Assets.Add("TableJsons/Store.json", $"[{string.Join(',', rows.Select((row, i) => row.Replace("{", $$"""{"Id": {{i + 1}}, """)))}]");
        // In the first case row 3, with SaleType -1, leads in spite of rank 9. In the second, such
        // a row with rank 5 comes behind two rows of rank 1, which keep their table order. In the
        // third only the row with State 2 is listed.
        Assert.Equal(order, UIShop.Listed.Select(static row => row.Id));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void A_story_pack_is_sold_to_who_has_come_far_enough_and_leaves_the_shelf_then(int level, bool isSold)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        // Both tables are replaced before the purchaser starts and the shop opens, so the shelf
        // holds this one pack.
        game.Loop.Assets.Add("TableJsons/PaidCutSceneConfig.json", """[{"Id": 1, "ConditionID": 1005}]""");
        game.Loop.Assets.Add("TableJsons/Store.json", """[{"Id": 21, "Type": 7, "SaleType": -1, "ShopGoodType": 4, "Price": 499, "ProductIdGoogle": "pack", "Icon": "coins_1", "Content": "502:1:1"}]""");
        game.Loop.Purchases.Decide = _ => true;
        Player.Level = level;
        Purchaser.Init();
        game.Show(UIModuleEnum.UIShop, 1, 4);
        const string cell = "Shelf/Viewport/Content/Large/ShopCutSceneModel";
        game.Frame();
        // Button and lock exclude each other: level 4 sees the lock, level 5 the button.
        Assert.Equal((isSold, !isSold), (game.Shows(cell + "/Buy"), game.Shows(cell + "/Lock")));
        if (!isSold)
            return;

        game.Press(cell + "/Buy");
        game.Run(0.1);
        Assert.True(Player.IsExistPaidCutScene(1));
        // The cell must leave the shelf of the shop that is still open, not only be missing at the
        // next visit.
        Assert.Empty(game.Find("Shelf/Viewport/Content/Large").Children);
    }

    [Theory]
    [InlineData("villa", true)]
    [InlineData("level", false)]
    [InlineData("story", false)]
    public void A_story_pack_can_be_looked_at_from_the_villa_but_not_from_a_level_or_another_story(string place, bool canLook)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        Player.Level = 30;
        if (place == "level")
            game.EnterLevel(30);
        else
            game.EnterVilla();

        // The story case starts in the villa too, with a choice open on top, so it is that screen
        // which forbids the look.
        if (place == "story")
            game.Show(UIModuleEnum.UIChoice);

        game.Show(UIModuleEnum.UIShop, 1, 4);
        var cell = game.Find("Shelf/Viewport/Content/Large/ShopCutSceneModel");
        // Buying is possible everywhere; only preview and detail depend on the place.
        Assert.Equal((true, canLook, canLook), (IsOn("Buy"), IsOn("Preview"), IsOn("Detail")));

        bool IsOn(string button) => cell.Child(button)!.Active;
    }

    [Fact]
    public void While_the_teacups_are_stacked_a_basket_brings_a_box_of_furniture_too()
    {
        const int basket = 11, box = 12002;
        using var server = new NearServer();
        // The date is set before the game starts, so the events it learns of are those of that
        // day.
        server.Clock.Set(new DateTimeOffset(2026, 2, 3, 12, 0, 0, TimeSpan.Zero));
        using var game = new ServedGame(server.Gateway).Start();
        game.Loop.Purchases.Decide = _ => true;
        game.Show(UIModuleEnum.UIShop);
        Purchaser.Buy(basket);
        game.Run(0.1);

        var gift = Table.Gift.Get(box)!;
        Assert.NotNull(CommonUtil.GetItemSprite(new Goods(Table.GoodsId.Gift, 1, box)));
        // The box is opened on delivery: the player owns its pieces, not merely the box.
        Assert.All(gift.GiftGoods, piece => Assert.True(CommonUtil.IsExistGoods(piece)));
    }

    [Fact]
    public void The_furniture_that_an_event_adds_to_a_basket_can_be_seen_in_its_place_before()
    {
        using var server = new NearServer();
        server.Clock.Set(new DateTimeOffset(2026, 2, 3, 12, 0, 0, TimeSpan.Zero));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.taskInfo.CheatToSkipToTask(10075);
        game.EnterVilla();
        // Skipping ahead in the story may leave scenes playing, and they are stopped before the
        // shop is opened.
        CutsceneManager.StopAll();
        game.Show(UIModuleEnum.UIShop);
        // Finds the basket by its visible extra, so the test does not depend on which product the
        // event chose.
        var basket = game.Find("Shelf/Viewport/Content/Large").Children.First(static cell => cell.Child("Extra") is { Active: true });
        // The new name gives this cell a path of its own for the press below.
        basket.Name = "Basket";
        game.Press("Shelf/Viewport/Content/Large/Basket/Extra/Preview");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIPreviewFurniture), "the preview");

        Assert.Equal(3, MapManager.viewRoot!.PiecesOf(2004)[0].SkinIndex);
        // The piece wears skin 3 only for the preview; the player has not been given it.
        Assert.False(Player.HasSkin(2004003));
    }

    [Fact]
    public void An_event_adds_something_to_a_basket_once()
    {
        const int basket = 11, extra = 7;
        // The test writes a sheet for the server, so it works on a copy of the content in a folder
        // of its own.
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        var sheets = Directory.CreateDirectory(Path.Combine(folder, "Server", "sheets")).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "content", "Server")))
            File.Copy(file, Path.Combine(folder, "Server", Path.GetFileName(file)));

        using (var server = new NearServer(Path.Combine(folder, "data"), folder))
        {
            server.Clock.Set(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));
            int running;
            // A first start serves only to learn which activity runs on this date, as the sheet
            // has to name its id.
            using (new ServedGame(server.Gateway).Start())
                running = ServerDataManager.activityInfo.GetActivityId_INT((int)ActivityId.BattlePass);

            // Two rows name the same basket. The 99 cards hang on another activity and must not
            // come; only the row with the running id counts.
            File.WriteAllText(Path.Combine(sheets, "BindStore.json"), $$"""
                [{"Id": 5, "StoreId": {{basket}}, "ExtraContent": "6:99:0"},
                 {"Id": {{running}}, "StoreId": {{basket}}, "ExtraContent": "6:{{extra}}:0"}]
                """);
        }

        // A second server on the same data starts after the sheet was written, an hour later on
        // the same day, so the same activity is still running.
        using (var server = new NearServer(Path.Combine(folder, "data"), folder))
        {
            server.Clock.Set(new DateTimeOffset(2026, 3, 4, 13, 0, 0, TimeSpan.Zero));
            using var game = new ServedGame(server.Gateway).Start();
            game.Loop.Purchases.Decide = _ => true;
            game.Show(UIModuleEnum.UIShop);
            // Bought twice, but the extra comes once: 7 cards, not 14.
            for (var i = 0; i < 2; i++)
            {
                Purchaser.Buy(basket);
                game.Run(0.1);
            }

            Assert.Equal(extra, Player.GetGoodsCount(Table.GoodsId.Card));
        }

        // Deleted after the block above has disposed of the server that used the folder.
        Directory.Delete(folder, recursive: true);
    }
}

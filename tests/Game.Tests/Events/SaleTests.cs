/*
 * Checks the stall that sells bundles for coins: prices, stock, the question before buying,
 * previews and the way to the shop when coins run short. The constructor gives 30 coins and level
 * 33 before it updates the local activities, and the tests reckon with that balance. Some tests
 * press buttons and others call Sale.AddNode directly, which returns false when a purchase is
 * refused. Settled waits for a screen that a press brings up and hands back its object for the
 * next look-ups.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Events;

public sealed class SaleTests : IDisposable
{
    /// <summary>
    /// Furniture styles by their id in MapSkin. The tests ask for the index of the style in place
    /// by 1003 and 2005, the same numbers without the last three digits.
    /// </summary>
    const int Bench = 1003001, Shelf = 2005001;

    readonly TestGame game = new();

    public SaleTests()
    {
        StorageManager.Instance.Init();
        (DataManager.userInfo.ACoins, DataManager.userInfo.Level) = (30, 33);
        LocalActivityManager.Instance.UpdateActivity();
    }

    static ISale Sale => LocalActivityManager.Instance.LocalTraffickingSellLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_bundle_costs_less_for_who_has_a_part_of_it_and_is_bought_once()
    {
        // Finishes the building tasks of both pieces, so that neither counts as unbuilt when the
        // bundle is bought.
        foreach (var style in (int[])[Bench, Shelf])
            Array.ForEach(Table.MapObj.Get(Table.MapSkin.Get(style)!.ObjId)!.TaskIds, DataManager.taskInfo.AddTaskIdToFinishedList);

        // The shelf is owned beforehand, so the bundle costs 12 here, and stall and question must
        // agree on it. Buying leaves 30 - 12 = 18 coins.
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Skin, 1, Shelf, []);
        game.Show("Activity/TraffickingSell/UILocalTraffickingSell");
        Assert.Equal("12", game.TextOf("Bundle 1/Selling/Buy/Row/Price"));

        game.Press("Bundle 1/Selling/Buy");
        game.Root = Settled(UIModuleEnum.UIConfirmBuy);
        Assert.Equal("12", game.TextOf("Bg/Buy/Row/Price"));
        game.Press("Bg/Buy");

        Assert.Equal((true, 18), (DataManager.userInfo.HasSkin(Bench), DataManager.userInfo.ACoins));
        // The newly bought bench is put in place at index 1, while the shelf owned before stays at
        // index 0.
        Assert.Equal((1, 0), (DataManager.userInfo.GetSkinIndex(1003), DataManager.userInfo.GetSkinIndex(2005)));
        Assert.Equal(0, Sale.GetRemain(Sale.Bundles[0], out _));
        game.Expect("1 =>1");
        // With nothing remaining a further purchase is refused and must not touch the 18 coins.
        Assert.False(Sale.AddNode(Sale.Bundles[0]));
        Assert.Equal(18, DataManager.userInfo.ACoins);
    }

    [Fact]
    public void The_question_tells_which_furniture_is_not_built()
    {
        // Just the bench is built, so the shelf must be the single piece marked as early.
        Array.ForEach(Table.MapObj.Get(Table.MapSkin.Get(Bench)!.ObjId)!.TaskIds, DataManager.taskInfo.AddTaskIdToFinishedList);
        game.Show("Activity/TraffickingSell/UILocalTraffickingSell");
        game.Press("Bundle 1/Selling/Buy");
        // Looks for the text by its key, which does not depend on the wording shown. The name of
        // the piece is found two parents up from the mark.
        var early = Settled(UIModuleEnum.UIConfirmBuy).GetAllBelow<Text>(inactiveToo: false).FindAll(static text => text.Key == "SkinShop_Early");
        Assert.Equal(new Goods(Table.GoodsId.Skin, 1, Shelf).Name, Assert.Single(early).Object.Parent!.Parent!.Child<Text>("Name")!.Value);
    }

    [Fact]
    public void Skip_cards_are_sold_only_while_something_is_left_to_build()
    {
        const string stall = "Activity/TraffickingSell/UILocalTraffickingSell", skipCards = "Pages/Viewport/Content/Page 1/Bundle 6";
        Assert.NotNull(game.Show(stall).Object.Child(skipCards));
        game.Screens.HideAllUI(immediately: true);
        // Finishes the tasks that are not pay tasks. Pay tasks may stay open, and the cards must
        // still vanish, so those do not count as something left to build.
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Table.Task.GetAll().Where(static task => !TaskInfo.isPayTask(task)).Select(static task => task.Id)]);
        Assert.Null(game.Show(stall).Object.Child(skipCards));
    }

    [Fact]
    public void A_slow_double_click_beside_the_question_that_it_brings_does_not_take_it_away()
    {
        game.Show("Activity/TraffickingSell/UILocalTraffickingSell");
        DataManager.userInfo.ACoins = 100;
        game.Run(0.5);
        // The point is kept in stage coordinates, because the later presses must hit the same spot
        // even when the question lies over the stall.
        var price = game.Find("Pages/Viewport/Content/Page 1/Bundle 6/Selling/Buy").Box.StageCenter;
        game.PressAt(price);
        game.Run(0.4);
        // This press follows the first by 0.4 and must be ignored by the question. The one after a
        // further pause of 1, at the same point, must close it.
        game.PressAt(price);
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmBuy));

        game.PressAt(price);
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmBuy));
    }

    [Fact]
    public void Who_has_too_little_is_led_to_the_shop()
    {
        game.Show("Activity/TraffickingSell/UILocalTraffickingSell");
        game.Press("Pages/Viewport/Content/Page 1/Bundle 3/Selling/Buy");
        Assert.NotNull(game.Screens.GetUI(UIModuleEnum.UIShop));
        game.Expect("5 count 30");
        // The direct purchase is refused as well, and both the 30 coins and the single piece in
        // stock stay as they were.
        Assert.False(Sale.AddNode(Sale.Bundles[2]));
        Assert.Equal((30, 1), (DataManager.userInfo.ACoins, Sale.GetRemain(Sale.Bundles[2], out _)));
    }

    [Fact]
    public void Clothes_can_be_tried_on_first_and_what_is_sold_out_goes_to_the_end()
    {
        const string page = "Pages/Viewport/Content/Page 1";
        game.Show("Activity/TraffickingSell/UILocalTraffickingSell");
        var stall = game.Root;
        game.Press(page + "/Bundle 3/Preview");
        game.Root = Settled(UIModuleEnum.UIAvatarPreview);
        game.Press("Return");
        game.Run(1);
        Assert.Null(game.Screens.GetUI(UIModuleEnum.UIAvatarPreview));

        game.Root = stall;
        // The first two passes buy, taking the label from 2/2 to 1/2 to empty. On the third the
        // purchase is refused, so there is no refresh. The bundle is looked up by name, so it is
        // still found after moving to the end.
        foreach (var stock in (string[])["2/2", "1/2", ""])
        {
            Assert.Equal(stock, game.TextOf(page + "/Bundle 2/Left"));
            if (Sale.AddNode(Sale.Bundles[1]))
                stall.Get<UITraffickingSell>()!.Refresh();
        }

        game.Expect("2 =>2");
        Assert.Equal("Bundle 2", stall.Child(page)!.Children[^1].Name);
    }

    [Fact]
    public void All_pieces_of_a_bundle_are_in_view_before_they_are_bought()
    {
        game.EnterVilla();
        Previews.Show(Sale.Bundles[0].Content);
        game.Run(1);
        Assert.All(["HallBench", "KitShelf"], piece => Assert.True(game.Shows(MapManager.viewRoot!.GetObj(piece)!.Object.Path)));
    }

    /// <summary>
    /// Runs the game until the screen exists and has finished showing; a screen that is not there
    /// yet simply does not match the pattern.
    /// </summary>
    SceneObject Settled(string name)
    {
        game.RunUntil(() => game.Screens.GetUI(name) is { m_CurrentStage: UILifeCircle.ShowEnd }, name);
        return game.Screens.GetUI(name)!.Object;
    }
}

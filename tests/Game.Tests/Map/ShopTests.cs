/*
 * Plays through the shops for furniture variants and suits in a running game: opens a screen,
 * presses its buttons by path and then compares the player's goods and skins. The constructor sets
 * up storage, shop logic, finished tasks and villa in that order, and the tests start from that
 * state. Goods, level and tasks are changed through static data, mostly before a screen is opened,
 * because the screen is checked as it then appears. After a press that leads to another screen,
 * TurnTo has to come before the next path.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Map;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Lamp is a skin id and Marigold the index of one of its variants; the other two are row ids
    /// in Table.SuitSkinShop.
    /// </summary>
    const int Lamp = 1002, Marigold = 2, HallInTidewater = 11, HallInNocturne = 13;

    readonly TestGame game = new();

    /// <summary>
    /// Storage comes first because all that follows writes to it or reads from it. The tasks are
    /// finished before the villa is entered, so the pieces they build already stand there.
    /// </summary>
    public ShopTests()
    {
        StorageManager.Instance.Init();
        ActivityManager.Instance.SkinShopLogic.Init();
        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        game.EnterVilla();
        Player.Level = 18;
    }

    /// <summary>
    /// Asks DataManager at each use, so no test holds on to user data from before the constructor
    /// ran.
    /// </summary>
    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_has_gathered_enough_blossoms_keeps_them_and_takes_the_variant()
    {
        // The price is the boundary: one blossom less hides the claim button, the exact number
        // shows it.
        var need = Table.SkinShop.Get(Lamp)!.UnlockPrice;
        Player.SetGoodsCount(Table.GoodsId.Flower, need - 1);
        game.Show(static () => UISkinShop_New.Open(SkinShopType.FlowerShop, true, true, true));
        Assert.False(IsOffered());

        Player.SetGoodsCount(Table.GoodsId.Flower, need);
        game.Show(static () => UISkinShop_New.Open(SkinShopType.FlowerShop, true, true, true));
        Assert.True(IsOffered());

        game.Press("Bg/Variants/Container/Cell 0 to 0/Item/Claim");
        game.Run(1);
        // The confirmation is a screen of its own, so Bottom/Sure can be found only after turning
        // to it.
        game.TurnTo(UIModuleEnum.UIConfirmPurchaseSkin);
        game.Press("Bottom/Sure");
        game.Run(1);
        // The count still equals the price: blossoms are a threshold here and are not spent.
        Assert.Equal((need, true, Marigold), (Player.Flowers, Player.HasSkin(Lamp, Marigold), Player.GetSkinIndex(Lamp)));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UISkinShop_New), "the shop, once the lamp hangs");

        bool IsOffered() => game.Find("Bg/Variants/Container/Cell 0 to 0/Item/Claim").Active;
    }

    [Fact]
    public void What_blossoms_have_opened_stays_open_when_they_are_paid_elsewhere()
    {
        const int bench = 1003;
        var row = Table.SkinShop.Get(Lamp)!;
        // Written straight into the stored counts, past SetGoodsCount, so nothing has noted yet
        // that the price was once reached.
        StorageManager.User.GoodsCount[Table.GoodsId.Flower] = row.UnlockPrice; // From before the game kept it.
        // The sum over all counters shows that exactly one was raised, whichever key it has.
        var played = StorageManager.Account.Played.Values.Sum();
        // Spends the whole amount at once. What was held before the payment must be noted, or the
        // lamp would be closed again at 0.
        Player.ChangeGoodsCount(Table.GoodsId.Flower, -row.UnlockPrice, 0, []);
        Assert.Equal(played + 1, StorageManager.Account.Played.Values.Sum());
        // The lamp has become a gift, while the bench stays closed: the note opens just what the
        // blossoms reached.
        Assert.Equal([true, false], new[] { Lamp, bench }.Select(static id => SkinShopLogic.IsGift(Table.SkinShop.Get(id)!.GoodId)));

        game.Show(static () => UISkinShop_New.Open(SkinShopType.FlowerShop));
        game.Press("Bg/Variants/Container/Cell 0 to 0/Item/Claim");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIConfirmPurchaseSkin);
        game.Press("Bottom/Sure");
        game.Run(1);
        // The lamp is taken with no blossoms left, so the claim rests on what was noted and not on
        // the present count.
        Assert.Equal((0, true), (Player.Flowers, Player.HasSkin(row.GoodId)));
    }

    [Fact]
    public void Nobody_stands_before_the_piece_that_is_for_sale()
    {
        // The confirmation shows the piece in the villa itself, where the heroine could stand in
        // front of it; Cancel has to bring her back.
        game.Show(static () => UIConfirmPurchaseSkin.Open(Table.SkinShop.Get(Lamp)!));
        Assert.False(IsHeroineSeen());
        game.Press("Bottom/Cancel");
        game.Run(1);
        Assert.True(IsHeroineSeen());

        static bool IsHeroineSeen() => MapManager.viewRoot!.GetActor(UserInfo.Heroine)!.Object.IsActiveInTree;
    }

    [Fact]
    public void Escape_closes_the_shop_also_while_a_notice_passes_by()
    {
        game.Show(static () => UISkinShop_New.Open(SkinShopType.FlowerShop));
        game.Run(1);
        UISkinShopItemLockTip.Say(LanguageTool.Get("SkinShop_Locked"));
        // One frame puts the notice on the screen. Escape is then pressed while it is still there,
        // and must reach the shop below it.
        game.Frame();
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UISkinShop_New));
    }

    [Fact]
    public void Whoever_wants_a_variant_for_another_place_finds_the_shop_open_there()
    {
        const int lampOfTheCove = 11002, cove = 1;
        DataManager.taskInfo.AddTaskIdToFinishedList([10050, 10053]);
        // The areas have to be looked through again after the tasks are finished, or the cove
        // would not yet count as open.
        AreaManager.Instance.refreshActiveState();
        game.Show(static () => UISkinShop_New.Open(SkinShopType.FlowerShop));
        // The index in the whole table serves as the place in the list, so the test relies on the
        // shop showing the rows in table order with none left out.
        var place = Table.SkinShop.GetAll().FindIndex(static row => row.Id == lampOfTheCove);
        // The list has to stand at the row before its cell can be found; a cell's name carries its
        // first and last place, here twice the same.
        game.Find("Bg/Variants").Get<LongList>()!.JumpTo(place);
        game.Run(0.5);
        game.Press($"Bg/Variants/Container/Cell {place} to {place}/Item");
        // The press starts a journey to the other area, and the shop is looked for only after the
        // arrival.
        game.Arrive();
        game.Run(1);
        Assert.Equal((cove, true), (AreaManager.Instance.currentAreaID, game.Screens.IsUIVisible(UIModuleEnum.UISkinShop_New)));
    }

    [Fact]
    public void A_piece_of_a_suit_is_paid_once_and_only_after_a_yes()
    {
        var suit = Table.SuitSkinShop.Get(HallInTidewater)!;
        var piece = SkinShopSuitItem_New.PiecesOf(suit)[0];
        // Three more than the price, so that the rest tells how often was paid: price + 3 after
        // Cancel, 3 after one payment.
        Player.SetGoodsCount(piece.GoodsId, piece.Price + 3);
        game.Show(() => UISkinShopSuitDetail.Open(suit));
        Buy("Cancel");
        Assert.Equal((piece.Price + 3, false), (Player.GetGoodsCount(piece.GoodsId), Player.HasSkin(piece.Id)));

        Buy("Ok");
        Assert.Equal((3, true), (Player.GetGoodsCount(piece.GoodsId), Player.HasSkin(piece.Id)));
        // A piece that is owned can't be bought again, because its button is gone.
        Assert.False(game.Find("Bg/Pieces/Container/Cell 0 to 2/Piece/Buy").Active);

        // Presses the buy button, gives the answer and turns back to the suit, so that it can be
        // called again and later paths are looked up in the right screen.
        void Buy(string answer)
        {
            // Cell 0 to 2 is a row of three pieces, and the path leads to the first of them.
            game.Press("Bg/Pieces/Container/Cell 0 to 2/Piece/Buy");
            game.Run(0.5);
            game.TurnTo(UIModuleEnum.UIConfirmTips);
            game.Press($"Bg/Buttons/{answer}");
            game.Run(0.5);
            game.TurnTo(UIModuleEnum.UISkinShopSuitDetail);
        }
    }

    [Fact]
    public void What_has_come_with_the_levels_is_not_sold_and_is_paid_back_when_it_is_won()
    {
        // High enough for the levels to have brought the pieces of this suit, which are then
        // offered for use instead of for sale.
        Player.Level = 60;
        game.Show(static () => UISkinShopSuitDetail.Open(Table.SuitSkinShop.Get(HallInTidewater)!));
        const string piece = "Bg/Pieces/Container/Cell 0 to 2/Piece";
        Assert.Equal((false, false, true), (game.Find("Bg/Buttons/All").Active, game.Find(piece + "/Buy").Active, game.Find(piece + "/Use").Active));

        var lamp = Table.MapSkin.Get(DataTransfer.SkinStyleId(Lamp, 1))!;
        List<Goods> won = [new(Table.GoodsId.Skin, 1, lamp.Id)];
        Player.Give(won, []);
        // The lamp was already owned through the level, so winning it turns into its replacement
        // reward. The count matches exactly because the player had none of that kind before.
        Assert.Equal(lamp.RepeatedReward.Count, Player.GetGoodsCount(lamp.RepeatedReward.Kind));
    }

    [Fact]
    public void Who_buys_knows_what_levels_will_bring_and_what_is_not_built()
    {
        const int kitchenInTidewater = 21, kitchenInNocturne = 23;
        // The extra levels and the finished task are stored before the window opens, since its
        // texts and marks are read from this state.
        StorageManager.User.FurnitureSuitsExtraLevel[2] = 3;
        DataManager.taskInfo.AddTaskIdToFinishedList(10007);
        game.Show(static () => UISkinShopSuitDetail.Open(Table.SuitSkinShop.Get(kitchenInTidewater)!));
        Assert.EndsWith("after level 72", game.TextOf("Bg/Window/Free"));
        // Task 10007 has built the first piece but not the second, so only the second carries the
        // mark for buying early.
        Assert.Equal([false, true], game.Find("Bg/Pieces/Container/Cell 0 to 2").Children.Take(2).Select(static piece => piece.Child("Early")!.Active));

        game.Show(static () => UIConfirmPurchaseSkin.Open(Table.SuitSkinShop.Get(kitchenInTidewater)!));
        // The confirmation must name the same level as the suit's own window.
        Assert.EndsWith("after level 72", game.TextOf("Bottom/Free"));
        Assert.Equal("", SkinShopLogic.TellWhenFree(Table.SuitSkinShop.Get(kitchenInNocturne)!));
    }

    /// <summary>Also less than the rest of it, when a piece lies ready on the track of the daily puzzles.</summary>
    [Theory]
    [InlineData(HallInTidewater, 1, 0)]
    [InlineData(HallInNocturne, 3, 1)]
    public void A_whole_suit_costs_less_and_is_put_up_at_once(int id, int variant, int ready)
    {
        var suit = Table.SuitSkinShop.Get(id)!;
        // With ready = 0 this is no stars at all, with ready = 1 just the number that the first
        // daily award asks for.
        LevelManager.KeepDailyStars(ready * Table.DailyAward.Get(1)!.Number);
        // A piece that lies ready on the daily track already counts as owned, before anyone has
        // fetched it.
        Assert.Equal(ready, SkinShopSuitItem_New.PiecesOf(suit).Count(static piece => Player.HasSkin(piece.Id)));
        // Seven coins over the price: they must remain in both cases, which shows that the suit's
        // whole price is taken also when one piece lies ready.
        Player.SetGoodsCount(Table.GoodsId.ACoin, suit.Price + 7);
        game.Show(() => UISkinShopSuitDetail.Open(suit));
        game.Press("Bg/Buttons/All");
        game.Run(1);
        // Two screens have to agree: the first shows the suit in the villa, the second asks
        // whether to pay.
        game.TurnTo(UIModuleEnum.UIConfirmPurchaseSkin);
        game.Press("Bottom/Sure");
        game.Run(0.5);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Run(1);

        // Besides the 7 coins left, the number of daily awards taken equals ready: the purchase
        // has also fetched the waiting piece, so it can't be collected a second time.
        Assert.Equal((7, 0, ready), (Player.ACoins, Player.Ornaments, Player.DailyAwardProgress.Count));
        // Each piece is owned and also chosen in its place, with variant 1 for the first suit and
        // 3 for the second.
        Assert.All(SkinShopSuitItem_New.PiecesOf(suit), piece => Assert.Equal((true, variant), (Player.HasSkin(piece.Id), Player.GetSkinIndex(DataTransfer.GetSkinId(piece.Id)))));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UISkinShopSuitDetail), "the suit, once it stands");
        game.TurnTo(UIModuleEnum.UISkinShopSuitDetail);
        // Nothing is left to sell, so the button for the whole suit goes.
        Assert.False(game.Find("Bg/Buttons/All").Active);
    }

    [Fact]
    public void All_suits_stand_in_one_list_and_each_is_sold_whole_once_it_is_built()
    {
        // The three items stand for the three answers of the list: complete and for sale, owned in
        // part, and not yet fully built.
        const string built = "Bg/Rooms/Container/Cell 0 to 0/Item", inPart = "Bg/Rooms/Container/Cell 1 to 1/Item", begun = "Bg/Rooms/Container/Cell 2 to 2/Item";
        var suits = Table.SuitSkinShop.GetAll();
        DataManager.taskInfo.AddTaskIdToFinishedList(10007);
        // Exactly the price of the first suit, so the count has to be 0 after the purchase.
        Player.SetGoodsCount(Table.GoodsId.ACoin, suits[0].Price);
        // One piece, here the last, is enough to keep the second suit from being sold whole.
        Player.AddSkin(SkinShopSuitItem_New.PiecesOf(suits[1])[^1].Id, []);
        game.Show(static () => UISkinShop_New.Open(SkinShopType.SuitShop));
        game.Press("Bg/AllSuits");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UISkinShop);
        // 10007 is the one task finished beyond those of the constructor, which gives the third
        // suit 1 of 6.
        Assert.Equal((suits.Count, "1 / 6"), (game.Find("Bg/Rooms").Get<LongList>()!.Count, game.TextOf(begun + "/Lock/Progress/Text")));

        Assert.Equal((LanguageTool.Get("skinShop_lock"), true), AnswerTo(begun));
        Assert.Equal((LanguageTool.Get("skinShop_already_have"), false), AnswerTo(inPart));
        game.Press(built);
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIConfirmPurchaseSkin);
        game.Press("Bottom/Sure");
        game.Run(0.5);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Run(1);
        Assert.Equal(0, Player.ACoins);
        Assert.All(SkinShopSuitItem_New.PiecesOf(suits[0]), static piece => Assert.True(Player.HasSkin(piece.Id)));

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UISkinShop), "the list, once the suit stands");
        // The press for the purchase has led through two other screens, so the list must be turned
        // to again before AnswerTo uses its paths.
        game.TurnTo(UIModuleEnum.UISkinShop);
        Assert.Equal((LanguageTool.Get("skinShop_already_have"), false), AnswerTo(built));

        (string, bool) AnswerTo(string suit)
        {
            // The notice is read directly after the press, before time can take it away. It is
            // fetched without TurnTo, so the next press still goes to the list.
            game.Press(suit);
            var tip = game.Screens.GetUI(UIModuleEnum.UISkinShopItemLockTip)!.Object;
            return (tip.Child<Text>("parentObj/Bg/Message")!.Value, tip.Child("parentObj/Bg/Lock")!.Active);
        }
    }

    [Fact]
    public void Suits_that_come_with_the_levels_are_taken_piece_by_piece()
    {
        var suit = Table.FurnitureSuits.Get(1)!;
        // Level is the one the player stands before, so it must be one more than the level that
        // the first condition asks to be passed.
        Player.Level = Table.Condition.Get(suit.Complete[0])!.Param + 1;
        Open(suit);
        Assert.Equal("1/5", game.TextOf("Bg/Suits/Viewport/Content/1/Progress/Text"));
        // The second piece waits for its own condition and can't be put up yet.
        Assert.False(game.Find($"Bg/Pieces/Viewport/Content/{suit.Furniture[1]}/Use").Active);

        // Some have paid for levels when that could be done.
        StorageManager.User.FurnitureSuitsExtraLevel[suit.Id] = 3;
        // Opened anew after the stored change. The three extra levels are enough to reach the
        // second condition, so 1/5 becomes 2/5.
        Open(suit);
        Assert.Equal("2/5", game.TextOf("Bg/Suits/Viewport/Content/1/Progress/Text"));
        Assert.Contains("3 ahead", game.TextOf("Bg/Progress"));
        game.Press($"Bg/Pieces/Viewport/Content/{suit.Furniture[0]}/Use");
        // Use does two things: it enters the piece among the player's skins and chooses it, so the
        // lamp shows variant 1.
        Assert.Equal((1, true), (Player.GetSkinIndex(Lamp), StorageManager.User.ExistingSkins.Contains(suit.Furniture[0])));
    }

    [Fact]
    public void A_piece_of_a_suit_is_put_up_in_its_own_place_and_the_suit_is_there_again()
    {
        const int cove = 1;
        // The order matters: the task opens the cove, the refresh makes that known, and only then
        // can the area be opened and reached.
        DataManager.taskInfo.AddTaskIdToFinishedList(10050);
        AreaManager.Instance.refreshActiveState();
        AreaManager.Instance.openArea(cove);
        game.Arrive();
        var suit = Table.FurnitureSuits.Get(1)!;
        // Given directly, so that the piece can be used whatever the player's level is.
        Player.AddSkin(suit.Furniture[0], []);
        Open(suit);
        game.Press($"Bg/Pieces/Viewport/Content/{suit.Furniture[0]}/Use");
        // The lamp belongs to area 0 while the player is in the cove. Use therefore travels first,
        // and the suit screen comes back by itself after the arrival.
        game.Arrive();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFurnitureSuits), "the suit");
        Assert.Equal((0, 1), (AreaManager.Instance.currentAreaID, Player.GetSkinIndex(Lamp)));
    }

    [Fact]
    public void A_suit_of_the_haunted_feast_comes_with_the_levels_won_there()
    {
        // Even a very high level in the main game must not bring out a suit of the feast.
        Player.Level = 200;
        Assert.DoesNotContain(UIFurnitureSuits.GetOpen(), static suit => suit.isActivity);

        var suit = Table.FurnitureSuits.GetAll().Find(static suit => suit.isActivity)!;
        // The number is used without adding 1, unlike the level of the player above, because
        // BeginHalloween is told how many levels are already won.
        var passed = Table.Condition.Get(suit.Complete[1])!.Param;
        EventRehearsal.BeginHalloween(passed);
        Assert.Contains(suit, UIFurnitureSuits.GetOpen());
        Open(suit);
        Assert.Equal("2/5", game.TextOf($"Bg/Suits/Viewport/Content/{suit.Id}/Progress/Text"));
        // The space before and the full stop after the number keep it from matching inside a
        // longer one, as 12 would in 112.
        Assert.Contains($" {passed}.", game.TextOf("Bg/Progress"));
    }

    /// <summary>
    /// Opens the screen with this one suit in its list and gives it a second to settle. It can be
    /// called again to have the screen read changed data.
    /// </summary>
    void Open(TableFurnitureSuits suit)
    {
        UIFurnitureSuits.Open([suit]);
        game.TurnTo(UIModuleEnum.UIFurnitureSuits);
        game.Run(1);
    }

    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public void Blossoms_are_only_spent_by_who_came_late_to_the_new_shop(int level, bool keepsBlossoms)
    {
        // The constructor's Init has already decided for level 18. Without its mark the new logic
        // decides again, this time for the level given here.
        CounterManager.Instance.UnRegisterCounterId(CounterManager.SkinShopNewSymbol);
        Player.Level = level;
        new SkinShopLogic().Init();
        // The boundary lies between 9 and 10: at 9 the new shop applies and blossoms are kept, at
        // 10 they are still spent.
        Assert.Equal(keepsBlossoms, SkinShopLogic.IsNewSkinShop);
    }

    [Fact]
    public void The_last_task_of_a_piece_and_the_opening_of_the_suits_call_the_player_until_the_shop_was_seen()
    {
        var logic = ActivityManager.Instance.SkinShopLogic;
        Assert.Equal((true, false), (SkinShopLogic.SkinIsNeedTask(10002, 1002002), SkinShopLogic.SkinIsNeedTask(10009, 2003002)));

        // Turns off another reason for the red mark, so that what follows depends on tasks and
        // suits alone.
        DataManager.Instance.isShowSkinShopMoneyRed = false;
        logic.TakeRedsAway();
        // The starting point without a mark; otherwise the next check would prove nothing.
        Assert.False(logic.SetShopRed());
        // The event is raised by itself, without finishing the task, because the logic listens to
        // it.
        EventDispatcher.TriggerEvent(EventKey.TaskFinished, 10002);
        Assert.True(logic.SetShopRed());
        logic.TakeRedsAway();
        // The constructor has already set 18, so the level goes down first: the mark comes with
        // the step from 17 to 18.
        Player.Level = 17;
        Player.Level = 18;
        Assert.Equal((true, true), (logic.isNeedSuitTaskRed, logic.SetShopRed()));
    }
}

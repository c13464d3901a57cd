/*
 * Tests how furniture of the villa changes its variant: through the choice screen and its prices,
 * the flower shop, previews from other screens and the signs over built pieces. The constructor
 * sets up storage and finished tasks and then enters the villa, so a test starts with the map in
 * place. A test drives TestGame by presses and by letting time pass, then compares what is saved
 * in DataManager.userInfo with what is seen in a piece's SkinIndex. The two differ while a variant
 * is only being looked at, and must agree again once it is taken or left.
 */
using System.Numerics;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Map;

public sealed class ChoosingTests : IDisposable
{
    /// <summary>
    /// Bench and Stairs are skin ids, the other three are variant indexes, and 0 is the variant a
    /// piece starts with here. DataTransfer.SkinStyleId joins a skin id and an index into the id of
    /// one style.
    /// </summary>
    const int Bench = 1003, Stairs = 1004, Tidewater = 1, Marigold = 2, Nocturne = 3;

    /// <summary>
    /// The test runner makes a new instance of the class for each test, so no two tests share this
    /// game. As a field initialiser it runs before the constructor's body, which needs it.
    /// </summary>
    readonly TestGame game = new();

    public ChoosingTests()
    {
        // Storage comes first because the task list is written right after it, and the tasks come
        // before EnterVilla so that the map is entered with them already finished.
        StorageManager.Instance.Init();
        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        game.EnterVilla();
    }

    static UserInfo Player => DataManager.userInfo;

    bool IsChoosing => game.Screens.IsUIVisible(UIModuleEnum.UISetSkin);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_long_press_opens_the_choice_and_a_short_one_or_a_drag_does_not()
    {
        game.Loop.Pictures.LoadAtOnce();
        // Inactive actors cannot stand in the way of a press that is meant for the bench.
        Villa.SetActorsActive(false);
        var piece = Piece("HallBench");
        MapManager.LookAtPos(piece.Place.Position, 0);
        game.Run(0.1);
        // The point is worked out once and reused by the presses below, so it fits the bench only
        // as long as the camera stays where LookAtPos put it.
        var seat = Villa.mapCamera.CurCamera.ToScreen(piece.Place.Position) + new Vector2(0, 40);

        game.Down(seat);
        game.Run(0.5);
        // After 0.5 seconds the sign of a running press is up but the choice is not yet due;
        // lifting the finger now must take the sign away and open nothing.
        Assert.True(game.Screens.IsUIVisible(nameof(UILongPressPro)));
        game.Up();
        game.Run(1);
        Assert.False(IsChoosing || game.Screens.IsUIVisible(nameof(UILongPressPro)));

        var place = MapManager.camPos;
        game.Down(seat);
        game.Run(0.6);
        // The finger moves after 0.6 seconds, when the press is already under way. That ends the
        // press without opening the choice, and it must not drag the view either, so camPos has to
        // stay equal to place.
        game.MoveTo(seat + new Vector2(50, 0));
        game.Run(1);
        game.Up();
        Assert.Equal((false, place, 0), (IsChoosing, MapManager.camPos, game.Screens.MaskCount));

        game.Down(seat);
        game.Run(0.9);
        Assert.True(IsChoosing);
        game.Up();
        game.Run(1);
        Assert.Equal(0, game.Screens.MaskCount);
        // Taking variant 0 leaves the screen. The drag that follows has no hold before it and does
        // move the view, which shows that input is free again.
        game.Choose(0);
        game.Run(1);
        game.Drag(seat, seat + new Vector2(60, 0));
        Assert.NotEqual(place, MapManager.camPos);
    }

    [Fact]
    public void Who_is_in_the_shop_before_the_first_hint_comes_gets_out_again_and_is_shown_it_then()
    {
        const int choosing = 10004;
        // Every other group is marked as already shown, so 10004 is the only one left for Refresh
        // to bring. Distinct is there because several steps belong to one group.
        Player.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != choosing).Distinct());
        GuideMananger.Instance.Refresh();
        UISetSkin.Open(Bench);
        game.Run(0.1);
        // The shop is laid over the choice after only 0.1 seconds, ahead of the hint. The hint is
        // awaited only after the shop has been closed, so it has to survive the interruption.
        game.Screens.ShowUI(UIModuleEnum.UIShop);
        game.Run(2);
        PressOn(UIModuleEnum.UIShop, "Close");
        game.RunUntil(static () => GuideMananger.Instance.CurentGoupId == choosing, "the hint");
    }

    [Fact]
    public void Hasty_taps_leave_a_piece_as_large_as_it_was()
    {
        var piece = Piece("HallBench");
        var size = piece.Place.LocalScale;
        var isShaken = false;
        for (var taps = 0; taps < 5; taps++)
        {
            // The taps follow each other every 0.07 seconds, so a new shake can begin while the
            // piece is still out of shape. If a shake took the scale of that moment as its resting
            // size, the piece would end larger or smaller than before.
            piece.VibrateSkin();
            game.Run(0.07);
            isShaken |= piece.Place.LocalScale != size;
        }

        game.Run(1);
        // Without this check the test would also pass if the piece never moved at all.
        Assert.True(isShaken);
        Assert.Equal(size, piece.Place.LocalScale);
    }

    [Fact]
    public void What_is_bought_is_paid_and_saved_once_before_anything_moves()
    {
        var price = Table.MapSkin.Get(DataTransfer.SkinStyleId(Bench, Marigold))!.Price;
        Player.SetGoodsCount(Table.GoodsId.Flower, price - 1);
        UISetSkin.Open(Bench);
        // Choose tries to take the variant, while Select only shows it. With one flower too few
        // nothing is paid or saved, and the screen stays open.
        game.Choose(Marigold);
        Assert.Equal((price - 1, 0, true), (Player.Flowers, Player.GetSkinIndex(Bench), IsChoosing));

        Player.SetGoodsCount(Table.GoodsId.Flower, price + 5);
        // Two presses without any time between them stand for a double tap. From price + 5 flowers
        // exactly 5 must remain, and this is checked before Run, so payment and saving cannot wait
        // for an animation.
        game.Press("Bottom/Sure");
        game.Press("Bottom/Sure");
        Assert.Equal((5, Marigold, true), (Player.Flowers, Player.GetSkinIndex(Bench), Player.HasSkin(Bench, Marigold)));
        game.Run(1);
        Assert.Equal((Marigold, false), (Piece("HallBench").SkinIndex, IsChoosing));
    }

    [Theory]
    [InlineData("the button")]
    [InlineData("the back key")]
    [InlineData("something else")]
    public void A_variant_that_was_only_looked_at_goes_when_the_screen_is_left(string way)
    {
        // The attached stairs follow the bench into each selected variant, though only the bench
        // was opened. The saved index stays 0 meanwhile.
        UISetSkin.Open(Bench, attachIds: [Stairs]);
        game.Select(Nocturne);
        Assert.Equal((Nocturne, Nocturne, 0), (Piece("HallBench").SkinIndex, Piece("HallStairs").SkinIndex, Player.GetSkinIndex(Bench)));

        // The last way presses nothing, so putting the pieces back has to follow from the screen
        // being hidden and not from the handler of the button or the key.
        if (way == "the button")
            game.Press("Bottom/Cancel");
        else if (way == "the back key")
            game.Press(Key.Escape);
        else
            game.Screens.HideAllUI();

        game.Run(1);
        Assert.Equal((0, 0, false), (Piece("HallBench").SkinIndex, Piece("HallStairs").SkinIndex, IsChoosing));
    }

    [Fact]
    public void Who_has_half_of_a_suit_can_put_all_of_it_up_at_once()
    {
        // The suit is found through the bench: all rows that have the same SuitID as the bench in
        // Nocturne.
        var suit = Table.MapSkin.GetAll().FindAll(row => row.SuitID == Table.MapSkin.Get(DataTransfer.SkinStyleId(Bench, Nocturne))!.SuitID);
        // The first row is left out on purpose of the count: in a suit of six, Skip(1).Take(3)
        // gives rows 1 to 3, so three are owned and rows 0, 4 and 5 are not.
        foreach (var row in suit.Skip(1).Take(suit.Count / 2))
            Player.AddSkin(row.Id, []);

        UISetSkin.Open(Bench);
        game.Select(Nocturne);
        game.Press("Bottom/Strip/Viewport/Content/3/ReplaceAll");
        game.Press("ReplaceAllPanel/Image/OK");
        // Owned rows go to Nocturne and the others keep 0, so putting up the suit gives away
        // nothing that the player lacks. Row 1 is the first owned one, which makes it the right
        // piece to look for in the room.
        Assert.Equal(suit.Select(row => Player.HasSkin(row.Id) ? Nocturne : 0), suit.Select(static row => Player.GetSkinIndex(row.SkinId)));
        Assert.Equal(Nocturne, Piece(suit[1].ObjId).SkinIndex);
    }

    [Fact]
    public void A_variant_for_clovers_is_the_players_once_the_price_is_agreed()
    {
        Player.SetGoodsCount(Table.GoodsId.Ornament, 10);
        UISetSkin.Open(Bench);
        game.Select(Tidewater);
        Assert.EndsWith("after level 43.", game.TextOf("Hint/Text"));
        game.Press("Bottom/Offer");
        // Pressing the offer only asks the question. Clovers and the saved variant are untouched
        // until Ok is pressed on the confirming screen.
        Assert.Equal((10, 0), (Player.Ornaments, Player.GetSkinIndex(Bench)));
        PressOn(UIModuleEnum.UIConfirmTips, "Bg/Buttons/Ok");
        game.Run(1);
        Assert.Equal((10 - Table.MapSkin.Get(DataTransfer.SkinStyleId(Bench, Tidewater))!.Price, Tidewater), (Player.Ornaments, Player.GetSkinIndex(Bench)));
        Assert.Equal((Tidewater, false), (Piece("HallBench").SkinIndex, IsChoosing));
    }

    [Fact]
    public void The_first_hint_leaves_the_question_about_a_price_free()
    {
        const int choosing = 10004;
        Player.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != choosing).Distinct());
        GuideMananger.Instance.Refresh();
        Player.SetGoodsCount(Table.GoodsId.Ornament, 10);
        UISetSkin.Open(Bench);
        // The hint has to be up before the offer is pressed, otherwise the test would not show
        // that the two get along.
        game.RunUntil(() => GuideMananger.Instance.CurentGoupId == choosing, "the hint");
        game.Run(1);
        game.Select(Tidewater);
        game.Press("Bottom/Offer");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        // The tap goes to the point where Ok lies and not to the button by its name, so anything
        // still lying over that point would catch it and the purchase would fail.
        game.PressAt(game.Find("Bg/Buttons/Ok").Box.StageCenter);
        game.Run(1);
        Assert.Equal((Tidewater, true), (Player.GetSkinIndex(Bench), GuideMananger.Instance.HasGuideId(choosing)));
    }

    [Fact]
    public void A_variant_for_a_film_is_shown_before_it_comes_into_the_room()
    {
        // At this level the same button for the same variant leads to the film, whereas in the
        // tests above, which leave the level alone, it leads to the question about clovers.
        Player.Level = 20;
        UISetSkin.Open(Bench);
        game.Select(Tidewater);
        game.Press("Bottom/Offer");
        game.Run(1);
        PressOn(UIModuleEnum.UIWatchAds, "Bg/Buttons/WatchButton");
        game.Run(9);
        // Once the film is over the variant is already saved, but the choice stays open under the
        // reward. The bench is checked only after the reward is confirmed.
        Assert.Equal((Tidewater, true, true), (Player.GetSkinIndex(Bench), game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), IsChoosing));
        PressOn(UIModuleEnum.UIGetReward, "RewardPanel/Ok");
        game.Run(3);
        Assert.Equal((Tidewater, false), (Piece("HallBench").SkinIndex, IsChoosing));
    }

    /// <summary>In the old flower shop blossoms are spent, in the new one it is enough to have them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_flower_shop_previews_and_takes_its_price(bool isNew)
    {
        // The counter switches to the new shop, so it has to be registered before the purchase
        // screen is opened.
        if (isNew)
            CounterManager.Instance.RegisterCounterId(CounterManager.SkinShopNewSymbol, 0);

        var row = Table.SkinShop.Get(Bench)!;
        // In the new shop the player needs UnlockPrice flowers and keeps them; in the old one
        // Price is taken, which leaves 0 because exactly that much was given.
        var need = isNew ? row.UnlockPrice : row.Price;
        Player.SetGoodsCount(Table.GoodsId.Flower, need);
        game.Show(() => UIConfirmPurchaseSkin.Open(row));
        Assert.Equal((Marigold, 0), (Piece("HallBench").SkinIndex, Player.GetSkinIndex(Bench)));

        game.Press("Bottom/Sure");
        // Only the old shop asks for confirmation, so waiting for that screen in the new one would
        // find nothing to press.
        if (!isNew)
            PressOn(UIModuleEnum.UIConfirmTips, "Bg/Buttons/Ok");

        game.Run(1);
        Assert.Equal((isNew ? need : 0, Marigold, Marigold), (Player.Flowers, Player.GetSkinIndex(Bench), Piece("HallBench").SkinIndex));
        // Input is blocked while the bench arrives, and the second purchase below needs it.
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the bench to land");

        // This resets only the variant in use, the ownership remains. Buying again must therefore
        // put up Marigold at once, without a question and without touching the clovers.
        Player.SetSkin(Bench, 0);
        var clovers = Player.Ornaments;
        game.Show(() => UIConfirmPurchaseSkin.Open(row));
        game.Press("Bottom/Sure");
        Assert.Equal((clovers, Marigold), (Player.Ornaments, Player.GetSkinIndex(Bench)));
    }

    [Theory]
    [InlineData(0), InlineData(-1)]
    public void What_the_flower_shop_gives_away_costs_nothing_in_the_villa_either(int beyond)
    {
        CounterManager.Instance.RegisterCounterId(CounterManager.SkinShopNewSymbol, 0);
        Player.Level = 30;
        var offer = Table.SkinShop.Get(Bench)!;
        // The two cases lie on either side of the limit: with exactly UnlockPrice flowers the
        // variant is free in the villa too, with one fewer it costs offer.Price, and the price and
        // the hint are shown.
        var held = offer.UnlockPrice + beyond;
        Player.SetGoodsCount(Table.GoodsId.Flower, held);
        UISetSkin.Open(Bench);
        game.Select(Marigold);
        Assert.Equal((beyond < 0, beyond < 0), (game.Find("Bottom/Price").Active, game.Find("Hint").Active));

        game.Press("Bottom/Sure");
        Assert.Equal((beyond < 0 ? held - offer.Price : held, true), (Player.Flowers, Player.HasSkin(offer.GoodId)));
    }

    [Fact]
    public void What_lies_ready_on_the_track_of_the_daily_puzzles_costs_nothing_and_is_taken_by_choosing_it()
    {
        var award = Table.DailyAward.GetAll().Find(static row => row.Award.Item == DataTransfer.SkinStyleId(Stairs, Nocturne))!;
        // The crowns reach exactly the number that the award asks for, so it lies ready but has
        // not been taken.
        Player.Crowns = award.Number;
        Player.ACoins = 100;
        UISetSkin.Open(Stairs);
        game.Choose(Nocturne);
        // The crowns are removed before the check, so ownership must come from the choice having
        // claimed the award and not from the crowns still being enough. The 100 coins must be
        // untouched.
        Player.Crowns = 0;
        Assert.Equal((100, Nocturne, true, true), (Player.ACoins, Player.GetSkinIndex(Stairs), Player.HasSkin(award.Award), Player.DailyAwardProgress.Contains(award.Id)));
    }

    [Fact]
    public void A_suit_is_seen_whole_and_bought_whole()
    {
        var suit = Table.SuitSkinShop.Get(13)!;
        Player.ACoins = suit.Price;
        game.Show(() => UIConfirmPurchaseSkin.Open(suit));
        // GoodId holds one style for each piece of the suit. Going from the style to its row and
        // on to ObjId finds the piece in the room, and all of them must change together.
        Assert.All(suit.GoodId, static style => Assert.Equal(Nocturne, Piece(Table.MapSkin.Get(style)!.ObjId).SkinIndex));
        game.Press("Bottom/Cancel");
        game.Run(1);
        Assert.All(suit.GoodId, static style => Assert.Equal(0, Piece(Table.MapSkin.Get(style)!.ObjId).SkinIndex));

        game.Show(() => UIConfirmPurchaseSkin.Open(suit));
        game.Press("Bottom/Sure");
        PressOn(UIModuleEnum.UIConfirmTips, "Bg/Buttons/Ok");
        // A short moment is enough, since the check is about coins and saved variants and not
        // about pieces arriving in the room.
        game.Run(0.1);
        Assert.Equal(0, Player.ACoins);
        Assert.All(suit.GoodId, static style => Assert.True(Player.HasSkin(style) && Player.GetSkinIndex(DataTransfer.GetSkinId(style)) == Nocturne));
    }

    /// <summary>Festival dress is offered to those who won it; of what shares one place in the garden, only one is.</summary>
    [Theory]
    [InlineData(Stairs, new int[0], new[] { 0, 1, 2, 3 })]
    [InlineData(Stairs, new[] { 7, 4 }, new[] { 0, 1, 2, 3, 4, 7 })]
    [InlineData(8001, new[] { 1, 2 }, new[] { 1 })]
    [InlineData(8002, new[] { 1, 2 }, new[] { 2 })]
    public void The_choice_depends_on_what_the_player_has(int skin, int[] won, int[] offered)
    {
        foreach (var index in won)
            Player.AddSkin(skin, index, []);

        // The order counts as well: 7 is won before 4 but listed after it. Of 8001 and 8002, which
        // both have variants 1 and 2 won, each offers a single one, and not even 0 is in the list.
        Assert.Equal(offered, UISetSkin.GetSkinsIdxList(skin));
    }

    [Fact]
    public void Built_furniture_can_be_chosen_from_the_whole_villa()
    {
        MapManager.LookSkin(Stairs, 0, 0);
        game.Show(UIModuleEnum.UIMapSetSkin);
        game.Run(0.5);
        var bubbles = game.Root.Child("Bubbles")!.Children.Where(static one => one.Active).ToList();
        // One sign is expected for each skin id that the player may choose. Distinct is needed
        // because the table can name the same skin id for more than one object.
        Assert.Equal(Table.MapObj.GetAll().Select(static thing => thing.SkinId).Distinct().Count(Player.CanSelectSkin), bubbles.Count);

        MapManager.SetCamSize(7, 0);
        game.Run(0.1);
        // After the zoom the sign must again lie within one unit of the middle of its piece, so
        // signs have to follow the camera and not keep the place they were given on opening.
        Assert.InRange(Vector2.Distance(MapManager.Camera!.ToScreen(Piece("HallStairs").Middle), game.Find($"Bubbles/{Stairs}").Box.StageCenter), 0, 1);

        game.Press($"Bubbles/{Stairs}");
        game.Run(1);
        // The signs leave the view while the choice is open, and the first Escape brings them
        // back; only the second closes the screen with the signs.
        Assert.Equal((true, false), (IsChoosing, bubbles[0].IsActiveInTree));
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((false, true), (IsChoosing, bubbles[0].IsActiveInTree));
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((false, 0), (game.Screens.IsUIVisible(UIModuleEnum.UIMapSetSkin), game.Screens.MaskCount));
    }

    /// <summary>The lowest of them is out of sight, or behind the words at the top.</summary>
    [Theory]
    [InlineData(1500)]
    [InlineData(580)]
    public void Where_no_sign_is_free_to_be_tapped_the_view_goes_to_the_nearest(int above)
    {
        MapManager.LookAtSeen(MapManager.Camera!.ToScreen(Piece("HallDoor").Middle) - new Vector2(0, above), 0);
        game.Show(UIModuleEnum.UIMapSetSkin);
        game.Run(1);
        // It is enough that one sign has its centre on the stage and is itself, or holds, the
        // topmost thing at that point, which is what a tap there would reach.
        Assert.Contains(game.Find("Bubbles").Children, sign => game.Loop.Stage.Contains(sign.Box.StageCenter) && game.TopAt(sign.Box.StageCenter)?.IsBelow(sign) == true);
    }

    [Fact]
    public void The_sign_over_a_piece_shows_it_in_the_style_that_it_has_now()
    {
        var sign = $"Bubbles/{Stairs}/Icon";
        // Only the saved variant is set here, the piece in the room is not told. The icon name
        // ends in the variant index, so Tidewater gives HallStairs_1.
        Player.SetSkin(Stairs, Tidewater);
        game.Show(UIModuleEnum.UIMapSetSkin);
        game.Run(0.5);
        Assert.Equal("HallStairs_1", game.SpriteOf(sign));

        game.Press($"Bubbles/{Stairs}");
        game.Choose(0);
        game.Run(1);
        // The screen with the signs was not opened anew, so it has to renew the icon by itself
        // when the choice is over.
        game.TurnTo(UIModuleEnum.UIMapSetSkin);
        Assert.Equal("HallStairs_0", game.SpriteOf(sign));
    }

    /// <summary>Also a piece of a room that is still broken: afterwards it is broken again.</summary>
    [Theory]
    [InlineData(Stairs)]
    [InlineData(2001)]
    public void A_preview_leaves_nothing_behind(int skin)
    {
        var piece = Piece(Table.MapObj.GetAll().Find(thing => thing.SkinId == skin)!.Id);
        // The camera is remembered along with the variant because a preview may move and zoom the
        // view. SkinIndex can be null, so a piece without any variant is compared correctly too.
        var before = (piece.SkinIndex, MapManager.camPos, MapManager.camSize);
        CommonUtil.ShowPreview([DataTransfer.SkinStyleId(skin, Nocturne)]);
        game.Run(1);
        Assert.Equal(Nocturne, piece.SkinIndex);

        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal(before, (piece.SkinIndex, MapManager.camPos, MapManager.camSize));
        Assert.False(Player.HasSkin(skin, Nocturne));
    }

    /// <summary>A page that covers everything switches the view of the villa off, and does so again when it comes back.</summary>
    [Fact]
    public void A_preview_from_a_full_page_shows_the_villa()
    {
        game.Loop.Pictures.LoadAtOnce();
        game.Show(UIModuleEnum.UIShop);
        game.Run(1);
        Assert.False(Villa.mapCamera.Enabled);

        CommonUtil.ShowPreview([DataTransfer.SkinStyleId(Bench, Nocturne)]);
        game.Run(1);
        Assert.True(Villa.mapCamera.Enabled);

        game.Press(Key.Escape);
        game.Run(1);
        // Leaving the preview must bring back the shop as well as the switched-off camera, though
        // nothing here shows the shop a second time.
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UIShop), Villa.mapCamera.Enabled));
    }

    [Fact]
    public void Dust_and_sparkles_of_an_arrival_do_not_wait_for_the_next_visit()
    {
        game.Loop.Pictures.LoadAtOnce();
        // The count is taken first because the villa may hold other emitters. Afterwards it must
        // be the same number again, so those of the arrival have to be removed and not just fall
        // silent.
        var before = Effects();
        Piece("HallBench").Arrive(Marigold);
        game.Run(0.6);
        Assert.True(Effects() > before);

        game.Run(2);
        Assert.Equal(before, Effects());

        static int Effects() => Villa.Object.GetAllBelow<Emitter>().Count;
    }

    [Fact]
    public void Furniture_in_a_gift_is_seen_in_its_room()
    {
        // The coins are in the gift to show that only furniture gets an active Preview button,
        // hence exactly one is expected below.
        List<Goods> gift = [new(Table.GoodsId.Coin, 5), new(Table.GoodsId.Skin, 1, DataTransfer.SkinStyleId(Bench, Nocturne))];
        UIReward.Open(gift, Vector3.Zero, 40);
        game.TurnTo(UIModuleEnum.UIReward);
        game.Run(1);
        var looks = game.Root.GetAllBelow<Button>().Where(static button => button.Object is { Name: "Preview", IsActiveInTree: true }).ToArray();
        Assert.Single(looks);
        looks[0].Press();
        game.Run(1);

        Assert.Equal((Nocturne, false), (Piece("HallBench").SkinIndex, game.Screens.IsUIVisible(UIModuleEnum.UIReward)));
    }

    [Fact]
    public void A_carpet_comes_and_goes_with_one_staircase_also_after_a_restart()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002, 10003, 10004]);
        Have(Nocturne);
        Assert.Equal((Nocturne, 0), Seen());

        Have(1);
        Assert.Equal((1, null), Seen());

        // Leaving and entering the map builds the view from what is saved, so the carpet must
        // follow from the stairs' variant and not from the last call of SetSkin.
        MapManager.ExitMap(isForce: true);
        MapManager.EntryMap();
        Assert.Equal((1, null), Seen());

        Have(Nocturne);
        MapManager.ExitMap(isForce: true);
        MapManager.EntryMap();
        Assert.Equal((Nocturne, 0), Seen());

        // Saving and showing are two separate steps, and both are needed: the first is what a
        // restart reads, the second changes the map at once.
        static void Have(int variant)
        {
            Player.SetSkin(Stairs, variant);
            MapManager.SetSkin(Stairs, variant);
        }

        // The pieces are looked up on each call, since those found before a restart belong to the
        // map that was left. The carpet is 0 with Nocturne stairs and null with variant 1.
        static (int?, int?) Seen() => (Piece("HallStairs").SkinIndex, Piece("HallRunner").SkinIndex);
    }

    [Fact]
    public void A_single_piece_of_a_closed_room_is_seen_among_the_rooms_first_suit()
    {
        const int desk = 5003;
        ActivityManager.Instance.HandBookLogic.Init();
        CommonUtil.ShowPreview([DataTransfer.SkinStyleId(desk, Nocturne)]);
        game.Run(1);
        Assert.Equal((Nocturne, 0, 0), (Piece("LibDesk").SkinIndex, Piece("LibChair").SkinIndex, Piece("LibGlobe").SkinIndex));

        game.Press(Key.Escape);
        game.Run(1);
        // Afterwards each piece must show what the player's data says for it, so the two that only
        // kept the desk company are put back as well.
        Assert.All(new[] { "LibDesk", "LibChair", "LibGlobe" }, id => Assert.Equal(DataManager.userInfo.GetObjIndex(id), Piece(id).SkinIndex));
    }

    /// <summary>
    /// Waits half a second for the screen to come up and then turns to it, because Press looks for
    /// its path in the screen last turned to.
    /// </summary>
    void PressOn(string screen, string button)
    {
        game.Run(0.5);
        game.TurnTo(screen);
        game.Press(button);
    }

    static MapViewRoot Villa => MapManager.viewRoot!;

    /// <summary>
    /// Goes from the object id to its room and from there to the piece. An unknown id or a map that
    /// was not entered ends the test with a null reference.
    /// </summary>
    static MapViewObject Piece(string id) => Villa.GetMapViewRoomByRoomID(MapConfig.GetRoomByObjId(id))!.GetObj(id)!;
}

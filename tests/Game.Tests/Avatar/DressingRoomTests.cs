/*
 * Plays through the dressing room by pressing its buttons: trying on, paying, saving the outfit
 * and leaving. The constructor starts the wardrobe and gives the player 1000 coins and 10 clovers,
 * from which all sums in the tests are counted. OpenShopOf, Choose and Tap lead through the
 * categories and rows, and the tests then compare the purse, what is owned, what is worn and what
 * lies in the basket. Presses are looked up below game.Root, so a test that moves to another
 * window has to set the root back before it uses the room again.
 */
using Petalwheel.Avatar;
using static Petalwheel.Tests.Avatar.TestWardrobe;

namespace Petalwheel.Tests.Avatar;

public sealed class DressingRoomTests : IDisposable
{
    const string Shop = "Front/Menu/DetailList/bg/BtnShop/Image", Rows = "Front/Menu/DetailList/Scroll/Viewport/Content/";

    readonly TestWardrobe game = new();

    public DressingRoomTests()
    {
        Wardrobe.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        (Coins, Clovers) = (1000, 10);
    }

    static int Coins { get => DataManager.userInfo.GetGoodsCount(Coin); set => DataManager.userInfo.SetGoodsCount(Coin, value); }
    static int Clovers { get => DataManager.userInfo.GetGoodsCount(Clover); set => DataManager.userInfo.SetGoodsCount(Clover, value); }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Trying_on_costs_nothing_and_is_gone_when_the_room_is_left()
    {
        var before = Worn;
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        Assert.True(game.Shows(Rows + $"{Sweater}/ImageSelectBuyButton"));
        Assert.Equal("1", game.TextOf("Sure/Cart/Basket/Number/Text"));

        // The first Escape leads from the list of the category back to the room, the second leaves
        // the room.
        for (var steps = 0; steps < 2; steps++)
        {
            game.Press(Key.Escape);
            game.Run(1);
        }

        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIDress));
        Assert.Equal((before, 1000, false), (Worn, Coins, Owned.Contains(Sweater)));
    }

    [Fact]
    public void The_basket_is_paid_once_and_worn_after_that()
    {
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        Choose("Bottom");
        Tap($"{Shorts}");
        // With unpaid things in the basket, Sure opens the window for paying and spends nothing
        // yet.
        game.Press("Sure");
        game.Run(1);
        Assert.Equal(1000, Coins);

        var room = game.Root;
        game.TurnTo(UIModuleEnum.UIDressConfirmBuy);
        Assert.Equal("350", game.TextOf("Bg/Sums/Sum/Text"));
        game.Press("Bg/Buy");
        // A second tap on the same spot, before any time has passed, must not pay again: 1000 -
        // 350 is 650, not 300.
        game.PressAt(game.Find("Bg/Buy").Box.StageCenter);
        game.Run(1);
        // Paying alone does not save the outfit, so the text is still that of the beginning, down
        // to its last comma. Only the next Sure writes the new one.
        Assert.Equal((650, $"{Hair},{Blouse},{Jeans},"), (Coins, Worn));

        game.Root = room;
        game.Press("Sure");
        game.Run(1);
        Assert.Equal([Hair, Sweater, Shorts], Worn.Split(',').Select(int.Parse).Order());
        Assert.Equal((650, false), (Coins, game.Screens.IsUIVisible(UIModuleEnum.UIDress)));
    }

    /// <summary>
    /// The coins would do for the sweater, but the cap needs more clovers than there are. The
    /// basket is paid as a whole or not at all, and missing names the currency that falls short.
    /// </summary>
    [Fact]
    public void Where_one_currency_is_short_nothing_is_spent()
    {
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        Wardrobe.ChangeAvatar(UIDress.BackgroundSprite!.Actor!, Cap);

        Assert.False(Wardrobe.ShoppingCart!.PayShoppingCart(out var missing));
        Assert.Equal((new(Clover, 12), 1000, 10), (missing, Coins, Clovers));
        Assert.DoesNotContain(Sweater, Owned);
    }

    /// <summary>
    /// The button in the row buys that one piece, here for 200 coins. The sweater stays in the
    /// basket and is not saved with the outfit, and the shorts leave the shop's list because they
    /// are now owned.
    /// </summary>
    [Fact]
    public void One_thing_is_bought_and_worn_at_once_and_the_rest_only_tried()
    {
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        Choose("Bottom");
        Tap($"{Shorts}");
        game.Press(Rows + $"{Shorts}/ImageSelectBuyButton");
        game.Run(1);

        Assert.Equal((800, $"{Hair},{Blouse},{Shorts}"), (Coins, Worn));
        Assert.Equal([Sweater], Wardrobe.ShoppingCart!.ShoppingList.Values);
        Assert.False(game.Shows(Rows + $"{Shorts}"));
    }

    [Fact]
    public void Quick_taps_do_not_buy_what_comes_under_the_finger_next()
    {
        OpenShopOf("Wallpaper");
        Tap($"{RoseWall}");
        // The spot is kept from before the purchase. Once the bought row goes, another may move up
        // to it, and the two taps that follow must not buy that one.
        var place = game.Find(Rows + $"{RoseWall}/ImageSelectBuyButton").Box.StageCenter;
        for (var tap = 0; tap < 3; tap++)
            game.PressAt(place);

        Assert.Equal([RoseWall], StorageManager.User.ExistAvatarWallpaper);
    }

    [Fact]
    public void A_slow_double_tap_on_a_price_tries_on_and_does_not_buy()
    {
        OpenShopOf("Jacket");
        var price = game.Root.Child(Rows + $"{Sweater}/ImageSelectBuyButton")!.Box.StageCenter;
        game.PressAt(price);
        // After 0.35 the second tap comes too late to be one with the first, yet soon enough to be
        // meant as a double tap. It must neither buy nor take the sweater off again.
        game.Run(0.35);
        game.PressAt(price);
        Assert.Equal((1000, false, true), (Coins, Owned.Contains(Sweater), game.Shows(Rows + $"{Sweater}/ImageSelectBuyButton")));
    }

    [Fact]
    public void Only_a_wallpaper_of_her_own_stays()
    {
        OpenShopOf("Wallpaper");
        Tap($"{RoseWall}");
        Assert.Equal([RoseWall], Wardrobe.ShoppingCart!.ShoppingList.Values);
        // A wallpaper that is only tried on lies in the basket and must not reach the stored
        // choice. Buying it, for 300, stores it.
        Assert.DoesNotContain(RoseWall, StorageManager.User.ExistAvatarWallpaperCur);

        game.Press(Rows + $"{RoseWall}/ImageSelectBuyButton");
        game.Run(1);
        Assert.Equal((700, 0), (Coins, Wardrobe.ShoppingCart.ShoppingList.Count));
        Assert.Equal([RoseWall], StorageManager.User.ExistAvatarWallpaperCur);

        game.Press("Front/Menu/DetailList/bg/BtnOwned/Image");
        Tap($"{SeaWindow}");
        // Choosing one already owned is stored at once and replaces the other, so the list holds a
        // single wallpaper.
        Assert.Equal([SeaWindow], StorageManager.User.ExistAvatarWallpaperCur);
    }

    /// <summary>
    /// However the trial ends, leaving the room must bring back the wallpaper chosen before. The
    /// stored choice is read after Hide, since putting it back could go wrong there too.
    /// </summary>
    [Theory]
    [InlineData("tries another and takes it off")]
    [InlineData("tries another and leaves it in the basket")]
    [InlineData("takes everything off")]
    public void Trying_on_never_changes_the_chosen_wallpaper(string way)
    {
        Give(RoseWall);
        StorageManager.User.ExistAvatarWallpaperCur.Add(RoseWall);
        OpenShopOf("Wallpaper");
        if (way == "takes everything off")
        {
            game.Press("Btn_reset");
        }
        else
        {
            Tap($"{IvyWall}");
            if (way == "tries another and takes it off")
                Tap($"{IvyWall}");
        }

        game.Screens.GetUI<UIDress>(UIModuleEnum.UIDress)!.Hide();
        game.Run(1);
        Assert.Equal([RoseWall], StorageManager.User.ExistAvatarWallpaperCur);
    }

    [Fact]
    public void What_was_bought_last_is_worn()
    {
        foreach (var (category, piece) in (List<(string, int)>)[("Dress", Frock), ("Jacket", Sweater)])
        {
            OpenShopOf(category);
            Tap($"{piece}");
            game.Press(Rows + $"{piece}/ImageSelectBuyButton");
            game.Run(1);
            Assert.Contains($"{piece}", Worn);
        }

        // A frock and a sweater cannot be worn together, so buying the sweater takes the frock
        // off.
        Assert.DoesNotContain($"{Frock}", Worn);
    }

    /// <summary>
    /// The preview dresses a figure as well. Opening and closing it must not empty the basket, or
    /// Sure would save the unpaid sweater without asking for payment.
    /// </summary>
    [Fact]
    public void What_was_tried_on_has_to_be_paid_also_after_a_look_at_something_else()
    {
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        var room = game.Root;
        foreach (var other in (int[])[Cap, RoseWall])
        {
            game.Show(() => UIAvatarPreview.Open(other)).Hide();
            game.Run(1);
        }

        game.Root = room;
        game.Press("Sure");
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIDressConfirmBuy));
        Assert.DoesNotContain($"{Sweater}", Worn);
    }

    [Fact]
    public void What_a_later_level_opens_is_no_news_and_cannot_be_tried_on_before()
    {
        RedPointSystem.NewGoods.IsFirstVersion = false;
        OpenShopOf("Jacket");
        // Both pieces are in the list, but the gown needs a higher level and so has no mark.
        // Tapping it shows the tip about the lock and leaves the basket empty.
        Assert.Equal((true, false), (IsNew(Sweater), IsNew(Gown)));

        Tap($"{Gown}");
        Assert.Empty(Wardrobe.ShoppingCart!.ShoppingList);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip));
    }

    [Fact]
    public void A_contest_gets_a_picture_of_an_outfit_that_is_not_saved()
    {
        List<(string Name, int Size, string Clothes)> heard = [];
        var before = Worn;
        game.Show<UIDress>(UIModuleEnum.UIDress).SetIsUpLoadPlay(true, (name, picture, clothes) => heard.Add((name, picture?.Length ?? 0, clothes)), $"{Hair},{Blouse},{Shorts}");
        // The shorts are made the player's own, so nothing in the outfit is left to pay when Sure
        // is pressed.
        Give(Shorts);
        game.Run(1);
        game.Press("Sure");
        game.Run(1);

        Assert.Equal(2, heard.Count);
        Assert.True(heard[0].Name.EndsWith(".png", StringComparison.Ordinal) && heard[0].Size > 0);
        Assert.Contains($"{Shorts}", heard[0].Clothes);
        // The second call carries no picture and no clothes. The saved outfit is the same as
        // before, although shorts were shown.
        Assert.Equal((("", 0, ""), before), (heard[1], Worn));
    }

    [Fact]
    public void Opened_anew_for_herself_the_room_answers_each_tap_once_and_asks_nothing()
    {
        // Opens the room first with arguments of a story, and OpenShopOf then opens it again
        // without them. If the buttons were hooked up twice, one tap would put the sweater on and
        // take it off again.
        game.Show(UIModuleEnum.UIDress, 2, 201, 2010301);
        OpenShopOf("Jacket");
        Tap($"{Sweater}");
        Assert.True(UIDress.BackgroundSprite!.IsShown(Sweater));

        game.Press("Front/Close");
        game.Run(1);
        game.Press("Front/Close");
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIDress));
    }

    /// <summary>
    /// The suit costs 15 clovers, so 10 are too few and 20 leave 5. Someone who already owns its
    /// shorts pays 8 and keeps 12. In the first case 0 stands for leaving the purse at its 10.
    /// </summary>
    [Theory]
    [InlineData(0, 10, false)]
    [InlineData(20, 5, true)]
    [InlineData(20, 12, true, true)]
    public void A_story_goes_on_with_the_outfit_that_was_bought_for_it(int clovers, int left, bool isBought, bool hasHalfOfIt = false)
    {
        var goesOn = false;
        if (hasHalfOfIt)
            Give(Shorts);

        EventDispatcher.AddEventListener(EventKey.ChoiceSelectEnd, () => goesOn = true);
        Clovers = clovers == 0 ? 10 : clovers;
        game.Show(() => UIStoryDress.Open([Suit], 201, 20103, 2010301));
        game.Press("package_item/btn_confirmbuy");
        game.Run(1);
        // The question whether to buy is answered only where there are clovers enough.
        if (isBought)
        {
            game.TurnTo(UIModuleEnum.UIConfirmTips);
            game.Press("Bg/Buttons/Ok");
            game.Run(1);
        }

        Assert.Equal((left, isBought, isBought), (Clovers, goesOn, Owned.Contains(Sweater)));
        Assert.Equal(isBought, Worn.Contains($"{Sweater}"));
    }

    bool IsNew(int item) => game.Find(Rows + $"{item}/ImageNew").Active;

    void OpenShopOf(string category)
    {
        game.Show(UIModuleEnum.UIDress);
        game.Press("Front/Menu/firstLevelButtons/Buttons/" + category);
        game.Run(1);
        // The button to the shop is not there in each case, so it is pressed only when it shows.
        if (game.Shows(Shop))
            game.Press(Shop);
    }

    void Choose(string category)
    {
        // The categories can be reached only after the open list has been closed.
        game.Press("Front/Close");
        game.Run(1);
        game.Press("Front/Menu/firstLevelButtons/Buttons/" + category);
        game.Run(1);
    }

    void Tap(string item)
    {
        game.Press(Rows + item);
        // Gives the screen a second to settle, so that two calls count as separate taps. Tests of
        // quick taps use PressAt without this pause.
        game.Run(1);
    }
}

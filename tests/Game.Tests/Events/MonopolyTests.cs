/*
 * Tests the board event, both through its logic object Walk and through its screens. The
 * constructor puts the event under way and calls IsSameDay, which deals out what a new day brings,
 * such as the free throw. OpenBoard shows the hub and makes it the root for button paths; GoTo
 * then sends the piece to a chosen tile and waits until input is free again. Time is moved by
 * setting the server clock, for midnight as well as for the end of the event.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class MonopolyTests : IDisposable
{
    /// <summary>
    /// Put before the path of a child, both for presses and for lookups, and therefore ends with a
    /// slash.
    /// </summary>
    const string Board = "Pages/Viewport/Content/UIMonopoly/";

    readonly TestGame game = new();

    public MonopolyTests()
    {
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Walk);
        Walk.IsSameDay();
    }

    static MonopolyActivityLogic Walk => ActivityManager.Instance.MonopolyActivityLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_throw_costs_a_die_leads_on_and_gives_what_lies_there()
    {
        // The first throw uses the free die of the day. The second has nothing to pay with and
        // gives null.
        Assert.NotNull(Walk.Throw());
        Assert.Null(Walk.Throw());

        // More than the 200 throws below need, so that Throw never gives null in the loop.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Dice, 300);
        for (var turn = 0; turn < 200; turn++)
        {
            // Everything is read before the throw, because the throw itself changes the place, the
            // doubling and the goods.
            var (place, isDoubled, dice, held) = (Walk.CurrStep, Walk.DoubleRewardTimes > 0, Walk.Dices, Held());
            var thrown = Walk.Throw()!.Value;
            Assert.Equal((place + thrown.Steps) % MonopolyActivityLogic.Tiles.Count, Walk.CurrStep);
            Assert.Equal(dice - 1, Walk.Dices);
            // Only plain tiles with an award are compared. V1 is the id of the goods and V2 their
            // number, so an award of 5 must raise the holding by 5, or by 10 when doubling was on
            // before the throw.
            if (thrown.Tile is { Kind: TileKind.Plain, Award: not "" } and { Reward: var reward })
                Assert.Equal(reward.V2 * (isDoubled ? 2 : 1), Held(reward.V1) - held[reward.V1]);
        }
    }

    [Fact]
    public void Levels_bring_dice_three_times_a_day_and_the_next_day_a_free_throw()
    {
        for (var level = 30; level < 55; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        Assert.Equal((6, 25, 0), (Walk.Dices, Walk.PassedLevel, Walk.DailyGetDices));
        // The six dice are already in Dices before the first call, two for each of three times.
        // TakeLevelDice only reports them one portion at a time, and then null.
        Assert.Equal([2, 2, 2, null], Enumerable.Range(0, 4).Select(_ => Walk.TakeLevelDice()?.V2));
        Walk.Throw();
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        Walk.IsSameDay();
        // The throw before the change of day used the free die, so the six are still there. The
        // new day brings one free throw and sets the passed levels back to 0.
        Assert.Equal((1, 6, 0), (Walk.FreeDices, Walk.Dices, Walk.PassedLevel));
    }

    [Fact]
    public void Who_is_there_at_midnight_can_throw_for_nothing_again()
    {
        OpenBoard();
        Walk.Throw();
        // One second past the change of day. The test does not call IsSameDay here, so the open
        // board has to notice it by itself.
        SystemClock.SetServerTime(SystemClock.ServerNextDay + 1);
        game.Run(1);
        Assert.Equal(1, Walk.FreeDices);
    }

    [Fact]
    public void The_board_shows_what_levels_have_brought_and_how_far_the_next_dice_are()
    {
        for (var level = 30; level < 35; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        OpenBoard();
        var levels = game.Screens.GetUI("UIActivityEntry")!.Object.Child(Board + "Levels")!;
        // Five levels passed reach the first of the three marks only.
        Assert.Equal([true, false, false], Enumerable.Range(1, 3).Select(mark => levels.Child($"Mark {mark}/Done")!.Active));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetReward));
        // Opening the board has already handed over the waiting dice, so none are left to take.
        Assert.Equal(0, Walk.GetDiceByPassLevel);
    }

    [Fact]
    public void The_pebble_shop_counts_down_and_puts_last_what_is_sold_out()
    {
        _ = game.Screens;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Jetton, 500);
        var clovers = Walk.Offers().First(static offer => offer.Reward.V1 == Table.GoodsId.Ornament);
        game.Show(UIModuleEnum.UIMonopolyShop);
        var rows = game.Screens.GetUI(UIModuleEnum.UIMonopolyShop)!.Object.Child("Bg/Rows")!;
        foreach (var stock in (string[])["3/3", "2/3", "1/3", "0/3"])
        {
            // The row is found by the id of the offer and not by its position, since the order
            // changes when it sells out. Three purchases lead from 3/3 to 0/3, where the loop
            // stops before another press.
            Assert.Equal(stock, rows.Child<Text>($"Row {clovers.Id}/Left")!.Value);
            if (stock == "0/3")
                break;

            game.Press($"Bg/Rows/Row {clovers.Id}/Buy");
            // The reward screen would lie over the shop at the next press, and the short run lets
            // the rows be refreshed.
            game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
            game.Run(0.1);
        }

        Assert.Equal($"Row {clovers.Id}", rows.Children[^1].Name);
        Assert.Equal(500 - 3 * clovers.Price, DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton));
        Assert.False(clovers.Buy());
    }

    /// <summary>Whoever leaves a special tile finds it again beside Comma, until the next throw.</summary>
    [Theory]
    [InlineData(TileKind.Film, UIModuleEnum.UIMonopolyWatchAds)]
    [InlineData(TileKind.Wheel, UIModuleEnum.UIMonopolyLuckyWheel)]
    [InlineData(TileKind.Level, UIModuleEnum.UIMonopolyChallenge)]
    [InlineData(TileKind.Gift, UIModuleEnum.UIMonopolyDiscountGift)]
    public void A_special_tile_waits_until_the_next_throw(TileKind kind, string screen)
    {
        OpenBoard();
        GoTo(MonopolyActivityLogic.Tiles.First(tile => tile.Kind == kind).Id);
        // The first time the screen opens because the piece has arrived, the second time because
        // the bubble was pressed.
        for (var look = 0; look < 2; look++)
        {
            game.RunUntil(() => game.Screens.IsUIVisible(screen), screen);
            game.Screens.HideUI(screen, immediately: true);
            game.TurnTo("UIActivityEntry");
            if (look == 0)
                game.Press(Board + "Board/Bubble");
        }

        GoTo(1);
        Assert.False(game.Shows(Board + "Board/Bubble"));
    }

    [Fact]
    public void Who_turns_the_wheel_when_the_event_ends_still_sees_the_prize()
    {
        OpenBoard();
        GoTo(MonopolyActivityLogic.Tiles.First(static tile => tile.Kind == TileKind.Wheel).Id);
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIMonopolyLuckyWheel) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the wheel");
        game.TurnTo(UIModuleEnum.UIMonopolyLuckyWheel);
        game.Press("Start");
        Walk.TryGetActivity(out var run);
        // The end comes after the wheel was started and before the prize is shown. The prize must
        // still appear, input must be free again and the wheel must be closed.
        SystemClock.SetServerTime(run!.activity_end);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        game.Run(1);
        Assert.Equal((false, false), (game.Loop.InputBlocks.Any, game.Screens.IsUIVisible(UIModuleEnum.UIMonopolyLuckyWheel)));
    }

    [Theory]
    [InlineData(1, 1, 100)]
    [InlineData(2, 101, 200)]
    [InlineData(3, 201, 300)]
    public void The_tile_of_a_tier_leads_to_a_level_that_is_as_hard(int tier, int first, int last)
    {
        _ = game.Screens;
        Walk.EnterChallenge(tier);
        // Each tier has its own hundred levels: tier 2, for example, must lead to one from 101 to
        // 200.
        Assert.InRange(LevelManager.GetActivityWillEnterLevel(Walk.TypeID, Walk.ID), first, last);
    }

    [Fact]
    public void For_emeralds_Comma_goes_exactly_where_he_is_sent()
    {
        OpenBoard();
        GoTo(17);
        // Arriving may have opened a reward, which would be in the way of the next screen.
        game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.ACoin, 10);
        game.Show(UIModuleEnum.UIMonopolyProp);
        game.Press("Bg/Steps/Step_4");
        game.Run(0.5);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.RunUntil(static () => Walk.CurrStep != 17, "the walk");
        // Four steps from 17 make 21, which on a board of 20 tiles is place 1. The ten emeralds
        // are spent and the free die is still there.
        Assert.Equal((1, 1, 0), (Walk.CurrStep, Walk.FreeDices, DataManager.userInfo.ACoins));
    }

    [Fact]
    public void The_way_ahead_looks_as_on_the_board_each_time()
    {
        OpenBoard();
        var board = game.Screens.GetUI("UIActivityEntry")!.Object.Child(Board + "Board")!;
        // Going from 3 to 2 takes almost a whole round, since the piece only moves forward. The
        // second pass shows whether the screen renews its pictures when it is opened again.
        foreach (var place in (int[])[3, 2])
        {
            Walk.Walk((place - Walk.CurrStep + MonopolyActivityLogic.Tiles.Count) % MonopolyActivityLogic.Tiles.Count, isCostDices: false);
            game.Show(UIModuleEnum.UIMonopolyProp);
            for (var step = 1; step <= 6; step++)
            {
                var chosen = game.Screens.GetUI(UIModuleEnum.UIMonopolyProp)!.Object.Child($"Bg/Steps/Step_{step}/Tile")!;
                // No wrap is needed for the index, as the farthest place looked at is 3 + 6 = 9.
                Assert.Equal(Look(board.Child($"Tile {MonopolyActivityLogic.Tiles[place + step].Id}")!), Look(chosen));
            }

            game.Screens.HideUI(UIModuleEnum.UIMonopolyProp, immediately: true);
        }

        // Two tiles look the same if their picture and the sideways position of their icon agree.
        static (Sprite?, float) Look(SceneObject tile) => (tile.Get<Picture>()!.Sprite, tile.Child("Icon")!.Box.AnchoredPosition.X);
    }

    [Fact]
    public void The_stall_closes_when_something_was_bought()
    {
        OpenBoard();
        GoTo(MonopolyActivityLogic.Tiles.First(static tile => tile.Kind == TileKind.Gift).Id);
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIMonopolyDiscountGift) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the stall");
        game.TurnTo(UIModuleEnum.UIMonopolyDiscountGift);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.ACoin, 25);
        game.Press("Bg/Buy");
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();
        game.RunUntil(() => !game.Screens.IsUIVisible(UIModuleEnum.UIMonopolyDiscountGift), "the stall to close");
        // The 25 emeralds are spent, five dice have come, and no bubble is left to open the stall
        // again.
        Assert.Equal((0, 0, 5), (DataManager.userInfo.ACoins, Walk.BubbleType, Walk.Dices));
    }

    [Fact]
    public void A_level_of_the_story_leads_back_to_the_board()
    {
        SROptions.Current.SkipGuide = true;
        OpenBoard();
        game.Press(Board + "Levels/Go");
        game.RunUntil(static () => LevelManager.CurBasePlay is not null, "the level");
        game.Arrive();
        game.EnterVilla();
        // The hub alone is not enough: it must have opened fully and on the page of this event.
        // The type in the pattern is needed to read CurShowId.
        game.RunUntil(() => game.Screens.GetUI("UIActivityEntry") is UIActivityEntry { m_CurrentStage: UILifeCircle.ShowEnd } hub && hub.CurShowId == Walk.ID, "the board");
    }

    [Fact]
    public void Comma_walks_and_the_board_is_free_again()
    {
        OpenBoard();
        game.Press(Board + "Throw");
        // Input is blocked as soon as the button is pressed, so a second press can't start another
        // throw during the walk.
        Assert.True(game.Loop.InputBlocks.Any);
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the walk");
        Assert.Equal(0, Walk.FreeDices);
    }

    void OpenBoard()
    {
        _ = game.Screens;
        Walk.Show();
        // Waits for the opening animation to end, so that presses reach the board.
        game.RunUntil(() => game.Screens.GetUI("UIActivityEntry") is { m_CurrentStage: UILifeCircle.ShowEnd }, "the board");
        game.TurnTo("UIActivityEntry");
    }

    void GoTo(int place)
    {
        // Adding the number of tiles keeps the distance from being negative: from 17 to 1 on 20
        // tiles it is (1 - 17 + 20) % 20 = 4. Going there this way costs no die.
        EventDispatcher.TriggerEvent(EventKey.OnPlayDices, (place - Walk.CurrStep + MonopolyActivityLogic.Tiles.Count) % MonopolyActivityLogic.Tiles.Count, false);
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the walk");
    }

    static int Held(int goods) => DataManager.userInfo.GetGoodsCount(goods);

    /// <summary>
    /// A snapshot of all goods by id, so that a test can compare any award with what was held
    /// before.
    /// </summary>
    static Dictionary<int, int> Held() => Table.Goods.GetAll().ToDictionary(static goods => goods.Id, static goods => Held(goods.Id));
}

/*
 * Follows the numbers of the top bar while goods fly to or from it. What the player owns changes
 * at once, but the number shown lags behind and catches up as the pieces land or leave. Tests
 * first change the count and hold the difference back, then start a flight with bar.Fly, and
 * compare the owned count with the text after some time. Other tests cover the layout of the
 * counters, their taps, and a counter that stands apart from the bar.
 */
using System.Numerics;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

public sealed class TopBarTests : IDisposable
{
    readonly TestGame game = new();
    readonly UITopBar bar;

    public TopBarTests()
    {
        StorageManager.Instance.Init();
        // Read for its effect: the screens must exist before the bar is taken from its Instance.
        _ = game.Screens;
        bar = UITopBar.Instance;
        game.Root = bar.Object;
        // Set before the bar is shown, so that the coin counter starts at 100, the base of the
        // numbers below.
        Player.SetGoodsCount(Coin, 100);
        bar.Show(TopBarType.Coin | TopBarType.Star, isShowSetBtn: false);
    }

    static UserInfo Player => DataManager.userInfo;
    static int Coin => Table.GoodsId.Coin;

    string Coins => game.TextOf("TopBarRect/TopBarCoin/numText");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Granted_coins_are_owned_at_once_and_counted_as_they_land()
    {
        var isOver = false;
        Grant(25);
        bar.Fly(new TopBarFlyData(Vector3.Zero, Coin, 25, callback: () => isOver = true));
        game.Frame();
        // The 25 coins are owned already, while the counter still shows the old number.
        Assert.Equal((125, "100"), (Player.Coins, Coins));

        // Ten pieces for 25 coins carry 2 each, so two landings make 104; what is left over has to
        // be made up by the end, when the counter reads 125.
        game.RunUntil(() => Coins == "104", "the second of ten pieces");
        Assert.False(isOver);
        game.RunUntil(() => isOver, "the last piece");
        game.Frame();
        Assert.Equal("125", Coins);
        Assert.DoesNotContain(bar.Object.Children, static child => child.Name == "Coin");
    }

    [Fact]
    public void Whatever_is_given_of_a_currency_arrives_at_its_own_counter()
    {
        List<Currency> counted = [.. Currencies.All.Where(static currency => currency.Counter != TopBarType.None)];
        bar.Show(counted.Aggregate(TopBarType.None, static (all, currency) => all | currency.Counter), false);
        // The counter is the key, so two currencies that shared one would make this throw.
        Dictionary<TopBarType, int> before = counted.ToDictionary(static currency => currency.Counter, currency => bar.GetTopBarItem(currency.Counter)!.GetShowNum());
        foreach (var currency in counted)
        {
            Player.Give(new Goods(currency.Id, 7), []);
            // Giving goods must not move the number yet; only the flight started next may raise it
            // by 7.
            Assert.Equal(before[currency.Counter], bar.GetTopBarItem(currency.Counter)!.GetShowNum());
            bar.Fly(new TopBarFlyData(Vector3.Zero, currency.Id, 7));
        }

        game.Run(4);
        Assert.All(counted, currency => Assert.Equal(before[currency.Counter] + 7, bar.GetTopBarItem(currency.Counter)!.CurrentValue));
    }

    [Fact]
    public void What_has_no_counter_keeps_nobody_waiting()
    {
        var isOver = false;
        bar.Fly(new TopBarFlyData(Vector3.Zero, Table.GoodsId.MultiHint, 1, callback: () => isOver = true));
        // No frame is run first, so the callback has to come from within Fly itself.
        Assert.True(isOver);
    }

    [Fact]
    public void Spent_coins_leave_the_number_as_they_set_out()
    {
        Grant(-3);
        bar.Fly(new TopBarFlyData(Vector3.Zero, Coin, 3, isFrom: true));
        game.Frame();
        // Pieces that leave lower the number on departure, so it stands at 100 for the first frame
        // and has changed 0.1 seconds later, long before the flight ends.
        Assert.Equal("100", Coins);
        game.Run(0.1);
        Assert.NotEqual("100", Coins);
        game.Run(2);
        Assert.Equal("97", Coins);
    }

    [Theory]
    [InlineData("another screen")]
    [InlineData("no counters")]
    [InlineData("a level is left")]
    [InlineData("pieces are lost")]
    [InlineData("nothing was held back")]
    public void Whatever_cuts_a_flight_off_the_number_is_right(string trouble)
    {
        var calls = 0;
        // The 112 already contains the 12 that fly. Holding them back makes the counter start at
        // 100; in the last case it shows 112 from the start and must not climb to 124.
        Player.SetGoodsCount(Coin, 112);
        if (trouble != "nothing was held back")
            Player.ChangeGoodsCountWithFly(Coin, 12);

        // The virtual flight of 5 must add nothing to the number, and the one callback belongs to
        // both flights together.
        bar.Fly([new TopBarFlyData(Vector3.Zero, Coin, 12), new TopBarFlyData(Vector3.Zero, Coin, 5, flyType: TopBarFlyType.Virtual)], () => calls++);
        // Stops in the middle of the flight, so that the trouble strikes while pieces are still
        // under way.
        game.Run(0.45);
        switch (trouble)
        {
            case "another screen":
                bar.Show(TopBarType.Flower, false);
                break;
            case "no counters":
                bar.Hide();
                break;
            case "a level is left":
                Player.ClearUncludeCurrency();
                break;
            case "pieces are lost":
                foreach (var piece in bar.Object.GetAllBelow<FlyItemData>())
                    piece.Object.Destroy();
                game.Expect("Recyle");
                break;
        }

        game.Run(3);
        // Some of the troubles took the coin counter away, so it is shown again before its number
        // is read.
        bar.Show(TopBarType.Coin, false);
        game.Frame();
        Assert.Equal(("112", 1), (Coins, calls));
    }

    [Fact]
    public void Counters_stand_side_by_side_and_make_room_for_longer_numbers()
    {
        var (coin, star) = (bar.GetTopBarItem(TopBarType.Coin)!, bar.GetTopBarItem(TopBarType.Star)!);
        game.Frame();
        var before = star.Box.AnchoredPosition.X;
        // Counters are laid out from right to left, so a wider coin counter pushes the star
        // further to the left.
        Assert.Equal(coin.Box.AnchoredPosition.X - coin.Width - bar.m_ItemSpace, before, 0.01);

        Player.SetGoodsCount(Coin, 1234567);
        game.Frame();
        Assert.True(star.Box.AnchoredPosition.X < before);
        // Only a single counter can be looked up; a combination gives null.
        Assert.Null(bar.GetTopBarItem(TopBarType.Coin | TopBarType.Star));
    }

    [Fact]
    public void Four_rich_counters_leave_the_way_back_free()
    {
        Player.SetGoodsCount(Coin, 1234567);
        bar.Show(TopBarType.Coin | TopBarType.Flower | TopBarType.Ornament | TopBarType.ACoin, false);
        bar.EnableBtnClick(TopBarType.All, true);
        game.Frame();

        var leftmost = bar.GetTopBarItem(TopBarType.Ornament)!.Box;
        // The left edge is converted to stage coordinates, where more than 80 must stay free
        // beside the leftmost counter.
        Assert.True(leftmost.ToStage(new Vector2(leftmost.Area.Left, 0)).X > 80);
    }

    [Fact]
    public void A_screen_gives_back_the_taps_that_it_took()
    {
        bar.EnableBtnClick(TopBarType.Coin, true);
        var taken = bar.EnableBtnClick(TopBarType.All, false);
        // Only counters that could be tapped before are returned. Star was asked for as well, as
        // part of All, but it was not clickable and must not be switched on later.
        Assert.Equal([TopBarType.Coin], taken.Select(static item => item.ItemType));

        bar.EnterMainUI(true);
        bar.BackLastClickState(taken);
        Assert.True(bar.GetTopBarItem(TopBarType.Coin)!.IsClick);
        // Giving the taps back empties the list, so the same list cannot switch them on a second
        // time.
        Assert.Empty(taken);
    }

    [Theory]
    [InlineData(-5, "0", 1)]
    [InlineData(12345, "12,345", 0.85f)]
    public void A_screen_can_have_a_counter_of_its_own(int count, string shown, float scale)
    {
        var counter = game.Loop.Assets.Copy("UIs/CommonItem/TopBarComponent", game.Screens.CommonLayer)!.Get<TopBarComponent>()!;
        counter.Init(Coin, count, true);
        game.Root = counter.Object;

        Assert.Equal((shown, scale), (game.TextOf("Bg/Count"), game.Find("Bg").Place.LocalScale.X));
    }

    /// <summary>
    /// Raises or lowers the owned count first and then reports the same difference as still to fly.
    /// Grant(25) on 100 leaves 125 owned and 100 shown; a negative count does the same for
    /// spending.
    /// </summary>
    static void Grant(int count)
    {
        Player.SetGoodsCount(Coin, Player.Coins + count);
        Player.ChangeGoodsCountWithFly(Coin, count);
    }
}

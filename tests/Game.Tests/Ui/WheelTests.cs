/*
 * Drives the lamp patterns of TurnTableBlink and the spin of PrizeWheel on simulated time and
 * checks where lamps, disc and pointer end up. Each test builds its objects from a small template
 * through Show, which puts the copy in game.Root, then starts the component and lets game.Run pass
 * the time. Storage is initialised before each test, once the game has been made, and Dispose ends
 * that game.
 */
using System.Numerics;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

/// <summary>The wheels of prizes and the lamps around them.</summary>
public sealed class WheelTests : IDisposable
{
    readonly TestGame game = new();

    public WheelTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Each word of the expected string holds the indices of the lamps lit at one look, a second
    /// apart. The last pattern ends in a space, so Split yields an empty word there: at the fourth
    /// look no lamp is lit.
    /// </summary>
    public static TheoryData<string, string, Action<TurnTableBlink>> Patterns => new()
    {
        { "round", "0 1 2 3 0 1", static lamps => lamps.Sequential(1, isLoop: true) },
        { "back and forth", "0 1 2 3 2 1 0 1", static lamps => lamps.Sequential(1, isLoop: false) },
        { "in groups of three", "03 12 12 03", static lamps => lamps.OddEven(1, 3) },
        { "all", "0123 0123", static lamps => lamps.AllLighting(1) },
        { "as they are", "02 02", static lamps => Light(lamps, 0, 2).Idle() },
        { "less and less", "123 23 3 ", static lamps => Light(lamps, 0, 1, 2, 3).SequeDispearCor(4) },
    };

    [Theory]
    [MemberData(nameof(Patterns))]
    public void Lamps_light_up(string name, string expected, Action<TurnTableBlink> start)
    {
        Show("<Object><TurnTableBlink count=\"4\"/><Picture/></Object>");
        var lamps = game.Root.Get<TurnTableBlink>()!;
        start(lamps);
        // The looks fall at 0.9, 1.9 and 2.9 seconds, shortly before the lamps change again.
        game.Run(0.9);
        List<string> seen = [];
        foreach (var _ in expected.Split(' '))
        {
            seen.Add(string.Concat(game.Root.Children.Index().Where(static lamp => lamp.Item.Get<Picture>()!.Alpha > 0.9f).Select(static lamp => lamp.Index)));
            game.Run(1);
        }

        Assert.Equal((name, expected), (name, string.Join(' ', seen)));
        lamps.Close();
        game.Run(2);
        Assert.All(game.Root.Children, static lamp => Assert.Equal(0, lamp.Get<Picture>()!.Alpha));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("<Object name=\"Hand\"/>", false)]
    [InlineData("<Object name=\"Hand\"/>", true)]
    public void A_wheel_stops_where_the_prize_is_and_sooner_for_a_tap(string hand, bool taps)
    {
        Show($"<Object with=\"PrizeWheel\"><Object name=\"Disc\"><Object name=\"Item\"><Picture name=\"Icon\"/><Text name=\"Count\"/></Object></Object>{hand}</Object>");
        var (wheel, isOver) = (game.Root.Get<PrizeWheel>()!, false);
        wheel.Fill(Table.Gift.Get(11005)!.GiftGoods);
        wheel.Spin(3, () => isOver = true);
        game.Run(0.5);
        if (taps)
            game.Drag([new Vector2(9)]);

        // At 1.5 seconds after the start only a tapped wheel may be over.
        game.Run(1);
        Assert.Equal(taps, isOver);
        game.RunUntil(() => isOver, "the prize");

        var (prize, disc) = (game.Root.Child("Disc")!.Children[4], game.Root.Child("Disc")!.Place.LocalTurn.Z);
        // The angle runs from the positive Y axis towards negative X: (0, 1) gives 0 degrees and
        // (-1, 0) gives 90.
        var place = float.RadiansToDegrees(MathF.Atan2(-prize.Box.AnchoredPosition.X, prize.Box.AnchoredPosition.Y));
        var pointer = hand == "" ? 0 : game.Root.Child("Hand")!.Place.LocalTurn.Z;
        // IEEERemainder keeps the result between -180 and 180, so 359.995 counts as -0.005 and
        // passes.
        Assert.Equal(0, MathF.IEEERemainder(disc + place - pointer, 360), 0.01);
        Assert.Equal(0, MathF.IEEERemainder(disc + prize.Place.LocalTurn.Z, 360), 0.01);

        // To the same prize once more, it makes all its turns again.
        var turning = (game.Root.Child("Hand") ?? game.Root.Child("Disc")!).Place;
        wheel.Spin(3, static () => { });
        game.Run(0.2);
        var before = turning.LocalTurn.Z;
        game.Run(0.5);
        // A wheel that only went the short way to its prize would stand still here, as it is there
        // already.
        Assert.True(before - turning.LocalTurn.Z > 180);
    }

    [Fact]
    public void The_pointer_is_pushed_aside_while_the_wheel_turns_and_then_hangs_straight()
    {
        Show("""<Object with="PrizeWheel"><Object name="Disc"><Object name="Item"><Picture name="Icon"/><Text name="Count"/></Object></Object><Object name="Pointer"/></Object>""");
        var (wheel, pointer, isOver) = (game.Root.Get<PrizeWheel>()!, game.Root.Child("Pointer")!.Place, false);
        wheel.Fill(Table.Gift.Get(11005)!.GiftGoods);
        wheel.Spin(3, () => isOver = true);
        game.Run(0.5);
        Assert.InRange(pointer.LocalTurn.Z, 10, 30);
        game.RunUntil(() => isOver, "the prize");
        game.Run(1);
        Assert.Equal(0, pointer.LocalTurn.Z, 0.1);
    }

    static TurnTableBlink Light(TurnTableBlink lamps, params int[] lit)
    {
        // The alpha is set directly, as Idle and SequeDispearCor are tried on lamps that are lit
        // already.
        Array.ForEach(lit, lamp => lamps.Object.Children[lamp].Get<Picture>()!.Alpha = 1);
        return lamps;
    }

    void Show(string template)
    {
        game.Loop.Assets.Add("Test.xml", template);
        game.Root = game.Loop.Assets.Copy("Test", game.Screens.CommonLayer)!;
    }
}

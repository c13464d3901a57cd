/*
 * Checks the testers' options, looked up by name in DebugOption.All: what Write keeps, what Step
 * adds and what Run sets going. The class is itself a TestGame, and xUnit makes a new instance for
 * each test, so each has a game of its own with storage set up in the constructor. Results are
 * read from the option's Text, the game's state or the log, and Expect announces the errors that a
 * test brings about.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.DevTools;

public sealed class DebugOptionTests : TestGame
{
    public DebugOptionTests() => StorageManager.Instance.Init();

    /// <summary>
    /// Case matters, as Gailv and GaiLv are two options, and Single throws when no option or
    /// several match.
    /// </summary>
    static DebugOption Option(string name) => DebugOption.All.Single(option => option.Name == name);

    /// <summary>
    /// 12000 is cut to 9999 and 99 to 8, and a number that cannot be read becomes 0.
    /// </summary>
    [Theory]
    [InlineData("Star", "12", "12")]
    [InlineData("Star", "12000", "9999")]
    [InlineData("Star", "many", "0")]
    [InlineData("TimeScale", "0.75", "0.75")]
    [InlineData("TimeScale", "99", "8")]
    [InlineData("AdsValue", "12.5", "12.5")]
    [InlineData("Language", "CHN", "CHN")]
    [InlineData("activityID", "7", "7")]
    public void What_is_written_is_kept_within_its_range(string name, string written, string expected)
    {
        Option(name).Write(written);

        Assert.Equal(expected, Option(name).Text);
    }

    [Fact]
    public void Plus_and_minus_take_the_step_of_the_option()
    {
        Option("Coin").Write("100");
        // One step is 5000 coins: 100 + 5000 + 5000 - 5000 = 5100.
        Option("Coin").Step(1);
        Option("Coin").Step(1);
        Option("Coin").Step(-1);

        Assert.Equal(5100, DataManager.userInfo.Coins);
    }

    [Fact]
    public void A_field_that_was_only_looked_at_changes_nothing()
    {
        Show<UIDebugOptions>("UIDebugOptions");
        var category = Find("Bg/Category").Get<DropDown>()!;
        category.Value = category.Options.IndexOf("存钱罐");
        // Field is looked up below Root, so Root becomes the first row of the list.
        Root = Find("Bg/Rows").Get<LongList>()!.CellAt(0)!.Object;
        Press("Field");
        Press(Key.Enter);
        Assert.Equal("-1", Option("PiggyBankId").Text);

        Press("Field");
        // The field opens with its old text, so it takes two Backspaces to clear "-1".
        Press(Key.Backspace);
        Press(Key.Backspace);
        Type("7");
        Press(Key.Enter);
        Assert.Equal("7", Option("PiggyBankId").Text);
    }

    /// <summary>From 12 to 21 there is one of chains, one with ladybirds, and one of several rounds.</summary>
    [Fact]
    public void Every_kind_of_level_solves_itself()
    {
        // No key is pressed in this test: AutoRunLevel has to win nine levels to bring the player
        // from 12 to 21.
        Option("SkipGuide").Write(true);
        Option("AutoRunLevel").Write(true);
        EnterLevelScene(12);
        RunUntil(static () => StorageManager.User.Level == 21, "nine levels", 200);
    }

    [Fact]
    public void Every_option_can_be_read() => Assert.All(DebugOption.All.Where(static option => !option.IsAction), static option => Assert.NotNull(option.Text));

    [Fact]
    public void The_game_plays_itself_also_where_nothing_is_to_be_gained_until_the_tester_ends_it()
    {
        _ = Screens;
        Expect("The robot has gained nothing for 120 seconds; its last step was .");
        Option("HangUp").Write(true);
        // 125 seconds pass the limit of 120, and as no step was done, the report names an empty
        // one. The robot must go on after it and close the view that opens next.
        Run(125);
        UIGainNewFurniture.Open(1003002);
        RunUntil(() => !Screens.IsUIVisible(UIModuleEnum.UIGainNewFurniture), "the robot to take note");

        Option("HangUp").Write(false);
        Assert.Null(Loop.Purchases.Decide);
    }

    [Fact]
    public void Function_rows_run_in_their_order_and_one_that_fails_stops_none()
    {
        const int stars = 4, town = 2;
        _ = Screens;
        Expect($"CounterID {CounterManager.DailyStarsSymbol} not exist");
        // Row 4 comes first and fails while its counter is unknown, yet row 2 must still open the
        // town. With the counter registered at 1, the second run adds the row's Param2.
        Option("Args1").Write($"{stars},{town}");
        Option("ExcuteFunc").Run();
        Assert.True(Screens.IsUIVisible(UIModuleEnum.UITown));

        CounterManager.Instance.RegisterCounterId(CounterManager.DailyStarsSymbol, 1);
        Option("ExcuteFunc").Run();
        Assert.Equal(1 + int.Parse(Table.Func.Get(stars)!.Param2), CounterManager.Instance.GetCounterIdValue(CounterManager.DailyStarsSymbol));
    }

    [Fact]
    public void A_failing_action_is_reported_and_the_panel_stays()
    {
        const string message = "An error for testing the reports.";
        Expect(message);

        // The action throws, but Run must not let the exception out; it has to turn up in the log.
        Option("MakeCrush").Run();

        Assert.Contains(Lines, static line => line.Kind == LogKind.Exception && line.Message.Contains(message, StringComparison.Ordinal));
    }

    [Fact]
    public void What_only_events_bring_stands_in_the_court_at_once()
    {
        EnterVilla();
        Option("SetAllCollection").Run();
        Run(1);

        Assert.All(["CourtArch", "CourtCart", "CourtTree"], static name => Assert.NotNull(MapManager.viewRoot!.GetMapViewRoomByRoomID("OutSide")!.GetObj(name)!.Object.Get<SpriteView>()!.Sprite));
    }

    [Fact]
    public void Bonus_words_are_asked_in_groups_and_a_group_without_an_answer_is_left_out()
    {
        const int count = 45, unknown = 41;
        var requests = 0;
        var words = Enumerable.Range(0, count).Select(static number => $"word{number}").ToArray();
        Loop.Assets.Add("GameData/BonusData/Bonus.json", JsonBody.Write(words));
        // Groups of 20 make three requests, beginning at 0, 20 and 40. The second gets no usable
        // answer and is reported by its beginning; the third lacks word41. Words come back in
        // upper case, so they must be matched without regard to case.
        Loop.Web.StandIn = _ => ++requests == 2
            ? WebReply.Of("no")
            : WebReply.Of(JsonBody.Write(new { code = 0, data = words.Where((_, number) => number != unknown).Select(static word => new { word = word.ToUpperInvariant() }) }));
        Expect("20查询失败");
        Expect("40单词word41无法查询");

        Option("CheckBonusWords").Run();
        RunUntil(() => Lines.Any(static line => line.Message.Contains("查询结束", StringComparison.Ordinal)), "the end");
        Run(0.1);

        Assert.Equal(3, requests);
        Assert.Contains(Lines, static line => line.Message == "40单词word41无法查询");
    }

    [Theory]
    [InlineData("Gailv")]
    [InlineData("TestWheel")]
    [InlineData("GaiLv")]
    [InlineData("GaiL")]
    public void Drawing_many_times_shows_the_chances(string option)
    {
        EventRehearsal.Begin(ActivityManager.Instance.SlotMachineActivityLogic);
        Option("Args2").Write("3");
        List<float> shares = [];
        Loop.Log.Written += line =>
        {
            // Only lines with exactly one " => " carry a share; the pattern passes over the rest.
            if (line.Message.Split(" => ") is [_, var share])
                shares.Add(float.Parse(share));
        };
        Option(option).Run();
        Assert.Equal(1, shares.Sum(), 0.01);
        // The weights that the shares are measured against; the last arm takes the rows of group
        // 3, the number written to Args2.
        int[] weights = option switch
        {
            "Gailv" => Table.Gift.Get(11005)!.RandomGiftGoods,
            "TestWheel" => Table.Gift.Get(2100001)!.RandomGiftGoods,
            "GaiLv" => ((ISlotMachine)ActivityManager.Instance.SlotMachineActivityLogic).GroupWeight,
            _ => [.. GMTable.SlotMachine.GetAll().Where(static row => row.Group == 3).Select(static row => row.Weight)],
        };
        // Zip ends with the shorter list, so the sum of 1 checked above is what reveals a missing
        // share. The 0.03 leaves room for chance.
        Assert.All(weights.Zip(shares), pair => Assert.Equal((float)pair.First / weights.Sum(), pair.Second, 0.03));
    }
}

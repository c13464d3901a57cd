/*
 * Checks the main view, partly as the real screen and partly as a screen called Test that Open
 * derives from it with one column filled with TestButtons. Open must run before game.Show("Test"),
 * since it writes the layout that Show loads. Each button gets its level from the layout, while
 * the names in TestButton.Hidden decide which are enabled. Further tests cover what the
 * PopStackManager lets fly or open, and how the view gives way to other screens and returns. The
 * constructor sets level 5 and head icon 1, on which several expected values rest.
 */
using System.Numerics;
using Petalwheel.Map;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

public sealed class MainViewTests : IDisposable
{
    const string Real = "UIs/FunctionUIs/UIMainGameView";
    const string Tools = "RightPouchBg/Viewport/RightToolBtns";

    readonly TestGame game = new();

    public MainViewTests()
    {
        StorageManager.Instance.Init();
        DataManager.userInfo.Level = 5;
        DataManager.userInfo.HeadIconID = 1;
        // The layouts below name TestButton as a class, so this assembly has to be registered
        // before such a layout is loaded.
        game.Loop.Assets.Classes.Add(typeof(TestButton).Assembly);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Buttons_come_one_after_the_other_and_only_those_that_have_opened()
    {
        // The player has level 5. A needs 0 and D needs 4, so they show; C needs 5 and stays away,
        // as the player's level must be above the button's.
        Open("LeftTopBtns", Button("A", "Left_Top"), Button("B", "Left_Top"), Button("C", "Left_Top", level: 5), Button("D", "Left_Top", level: 4));
        TestButton.Hidden.Add("B");
        game.Show("Test");
        game.Run(1);

        Assert.True(game.Shows("LeftTopBtns/A/A"));
        Assert.False(game.Shows("LeftTopBtns/B/B"));
        Assert.False(game.Shows("LeftTopBtns/C/C"));
        // D is fourth in the layout but gets priority 1: B and C, which do not show, use up no
        // number.
        Assert.Equal(1, game.Find("LeftTopBtns/D/D").Get<TestButton>()!.m_Priority);
        Assert.Equal("Level 5", game.TextOf("BottomBtns/PlayBtnContent/PlayBtn/Text"));
    }

    [Theory]
    [InlineData(8, "green")]
    [InlineData(9, "rose")]
    [InlineData(20, "lilac")]
    [InlineData(22, "jade")]
    public void The_play_button_tells_what_kind_of_level_comes(int level, string colour)
    {
        // Set before the screen is shown, because the picture is read right after Show with no
        // time run between.
        StorageManager.User.Level = level;
        Open("LeftTopBtns");
        game.Show("Test");
        Assert.Equal($"button-{colour}-large", game.Find("BottomBtns/PlayBtnContent/PlayBtn").Get<Picture>()!.Sprite!.Name);
    }

    [Fact]
    public void The_task_book_tells_of_new_tasks_until_they_are_seen_and_then_of_those_that_can_begin()
    {
        AreaManager.Instance.init();
        DataManager.userInfo.Stars = 5;
        Open("LeftTopBtns");
        game.Show("Test");
        Assert.Equal((false, true), Marks());

        DataManager.taskInfo.EndTask(10001);
        // A task that is new hides the mark for tasks that can begin: the two are never both
        // expected here.
        Assert.Equal((true, false), Marks());

        // Taking the finished and new tasks out counts as having seen them, so Ready comes back.
        DataManager.taskInfo.PopLastFinishedAndNewTasks(out _, out _, out _);
        Assert.Equal((false, true), Marks());

        (bool, bool) Marks()
        {
            // Gives the book a little over a second to take up a change in the tasks before its
            // marks are read.
            game.Run(1.1);
            return (game.Shows("BottomBtns/TaskBtnContent/TaskBtn/New"), game.Shows("BottomBtns/TaskBtnContent/TaskBtn/Ready"));
        }
    }

    [Fact]
    public void The_bag_folds_what_it_has_too_much_of()
    {
        Open(Tools, [.. "ABCDE".Select(name => Button($"{name}", "Right_Tool", height: 70))]);
        game.Show("Test");
        game.Run(1);
        // Folded, the bag shows two of its five. E alone reports a red point, and the arrow shows
        // one in its place.
        Assert.Equal((2, true), (Seen(), game.Shows("RightPouchBg/Arrow/RedPoint")));

        game.Press("RightPouchBg/Arrow");
        game.Run(1);
        // Each button takes 86: its own height of 70 and 16 more. Five of them and 120 make 550.
        Assert.Equal((5, 120 + 5 * 86), (Seen(), game.Find("RightPouchBg").Box.Height));

        game.Press("RightPouchBg/Arrow");
        game.Run(1);
        Assert.Equal(2, Seen());

        TestButton.Hidden.UnionWith(["A", "B"]);
        // Changing Hidden alone tells the view nothing; this event makes the bag count its buttons
        // again.
        EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
        game.Frame();
        // Three buttons fit without folding: the arrow goes, all three show though the bag was
        // folded, and the height is 16 + 3 * 86 = 274.
        Assert.Equal((3, 16 + 3 * 86, false), (Seen(), game.Find("RightPouchBg").Box.Height, game.Shows("RightPouchBg/Arrow")));
    }

    [Fact]
    public void A_full_bag_ends_above_the_large_buttons_and_can_be_scrolled()
    {
        Open(Tools, [.. "ABCDEFGH".Select(name => Button($"{name}", "Right_Tool", height: 98))]);
        game.Show("Test");
        game.Run(1);
        Assert.True(IsClearOfArrow("B"));
        game.Press("RightPouchBg/Arrow");
        game.Run(1);
        var (bag, last) = (game.Find("RightPouchBg"), game.Find(Tools + "/H"));
        // Eight buttons of 98 are more than the unfolded bag can hold, so H lies outside it until
        // the bag is dragged.
        Assert.False(bag.Box.Covers(last.Box.StageCenter));

        game.Drag(bag.Box.StageCenter, bag.Box.StageCenter + new Vector2(0, 600));
        game.Run(1);
        Assert.True(bag.Box.Covers(last.Box.StageCenter));
        Assert.True(IsClearOfArrow("H"));

        game.Press("RightPouchBg/Arrow");
        game.Run(1);
        // Folding works from a scrolled position too, and again leaves two.
        Assert.Equal(2, Seen());

        bool IsClearOfArrow(string button) => !game.WhereIs("RightPouchBg/Arrow").Meets(game.WhereIs($"{Tools}/{button}"));
    }

    [Fact]
    public void Nothing_can_be_touched_for_a_moment_after_it_came()
    {
        game.Show("UIMainGameView");
        // The block is there as soon as Show returns and must be lifted within 0.6 seconds, or the
        // view could not be used.
        Assert.True(game.Loop.InputBlocks.Any);
        game.Run(0.6);
        Assert.False(game.Loop.InputBlocks.Any);
    }

    [Fact]
    public void No_caption_waits_for_a_number()
    {
        game.Show("UIMainGameView");
        // Inactive texts are included, so captions of buttons that have not opened yet are checked
        // as well.
        var keys = game.Root.GetAllBelow<Text>(inactiveToo: true).Where(static text => text.Object.Parent!.Name == "Caption").Select(static text => text.Key).ToArray();
        // Guards the next assertion, which would also pass if no caption had been found.
        Assert.Contains("Main_Album", keys);
        Assert.DoesNotContain(keys, static key => LanguageTool.Get(key).Contains("{0}", StringComparison.Ordinal));
    }

    /// <summary>In a wide window that button stands beside the stage.</summary>
    [Fact]
    public void What_is_new_is_seen_until_it_reaches_its_button()
    {
        game.Loop.Stage.FitWindow(new Vector2(1600, 900));
        game.Show("UIUnlockEffect", game.Loop.Stage.ToWorld(new Vector2(1400, 900)));
        var sign = game.Find("Icon/Sign");
        // The target is at x 1400, so beyond 1300 the sign is near its end and still has to be the
        // topmost thing at its own centre.
        game.RunUntil(() => sign.Box.StageCenter.X > 1300, "it to fly");
        Assert.Equal(sign, game.TopAt(sign.Box.StageCenter));
    }

    [Fact]
    public void What_waits_to_fly_sets_out_one_thing_a_second()
    {
        List<string> order = [];
        foreach (var name in (string[])["A", "B"])
        {
            // Each turn of the loop has its own name variable, so the callbacks, which run much
            // later, still report A and B correctly.
            PopStackManager.Instance.EnQueueFlyData(new PopFlyData("", "Portrait", Table.GoodsId.Flower, 5,
                callback: () => order.Add(name), callbackBeforeFly: () => order.Add("before " + name)));
        }

        game.Show("UIMainGameView");
        game.Run(1.7);
        // Nothing sets out in the first 1.7 seconds; by 2.0 only A has, and B is still waiting.
        Assert.Empty(order);
        game.Run(0.3);
        Assert.Equal(["before A"], order);

        game.Run(5);
        // B sets out before A has landed, so the second between them is counted from start to
        // start and not from landing to start.
        Assert.Equal(["before A", "before B", "A", "B"], order);
        Assert.Empty(game.Screens.ToastLayer.Children);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void What_can_wait_comes_last_and_not_on_a_visit_that_has_brought_much(int others, bool isShown)
    {
        game.Loop.Assets.Add("UIs/FunctionUIs/Other.xml", "<Screen animation='NONE'/>");
        game.Loop.Assets.Add("UIs/FunctionUIs/Question.xml", "<Screen animation='NONE'/>");
        // The value is thrown away; the property is read only for what reading it does, before
        // anything is pushed.
        _ = game.Screens;
        // Pushed first and yet expected last: PushWhenQuiet yields to whatever Push adds later.
        PopStackManager.Instance.PushWhenQuiet("Question");
        for (var i = 0; i < others; i++)
            PopStackManager.Instance.Push("Other");

        for (var i = 0; i < others; i++)
        {
            PopStackManager.Instance.Pop();
            Assert.Equal(["Other"], game.Screens.UIStack);
            game.Screens.HideUI("Other", immediately: true);
        }

        PopStackManager.Instance.Pop();
        // After two others the question still comes; after three this visit has had enough and Pop
        // shows nothing.
        Assert.Equal(isShown, game.Screens.IsUIVisible("Question"));
    }

    [Fact]
    public void It_makes_room_for_other_screens_and_comes_back()
    {
        game.Loop.Scenes.Load("Main");
        game.Frame();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        UICommonLogic.Instance.ShowMainGameView();
        game.Root = game.Screens.Object;
        // The second round runs on a view built anew after DestroyAllUI, so nothing may depend on
        // the first one still existing.
        for (var i = 0; i < 2; i++)
        {
            game.Run(1);
            game.Press("Tips/UITopBar/TopBarRect/left/SetBtn");
            game.Run(1);
            Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIMainGameView));

            game.Press("Common/UIMainGameSetting/Bg/Cards/Player");
            game.Run(1);
            // The rounds choose heads 2 and 3. The player starts with 1, so each round has a real
            // change to show.
            game.Press("Common/RoleSetting/Bg/Pages/Viewport/Content/Page/Head" + (i + 2));
            game.Press("Common/RoleSetting/Bg/Close");
            game.Run(1);
            game.Press("Common/UIMainGameSetting/Bg/Close");
            game.Run(1.5);
            Assert.True(game.Shows("Common/UIMainGameView/BottomBtns/PlayBtnContent/PlayBtn"));
            Assert.Equal(i + 2, DataManager.userInfo.HeadIconID);

            game.Screens.DestroyAllUI();
            UICommonLogic.Instance.ShowMainGameView();
        }
    }

    /// <summary>
    /// Counts direct children that are active, whether or not they lie within the visible part of
    /// the bag.
    /// </summary>
    int Seen() => game.Find(Tools).Children.Count(static tool => tool.Active);

    /// <summary>
    /// Writes a layout that takes over the real view and changes only the given column. With no
    /// buttons, that column is left without any.
    /// </summary>
    void Open(string column, params string[] buttons) =>
        game.Loop.Assets.Add("UIs/FunctionUIs/Test.xml", $"<Screen base='{Real}'><Change of='{column}'>{string.Concat(buttons)}</Change></Screen>");

    /// <summary>
    /// The outer object and the button in it share a name, which is why paths read LeftTopBtns/A/A.
    /// The Level attribute ends up in the public field of TestButton.
    /// </summary>
    static string Button(string name, string side, int level = 0, int height = 90) =>
        $"<Object name='{name}' size='90 {height}'><Button name='{name}' style='side' with='TestButton' m_DirType='{side}' Level='{level}'><Row style='caption'><Text value='{name}'/></Row></Button></Object>";
}

/// <summary>
/// A side button whose state the tests set from outside: its level through the layout, its being
/// enabled through Hidden, and a red point by being called E.
/// </summary>
public sealed class TestButton : BaseSideButton
{
    /// <summary>
    /// Made on first use and held through LoopLocal instead of a plain static field. Tests add
    /// names and do not take them out again.
    /// </summary>
    static readonly LoopLocal<HashSet<string>> hidden = new(static () => []);

    public int Level;

    public static HashSet<string> Hidden => hidden.Value;

    public override bool IsEnable() => !Hidden.Contains(Object.Name);

    public override int UnLockLevel() => Level;

    public override bool GetRedPointState() => Object.Name == "E";
}

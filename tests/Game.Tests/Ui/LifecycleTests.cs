/*
 * Pins down the order in which screens get their callbacks and send their events while they open,
 * close, cover each other or fail. The constructor registers small screens that differ only in
 * their settings, all of class Diary, which notes each callback in a list. Listeners add the four
 * show and hide events to the same list, so callbacks and events stand in one sequence. A test
 * opens and hides screens through the manager, lets time run where they move, and has Expect
 * compare and empty the list.
 */
using System.Text.RegularExpressions;

namespace Petalwheel.Tests.Ui;

/// <summary>The order of callbacks and events is what all screens are built on.</summary>
public sealed class LifecycleTests : IDisposable
{
    readonly TestGame game = new();
    /// <summary>
    /// Field initialisers run from top to bottom, so the game exists before this list is asked for.
    /// It is the very list that Diary writes to.
    /// </summary>
    readonly List<string> record = Diary.Entries;

    public LifecycleTests()
    {
        game.Loop.Assets.Classes.Add(typeof(Diary));
        // With animation='NONE' a screen opens and closes within the call. "Moving" and "Kept"
        // leave that out and need time for both.
        Write("Still", "animation='NONE'");
        Write("Other", "animation='NONE'");
        Write("Third", "animation='NONE'");
        Write("Moving", "");
        Write("Kept", "pool='keep'");
        Write("KeptStill", "pool='keep' animation='NONE'");
        Write("Tip", "layer='TIPS' animation='NONE'");
        Write("Many", "many='true' animation='NONE'");
        Write("Covering", "window='FULLSCREEN' animation='NONE'");
        foreach (var key in new[] { EventKey.UIShowBegine, EventKey.UIShowEnd, EventKey.UIHideBegine, EventKey.UIHideEnd })
            EventDispatcher.AddEventListener(key, screen => record.Add($"{screen.m_PrefabName}:\"{key}\"{(screen.Object.Active ? "" : " (off)")}"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_screen_without_movement_opens_within_the_call_and_closes_within_the_call()
    {
        Open("Still");
        // The screen is filled while still switched off. On opening, each event follows its
        // callback.
        Expect("Still: Awake InitData(off) Enabled ShowBegin 'UIShowBegine' ShowEnd 'UIShowEnd'");

        game.Screens.HideUI("Still");
        // On closing, the first event comes before HideBegin, but the last one comes after
        // HideEnd. Disabled ends the row.
        Expect("Still: 'UIHideBegine' HideBegin HideEnd 'UIHideEnd' Disabled");
    }

    [Fact]
    public void A_moving_screen_can_be_used_when_it_has_come_and_is_gone_when_it_has_left()
    {
        Open("Moving");
        Expect("Moving: Awake InitData(off) Enabled ShowBegin 'UIShowBegine'");
        // 0.6 seconds are longer than the movement; other tests use 0.2 to stop in the midst of
        // it.
        game.Run(0.6);
        Expect("Moving: ShowEnd 'UIShowEnd'");

        game.Screens.HideUI("Moving");
        // Hiding a screen that is already leaving adds no entry.
        game.Screens.HideUI("Moving");
        Expect("Moving: 'UIHideBegine' HideBegin");
        game.Run(0.6);
        Expect("Moving: HideEnd 'UIHideEnd' Disabled");
        Assert.Null(game.Screens.GetUI("Moving"));
    }

    [Fact]
    public void A_screen_closed_while_it_comes_never_says_that_it_has_come()
    {
        Open("Moving");
        game.Run(0.2);
        record.Clear();

        game.Screens.HideUI("Moving");
        game.Run(2);

        Expect("Moving: 'UIHideBegine' HideBegin HideEnd 'UIHideEnd' Disabled");
    }

    /// <summary>
    /// The last value says whether the screen is open beforehand. If so, it gives up while a kept
    /// screen is being filled anew, not while it first opens.
    /// </summary>
    [Theory]
    [InlineData("Still", "InitData", false), InlineData("Moving", "InitData", false), InlineData("KeptStill", "InitData", true)]
    [InlineData("Still", "ShowBegin", false), InlineData("Moving", "ShowBegin", false), InlineData("KeptStill", "ShowBegin", true)]
    public void A_screen_that_gives_up_while_it_opens_leaves_nothing_behind(string name, string moment, bool isOpenAlready)
    {
        Open("Other");
        if (isOpenAlready)
            Open(name);

        // Set only now, so that the openings above go through undisturbed.
        Diary.GivesUpAt = moment;
        Open(name);
        game.Run(1);
        Assert.Equal((false, "Other"), (game.Screens.IsUIVisible(name), Assert.Single(game.Screens.UIStack)));
    }

    [Fact]
    public void A_kept_screen_is_made_once_and_lives_through_all_stages_each_time()
    {
        var first = Open("KeptStill");
        game.Screens.HideUI("KeptStill");
        record.Clear();

        Assert.Same(first, Open("KeptStill"));
        // Awake is missing because the instance is the same, while all later steps run again.
        Expect("KeptStill: InitData(off) Enabled ShowBegin 'UIShowBegine' ShowEnd 'UIShowEnd'");
    }

    [Fact]
    public void Opening_a_kept_screen_on_its_way_out_ends_that_way_first()
    {
        var closings = 0;
        var screen = Open("Kept");
        game.Run(1);
        screen.closedEvent += () => closings++;
        game.Screens.HideUI("Kept");
        game.Run(0.2);
        record.Clear();

        Open("Kept");
        game.Run(2);

        // The interrupted closing is brought to its end before the screen is filled again, so
        // closedEvent fires once and the stack holds the screen once.
        Expect("Kept: HideEnd 'UIHideEnd' Disabled InitData(off) Enabled ShowBegin 'UIShowBegine' ShowEnd 'UIShowEnd'");
        Assert.Equal((1, true, 1), (closings, game.Screens.IsUIVisible("Kept"), game.Screens.UIStack.Count));
    }

    [Fact]
    public void Opening_an_open_screen_closes_it_first_or_fills_a_kept_one_anew()
    {
        Open("Still");
        record.Clear();
        Open("Still");
        // Still is closed in full and opened again, yet without a second Awake.
        Expect("Still: 'UIHideBegine' HideBegin HideEnd 'UIHideEnd' Disabled InitData(off) Enabled ShowBegin 'UIShowBegine' ShowEnd 'UIShowEnd'");

        Open("KeptStill");
        record.Clear();
        Open("KeptStill");
        // A kept screen stays switched on: InitData has no "(off)", and neither Enabled nor any
        // step of closing appears.
        Expect("KeptStill: InitData ShowBegin 'UIShowBegine' ShowEnd 'UIShowEnd'");
        Assert.Equal(["Still", "KeptStill"], game.Screens.UIStack);
    }

    [Fact]
    public void The_next_screen_pauses_the_one_below_until_it_closes()
    {
        Open("Still");
        record.Clear();

        Open("Other");
        // The screen below is paused after the new one has begun to show and before it has come;
        // on closing it resumes before HideEnd.
        Expect("Other: Awake InitData(off) Enabled ShowBegin 'UIShowBegine' Still: Pause Other: ShowEnd 'UIShowEnd'");

        game.Screens.HideUI("Other");
        Expect("Other: 'UIHideBegine' HideBegin Still: Resume Other: HideEnd 'UIHideEnd' Disabled");
    }

    [Fact]
    public void A_pushed_screen_covers_the_stack_down_to_the_last_pushed_one()
    {
        Open("Still");
        game.Screens.PushUI("Other");
        // The tip lies in a layer of its own. It must not get into the rows below, though it opens
        // between the two pushed screens.
        Open("Tip");
        record.Clear();

        game.Screens.PushUI("Third");
        // Pushing switches the screen below off as well, where ShowUI only pauses it. Still has no
        // entry, as Other covered it earlier.
        Expect("Third: Awake InitData(off) Enabled ShowBegin 'UIShowBegine' Other: Pause Disabled Third: ShowEnd 'UIShowEnd'");

        game.Screens.HideUI("Third");
        Expect("Third: 'UIHideBegine' HideBegin Other: Enabled Resume Third: HideEnd 'UIHideEnd' Disabled");
        // Only the cover of Third has been lifted. Still comes back when Other closes too.
        Assert.False(game.Screens.IsUIVisible("Still"));

        game.Screens.HideUI("Other");
        Expect("Other: 'UIHideBegine' HideBegin Still: Enabled Resume Other: HideEnd 'UIHideEnd' Disabled");
    }

    [Fact]
    public void A_screen_that_closes_from_the_middle_of_the_stack_disturbs_nobody()
    {
        Open("Still");
        Open("Other");
        Open("Third");
        record.Clear();

        game.Screens.HideUI("Other");

        // Still stays paused, now under Third, and Third was on top all along, so neither gets a
        // Pause or Resume.
        Expect("Other: 'UIHideBegine' HideBegin HideEnd 'UIHideEnd' Disabled");
        Assert.Equal(["Still", "Third"], game.Screens.UIStack);
    }

    [Fact]
    public void All_screens_can_be_removed_at_once_and_a_mistake_in_one_stops_nothing()
    {
        var cameraIsOn = true;
        GameEvents.CameraEvents.EnableMainCamera += isOn => cameraIsOn = isOn;
        game.Expect("On");
        game.Expect("Exception==>> ");
        Open("Covering");
        game.Screens.PushUI("Still");
        Open("Many");
        ((Diary)Open("Many")).Fails = true;
        // A fullscreen window switches the main camera off, and it must be on again once all
        // screens are gone.
        Assert.False(cameraIsOn);
        record.Clear();

        game.Screens.DestroyAllUI();
        game.Frame();

        Assert.True(cameraIsOn);
        // All four reach HideEnd, even the one that threw. Event entries aren't counted, because
        // they end with a quotation mark.
        Assert.Equal(4, record.Count(entry => entry.EndsWith("HideEnd")));
        Assert.Empty(game.Screens.UIModulesList);
        Assert.All(game.Screens.UILayerParent.Values, layer => Assert.Null(layer.GetBelow<BaseUI>()));
    }

    /// <summary>
    /// Names starting with Activity/ go to UIs/ActivityUIs/ and those with GameWord/ straight under
    /// UIs/; other names go to UIs/FunctionUIs/.
    /// </summary>
    [Theory]
    [InlineData("Tips/UIConfirmTips", "UIs/FunctionUIs/Tips/UIConfirmTips")]
    [InlineData("Activity/Trade/UIFoodDetail", "UIs/ActivityUIs/Trade/UIFoodDetail")]
    [InlineData("GameWord/UILevel/UICommonPlay", "UIs/GameWord/UILevel/UICommonPlay")]
    public void The_name_of_a_screen_tells_its_folder(string name, string path) => Assert.Equal(path, UIManager.PathOf(name));

    [Fact]
    public void Screens_of_events_are_known_without_their_folder()
    {
        game.Loop.Assets.Add("UIs/ActivityUIs/Trade/Food.xml", "<Screen animation='NONE'/>");
        var screen = game.Screens.ShowUI("Activity/Trade/Food")!;

        // The leading "Activity/" is dropped from the stored name, but the manager finds the
        // screen under either form.
        Assert.Equal("Trade/Food", screen.m_PrefabName);
        Assert.Same(screen, game.Screens.GetUI("Activity/Trade/Food"));
        game.Screens.HideUI("Trade/Food");
        Assert.Null(game.Screens.GetUI("Trade/Food"));
    }

    [Fact]
    public void A_screen_is_told_what_to_show_before_it_is_switched_on()
    {
        // The callback runs between InitData and Enabled, so what it sets is in place before the
        // screen is switched on.
        game.Screens.ShowUI<Diary>("Still", screen => record.Add(screen.Object.Active ? "told late" : "told"));

        Assert.Equal(["Still:Awake", "Still:InitData(off)", "told", "Still:Enabled"], record.Take(4));
    }

    [Fact]
    public void A_screen_that_lacks_a_part_takes_no_step_and_does_not_open()
    {
        game.Loop.Assets.Classes.Add(typeof(TornScreen));
        game.Loop.Assets.Add("UIs/FunctionUIs/Torn.xml", "<Screen class='TornScreen'/>");
        game.Expect("TornScreen.title needs 'Title'");
        game.Expect("lacks a part");

        // The XML has no Title for the bound field. The screen is given up before OnAwake, which
        // would use that field, and isn't listed as open.
        Assert.Null(game.Screens.ShowUI("Torn"));
        Assert.Empty(game.Screens.UIModulesList);
    }

    /// <summary>
    /// The "!" only quiets the compiler. The result can be null for a screen that gives up, and
    /// those tests don't use it.
    /// </summary>
    BaseUI Open(string name) => game.Screens.ShowUI(name)!;

    void Write(string name, string settings) => game.Loop.Assets.Add($"UIs/FunctionUIs/{name}.xml", $"<Screen class='Diary' {settings}/>");

    /// <summary>Compares all that was recorded since the last time; the name of a screen stands before its first entry of a row.</summary>
    void Expect(string entries)
    {
        List<string> expected = [];
        var screen = "";
        foreach (var word in entries.Split(' '))
        {
            // A word with a colon at its end names the screen for all that follow. "Still: Pause
            // Other: ShowEnd 'UIShowEnd'" becomes Still:Pause, Other:ShowEnd and
            // Other:"UIShowEnd".
            if (word.EndsWith(':'))
                screen = word;
            else
                expected.Add(screen + Regex.Replace(word, "'(.*)'", "\"$1\""));
        }

        Assert.Equal(expected, record);
        // The next call thus compares only what happens from here on. Tests that skip this check
        // have to clear the record themselves.
        record.Clear();
    }
}

/// <summary>A screen that writes down what happens to it.</summary>
sealed class Diary : BaseUI
{
    static readonly LoopLocal<List<string>> entries = new(static () => []);
    static readonly LoopLocal<string> givesUpAt = new(static () => "");

    public static List<string> Entries => entries.Value;

    /// <summary>The step in which a screen closes itself.</summary>
    public static string GivesUpAt { get => givesUpAt.Value; set => givesUpAt.Value = value; }

    [NotCopied] public bool Fails { get; set; }

    protected override void OnAwake() => Note("Awake");

    protected override void OnEnabled() => Note("Enabled");

    protected override void OnDisabled() => Note("Disabled");

    /// <summary>
    /// "(off)" tells a first filling, before the screen is switched on, from filling one that is
    /// already open.
    /// </summary>
    protected override void InitData(object?[] objs) => Note(Object.Active ? "InitData" : "InitData(off)");

    protected override void OnShowBegin() => Note("ShowBegin");

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Note("ShowEnd");
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Note("HideBegin");
        // Thrown after the note, so the record shows that hiding had begun before the mistake.
        if (Fails)
            throw new InvalidOperationException("A mistake.");
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Note("HideEnd");
    }

    protected override void OnPause() => Note("Pause");

    protected override void OnResume() => Note("Resume");

    void Note(string what)
    {
        // Written before Hide, so that the entries of closing follow the step that caused it.
        // StartsWith lets "InitData" match "InitData(off)" as well.
        Entries.Add($"{Object.Name}:{what}");
        if (GivesUpAt != "" && what.StartsWith(GivesUpAt))
            Hide();
    }
}

sealed class TornScreen : BaseUI
{
    [Bind("Title")] Text title = null!;

    protected override void OnAwake() => title.Value = "Hello";
}

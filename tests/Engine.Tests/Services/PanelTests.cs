/*
 * Drives panels through whole frames and checks which input reaches their controls and which the
 * game still hears. A test sets what the panel draws, usually runs a frame so that the controls
 * have been drawn once, reports input with the helpers at the end, and runs on to have it handled.
 * The window is fitted to 540 by 960, and positions are given in window coordinates. The later
 * tests aim at the shop's question, where a click at (370, 575) buys.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class PanelTests : IDisposable
{
    readonly TestHost host = new();
    readonly TestPanel panel;

    public PanelTests()
    {
        host.Loop.Stage.FitWindow(new Vector2(540, 960));
        panel = new SceneObject("Panel").Add<TestPanel>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_click_is_heard_in_exactly_one_pass_also_when_two_come_in_one_frame_and_the_clock_stands()
    {
        host.Clocks.Scale = 0;
        var clicks = 0;
        panel.Draws = gui => clicks += gui.Button("Here", 100, 40) ? 1 : 0;
        host.Frame();

        // Both clicks are waiting before the next frame begins, and neither may swallow the other.
        Click(50, 20);
        Click(50, 20);
        host.Run(1);
        Assert.Equal(2, clicks);

        Report(InputKind.Pressed, 50, 20);
        // Pressed on the button but released away from it, which is no click, so the count stays
        // at 2.
        Report(InputKind.Released, 300, 300);
        host.Run(1);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void The_game_hears_only_what_is_beside_the_panel()
    {
        var heard = new List<InputKind>();
        // Collects what is left for the game in the input phase, after the panels have had their
        // choice.
        host.Loop.Join(FramePhase.Input, () => heard.AddRange(host.Loop.Input.All.Select(note => note.Kind)));
        panel.Draws = gui => gui.Button("Here", 100, 40);
        host.Frame();

        Click(50, 20);
        host.Frame();
        Assert.Empty(heard);

        Click(50, 500);
        host.Frame();
        Assert.Equal([InputKind.Pressed, InputKind.Released], heard);
    }

    [Fact]
    public void A_field_takes_what_is_typed_until_a_click_elsewhere()
    {
        var text = "level 7";
        panel.Draws = gui => text = gui.Field(text, 300, 40);
        host.Frame();
        // The field is 300 wide, so x 290 lies behind the short text and the typing starts at its
        // end.
        Click(290, 20);
        host.Frame();

        // Backspace takes the 7, the typing makes "level 12é", and Home puts "a " in front. The
        // enum needs its namespace because the helper method Key hides it here.
        Key(Engine.Key.Backspace);
        Type("12é");
        Key(Engine.Key.Home);
        Type("a ");
        host.Frame();
        Assert.Equal("a level 12é", text);

        Click(290, 500);
        host.Frame();
        Type("lost");
        host.Run(0.2);
        Assert.Equal("a level 12é", text);
    }

    [Fact]
    public void Groups_left_open_by_an_early_return_or_an_error_end_with_the_pass()
    {
        host.Expect("early");
        var second = new SceneObject("Second").Add<TestPanel>();
        var (offset, clicks) = (0, 0);
        panel.Draws = gui =>
        {
            // Neither group is closed and the drawing throws. The second panel must still start
            // afresh: a leftover clip 50 wide would cut off the click at x 80.
            gui.Row();
            gui.Scroll(ref offset, 50, 50);
            throw new InvalidOperationException("early");
        };
        second.Draws = gui => clicks += gui.Button("Here", 100, 40) ? 1 : 0;
        host.Frame();
        Click(80, 20);
        host.Frame();

        Assert.Equal(1, clicks);
        // A ClipIn without its ClipOut would go on cutting whatever is drawn later.
        var commands = host.Loop.DrawList.Commands.ToArray();
        Assert.Equal(commands.Count(command => command.Kind == DrawKind.ClipIn), commands.Count(command => command.Kind == DrawKind.ClipOut));
    }

    [Fact]
    public void A_scrolled_list_is_clicked_where_it_shows_and_a_drag_is_no_click()
    {
        var (offset, clicked) = (0, new List<int>());
        panel.Draws = gui =>
        {
            // Without gaps, button i begins at 50 times i, 1000 in all, behind a view 100 high.
            gui.Spacing = 0;
            using var scroll = gui.Scroll(ref offset, 200, 100);
            for (var i = 0; i < 20; i++)
            {
                if (gui.Button($"{i}", 100, 50))
                    clicked.Add(i);
            }
        };
        host.Frame();
        host.Frame();

        // The pointer moves up from 90 to 40, which scrolls by 50. Press and release both lie on
        // buttons, yet nothing may be clicked.
        Report(InputKind.Pressed, 50, 90);
        Report(InputKind.Moved, 50, 65);
        Report(InputKind.Moved, 50, 40);
        Report(InputKind.Released, 50, 40);
        host.Frame();
        Assert.Equal((50, 0), (offset, clicked.Count));

        host.Frame();
        // With the offset at 50, y 20 shows the content at 70, which is button 1. The click at y
        // 120 is below the view and must hit nothing, although a button would lie there.
        Click(50, 20);
        Click(50, 120);
        host.Run(0.2);
        Assert.Equal([1], clicked);
    }

    [Fact]
    public void Values_change_by_the_click()
    {
        var (on, number, choice) = (false, 5, 0);
        panel.Draws = gui =>
        {
            gui.Spacing = 0;
            on = gui.Toggle(on, "On", 200, 40);
            choice = gui.Choice(choice, ["top", "middle", "bottom"], 3, 300);
            number = gui.Stepper(number, 5, 200);
        };
        host.Frame();

        Click(20, 20);
        // Three columns share 300, so x 250 falls into the third, index 2. The next click is at
        // the right end of the stepper and raises 5 by 5.
        Click(250, 50);
        Click(190, 90);
        host.Run(0.2);

        Assert.Equal((true, 2, 10), (on, choice, number));
    }

    [Fact]
    public void The_question_of_the_shop_stands_above_all_and_is_answered_by_a_click()
    {
        var answers = new List<bool>();
        host.Loop.Purchases.Answered += answer => answers.Add(answer.Success);
        // This button fills the window, so a click that got past the question would make it return
        // true and trip the assertion.
        panel.Draws = gui => Assert.False(gui.Button("Behind", 540, 960));
        host.Loop.Purchases.Buy("gems", 499, "12");
        host.Frame();

        Click(270, 100);
        // The click beside the answers does nothing, and the pause keeps the next one from
        // counting as the second half of a double click.
        host.Run(0.6);
        Click(370, 575);
        host.Run(0.2);

        Assert.Equal([true], answers);
        Assert.Null(host.Loop.Purchases.Question);
    }

    [Fact]
    public void Only_a_click_of_its_own_buys_something()
    {
        var answers = new List<bool>();
        host.Loop.Purchases.Answered += answer => answers.Add(answer.Success);
        // Several purchases wait, so a stray second click would find another question to answer.
        for (var i = 0; i < 3; i++)
            host.Loop.Purchases.Buy("gems", 499, "12");

        host.Frame();
        // These notes carry Button 1 instead of the default that Report leaves in place, and must
        // not buy.
        host.Loop.Input.Report(new InputNote(InputKind.Pressed, host.Loop.Stage.FromWindow(new Vector2(370, 575)), Button: 1));
        host.Loop.Input.Report(new InputNote(InputKind.Released, host.Loop.Stage.FromWindow(new Vector2(370, 575)), Button: 1));
        host.Run(0.2);

        // It may be the second of a slow double click on the price, however long that is held.
        Click(170, 575);
        host.Run(0.2);
        // The press comes 0.2 seconds after the click before it. Holding it for another 0.4 must
        // not turn it into a click of its own.
        Report(InputKind.Pressed, 370, 575);
        host.Run(0.4);
        Report(InputKind.Released, 370, 575);
        host.Run(0.2);
        Assert.Empty(answers);

        // This press is about 0.6 seconds after the last press, though only 0.2 after its release,
        // so it buys. The second click follows at once and must leave the next question alone.
        Click(370, 575);
        Click(370, 575);
        host.Run(0.2);
        Assert.Equal([true], answers);

        // Escape answers the next question with a refusal.
        Key(Engine.Key.Escape);
        host.Run(0.2);
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void A_question_that_comes_into_view_late_is_not_answered_by_a_double_click_either()
    {
        // At this rate a second is only about three frames. The first click must leave the
        // question open, and the same click after another second closes it.
        host.FrameRate = 3;
        host.Loop.Purchases.Buy("gems", 499, "12");
        host.Run(1);
        Click(370, 575);
        host.Run(1);
        Assert.NotNull(host.Loop.Purchases.Question);

        Click(370, 575);
        host.Run(1);
        Assert.Null(host.Loop.Purchases.Question);
    }

    [Fact]
    public void A_press_that_the_game_heard_ends_for_the_game_also_when_the_question_opens_meanwhile()
    {
        var heard = new List<InputKind>();
        host.Loop.Join(FramePhase.Input, () => heard.AddRange(host.Loop.Input.All.Select(note => note.Kind)));
        Report(InputKind.Pressed, 50, 500);
        host.Frame();
        host.Loop.Purchases.Buy("gems", 499, "12");
        host.Frame();

        // The game heard the press, so it must hear this release too, or the press would never end
        // for it. The click after it belongs to the question and stays unheard.
        Report(InputKind.Released, 50, 500);
        Click(50, 500);
        host.Frame();

        Assert.Equal([InputKind.Pressed, InputKind.Released], heard);
    }

    [Fact]
    public void A_panel_at_rest_takes_no_memory()
    {
        var text = "typed";
        panel.Draws = gui =>
        {
            gui.Label("Label");
            gui.Button("Button");
            text = gui.Field(text);
        };
        // Lets one-time allocations happen before the count starts.
        host.Run(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            host.Frame();

        // The count covers all that this thread does in 100 frames, so an allocation anywhere in
        // the frame fails the test, not just one in the panel.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Turns window into stage coordinates and stamps the note with the real clock, by which the
    /// gaps between presses can be told. Nothing reacts until a frame runs.
    /// </summary>
    void Report(InputKind kind, float x, float y) => host.Loop.Input.Report(new InputNote(kind, host.Loop.Stage.FromWindow(new Vector2(x, y)), At: host.Loop.Clocks.Real));

    void Click(float x, float y)
    {
        Report(InputKind.Pressed, x, y);
        Report(InputKind.Released, x, y);
    }

    void Key(Key key) => host.Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: key));

    void Type(string text)
    {
        // Going by runes sends a character made of two chars as one note.
        foreach (var rune in text.EnumerateRunes())
            host.Loop.Input.Report(new InputNote(InputKind.Character, Character: rune));
    }

    class TestPanel : PanelView
    {
        /// <summary>
        /// Draws nothing until a test sets it, so a frame can run before that.
        /// </summary>
        public Action<PanelGui> Draws { get; set; } = _ => { };

        protected override void DrawPanel(PanelGui gui) => Draws(gui);
    }
}

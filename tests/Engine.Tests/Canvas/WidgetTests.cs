/*
 * Checks buttons, toggles, inputs, drop-downs, sliders, pictures and texts the way a player meets
 * them. A test builds widgets under the host's root, by Make or from a template, sends presses,
 * keys or letters through the host and lets frames run, then compares values, shown texts and what
 * was drawn. Events and callbacks write to the shared list heard, so its content and order tell
 * what happened. Make starts everything at the same place, hence the tests move whatever must not
 * overlap.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly TestHost host = new();
    readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_button_answers_to_the_player_only_while_it_may_be_used()
    {
        var screen = new SceneObject("screen", host.Root);
        var button = Make<Button>("button", screen);
        button.Clicked += () => heard.Add("clicked");
        var group = screen.Add<GroupFade>();

        // Greyed changes only the look: the press still counts.
        button.Greyed = true;
        host.Press("screen/button");
        Assert.Single(heard);
        Assert.Equal("Grey", host.LookOf("screen/button"));

        // Two ways to shut the player out, each tried while the other allows: by the group above
        // and by the button itself.
        group.Clickable = false;
        host.Press("screen/button");
        (group.Clickable, button.Clickable) = (true, false);
        host.Press("screen/button");
        Assert.Single(heard);

        group.Enabled = false;
        // Press called from code still clicks, though the button's own Clickable has been false
        // since the step above.
        button.Press();
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void A_press_is_heard_unless_what_it_does_has_a_sound_of_its_own()
    {
        host.Loop.Sounds.Find = static path => new SoundFile(path, path, "wood C5 length=0.2");
        host.Loop.Speaker.Tap = () => heard.Add("tap");
        Make<Button>("silent", host.Root);
        var ringing = Make<Button>("ringing", host.Root);
        ringing.Box.AnchoredPosition = new Vector2(0, 200);
        // This button plays a sound within its click, so the common tap is left out and the silent
        // button alone is heard.
        ringing.Clicked += () => host.Loop.Speaker.Play(host.Loop.Sounds.Get("bell")!);

        host.Press("silent");
        host.Press("ringing");

        Assert.Single(heard);
    }

    [Fact]
    public void Greying_one_of_many_buttons_costs_no_batch_and_leaves_no_trace()
    {
        var buttons = Enumerable.Range(0, 10).Select(i => Make<Button>($"{i}", host.Root)).ToArray();
        foreach (var (i, button) in buttons.Index())
            button.Box.AnchoredPosition = new Vector2(0, i * 100 - 450);

        var (batches, before) = Look();
        buttons[3].Greyed = true;
        var (greyedBatches, greyed) = Look();
        buttons[3].Greyed = false;

        Assert.Equal(batches, greyedBatches);
        Assert.NotEqual(before, greyed);
        Assert.Equal(before, Look().Pixels);

        (int Batches, byte[] Pixels) Look()
        {
            // A second lets a change of colour come to its end, so that pictures taken before and
            // after can be equal byte by byte.
            host.Run(1);
            return (host.Loop.DrawList.Commands.Length, new SoftPainter().Paint(host.Loop.DrawList, 720, 1280));
        }
    }

    [Fact]
    public void A_pressed_button_sinks_where_it_is_seen_and_rises_again()
    {
        var button = Make<Button>("button", host.Root);
        var label = new SceneObject("Text", button.Object).Add<Text>();
        label.Value = "Go";
        host.Frame();
        var rest = host.WhereIs("button");

        host.Down(button.Box.StageCenter);
        host.Run(0.2);
        // The button shrinks to 0.97 towards its bottom edge, so 200 becomes 194. The scale of its
        // place stays at one, which keeps the effect out of what other code reads or writes there.
        Assert.Equal(0.97f * rest.Width, host.WhereIs("button").Width, 0.01f);
        Assert.Equal(rest.Bottom, host.WhereIs("button").Bottom, 0.01f);
        Assert.Equal(Vector3.One, button.Place.LocalScale);

        host.Up(new Vector2(1, 1));
        host.Run(0.3);
        Assert.Equal(rest, host.WhereIs("button"));
    }

    [Fact]
    public void Of_a_group_one_toggle_is_on_and_only_real_changes_are_told()
    {
        // The toggles are not given the group here: as its children they belong to it anyway,
        // while the guest below, which hangs elsewhere, has to be assigned.
        var group = new SceneObject("group", host.Root).Add<Row>().Object.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => Make<Toggle>($"{i}", group.Object)).ToArray();
        foreach (var toggle in toggles)
        {
            toggle.Mark = new SceneObject("Mark", toggle.Object);
            toggle.Changed += isOn => heard.Add($"{toggle.Object.Name} {isOn}");
        }

        // The second write changes nothing and is not told. Pressing 2 turns 0 off before 2 goes
        // on, and pressing it again does nothing, because the group keeps one on until MayBeNone
        // allows none.
        toggles[0].IsOn = true;
        toggles[0].IsOn = true;
        host.Press("group/2");
        host.Press("group/2");
        Assert.Equal(["0 True", "0 False", "2 True"], heard);
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.Mark!.Active));

        group.MayBeNone = true;
        host.Press("group/2");
        Assert.Equal("2 False", heard[^1]);

        var guest = Make<Toggle>("guest", host.Root);
        (guest.Group, guest.Box.AnchoredPosition) = (group, new Vector2(0, 300));
        host.Press("group/1");
        host.Press("guest");
        Assert.False(toggles[1].IsOn);
    }

    [Fact]
    public void A_tab_that_a_template_switches_on_goes_off_for_another()
    {
        // The group stands after the toggle that is switched on, and must know of it all the same
        // when Story is pressed.
        host.Loop.Assets.Add("Tabs.xml", """
            <Row>
              <Toggle name="Tasks" isOn="true" size="100"/>
              <Toggle name="Story" size="100"/>
              <ToggleGroup/>
            </Row>
            """);
        host.Open("Tabs");
        Assert.True(host.Find("Tasks/Mark").Active);

        host.Press("Story");

        Assert.False(host.Find("Tasks/Mark").Active);
    }

    [Fact]
    public void What_is_typed_or_pasted_takes_the_place_of_all_that_was_chosen()
    {
        var input = Make<Input>("name", host.Root);
        (input.Value, input.Limit) = ("Poppy", 8);
        host.Loop.Device.Clipboard.Text = "Marigold\nMoon";
        host.Press("name");

        Command(Key.A);
        host.Type("Li");
        host.Type("n");
        Assert.Equal("Lin", input.Value);

        // All the text is chosen and replaced, so the limit of 8 has room for Marigold but for
        // nothing after it.
        Command(Key.A);
        Command(Key.V);
        Assert.Equal("Marigold", input.Value);

        // Left gives up the choice and steps back from the end to before the d, so Backspace takes
        // the l.
        Command(Key.A);
        host.Press(Key.Left);
        host.Press(Key.Backspace);
        Assert.Equal("Marigod", input.Value);

        Command(Key.A);
        host.Press(Key.Delete);
        Assert.Equal("", input.Value);

        void Command(Key key)
        {
            // Control must be down when the key arrives, and the frame at the end takes in its
            // release before the next letters.
            host.Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.LeftControl));
            host.Press(key);
            host.Loop.Input.Report(new InputNote(InputKind.KeyUp, Key: Key.LeftControl));
            host.Frame();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_that_is_typed_within_one_long_frame_counts_in_its_order(bool isQuick)
    {
        var input = Make<Input>("name", host.Root);
        input.Value = "Rosa";
        host.Press("name");

        // Step by step: Ro, Rowa, back two, Rodwa, Roda, oda, Boda, Bodan. With isQuick all of
        // this waits for one frame, so letters and keys have to be worked off in the order
        // reported and not kind by kind.
        Strike(Key.Backspace, Key.Backspace);
        Type("wa");
        Strike(Key.Left, Key.Left);
        Type("d");
        Strike(Key.Delete, Key.Home, Key.Delete);
        Type("B");
        Strike(Key.End);
        Type("n");
        host.Frame();
        Assert.Equal("Bodan", input.Value);

        // Control is already up again when the quick frame runs, so A must be judged by the keys
        // held at its own moment. Enter ends the typing, so what follows is dropped.
        host.Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.LeftControl));
        Strike(Key.A);
        host.Loop.Input.Report(new InputNote(InputKind.KeyUp, Key: Key.LeftControl));
        Type("Ada");
        Strike(Key.Enter);
        Type("lost");
        host.Frame();
        Assert.Equal("Ada", input.Value);

        void Strike(params ReadOnlySpan<Key> keys)
        {
            foreach (var key in keys)
            {
                host.Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: key));
                host.Loop.Input.Report(new InputNote(InputKind.KeyUp, Key: key));
                if (!isQuick)
                    host.Frame();
            }
        }

        void Type(string text)
        {
            foreach (var letter in text.EnumerateRunes())
                host.Loop.Input.Report(new InputNote(InputKind.Character, Character: letter));

            if (!isQuick)
                host.Frame();
        }
    }

    [Fact]
    public void A_word_that_is_being_composed_is_shown_where_it_will_be_and_has_the_keys()
    {
        var input = Make<Input>("name", host.Root);
        input.Label = new SceneObject("Text", input.Object).Add<Text>();
        input.Value = "小月";
        host.Press("name");
        host.Press(Key.Home);
        host.Press(Key.Right);

        // The caret stands after the first sign, so the unfinished word is shown there while Value
        // stays as it was. Backspace now belongs to the composing and must not delete that sign.
        Compose("hua");
        host.Press(Key.Backspace);
        Assert.Equal(("小月", "小hua月"), (input.Value, host.TextOf("name")));
        Assert.NotNull(host.Loop.Keys.TypingAt);

        Compose("");
        host.Type("花");
        Assert.Equal(("小花月", "小花月"), (input.Value, host.TextOf("name")));

        // Leaving the input in the middle of composing drops the unfinished word and ends the
        // typing.
        Compose("hua");
        host.PressAt(new Vector2(5, 5));
        Assert.Equal(("小花月", "小花月"), (input.Value, host.TextOf("name")));
        Assert.Null(host.Loop.Keys.TypingAt);

        void Compose(string text)
        {
            host.Loop.Input.Report(new InputNote(InputKind.Composed, Text: text));
            host.Frame();
        }
    }

    [Fact]
    public void What_the_player_types_is_limited_plain_and_told_when_it_is_finished()
    {
        var input = Make<Input>("name", host.Root);
        input.Label = new SceneObject("Text", input.Object).Add<Text>();
        (input.Placeholder, input.Limit) = ("Your name", 6);
        input.Ended += heard.Add;
        Assert.Equal("Your name", host.TextOf("name"));

        host.Type("lost");
        host.Press("name");
        // These are five signs of the six allowed, although the last takes two chars. Left and
        // Backspace remove the fourth, ß and ! fill the limit, and ? is refused. The tag counts as
        // plain letters.
        host.Type("<b>花🌸");
        host.Press(Key.Left);
        host.Press(Key.Backspace);
        host.Type("ß!?");
        Assert.Equal("<b>ß!🌸", input.Value);
        Assert.Equal("<b>ß!🌸", host.TextOf("name"));

        host.Press(Key.Enter);
        host.Type("lost");
        host.Press("name");
        host.PressAt(new Vector2(5, 5));
        Assert.Equal(["<b>ß!🌸", "<b>ß!🌸"], heard);

        // Half of a surrogate pair standing alone: the caret must step over it and Delete remove
        // it as one sign.
        input.Value = " \ud83d";
        host.Press("name");
        host.Press(Key.End);
        host.Press(Key.Left);
        host.Press(Key.Delete);
        Assert.Equal(" ", input.Value);

        input.Masked = true;
        input.Value = "secret";
        Assert.Equal("••••••", host.TextOf("name"));
    }

    [Fact]
    public void An_option_is_chosen_from_the_list_that_opens()
    {
        var choice = Make<DropDown>("choice", host.Root);
        choice.Label = new SceneObject("Text", choice.Object).Add<Text>();
        choice.Options = ["spring", "summer", "autumn"];
        choice.Changed += option => heard.Add(choice.Options[option]);

        host.Press("choice");
        host.Press("choice/Options/List/Rows/autumn");
        Assert.Equal("autumn", host.TextOf("choice"));
        host.Press("choice");
        // A press beside the open list closes it without a choice, so nothing more is heard and
        // the list is gone after the frame.
        host.PressAt(new Vector2(5, 5));
        host.Frame();

        Assert.Equal(["autumn"], heard);
        Assert.Null(choice.Object.Child("Options"));
    }

    [Fact]
    public void Ordinary_play_may_divide_by_zero()
    {
        var slider = new SceneObject("bar", host.Root).Add<Slider>();
        slider.Fill = new SceneObject("Fill", slider.Object).Add<Picture>();
        slider.Changed += value => heard.Add($"{value}");

        slider.Value = 5;
        slider.Most = 10;
        // NaN must not stay in the slider or its fill: the slide to 20 afterwards ends at Most,
        // 10, with the fill at 1.
        slider.Value = float.NaN;
        slider.Fill.Amount = float.NaN;
        slider.SlideTo(20, 0.2);
        host.Run(0.5);

        Assert.Equal((10f, 1f), (slider.Value, slider.Fill.Amount));
        Assert.Equal("10", heard[^1]);
        // The share is 0 here, where a plain division by zero would give NaN or infinity.
        slider.Most = 0;
        Assert.Equal(0, slider.Share);
    }

    /// <summary>
    /// Fitted takes the smaller of 200 / 10 and 100 / 20, which is 5, so the sprite of 10 by 20
    /// becomes 50 by 100.
    /// </summary>
    [Theory]
    [InlineData(PictureMode.Stretched, 200, 100)]
    [InlineData(PictureMode.Fitted, 50, 100)]
    public void A_fitted_picture_keeps_its_shape(PictureMode mode, float width, float height)
    {
        var picture = Make<Picture>("picture", host.Root);
        picture.Box.Size = new Vector2(200, 100);
        (picture.Sprite, picture.Mode) = (new Sprite("tall", new Vector2(10, 20), Texture.White), mode);
        host.Run(0.1);

        Assert.Equal(new Vector2(width, height), host.Loop.DrawList.Commands[0].Area.Size);
    }

    [Fact]
    public void A_text_asks_for_its_words_once_and_keeps_what_it_is_told()
    {
        // Must be set before the page opens, as the title asks for its words then. The hidden note
        // does not ask, and a value written to it wins over its key when it is shown; the copy
        // asks for nothing again.
        Text.Lookup = key =>
        {
            heard.Add(key);
            return $"the words of {key}";
        };
        host.Loop.Assets.Add("Page.xml", """<Object><Text name="Title" key="Title"/><Text name="Note" active="false" key="Note"/></Object>""");
        var page = host.Open("Page");
        Assert.Equal("the words of Title", host.TextOf("Title"));

        page.Child<Text>("Note")!.Value = "written while hidden";
        page.Child<Text>("Title")!.Value = "another";
        page.Child("Note")!.Active = true;
        host.Root = page.Copy();

        Assert.Equal(("another", "written while hidden"), (host.TextOf("Title"), host.TextOf("Note")));
        Assert.Equal(["Title"], heard);
    }

    [Fact]
    public void Pressing_the_copy_of_a_screen_leaves_the_original_alone()
    {
        var screen = new SceneObject("screen", host.Root);
        var toggle = Make<Toggle>("toggle", screen);
        toggle.Mark = new SceneObject("Mark", toggle.Object);
        toggle.Changed += _ => heard.Add("original");
        host.Frame();

        // The copied toggle has to point to the copy's own Mark, and the handler on the first
        // toggle is not carried over.
        var copy = screen.Copy();
        host.Root = copy;
        host.Press("toggle");

        Assert.True(copy.Child<Toggle>("toggle")!.IsOn && copy.Child("toggle/Mark")!.Active);
        Assert.False(toggle.IsOn || toggle.Mark.Active);
        Assert.Empty(heard);
    }

    [Fact]
    public void Links_in_a_text_tell_where_they_lead()
    {
        var text = new SceneObject("text", host.Root).Add<Text>();
        text.Value = "Read our <a href=https://a.b/c>letter</a> to you";
        text.Object.Add<TextLinks>().Tapped += heard.Add;

        // Places count the shown letters without the tag: 10 is the first e of letter, 1 the e of
        // Read. ToStage is needed as PressAt takes stage points.
        host.PressAt(text.Box.ToStage(text.BoundsOf(10).Center));
        host.PressAt(text.Box.ToStage(text.BoundsOf(1).Center));

        Assert.Equal(["https://a.b/c"], heard);
    }

    [Fact]
    public void What_the_player_sees_can_be_asked()
    {
        var card = Make<Picture>("card", host.Root);
        card.Sprite = Sprite.Plain;
        // The card reaches 150 from its middle, so in lies within the clip and out, at 500, beyond
        // it.
        card.Box.Size = new Vector2(300);
        card.Object.Add<ClipBox>();
        var inside = Make<Picture>("in", card.Object);
        var outside = Make<Picture>("out", card.Object);
        outside.Box.AnchoredPosition = new Vector2(500, 0);
        var faded = Make<Picture>("faded", host.Root);
        faded.Box.AnchoredPosition = new Vector2(0, 300);
        host.Frame();
        Assert.True(host.Shows("card/in") && !host.Shows("card/out") && host.IsInFront("card/in", "faded") is false);

        faded.Object.Add<GroupFade>().Alpha = 0;
        host.Frame();
        Assert.True(host.Shows("card/in") && !host.Shows("faded"));

        var cover = Make<Picture>("cover", host.Root);
        cover.Box.Size = new Vector2(310);
        host.Frame();
        Assert.False(host.Shows("card/in"));
        cover.Alpha = 0.5f;
        host.Frame();
        Assert.True(host.Shows("card/in"));
        Assert.Equal("plain", host.SpriteOf("card"));
        inside.Object.Active = false;
        // No frame is run, so Shows must heed the present state of the object and not just what
        // was last drawn.
        Assert.False(host.Shows("card/in"));
    }

    /// <summary>
    /// Each widget sits on a picture, which gives it a face and an area of 200 by 80. If T is
    /// Picture itself, that one is returned rather than a second one added.
    /// </summary>
    T Make<T>(string name, SceneObject parent) where T : Component, new()
    {
        var picture = new SceneObject(name, parent).Add<Picture>();
        picture.Sprite = Sprite.Plain;
        picture.Box.Size = new Vector2(200, 80);
        return picture as T ?? picture.Object.Add<T>();
    }
}

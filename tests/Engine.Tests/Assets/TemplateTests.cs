/*
 * Checks how templates written in XML become live objects: fields, bound children, references,
 * click handlers, inheritance between files, styles and error messages. Each test adds files to
 * the host's assets, copies one with Assets.Copy and looks at the result. MailScreen, Gift and
 * MailRow are the classes the templates fill, and their presses and heard words show that events
 * arrive. The constructor registers the component classes, without which a template couldn't name
 * them.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Assets;

[MakesObject("Screen", FillsCanvas = true)]
public class TestScreen : Component
{
    /// <summary>
    /// The attribute gives the name used in templates, so the field can be renamed without touching
    /// them as long as this text stays.
    /// </summary>
    [WrittenAs("layer")] public string LayerType = "COMMON";
    [WrittenAs("tapOutside")] public bool closesOutside;
}

public sealed class MailScreen : TestScreen
{
    /// <summary>
    /// Filled from the child at this path. A field that can't be null makes a missing child an
    /// error, as one of the mistakes below shows, while the nullable one under it just stays null.
    /// </summary>
    [Bind("Bg/Title")] public Text title = null!;
    [Bind("Bg/Missing")] public Text? extra;

    public int rows = 3;
    public Curve? curve;
    public List<Gift> gifts = [];
    public SceneObject? hall;
    public List<string> Heard { get; } = [];

    /// <summary>
    /// Private, yet reached from templates: clicked="Open('gift')" calls it with the text between
    /// the quotes.
    /// </summary>
    void Open(string what) => Heard.Add(what);
}

[Record]
public sealed class Gift
{
    public Button? button;
    /// <summary>
    /// Stays at 1 for an item that writes no amount, as the empty item in the first test does.
    /// </summary>
    public int amount = 1;
}

public sealed class MailRow : Component
{
    public int Clicks { get; private set; }

    void OnClick() => Clicks++;
}

public sealed class TemplateTests : IDisposable
{
    readonly TestHost host = new();

    public TemplateTests() => Assets.Classes.Add(typeof(TestScreen), typeof(MailScreen), typeof(MailRow));

    AssetSource Assets => host.Loop.Assets;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_screen_comes_with_its_fields_references_and_events()
    {
        Assets.Add("UIs/Mail.xml", """
            <Screen class="MailScreen" layer="TIPS">
              <MailScreen rows="12" curve="0 0; 1 2">
                <gifts><item button="@Bg/Row" amount="5"/><item/></gifts>
              </MailScreen>
              <Panel name="Bg" size="640 1000" anchor="top" y="-20">
                <Text name="Title" anchor="stretch" inset="10 20 30 40" value="Post"/>
                <Button name="Row" active="false" clicked="OnClick"><MailRow/></Button>
                <Button name="Gift " key="Open_it" clicked="Open('gift')"/>
              </Panel>
            </Screen>
            """);
        // A first copy is made and left alone, so the checks run on a second one and would notice
        // if copies shared or used up anything.
        Assets.Copy("UIs/Mail");

        var screen = Assets.Copy("UIs/Mail")!.Get<MailScreen>()!;
        var row = screen.Object.Child<Button>("Bg/Row")!;
        // The blank at the end of the name belongs to it: names are matched as they are written.
        var gift = screen.Object.Child<Button>("Bg/Gift ")!;
        // The row is switched off, and pressing it from code must reach its handler all the same.
        row.Press();
        gift.Press();

        // The root has no name in the file, so it takes the last part of the path, "Mail". The
        // curve runs from 0 0 to 1 2 and therefore gives 2 at 1.
        Assert.Equal(("Mail", "TIPS", 12, 2), (screen.Object.Name, screen.LayerType, screen.rows, screen.curve!.At(1)));
        Assert.Same(screen.Object.Child<Text>("Bg/Title"), screen.title);
        Assert.Equal([(row, 5), (null, 1)], screen.gifts.Select(entry => (entry.button, entry.amount)));
        Assert.Equal((1, "gift", "Open_it"), (row.Get<MailRow>()!.Clicks, screen.Heard.Single(), gift.Label!.Key));
        Assert.False(row.Object.Active);
        // The inset is left, top, right, bottom: 640 - 10 - 30 = 600 and 1000 - 20 - 40 = 940.
        Assert.Equal(new Vector2(600, 940), screen.title.Box.Size);
        // Unequal insets move the middle: (10 - 30) / 2 = -10 across and, with y pointing up, (40
        // - 20) / 2 = 10.
        Assert.Equal(new Vector2(-10, 10), screen.title.Box.AnchoredPosition);
    }

    [Fact]
    public void A_file_changes_what_it_builds_on()
    {
        // Nothing can do "Missing". The file that builds on this one replaces it, so handlers may
        // be looked up after the changes are applied and not before.
        Assets.Add("UIs/Base.xml", """
            <Screen>
              <Panel name="Bg" size="100 100"><Text name="Old"/><Button name="Ok" clicked="Missing" key="Ok"/></Panel>
            </Screen>
            """);
        Assets.Add("UIs/Mail.xml", """
            <Screen class="MailScreen" base="UIs/Base">
              <Change of="Bg" width="300"><Text name="Title" value="New"/></Change>
              <Change of="Bg/Ok" key="Go" clicked="Open('it')"><Shadow/></Change>
              <Remove of="Bg/Old"/>
            </Screen>
            """);

        var screen = Assets.Copy("UIs/Mail")!.Get<MailScreen>()!;
        var ok = screen.Object.Child<Button>("Bg/Ok")!;
        ok.Press();

        // The Change writes just a width, so the height of 100 from the base remains.
        Assert.Equal(new Vector2(300, 100), screen.Object.Child("Bg")!.Box.Size);
        // Old is gone, and what a Change adds comes after the children that the base already had.
        Assert.Equal(["Ok", "Title"], screen.Object.Child("Bg")!.Children.Select(child => child.Name));
        Assert.Equal(("New", "Go", "it"), (screen.title.Value, ok.Label!.Key, screen.Heard.Single()));
        Assert.NotNull(ok.Get<Shadow>());
    }

    /// <summary>Else all screens that are read ahead would fill the memory with pictures that nobody sees.</summary>
    [Fact]
    public void Pictures_of_a_template_that_is_read_ahead_wait_for_its_first_copy()
    {
        host.Loop.Pictures.LoadAtOnce();
        Assets.Add("dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"><rect width="4" height="4"/></svg>""");
        Assets.Add("UIs/Mail.xml", """<Screen><Picture name="Hidden" active="false" sprite="dot"/></Screen>""");
        Assets.Get<Template>("UIs/Mail")!.Prepare();
        var dot = Assets.Get<Sprite>("dot")!;
        // The size is known before the picture is loaded, so a layout can be reckoned while the
        // texture is still the empty one.
        Assert.Equal((new Vector2(4, 4), Texture.Empty), (dot.Size, dot.Texture));

        // One copy is enough to load the picture, even though the object that shows it is switched
        // off.
        Assets.Copy("UIs/Mail");
        Assert.NotSame(Texture.Empty, dot.Texture);
    }

    [Fact]
    public void Copies_look_for_things_of_the_live_scene_themselves()
    {
        Assets.Add("UIs/Mail.xml", """<Screen class="MailScreen"><MailScreen hall="@/Villa/Hall"/><Panel name="Bg"><Text name="Title"/></Panel></Screen>""");

        // Made before the hall exists. The reference is looked up once for each copy, so this one
        // stays null even after the hall appears.
        var before = Assets.Copy("UIs/Mail")!.Get<MailScreen>()!;
        var hall = new SceneObject("Hall", new SceneObject("Villa"));
        var after = Assets.Copy("UIs/Mail")!.Get<MailScreen>()!;

        Assert.Null(before.hall);
        Assert.Same(hall, after.hall);
    }

    [Fact]
    public void A_style_gives_way_to_what_the_template_writes()
    {
        Assets.Add("Theme.xml", """
            <Theme>
              <Colors ink="#102030"/>
              <Sizes small="18"/>
              <Button name="big" width="200" height="80"><Text color="ink" fontSize="small"/></Button>
              <Button name="tall" base="big" height="120"><Shadow/></Button>
            </Theme>
            """);
        Assets.Add("A.xml", """<Button style="tall" width="300" key="Ok"/>""");

        // Three layers meet here: "big" gives 200 by 80, "tall" builds on it with height 120, and
        // the template's own width of 300 wins over both. The label gets its colour and size by
        // the names the theme defines.
        var button = Assets.Copy("A")!.Get<Button>()!;

        Assert.Equal(new Vector2(300, 120), button.Box.Size);
        Assert.Equal((Color.Parse("#102030"), 18), (button.Label!.Color, button.Label.FontSize));
        Assert.NotNull(button.Get<Shadow>());
    }

    /// <summary>
    /// Each template is saved as A.xml, which is why an unnamed root is called A in the complaints.
    /// </summary>
    [Theory]
    [InlineData("<Screen>\n<Panle/></Screen>", "line 2: there is no tag or component Panle; did you mean 'Panel'?")]
    [InlineData("<Picture colr='#fff'/>", "line 1: a Picture has no 'colr'; did you mean 'color'?")]
    [InlineData("<Button clicked='Opne'><MailRow/></Button>", "line 1: clicked: nothing on A or above it can do 'Opne'")]
    [InlineData("<Button clicked='OnClik'><MailRow/></Button>", "line 1: clicked: nothing on A or above it can do 'OnClik'; did you mean 'OnClick'?")]
    [InlineData("<Screen class='MailScreen'><Panel name='Bg'><Text name='Title'/><Button clicked='Open'/></Panel></Screen>", "nothing on Button or above it can do 'Open'")]
    [InlineData("<Picture class='MailRow'/>", "line 1: a Picture has no class of its own; write with=\"MailRow\"")]
    [InlineData("<Text align='Lfet'/>", "line 1: align: there is no TextAlign 'Lfet'; did you mean 'Left'?")]
    [InlineData("<Button style='gren'/>", "line 1: there is no style 'gren' for a Button")]
    [InlineData("<Screen class='MailScreen'>\n<Panel name='Bg'><Text name='Titel'/></Panel></Screen>", "MailScreen.title needs 'Bg/Title', which is not there; did you mean 'Bg/Titel'?")]
    [InlineData("<Screen class='MailScreen'><MailScreen hall='@Bgg'/><Panel name='Bg'><Text name='Title'/></Panel></Screen>", "hall: there is no 'Bgg' below A; did you mean 'Bg'?")]
    [InlineData("<Object><Use template='A'/></Object>", "A contains itself")]
    [InlineData("<Object base='A'/>", "A builds on itself")]
    [InlineData("<Panel>\n<Text></Panel>", "line 2: ")]
    public void Each_mistake_is_one_clear_line(string template, string complaint)
    {
        host.Expect("A.xml, line ");
        Assets.Add("A.xml", template);

        Assets.Copy("A");

        // One mistake must not lead to further errors: a second error line fails the test just as
        // a missing one does.
        var line = Assert.Single(host.Lines, line => line.Kind == LogKind.Error);
        Assert.Contains(complaint, line.Message);
        // The \1 stands for the word complained about, so this refuses a hint that offers the very
        // same word again, such as 'Panel' for 'Panel'.
        Assert.DoesNotMatch(@"'(\w+)'.*did you mean '\1'", line.Message);
    }
}

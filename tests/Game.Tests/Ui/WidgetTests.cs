/*
 * Tries out the widgets one at a time, among them tabs, pages, count-downs, press listeners,
 * masks, tweens and tips. Most tests write a small template, let Show copy it onto the common
 * layer and run one frame, then act on it through game and let simulated time pass before they
 * look at the result. Show sets game.Root, and the paths given to Find, Press, Drag and TextOf
 * start there. The tests on pages share ShowPages, which builds five pages as wide as their view.
 */
using System.Numerics;

namespace Petalwheel.Tests.Ui;

public sealed class WidgetTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tab_takes_the_place_of_another_unless_that_one_wants_to_stay()
    {
        Show("""
            <Object><TabGroup/>
              <Object name="A"><Button name="On" size="80 40"/><Button name="Off" size="80 40"/><Tab btnActive="@On" btnNormal="@Off" bindObjList="@~/PageA"/></Object>
              <Object name="B" x="100"><Button name="On" size="80 40"/><Button name="Off" size="80 40"/><Tab btnActive="@On" btnNormal="@Off" bindObjList="@~/PageB"/></Object>
              <Object name="PageA"/><Object name="PageB"/>
            </Object>
            """);
        var (first, second) = (game.Find("A").Get<Tab>()!, game.Find("B").Get<Tab>()!);
        second.ChangeTabState(TabState.Normal);
        first.ChangeTabState(TabState.Active);

        // A leaveFunc that returns false holds the tab, so a press on the other one changes
        // neither state.
        first.leaveFunc = () => false;
        game.Press("B/Off");
        Assert.Equal((TabState.Active, TabState.Normal), (first.tabState, second.tabState));

        first.leaveFunc = null;
        game.Press("B/Off");
        Assert.Equal((TabState.Normal, TabState.Active), (first.tabState, second.tabState));
        Assert.Equal((false, true), (game.Find("PageA").Active, game.Find("PageB").Active));
    }

    [Fact]
    public void What_turns_along_its_way_keeps_its_roll_at_the_end()
    {
        Show("<Picture/>");
        var (thing, steps) = (game.Root, new List<float>());
        thing.MoveAlong(Course.Smooth(new Vector3(1, 1, 0), new Vector3(2, 0, 0)), 0.5)
            .WhenStepped(() =>
            {
                steps.Add(steps.Count * 3);
                thing.Place.LocalTurn = new Vector3(0, 0, steps[^1]);
            })
            .KeepRotaion(thing);
        game.Run(1);
        // The end puts back the roll that stood before the last step: after 0, 3, 6, 9 it is 6,
        // not 9.
        Assert.Equal(steps[^2], thing.Place.LocalTurn.Z, 0.01);
    }

    [Fact]
    public void Lanterns_take_turns_and_the_first_group_begins()
    {
        Show("""
            <Object>
              <Picture name="A" sprite="plain" color="#FFFFFF00"/><Picture name="B" sprite="plain"/>
              <Lantern group1="@A" group2="@B" interval="0.5"/>
            </Object>
            """);
        // A starts fully transparent and B visible, so this state can only come from the lantern.
        game.Run(0.5);
        Assert.Equal((true, false), Lit());
        game.Run(0.5);
        Assert.Equal((false, true), Lit());

        (bool, bool) Lit() => (game.Find("A").Get<Picture>()!.Alpha > 0.8f, game.Find("B").Get<Picture>()!.Alpha > 0.8f);
    }

    /// <summary>
    /// The pages are 300 wide and each drag starts on page 1. Half a page turns it even when slow
    /// (-150 in 30 frames), while -80 is less than half and counts by its speed of 20 a frame. The
    /// short -20 falls back to page 1, and -200 in 5 frames goes no further than page 2. The last
    /// case lays a list of its own under the finger, which must not swallow the drag.
    /// </summary>
    [Theory]
    [InlineData(-150, 30, 2)]
    [InlineData(-80, 4, 2)]
    [InlineData(-20, 6, 1)]
    [InlineData(150, 30, 0)]
    [InlineData(-200, 5, 2)]
    [InlineData(-80, 4, 2, """<ScrollArea anchor="stretch"><Object name="Viewport" anchor="stretch"><Column name="Content"><Panel size="300 900"/></Column></Object></ScrollArea>""")]
    public void A_drag_ends_on_the_nearest_page_and_a_flick_on_the_next(float way, int frames, int page, string list = "")
    {
        var pages = ShowPages(list);
        List<int> turned = [];
        pages.OnPageChanged = turned.Add;
        pages.TurnToPage(1, immediately: true);

        var start = game.Root.Box.StageCenter;
        game.Down(start);
        for (var i = 1; i <= frames; i++)
        {
            // The way is shared out evenly: -80 in 4 frames goes to -20, -40, -60, -80. The finger
            // lifts straight after the last one, as a frame at rest would take the speed out of a
            // flick.
            game.MoveTo(start + new Vector2(way * i / frames, 0));
            game.Frame();
        }

        game.Up();
        game.Run(3);

        Assert.Equal((page, page), (pages.CurPageIndex, turned[^1]));
        Assert.True(pages.GetPosDiffValue() < 0.002f);
    }

    [Fact]
    public void Pages_that_close_under_the_finger_can_be_turned_when_they_come_back()
    {
        var pages = ShowPages();
        game.Down(game.Root.Box.StageCenter);
        game.MoveTo(game.Root.Box.StageCenter - new Vector2(50, 0));
        game.Frame();
        // The pages go while the finger is down, so it lifts when they are no longer active. A
        // drag left open by that would get in the way of NextPage.
        game.Root.Active = false;
        game.Up();
        game.Frame();

        game.Root.Active = true;
        pages.NextPage();
        game.Run(3);
        Assert.True(pages.GetPosDiffValue() < 0.002f);
    }

    [Fact]
    public void A_count_down_calls_back_once_when_the_time_is_up()
    {
        Show("<Text><UICountDown/></Text>");
        var calls = 0;
        var count = game.Root.Get<UICountDown>()!;
        // A time 62 seconds ahead reads 1m 2s. After 61 of them nothing is called yet, and at 66
        // there has been one call, not one for each frame past the end.
        count.SetData(SystemClock.Now + 62, () => calls++, isServerTime: true);
        Assert.Equal("1m 2s", game.TextOf(""));

        game.Run(61);
        Assert.Equal(0, calls);
        game.Run(5);
        Assert.Equal(1, calls);
        // A time already past calls back within SetData, as no frame runs before the next check.
        count.SetData(SystemClock.Now - 1, () => calls++, isServerTime: false);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void A_long_press_is_told_and_still_clicks_but_a_moved_one_does_not()
    {
        Show("<Panel size=\"100 100\"/>");
        List<string> told = [];
        var listener = EventTriggerListenerEx.Get(game.Root);
        listener.onClick += _ => told.Add("click");
        listener.onClickDk += _ => told.Add("quick click");
        listener.onLongPress += press => told.Add(press.Begins ? "long" : "end");
        var middle = game.Root.Box.StageCenter;

        game.Down(middle);
        game.Run(0.5);
        game.Up();
        game.Frame();
        // After a long press the quick click stays out, the plain click still comes, and the end
        // is told last.
        Assert.Equal(["long", "click", "end"], told);

        told.Clear();
        game.Down(middle);
        game.Frame();
        // Moving 20 away spoils the click, though the finger lifts on the same panel, which
        // reaches 50 from its middle.
        game.MoveTo(middle + new Vector2(20, 0));
        game.Frame();
        game.Up();
        game.Frame();
        Assert.Empty(told);
        game.PressAt(middle);
        Assert.Equal(["click", "quick click"], told);

        told.Clear();
        listener.UnregisterAllEvents();
        listener.onClickEx += click => told.Add($"click at {click.Place}");
        game.PressAt(middle);
        Assert.Equal([$"click at {middle}"], told);
    }

    [Theory]
    [InlineData("<CustomListener/>", true)]
    [InlineData("<EventTriggerListenerEx/>", true)]
    [InlineData("<EventTriggerListener/>", false)]
    public void A_list_scrolls_under_a_listener_that_lets_drags_through(string listener, bool scrolls)
    {
        // The loader has to know the class before Show reads a template that names it.
        game.Loop.Assets.Classes.Add(typeof(CustomListener));
        Show($"""
            <ScrollArea size="200 200"><Object name="Viewport" anchor="stretch"><Column name="Content">
              <Panel name="Row" size="200 400">{listener}</Panel>
            </Column></Object></ScrollArea>
            """);

        game.Drag("Viewport/Content/Row", new Vector2(0, 60));

        Assert.Equal(scrolls, game.Root.Get<ScrollArea>()!.Offset.Y > 10);
    }

    [Fact]
    public void Everything_but_the_hole_is_dimmed_and_out_of_reach()
    {
        var taps = 0;
        Show("""
            <Object anchor="stretch">
              <Button name="Wanted" size="80 80" x="100"/><Button name="Other" size="80 80" x="-100"/>
              <Object name="Mask" anchor="stretch"><RectMask takesTouches="true"/></Object>
            </Object>
            """);
        foreach (var name in new[] { "Wanted", "Other" })
            game.Find(name).Get<Button>()!.Clicked += () => taps++;

        var (wanted, other) = (game.Find("Wanted").Box, game.Find("Other").Box);
        // The mask is the last child and lies over both buttons; only the target's box lets a
        // touch through.
        game.Find("Mask").Get<RectMask>()!.SetTarget(wanted);
        game.PressAt(other.StageCenter);
        Assert.Equal(0, taps);
        game.PressAt(wanted.StageCenter);
        Assert.Equal(1, taps);

        // Without a target there is no hole, so even the wanted button is out of reach and the
        // count remains 1.
        game.Find("Mask").Get<RectMask>()!.SetTarget(null);
        game.PressAt(wanted.StageCenter);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Things_of_the_world_keep_their_order_below_a_new_depth()
    {
        var root = new SceneObject("Tree");
        int[] orders = [0, 0, 5, 9];
        var things = Array.ConvertAll(orders, order => Added(root, order));
        var depth = root.Add<UIDepth>();
        depth.isUI = false;

        depth.Depth = 100;

        // Each distinct order gets one place just under the depth: 0, 5 and 9 are three, so they
        // become 100 - 3 = 97, 98 and 99, and the two equal ones stay equal.
        Assert.Equal([97, 97, 98, 99], things.Select(thing => thing.SortingOrder));
        Assert.All(things, thing => Assert.Equal(SortingLayer.UI, thing.SortingLayer));
    }

    [Fact]
    public void A_tweener_plays_forward_back_and_on_a_tap()
    {
        Show("<Panel size=\"100 100\"><TweenPosition to=\"50 0 0\" duration=\"0.5\" delay=\"0.2\" triggerType=\"OnClick\"/></Panel>".Replace("triggerType", "m_triggerType"));
        var done = 0;
        var tweener = game.Root.Get<TweenPosition>()!;
        tweener.OnTweenCompletedCallback = () => done++;

        game.PressAt(game.Root.Box.StageCenter);
        // The delay of 0.2 is not over at 0.1; delay and duration together end at 0.7, within the
        // 0.8 that have run by the next check.
        game.Run(0.1);
        Assert.Equal(0, game.Root.Box.AnchoredPosition.X);
        game.Run(0.7);
        Assert.Equal((50, 1), (game.Root.Box.AnchoredPosition.X, done));

        tweener.Play(false);
        Assert.Equal(50, game.Root.Box.AnchoredPosition.X);
        // 0.6 is enough for the way back, which takes 0.5, but not for the delay as well, so none
        // is waited for here.
        game.Run(0.6);
        Assert.Equal((0, 2), (game.Root.Box.AnchoredPosition.X, done));

        tweener.Play(true);
        game.Run(0.3);
        // Stop in mid-flight jumps to the end position and counts as completed.
        tweener.Stop();
        Assert.Equal((50, 3), (game.Root.Box.AnchoredPosition.X, done));
    }

    [Fact]
    public void A_light_runs_round_the_lamps()
    {
        var lamps = string.Concat(Enumerable.Repeat("<Picture/>", 8));
        Show($"<Object><Blink sprites=\"Texture/Ui/star-on; plain; Texture/Ui/star-off\"/>{lamps}</Object>");
        var blink = game.Root.Get<Blink>()!;
        blink.Init();
        blink.Close();
        blink.Idle();
        game.RunUntil(() => Lit() >= 0, "the first lamp");

        for (var i = 0; i < 10; i++)
        {
            var before = Lit();
            game.RunUntil(() => Lit() != before, "the next lamp");
            Assert.Equal((before + 1) % 8, Lit());
            // Six further round eight lamps is two back: with lamp 1 lit it is lamp 7, which wears
            // the last of the three sprites.
            Assert.Equal("star-off", game.Root.Children[(Lit() + 6) % 8].Get<Picture>()!.Sprite!.Name);
        }

        blink.Finish();
        blink.Close();
        game.Run(1);
        Assert.Equal(-1, Lit());

        // FindIndex gives -1 when no lamp wears star-on, which the first wait and the last check
        // rely on.
        int Lit() => game.Root.Children.ToList().FindIndex(lamp => lamp.Get<Picture>()!.Sprite?.Name == "star-on");
    }

    [Fact]
    public void The_child_nearest_to_the_middle_goes_there_and_grows()
    {
        Show("""
            <ScrollArea size="300 100" horizontal="true" vertical="false"><CenterOnChild_UGUI/>
              <Object name="Viewport" anchor="stretch"><Row name="Content" gap="20"><Panel size="100 100"/><Panel size="100 100"/><Panel size="100 100"/></Row></Object>
            </ScrollArea>
            """);
        var centre = game.Root.Get<CenterOnChild_UGUI>()!;
        List<int> told = [];
        centre.CenterChangedCallBack = told.Add;
        centre.Init(0);
        game.Run(1);
        // The middles of the panels lie at 50, 170 and 290 and that of the view at 150, so child 0
        // is centred at 50 - 150 = -100.
        Assert.Equal(-100, game.Root.Get<ScrollArea>()!.Offset.X, 0.1);

        // This brings the offset to about 0, where child 1 is 20 from the middle and child 0 is
        // 100 away.
        game.Drag("Viewport", new Vector2(-100, 0));
        game.Run(1);

        Assert.Equal(1, told[^1]);
        Assert.Equal(20, game.Root.Get<ScrollArea>()!.Offset.X, 0.1);
        Assert.Equal([0.6f, 1, 0.6f], game.Find("Viewport/Content").Children.Select(child => MathF.Round(child.Place.LocalScale.X, 2)));
    }

    [Fact]
    public void A_child_goes_to_the_middle_when_it_is_told_to()
    {
        Show("""
            <ScrollArea size="300 100" horizontal="true" vertical="false"><CenterOnChild/>
              <Object name="Viewport" anchor="stretch"><Row name="Content" gap="20"><Panel size="100 100"/><Panel size="100 100"/><Panel size="100 100"/></Row></Object>
            </ScrollArea>
            """);
        var centre = game.Root.Get<CenterOnChild>()!;
        List<int> told = [];
        centre.CenterChangedCallBack = told.Add;
        centre.Init(0);
        // Init places the child at once, with no frame run, and reports nothing: told ends up with
        // a single 2, for two calls of SetCenterChild.
        Assert.Equal(-100, game.Root.Get<ScrollArea>()!.Offset.X, 0.1);

        centre.SetCenterChild(2);
        centre.SetCenterChild(2);
        game.Run(1);
        Assert.Equal([2], told);
        Assert.Equal(140, game.Root.Get<ScrollArea>()!.Offset.X, 0.1);
    }

    [Fact]
    public void A_tip_shows_something_new_and_lets_it_fly_home()
    {
        var home = new Vector3(1, 2, 0);
        Place icon = null!;
        // NaN fails the check on distance, so the callback must have run. It reads icon only when
        // it is called, by which time Find has set it.
        var distance = float.NaN;
        game.Show(() => AnimTip.Open(home, "AWARD", "Goods_1", Sprite.Plain, () => distance = Vector3.Distance(home, icon.Position)));
        icon = game.Find("Icon").Place;
        game.Run(0.9);
        Assert.Equal(2, icon.LocalScale.X);

        game.Run(1.2);

        Assert.Equal(0, distance, 0.01);
        Assert.False(game.Screens.IsUIVisible("AnimTip"));
    }

    static SpriteView Added(SceneObject root, int order)
    {
        var view = new SceneObject("Leaf", root).Add<SpriteView>();
        view.SortingOrder = order;
        return view;
    }

    [Fact]
    public void The_wheel_of_the_mouse_pushes_no_page_aside()
    {
        var pages = ShowPages();
        pages.TurnToPage(2, immediately: true);
        var place = pages.m_ScrollRect.Offset;
        game.Wheel(game.Root.Box.StageCenter, -1);
        Assert.Equal(place, pages.m_ScrollRect.Offset);
    }

    /// <summary>Five of them, with the same on each.</summary>
    CommonPageView ShowPages(string content = "")
    {
        Show($"""
            <ScrollArea name="Pages" size="300 100" horizontal="true" vertical="false"><CommonPageView/>
              <Object name="Viewport" anchor="stretch"><Row name="Content">
                {string.Concat(Enumerable.Repeat($"<Panel size=\"300 100\">{content}</Panel>", 5))}
              </Row></Object>
            </ScrollArea>
            """);
        var pages = game.Root.Get<CommonPageView>()!;
        pages.InitPage();
        return pages;
    }

    void Show(string template)
    {
        game.Loop.Assets.Add("Test.xml", template);
        game.Root = game.Loop.Assets.Copy("Test", game.Screens.CommonLayer)!;
        game.Frame();
    }
}

/// <summary>
/// Declares nothing of its own; it gives a template a class name by which to put
/// CustomEventTrigger's behaviour on a panel.
/// </summary>
public sealed class CustomListener : CustomEventTrigger;

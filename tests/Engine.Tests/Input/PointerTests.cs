/*
 * Tests which canvas object a touch reaches and whether it becomes a click, a drag, a scroll or
 * nothing. Input goes through a TestHost and takes effect in the next frame; buttons and small
 * recording components at the end write what they receive into lists, which the tests compare in
 * order. Pile, MakeList, MakeButton and Picture build the scenes. Several tests ask two
 * independent routes, host.TopAt and the canvases' own Top, and expect one answer. Others check
 * timing, input blocks and the Escape key.
 */
using System.Numerics;
using CsCheck;

namespace Petalwheel.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly TestHost host = new();
    readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_touch_meets_what_is_seen_on_top_of_any_heap()
    {
        // Kind, parent, x, y and size for twelve things. A parent of -1, or one not made yet,
        // means the heap itself.
        var gen = Gen.Select(Gen.Int[0, 11], Gen.Int[-1, 10], Gen.Int[-9, 9], Gen.Int[-9, 9], Gen.Int[1, 9]).Array[12];
        Gen.Select(gen, Gen.Int[0, 719], Gen.Int[0, 1279]).Sample((things, x, y) =>
        {
            var heap = Pile(things);
            host.Frame();
            // The fractions keep the point off whole-number edges, where two ways of reckoning
            // could round to different sides.
            var point = new Vector2(x + 0.3f, y + 0.4f);

            // Names are running numbers, so a path tells one thing from another; null on both
            // sides means that neither finds anything.
            Assert.Equal(host.TopAt(point)?.Path, host.Loop.Canvases.Top(point)?.Path);
            // All samples share one host, so each heap must be gone before the next is built, and
            // the samples must run on one thread.
            heap.DestroyNow();
        }, iter: 1000, threads: 1);
    }

    [Fact]
    public void A_test_cannot_press_through_what_lies_above_though_nobody_sees_it()
    {
        _ = new SceneObject("Button", host.Root).Add<Button>();
        host.Find("Button").Add<Picture>().Sprite = Sprite.Plain;
        // Made after the button, so it lies above it. At alpha 0 it is invisible but still takes
        // touches, and Press must fail with its name instead of clicking through.
        var catcher = new SceneObject("Catcher", host.Root).Add<Picture>();
        (catcher.TakesTouches, catcher.Alpha) = (true, 0);

        var error = Assert.Throws<InvalidOperationException>(() => host.Press("Button"));
        Assert.Contains("/Catcher catches", error.Message);
    }

    [Theory]
    [InlineData(1, 0, 0, 410, 660)]
    [InlineData(-1, 0, 0, 310, 660)]
    [InlineData(1, 0, 180, 310, 660)]
    [InlineData(1, 180, 0, 410, 620)]
    public void What_is_mirrored_or_turned_over_is_touched_where_it_is_seen(float scale, float turnX, float turnY, float x, float y)
    {
        var picture = new SceneObject("Picture", host.Root).Add<Picture>();
        (picture.Sprite, picture.TakesTouches) = (Sprite.Plain, true);
        (picture.Box.Size, picture.Box.Pivot) = (new Vector2(100, 50), Vector2.Zero);
        (picture.Place.LocalScale, picture.Place.LocalTurn) = (new Vector3(scale, 1, 1), new Vector3(turnX, turnY, 0));
        host.Frame();

        foreach (var point in (Vector2[])[new(410, 660), new(310, 660), new(410, 620), new(310, 620)])
            Assert.Equal((point == new Vector2(x, y), point == new Vector2(x, y)), (host.Loop.Canvases.Top(point) is not null, host.TopAt(point) == picture.Object));
    }

    [Fact]
    public void A_drag_that_starts_on_a_button_in_a_list_scrolls_and_clicks_nothing()
    {
        var (area, buttons) = MakeList();

        host.Drag(buttons[1].StageCenter, buttons[1].StageCenter + new Vector2(0, 160));
        Assert.Empty(heard);
        // The list follows the 160 units of the drag and may glide on, hence the wide range.
        Assert.InRange(area.Offset.Y, 150, 400);

        // Lets the glide come to rest, so the next press is a plain click.
        host.Run(3);
        host.PressAt(area.Box.StageCenter);
        Assert.Single(heard);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(5, 0)]
    public void Trembling_still_clicks_and_moving_does_not(float way, int clicks)
    {
        var (_, buttons) = MakeList();
        var start = buttons[0].StageCenter;

        host.Down(start);
        host.Frame();
        host.MoveTo(start - new Vector2(0, way));
        host.Up();
        host.Frame();

        Assert.Equal(clicks, heard.Count);
    }

    [Fact]
    public void Each_kind_goes_to_the_nearest_object_that_declares_it()
    {
        var outer = Picture("outer", host.Root, new Vector2(400));
        outer.Add<Whole>().Heard = heard;
        var inner = Picture("inner", outer, new Vector2(100));
        inner.Add<ClickOnly>().Heard = heard;
        inner.Add<ClickOnly>().Heard = heard;

        host.PressAt(inner.Box.StageCenter);
        // The inner object takes only clicks, so the other calls go up to the outer one. Both
        // click components on the inner object are called.
        Assert.Equal(["down outer", "enter outer", "up outer", "click inner", "click inner"], heard);

        heard.Clear();
        host.Drag(inner.Box.StageCenter, new Vector2(700, 900));
        // The drag ends outside the outer box, hence the exit, yet its up and end still go to
        // where it began. Distinct folds repeated drag calls into one.
        Assert.Equal(["down outer", "begin outer", "drag outer", "exit outer", "up outer", "end outer"], heard.Distinct());
    }

    [Fact]
    public void Dragging_takes_no_memory()
    {
        var (area, _) = MakeList();
        var (start, step) = (area.Box.StageCenter, 0);
        host.Down(start);

        // The compiler makes its best of the code only after a while, longer on a busy machine.
        while (step < 500 || (Move() > 0 && step < 10000))
            Move();

        // Each move measures itself, so what the enumeration allocates is not counted.
        Assert.Equal(0, Enumerable.Range(0, 100).Sum(_ => Move()));

        long Move()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            // Both parts use the same step, as it is raised only after the second has read it. The
            // finger wanders within 7 by 300 units.
            host.MoveTo(start + new Vector2(step % 7, step++ % 300));
            host.Frame();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void A_second_click_in_quick_succession_counts_two()
    {
        var thing = Picture("thing", host.Root, new Vector2(100));
        var counts = new List<int>();
        thing.Add<Counting>().Counts = counts;

        host.Press("thing");
        host.Press("thing");
        host.Press("thing");
        host.Run(0.5);
        host.Press("thing");

        // The third quick click starts again at 1 instead of counting 3, and so does a click after
        // a pause of 0.5 seconds.
        Assert.Equal([1, 2, 1, 1], counts);
    }

    [Fact]
    public void A_double_tap_never_reaches_what_its_first_tap_has_brought()
    {
        var (screen, question) = (MakeButton("screen"), MakeButton("question"));
        screen.Object.Active = question.Object.Active = false;
        host.Loop.Gestures.Tapped += _ => heard.Add("map");
        // The four rounds go: map opens screen, screen opens question, question closes both, map
        // opens screen again. The question is made last and so lies over the screen.
        host.Loop.Gestures.Tapped += _ => screen.Object.Active = true;
        screen.Clicked += () => question.Object.Active = true;
        question.Clicked += () => screen.Object.Active = question.Object.Active = false;

        foreach (var _ in (string[])["opens the screen", "the question", "closes both", "opens the screen"])
        {
            host.PressAt(screen.Box.StageCenter);
            host.Down(screen.Box.StageCenter + new Vector2(5));
            host.Frame();
            // The second tap comes at once, 5 units away, where the first has just changed what
            // lies there. It must not even go down.
            Assert.False(host.Loop.Pointer.WentDown);
            host.Up();
            // Waits until the next press no longer counts as part of a double tap.
            host.Run(0.4);
        }

        Assert.Equal(["map", "screen", "question", "map"], heard);
    }

    [Fact]
    public void Quick_taps_through_a_list_whose_rows_move_up_all_count()
    {
        var (_, buttons) = MakeList();
        // Each clicked row hides itself and the column moves the next one up, so four quick taps
        // at one place meet four different rows and none is swallowed.
        buttons.ForEach(static row => row.Object.Get<Button>()!.Clicked += () => row.Object.Active = false);
        var place = buttons[0].StageCenter;
        for (var tap = 0; tap < 4; tap++)
            host.PressAt(place);

        Assert.Equal(["0", "1", "2", "3"], heard);
    }

    [Fact]
    public void Taps_that_come_within_one_long_frame_have_a_frame_each()
    {
        var button = Picture("buy", host.Root, new Vector2(100)).Add<Button>();
        var bought = 0;
        button.Clicked += () => bought++;
        host.Frame();

        for (var tap = 0; tap < 3; tap++)
        {
            host.Down(button.Box.StageCenter);
            host.Up();
        }

        host.Frame();
        // Three taps wait in the queue and each frame takes one. The button is gone before the
        // third, which therefore buys nothing: a tap is aimed when it is handled, not when it is
        // queued.
        Assert.Equal(1, bought);
        host.Frame();
        Assert.Equal(2, bought);
        button.Object.Active = false;
        host.Frame();
        Assert.Equal(2, bought);
    }

    [Fact]
    public void Losing_the_window_cancels_a_press_instead_of_releasing_it()
    {
        var thing = Picture("thing", host.Root, new Vector2(100));
        thing.Add<Whole>().Heard = heard;
        host.Down(thing.Box.StageCenter);
        host.Frame();
        Assert.True(host.Loop.Pointer.IsDown);

        host.Loop.Input.Report(new InputNote(InputKind.Cancelled));
        host.Frame();
        // A cancelled press must not look like a release, or losing the window could click
        // something. The Up that follows has no press left to end and is not heard.
        Assert.True(host.Loop.Pointer is { WasCancelled: true, WentUp: false, IsDown: false, Touches: 0 });
        host.Up();
        host.Frame();

        Assert.Equal(["down thing", "cancel thing"], heard.Where(word => word != "enter thing"));
    }

    [Fact]
    public void A_hole_lets_touches_through_to_what_lies_below()
    {
        Picture("deeper", host.Root, new Vector2(300)).Add<ClickOnly>().Heard = heard;
        var below = Picture("below", host.Root, new Vector2(300));
        below.Add<ClickOnly>().Heard = heard;
        var cover = Picture("cover", host.Root, new Vector2(700));
        cover.Get<Picture>()!.TakesTouches = true;
        var hole = cover.Add<Hole>();
        // The cover takes touches everywhere but over this box.
        hole.Around = below.Box;

        host.Press("below");
        // One click, though "deeper" lies under the same point: the touch stops at the first taker
        // below the hole.
        Assert.Single(heard);

        hole.Enabled = false;
        Assert.Contains("cover", Assert.Throws<InvalidOperationException>(() => host.Press("below")).Message);
        // With the hole off, the cover is on top. PassOn skips it and calls the next taker, again
        // only "below".
        host.Loop.Pointer.PassOn<IPointerClick>(new Touch(below.Box.StageCenter), static (taker, touch) => taker.OnPointerClick(touch));
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Whoever_blocks_input_has_a_name_and_cannot_be_forgotten()
    {
        var button = Picture("button", host.Root, new Vector2(100)).Add<Button>();
        button.Clicked += () => heard.Add("clicked");
        var screen = new SceneObject("screen", host.Root);

        var hold = host.Loop.InputBlocks.Hold("flight");
        // This hold belongs to the screen and ends when the screen is hidden, even if nobody
        // releases it.
        host.Loop.InputBlocks.Hold("entry", screen);
        Assert.Contains("flight", Assert.Throws<InvalidOperationException>(() => host.Press("button")).Message);
        host.PressAt(button.Box.StageCenter);
        host.Press(Key.Escape);
        Assert.False(host.Loop.Keys.TakeBack());
        button.Press();
        // Touches and keys are blocked, but a direct call of Press still clicks; this is the one
        // click heard.
        Assert.Single(heard);

        hold.Release();
        // A second release does nothing; in particular it does not lift the other hold.
        hold.Release();
        Assert.Equal(["entry"], host.Loop.InputBlocks.All.Select(hold => hold.Name));
        host.Run(11);
        // A hold that lasts more than some seconds is reported by name, and only once.
        Assert.Single(host.Lines, line => line.Message.Contains("entry"));
        screen.Active = false;
        host.Press("button");

        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Escape_is_used_up_by_the_first_who_takes_it()
    {
        var taken = 0;
        host.Loop.Join(FramePhase.Tweens, () =>
        {
            // Asks twice a frame; two presses must give 2 and not 4, as the first to ask uses the
            // key up.
            taken += host.Loop.Keys.TakeBack() ? 1 : 0;
            taken += host.Loop.Keys.TakeBack() ? 1 : 0;
        });

        host.Press(Key.Escape);
        host.Press(Key.Escape);

        Assert.Equal(2, taken);
    }

    /// <summary>Eleven kinds of things on and in each other: turned, mirrored, clipped, faded, in orders of their own, hidden.</summary>
    SceneObject Pile((int Kind, int On, int X, int Y, int Size)[] things)
    {
        var heap = new SceneObject("Heap", host.Root);
        List<SceneObject> made = [];
        foreach (var (kind, on, x, y, size) in things)
        {
            // Sizes run from 80 by 80 at 1 to 400 by 480 at 9, so things overlap heavily around
            // the middle of the stage.
            var thing = Picture($"{made.Count}", on >= 0 && on < made.Count ? made[on] : heap, new Vector2(40 + size * 40, 30 + size * 50));
            thing.Get<Picture>()!.TakesTouches = true;
            thing.Box.AnchoredPosition = new Vector2(x * 25, y * 40);
            made.Add(thing);
            // Kinds 10 and 11 have no case and stay plain pictures.
            switch (kind)
            {
                case 0: thing.Place.LocalTurn = new Vector3(0, 0, x * 20); break;
                case 1: thing.Place.LocalScale = new Vector3(-1, 2, 1); break;
                case 2 or 3: thing.Add<ClipBox>(); break;
                case 4: thing.Add<GroupFade>().Alpha = 0.5f; break;
                // x runs from -9 to 9, so a thing can move below its surroundings as well as above
                // them.
                case 5: thing.Add<DrawOrder>().SortingOrder = x; break;
                case 6: thing.Add<DrawOrder>().SortingLayer = SortingLayer.UI; break;
                case 7: thing.Active = y > 0; break;
                // A negative height turns the box inside out, and both routes must judge it alike.
                case 8: thing.Box.Height = -size; break;
                case 9: thing.Place.LocalTurn = new Vector3(0, 180, 0); break;
            }
        }

        return heap;
    }

    (ScrollArea Area, List<Box> Buttons) MakeList()
    {
        var window = Picture("list", host.Root, new Vector2(400, 600));
        var area = window.Add<ScrollArea>();
        var rows = new SceneObject("rows", window).Add<Column>();
        area.Content = rows.Box;
        List<Box> buttons = [];
        // Twenty rows of 100 make 2000 units in a window of 600, so there is plenty to scroll.
        for (var i = 0; i < 20; i++)
            buttons.Add(MakeButton($"{i}", rows.Object, new Vector2(400, 100)).Box);

        // The column needs a frame to place its rows; before it, the centres that tests press
        // would be wrong.
        host.Frame();
        return (area, buttons);
    }

    Button MakeButton(string name, SceneObject? parent = null, Vector2? size = null)
    {
        var button = Picture(name, parent ?? host.Root, size ?? new Vector2(100)).Add<Button>();
        // Joined before any handler a test adds, so the name is noted even when a later handler
        // hides the button.
        button.Clicked += () => heard.Add(name);
        return button;
    }

    static SceneObject Picture(string name, SceneObject parent, Vector2 size)
    {
        var picture = new SceneObject(name, parent).Add<Picture>();
        // Gives the picture something to show and so something to touch.
        picture.Sprite = Sprite.Plain;
        picture.Box.Size = size;
        return picture.Object;
    }

    /// <summary>
    /// Takes every pointer call except the click, so a test can tell where clicks go separately.
    /// </summary>
    sealed class Whole : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerCancel, IBeginDrag, IDrag, IEndDrag
    {
        /// <summary>
        /// Tests put their own list here, so several components write into one common order.
        /// </summary>
        public List<string> Heard = [];

        public void OnPointerEnter(Touch touch) => Heard.Add($"enter {Object.Name}");
        public void OnPointerExit(Touch touch) => Heard.Add($"exit {Object.Name}");
        public void OnPointerDown(Touch touch) => Heard.Add($"down {Object.Name}");
        public void OnPointerUp(Touch touch) => Heard.Add($"up {Object.Name}");
        public void OnPointerCancel(Touch touch) => Heard.Add($"cancel {Object.Name}");
        public void OnBeginDrag(Touch touch) => Heard.Add($"begin {Object.Name}");
        public void OnDrag(Touch touch) => Heard.Add($"drag {Object.Name}");
        public void OnEndDrag(Touch touch) => Heard.Add($"end {Object.Name}");
    }

    sealed class ClickOnly : Component, IPointerClick
    {
        public List<string> Heard = [];

        public void OnPointerClick(Touch touch) => Heard.Add($"click {Object.Name}");
    }

    sealed class Counting : Component, IPointerClick
    {
        public List<int> Counts = [];

        public void OnPointerClick(Touch touch) => Counts.Add(touch.Clicks);
    }

    sealed class Hole : Component, ITouchFilter
    {
        /// <summary>
        /// Must be set before the first touch is checked, since Catches reads it without asking for
        /// null.
        /// </summary>
        public Box Around = null!;

        /// <summary>
        /// False inside the box lets the touch fall through to what lies below.
        /// </summary>
        public bool Catches(Vector2 stagePoint) => !Around.Covers(stagePoint);
    }
}

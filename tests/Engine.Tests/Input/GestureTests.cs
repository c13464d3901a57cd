/*
 * Tests how presses, moves and wheel notches become taps, drags and pinches, and when the canvas
 * keeps them for itself. The constructor writes each gesture event into one list of words, so a
 * test can check which events came and in what order. Input is queued through the host and handled
 * in the frame that follows, so tests run a frame before they look. The stage is 720 by 1280, and
 * Pick decides what in the scene lies under a finger.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class GestureTests : IDisposable
{
    readonly TestHost host = new();
    readonly List<string> heard = [];
    readonly SceneObject sofa;

    public GestureTests()
    {
        sofa = new SceneObject("sofa");
        var gestures = host.Loop.Gestures;
        // Points with Y below 640 pick the sofa and the others nothing; Trim then leaves just
        // "start" or "up".
        gestures.Pick = point => point.Y < 640 ? sofa : null;
        gestures.TouchStarted += gesture => heard.Add($"start {gesture.Picked?.Name}".Trim());
        gestures.TouchEnded += gesture => heard.Add($"up {gesture.Picked?.Name}".Trim());
        gestures.Tapped += _ => heard.Add("tap");
        gestures.DragStarted += _ => heard.Add("drag start");
        gestures.Dragged += gesture => heard.Add($"drag {gesture.Change.X}");
        gestures.DragEnded += _ => heard.Add("drag end");
        gestures.Pinched += gesture => heard.Add($"pinch {gesture.PinchChange} of {gesture.Touches}");
        gestures.PinchEnded += _ => heard.Add("pinch end");
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_tap_is_short_and_still()
    {
        Assert.Null(host.Loop.Gestures.Last);
        host.PressAt(new Vector2(300, 300));
        host.Down(new Vector2(300, 900));
        // Held for 0.4 seconds without moving, the press still counts as a tap.
        host.Run(0.4);
        host.Up();
        host.Frame();

        Assert.Equal(["start sofa", "up sofa", "tap", "start", "up"], heard);
        Assert.Equal(new Vector2(300, 900), host.Loop.Gestures.Last?.Position);
    }

    [Fact]
    public void A_press_on_the_canvas_is_a_gesture_only_if_wanted()
    {
        var clicks = 0;
        var button = new SceneObject("button", host.Root).Add<Button>();
        button.Object.Add<Picture>().Sprite = Sprite.Plain;
        button.Clicked += () => clicks++;
        host.PressAt(button.Box.StageCenter);
        // By default a press that the canvas takes never becomes a gesture.
        Assert.Empty(heard);

        host.Loop.Gestures.LeavesCanvasAlone = false;
        host.PressAt(button.Box.StageCenter);
        host.Frame();
        // With LeavesCanvasAlone off, the same press does both: it clicks the button a second time
        // and is a tap on the scene.
        Assert.Equal(2, clicks);
        Assert.Contains("tap", heard);
    }

    [Fact]
    public void Signs_over_the_map_take_taps_and_leave_it_the_rest()
    {
        var sign = new SceneObject("sign", new SceneObject("signs", host.Root).Add<TapsOnly>().Object).Add<Button>();
        sign.Object.Add<Picture>().Sprite = Sprite.Plain;
        sign.Clicked += () => heard.Add("clicked");
        var place = sign.Box.StageCenter;
        Swipe(6);
        // 6 units are too few for a drag, so the sign is clicked. The touch still starts and ends
        // for the map, but no "tap" is heard, as the sign has taken it.
        Assert.Equal(["start", "clicked", "up"], heard);

        heard.Clear();
        Swipe(20);
        host.Wheel(place, 1);
        // At 20 units the map gets the drag and the sign hears no click. The wheel over a sign
        // goes to the map as well.
        Assert.Equal(["start", "drag start", "drag 20", "up", "drag end", "pinch 80 of 0"], heard);

        host.Loop.Gestures.LeavesCanvasAlone = false;
        Swipe(20);
        // The touch must be counted off again in this setting too, or the next finger would look
        // like a second one.
        Assert.Equal(0, host.Loop.Gestures.Touches);

        void Swipe(float way)
        {
            host.Down(place);
            host.Frame();
            host.MoveTo(place + new Vector2(way, 0));
            host.Frame();
            host.Up();
            host.Frame();
        }
    }

    [Fact]
    public void A_drag_needs_ten_units_and_tells_each_way_once()
    {
        host.Down(new Vector2(300, 900));
        foreach (var x in new[] { 305, 309, 316, 336 })
        {
            host.MoveTo(new Vector2(x, 900));
            host.Frame();
        }

        host.Up();
        host.Frame();

        // 305 and 309 are less than ten units from 300. At 316 the drag starts and reports 7, the
        // way since 309 in the frame before, not the 16 since the press; then 336 - 316 = 20.
        Assert.Equal(["start", "drag start", "drag 7", "drag 20", "up", "drag end"], heard);
    }

    [Fact]
    public void Two_fingers_pinch_and_the_wheel_counts_as_two()
    {
        host.Down(new Vector2(300, 900));
        host.Down(new Vector2(400, 900), finger: 1);
        host.Frame();
        host.MoveTo(new Vector2(430, 900), finger: 1);
        host.Frame();
        host.Up(finger: 1);
        host.Up();
        host.Frame();
        // The distance grows from 100 to 130. Lifting one finger ends the pinch while the other is
        // still down.
        Assert.Equal(["start", "start", "pinch 30 of 2", "up", "pinch end", "up"], heard);

        heard.Clear();
        host.Wheel(new Vector2(300, 900), 1);
        host.Run(0.1);
        host.Wheel(new Vector2(300, 900), 1);
        host.Run(0.15);
        // A notch counts as 80 units with no touches. Notches 0.1 seconds apart belong to one
        // pinch, which is still open 0.15 seconds after the last and closed at 0.25.
        Assert.Equal(["pinch 80 of 0", "pinch 80 of 0"], heard);
        host.Run(0.1);
        Assert.Equal("pinch end", heard[^1]);
    }

    [Fact]
    public void A_press_stays_with_the_map_when_a_dialog_opens_under_the_finger()
    {
        host.Down(new Vector2(300, 300));
        host.Frame();
        var dialog = new SceneObject("dialog", host.Root).Add<Picture>();
        (dialog.TakesTouches, dialog.Box.Size) = (true, new Vector2(720, 1280));
        dialog.Object.Add<Button>().Clicked += () => heard.Add("clicked");
        host.Up();
        host.Frame();
        // The press began on the map, so its release goes there and the new button hears nothing.
        Assert.Equal(["start sofa", "up sofa", "tap"], heard);

        heard.Clear();
        host.Drag(new Vector2(300, 300), new Vector2(500, 300));
        host.Wheel(new Vector2(300, 300), 1);
        // Now the press begins on the dialog. Its button is clicked, and neither the drag nor the
        // wheel gets through to the map.
        Assert.Equal(["clicked"], heard);
    }

    [Fact]
    public void A_tap_is_as_long_as_the_finger_was_down_however_long_the_frames_are()
    {
        // A frame lasts 0.5 seconds. Press and release come in different frames but are stamped
        // 0.1 seconds apart, and the stamps must decide, not the frames.
        host.FrameRate = 2;
        host.Loop.Input.Report(new InputNote(InputKind.Pressed, new Vector2(300, 300), At: 0.45));
        host.Frame();
        host.Loop.Input.Report(new InputNote(InputKind.Released, new Vector2(300, 300), At: 0.55));
        host.Frame();

        Assert.Contains("tap", heard);
    }

    [Fact]
    public void A_relay_takes_a_quick_press_of_one_finger_for_a_tap()
    {
        var relay = sofa.Add<PressRelay>();
        relay.Tapped += () => heard.Add("entered");
        var gestures = host.Loop.Gestures;
        // Hands the gesture events on to the picked object, where SendUp looks for a taker from
        // there upwards, as the relay hears only pointer calls.
        gestures.TouchStarted += gesture => Pointer.SendUp<IPointerDown>(gesture.Picked, default, static (taker, touch) => taker.OnPointerDown(touch));
        gestures.TouchEnded += gesture => Pointer.SendUp<IPointerUp>(gesture.Picked, default, static (taker, touch) => taker.OnPointerUp(touch));
        gestures.DragStarted += gesture => Pointer.SendUp<IBeginDrag>(gesture.Picked, default, static (taker, touch) => taker.OnBeginDrag(touch));

        host.PressAt(new Vector2(300, 300));
        Assert.Contains("entered", heard);

        heard.Clear();
        host.Down(new Vector2(300, 300));
        // Three presses that must not count: one held for 0.3 seconds, one dragged 30 units, and
        // one joined by a second finger.
        host.Run(0.3);
        host.Up();
        host.Frame();
        host.Drag(new Vector2(300, 300), new Vector2(330, 300));
        host.Down(new Vector2(300, 300));
        host.Down(new Vector2(400, 900), finger: 1);
        host.Frame();
        host.Up();
        host.Frame();
        Assert.DoesNotContain("entered", heard);
    }
}

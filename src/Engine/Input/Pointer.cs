using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Leads what the mouse or the fingers do to the canvas, and can also be asked each frame. What does not meet the canvas is left to the map.
/// </summary>
public sealed class Pointer
{
    readonly GameLoop loop;
    readonly List<Press> presses = [new Press(0)];
    SceneObject? hovered, entered, toLeave;

    internal Pointer(GameLoop owner) => loop = owner;

    /// <summary>Of the mouse or the first finger, on the stage.</summary>
    public Vector2 Position => presses[0].Position;

    /// <summary>A tap anywhere hurries what turns or flies, and closes what only tells something. The second of a double click does not, where the first has begun that.</summary>
    public bool WentDown => presses[0].WentDown;

    public bool WentUp => presses[0].WentUp;

    /// <summary>The right mouse button went down in this frame. Only tools for testers listen to it.</summary>
    public bool RightWentDown { get; private set; }

    /// <summary>It was down at any moment of this frame.</summary>
    public bool IsDown => presses[0].IsDown || WentDown;

    /// <summary>The window lost the player's attention while it was down: the press counts for nothing.</summary>
    public bool WasCancelled => presses[0].WasCancelled;

    /// <summary>Seconds that the mouse button or the first finger was down when it was last.</summary>
    public double PressLength => presses[0].Length;

    /// <summary>Fingers that are down; a mouse button counts as one.</summary>
    public int Touches { get; private set; }

    /// <summary>The object that was pressed last and wanted to be selected: it has the keyboard.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>Hands one kind to every component on an object that declares it; false when there is none.</summary>
    public static bool Send<T>(SceneObject? thing, Touch touch, Action<T, Touch> call) where T : class
    {
        if (!thing.Exists() || !thing.IsActiveInTree)
            return false;

        var hasTaker = false;
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is not T taker || !thing.Components[i].IsRunning)
                continue;

            hasTaker = true;
            try
            {
                call(taker, touch);
            }
            catch (Exception error)
            {
                Log.Exception(error, taker as EngineObject);
            }
        }

        return hasTaker;
    }

    /// <summary>Hands one kind to the nearest object, from this one upwards, that declares it.</summary>
    public static bool SendUp<T>(SceneObject? thing, Touch touch, Action<T, Touch> call) where T : class => Send(FindTaker<T>(thing), touch, call);

    /// <summary>The nearest object, from this one upwards, on which a component declares the kind.</summary>
    public static SceneObject? FindTaker<T>(SceneObject? thing) where T : class
    {
        for (; thing.Exists(); thing = thing.Parent)
        {
            for (var i = 0; i < thing.Components.Count; i++)
            {
                if (thing.Components[i] is T && thing.Components[i].IsRunning)
                    return thing;
            }
        }

        return null;
    }

    /// <summary>Hands one kind to the first thing under the topmost, which has had it already, that takes it.</summary>
    public void PassOn<T>(Touch touch, Action<T, Touch> call) where T : class => _ = loop.Canvases.All(touch.Position).Skip(1).Any(thing => Send(thing, touch, call));

    /// <summary>Gives the keyboard to an object, or to none.</summary>
    public void Select(SceneObject? thing, Touch touch = default)
    {
        if (thing == Selected)
            return;

        var former = Selected;
        Selected = thing;
        Send<IDeselect>(former, touch, static (taker, touch) => taker.OnDeselect(touch));
        Send<ISelect>(thing, touch, static (taker, touch) => taker.OnSelect(touch));
    }

    /// <summary>What goes on with this press is a gesture on the map.</summary>
    internal void LeaveToMap(Touch touch) => loop.Gestures.Begin(Find(touch.Pointer));

    internal void Take(IReadOnlyList<InputNote> notes)
    {
        RightWentDown = false;
        foreach (var press in presses)
            press.WentDown = press.WentUp = press.WasCancelled = false;

        for (var i = 0; i < notes.Count; i++)
            Take(notes[i]);

        Hover(presses[0]);
        Touches = 0;
        foreach (var press in presses)
            Touches += press.IsDown ? 1 : 0;
    }

    void Take(InputNote note)
    {
        if (note.Button != 0)
        {
            RightWentDown |= note is { Kind: InputKind.Pressed, Button: 1 };
            return;
        }

        var press = Find(note.Pointer);
        var now = note.At ?? loop.Clocks.Real;
        switch (note.Kind)
        {
            case InputKind.Moved:
                Move(press, note.Place);
                break;
            case InputKind.Pressed when !press.IsDown:
                Move(press, note.Place);
                Begin(press, now);
                break;
            case InputKind.Released when press.IsDown:
                Move(press, note.Place);
                End(press, now);
                break;
            case InputKind.Wheel:
                Turn(press, note);
                break;
            case InputKind.Cancelled:
                foreach (var any in presses)
                    Cancel(any, now);

                break;
        }
    }

    Press Find(int pointer)
    {
        foreach (var press in presses)
        {
            if (press.Pointer == pointer)
                return press;
        }

        presses.Add(new Press(pointer));
        return presses[^1];
    }

    void Begin(Press press, double now)
    {
        var isBlocked = loop.InputBlocks.Any;
        var hit = isBlocked ? null : loop.Canvases.Top(press.Position);
        var isOnMap = hit is null && !isBlocked && (loop.Visuals.MainCamera?.SeenArea.Contains(press.Position) ?? loop.Stage.Contains(press.Position));
        press.Begin(hit, isOnMap, now);
        if (press.IsOnMap || !isBlocked && !loop.Gestures.LeavesCanvasAlone)
            loop.Gestures.Begin(press);

        if (press.IsOnMap)
        {
            Select(null);
            return;
        }

        var touch = press.Touch with { Over = press.Hit };
        Select(FindTaker<ISelect>(press.Hit), touch);
        SendUp<IPointerDown>(press.Hit, touch, static (taker, touch) => taker.OnPointerDown(touch));
    }

    void Move(Press press, Vector2 place)
    {
        press.Movement = place - press.Position;
        press.Position = place;
        if (!press.IsDown || press.Movement == default)
            return;

        if (press.Hit is null || (!press.IsDragged && Vector2.Distance(place, press.Start) < Press.DragFrom))
            return;

        var touch = press.Touch with { Over = Top(place) };
        if (!press.IsDragged)
        {
            press.BeginDrag();
            Send<IBeginDrag>(press.BeginTaker, touch, static (taker, touch) => taker.OnBeginDrag(touch));
        }

        Send<IDrag>(press.DragTaker, touch, static (taker, touch) => taker.OnDrag(touch));
    }

    void End(Press press, double now)
    {
        press.End(now);
        var isMeant = !press.IsMeantForAnother;
        var hasDraggedMap = loop.Gestures.End(press, isCancelled: !isMeant);
        if (press.IsOnMap)
        {
            if (isMeant)
                press.CountClick(now);

            return;
        }

        var over = Top(press.Position);
        var isClick = isMeant && press.ClickTaker.Exists() && FindTaker<IPointerClick>(over) == press.ClickTaker && !press.WasDragOfAnother && !hasDraggedMap && IGate.LeadsTo(press.ClickTaker);
        var touch = press.Touch with { Over = over, Clicks = isClick ? press.CountClick(now) : 0 };
        Send<IPointerUp>(press.UpTaker, touch, static (taker, touch) => taker.OnPointerUp(touch));
        if (isClick)
            Click(press.ClickTaker!, touch);

        if (press.IsDragged)
            Send<IEndDrag>(press.EndTaker, touch, static (taker, touch) => taker.OnEndDrag(touch));
    }

    /// <summary>The tap itself is heard unless what it does has a sound of its own.</summary>
    void Click(SceneObject taker, Touch touch)
    {
        var isControl = taker.Get<Control>() is { IsUsable: true };
        var heard = loop.Speaker.EffectsBegun;
        Send<IPointerClick>(taker, touch, static (taker, touch) => taker.OnPointerClick(touch));
        if (isControl && loop.Speaker.EffectsBegun == heard)
            loop.Speaker.Tap?.Invoke();
    }

    void Cancel(Press press, double now)
    {
        if (!press.IsDown)
            return;

        press.End(now);
        (press.WentUp, press.WasCancelled) = (false, true);
        loop.Gestures.End(press, isCancelled: true);
        if (press.IsOnMap)
            return;

        SendUp<IPointerCancel>(press.Hit, press.Touch, static (taker, touch) => taker.OnPointerCancel(touch));
        if (press.IsDragged)
            Send<IEndDrag>(press.EndTaker, press.Touch, static (taker, touch) => taker.OnEndDrag(touch));
    }

    void Turn(Press press, InputNote note)
    {
        press.Position = note.Place;
        if (loop.InputBlocks.Any)
            return;

        var over = Top(note.Place);
        if (over is null)
            loop.Gestures.Turn(note.Place, note.Wheel);
        else
            SendUp<IScroll>(over, press.Touch with { Over = over, Wheel = note.Wheel }, static (taker, touch) => taker.OnScroll(touch));
    }

    /// <summary>Tells who has the pointer over itself. Things move under a resting pointer too, so this is asked once a frame. While a list is dragged, nobody has.</summary>
    void Hover(Press press)
    {
        var over = press is { IsDown: true, WasDragOfAnother: true } ? null : Top(press.Position);
        if (over == hovered)
            return;

        hovered = over;
        var touch = press.Touch with { Over = over };
        if (FindTaker<IPointerExit>(over) is var leaving && leaving != toLeave)
        {
            var former = toLeave;
            toLeave = leaving;
            Send<IPointerExit>(former, touch, static (taker, touch) => taker.OnPointerExit(touch));
        }

        if (FindTaker<IPointerEnter>(over) is var entering && entering != entered)
        {
            entered = entering;
            Send<IPointerEnter>(entering, touch, static (taker, touch) => taker.OnPointerEnter(touch));
        }
    }

    SceneObject? Top(Vector2 point) => loop.InputBlocks.Any ? null : loop.Canvases.Top(point);
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// What the player does on the map. A press that meets the canvas never comes here; one that began on the map stays with it, whatever opens
/// under the finger. The wheel counts as two fingers that move apart or together.
/// </summary>
public sealed class Gestures
{
    const float DragFrom = 10;
    const double TapWithin = 0.3;
    const float WheelPinch = 80;
    const double WheelRest = 0.2;

    readonly GameLoop loop;
    readonly List<Finger> fingers = [];
    readonly Queue<(Signal<Gesture> Signal, Gesture Gesture)> waiting = new();
    double wheelEndsAt = double.PositiveInfinity;
    float distance;
    bool isDragging, isPinching, mayTap;

    internal Gestures(GameLoop owner) => loop = owner;

    public Signal<Gesture> TouchStarted = new(), TouchEnded = new(), Tapped = new();
    public Signal<Gesture> DragStarted = new(), Dragged = new(), DragEnded = new();
    public Signal<Gesture> Pinched = new(), PinchEnded = new();

    /// <summary>Off, a press on the canvas is a gesture on the map as well.</summary>
    public bool LeavesCanvasAlone { get; set; } = true;

    /// <summary>The last one there was.</summary>
    public Gesture? Last { get; private set; }

    /// <summary>Fingers on the map.</summary>
    public int Touches => fingers.Count;

    /// <summary>Finds the object of the world at a point of the stage.</summary>
    public Func<Vector2, SceneObject?> Pick { get; set; } = static _ => null;

    internal void Begin(Press press)
    {
        // What a sign leaves to the map may be a gesture there already.
        if (fingers.Exists(finger => finger.Press == press))
            return;

        Follow();
        mayTap = fingers.Count == 0 && !press.IsDragged;
        fingers.Add(new Finger(press) { Reported = press.Start });
        distance = Distance;
        Report(TouchStarted, press.Position);
    }

    /// <summary>True when the press has dragged the map.</summary>
    internal bool End(Press press, bool isCancelled)
    {
        Follow();
        if (fingers.Find(finger => finger.Press == press) is not { } finger)
            return false;

        var (touches, hasDragged) = (fingers.Count, isDragging);
        fingers.Remove(finger);
        distance = Distance;
        waiting.Enqueue((TouchEnded, new Gesture(isCancelled ? null : Pick(press.Position), press.Position, Touches: touches)));
        if (isPinching && fingers.Count < 2)
            End(PinchEnded, ref isPinching, press.Position);

        if (isDragging && fingers.Count == 0)
            End(DragEnded, ref isDragging, press.Position);
        else if (mayTap && !isCancelled && press.Length < TapWithin)
            Report(Tapped, press.Position, touches: touches);

        return hasDragged;
    }

    internal void Turn(Vector2 position, float notches)
    {
        wheelEndsAt = loop.Clocks.Real + WheelRest;
        Report(Pinched, position, pinch: notches * WheelPinch);
    }

    /// <summary>Once a frame, after the canvas has had its share.</summary>
    internal void Deliver()
    {
        Follow();
        if (loop.Clocks.Real >= wheelEndsAt)
        {
            wheelEndsAt = double.PositiveInfinity;
            Report(PinchEnded, loop.Pointer.Position);
        }

        while (waiting.TryDequeue(out var next))
        {
            Last = next.Gesture;
            next.Signal.Raise(next.Gesture);
        }
    }

    float Distance => fingers.Count > 1 ? Vector2.Distance(fingers[0].Press.Position, fingers[1].Press.Position) : 0;

    /// <summary>Tells how the fingers have moved since the last time.</summary>
    void Follow()
    {
        if (fingers.Count == 0)
            return;

        var first = fingers[0];
        var (position, change) = (first.Press.Position, first.Press.Position - first.Reported);
        foreach (var finger in fingers)
            finger.Reported = finger.Press.Position;

        if (Distance is var now && now != distance)
        {
            (isPinching, mayTap) = (true, false);
            Report(Pinched, position, change, now - distance);
            distance = now;
        }

        if (change == default)
            return;

        if (!isDragging && Vector2.Distance(position, first.Press.Start) >= DragFrom)
        {
            (isDragging, mayTap) = (true, false);
            Report(DragStarted, first.Press.Start);
        }

        if (isDragging)
            Report(Dragged, position, change);
    }

    void End(Signal<Gesture> signal, ref bool isRunning, Vector2 position)
    {
        isRunning = false;
        Report(signal, position);
    }

    void Report(Signal<Gesture> signal, Vector2 position, Vector2 change = default, float pinch = 0, int touches = 0) =>
        waiting.Enqueue((signal, new Gesture(Pick(position), position, change, pinch, touches > 0 ? touches : fingers.Count)));

    sealed class Finger(Press press)
    {
        public Press Press => press;
        public Vector2 Reported { get; set; }
    }
}

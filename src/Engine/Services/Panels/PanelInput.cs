using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>What the player does to one panel: where the pointer is, what was clicked since the last pass, what was typed.</summary>
sealed class PanelInput
{
    /// <summary>A finger that moves farther drags, it does not click.</summary>
    const float DragDistance = 10;

    readonly Queue<(Vector2 Pressed, Vector2 Released, double? PressedWhen)> clicks = new();
    Vector2 pressedAt;
    double? pressedWhen;
    bool drags;

    public Vector2 Pointer { get; private set; }
    public bool IsPressed { get; private set; }

    /// <summary>Since the last pass.</summary>
    public Vector2 Dragged { get; private set; }
    public float Wheel { get; private set; }
    public List<InputNote> Typed { get; } = [];

    public (Vector2 Pressed, Vector2 Released, double? PressedWhen)? Click => clicks.TryPeek(out var click) ? click : null;

    /// <summary>Where the pointer went down, while it is down.</summary>
    public Vector2 PressedAt => pressedAt;

    public void Take(in InputNote note, Vector2 pixel)
    {
        switch (note.Kind)
        {
            case InputKind.Pressed:
                (IsPressed, drags, pressedAt, pressedWhen, Pointer) = (true, false, pixel, note.At, pixel);
                break;
            case InputKind.Released when IsPressed:
                IsPressed = false;
                if (!drags)
                    clicks.Enqueue((pressedAt, pixel, pressedWhen));

                break;
            case InputKind.Cancelled:
                IsPressed = false;
                break;
            case InputKind.Moved:
                drags |= IsPressed && Vector2.Distance(pixel, pressedAt) > DragDistance;
                if (drags && IsPressed)
                    Dragged += pixel - Pointer;

                Pointer = pixel;
                break;
            case InputKind.Wheel:
                Wheel += note.Wheel;
                break;
            default:
                Typed.Add(note);
                break;
        }
    }

    public void Forget() => clicks.Clear();

    /// <summary>After a pass. One click is heard in each, so that fast ones are not lost.</summary>
    public void EndPass()
    {
        clicks.TryDequeue(out _);
        Typed.Clear();
        Dragged = default;
        Wheel = 0;
    }
}

using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// Writes down what the player does between two frames. Each look at the window's events wipes out what the one before has found, so every
/// look must be followed by <see cref="Take"/>; many looks a frame keep short clicks from being lost.
/// </summary>
sealed class InputNotes(Stage stage)
{
    const int ButtonCount = 3;

    static readonly KeyboardKey[] keys = Enum.GetValues<KeyboardKey>();

    readonly List<InputNote> notes = [];
    System.Numerics.Vector2 place;

    /// <summary>The player has closed the window; its own word for that holds for a single look.</summary>
    public bool IsClosing { get; private set; }

    public void Look()
    {
        Raylib.PollInputEvents();
        Take();
    }

    public void Take()
    {
        IsClosing |= Raylib.WindowShouldClose();
        var now = stage.FromWindow(Raylib.GetMousePosition());
        if (now != place)
        {
            place = now;
            notes.Add(new InputNote(InputKind.Moved, now));
        }

        for (var button = 0; button < ButtonCount; button++)
        {
            if (Raylib.IsMouseButtonPressed((MouseButton)button))
                notes.Add(new InputNote(InputKind.Pressed, now, button));

            if (Raylib.IsMouseButtonReleased((MouseButton)button))
                notes.Add(new InputNote(InputKind.Released, now, button));
        }

        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0)
            notes.Add(new InputNote(InputKind.Wheel, now, Wheel: wheel));

        while (Raylib.GetKeyPressed() is var key && key != 0)
            notes.Add(new InputNote(InputKind.KeyDown, Key: (KeyboardKey)key));

        foreach (var key in keys)
        {
            if (Raylib.IsKeyReleased(key))
                notes.Add(new InputNote(InputKind.KeyUp, Key: key));
            else if (Raylib.IsKeyPressedRepeat(key))
                notes.Add(new InputNote(InputKind.KeyDown, Key: key));
        }

        while (Raylib.GetCharPressed() is var character && character != 0)
            notes.Add(new InputNote(InputKind.Character, Character: character));
    }

    public void HandOver(Action<InputNote> to)
    {
        foreach (var note in notes)
            to(note);

        notes.Clear();
    }
}

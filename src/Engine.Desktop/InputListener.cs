using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// Reports what the player does between two frames. Each look at the window's events wipes out what the one before has found, so every look
/// is followed by <see cref="Take"/>; many looks a frame keep short clicks from being lost.
/// </summary>
sealed class InputListener(GameLoop loop)
{
    const int ButtonCount = 3;

    /// <summary>The window library's keys that the game knows, found by their equal names. Digits are also on the keypad.</summary>
    static readonly Dictionary<KeyboardKey, Key> keys = Enum.GetValues<Key>()
        .Where(key => Enum.IsDefined(typeof(KeyboardKey), key.ToString()))
        .Select(key => (Theirs: Enum.Parse<KeyboardKey>(key.ToString()), Ours: key))
        .Concat(Enumerable.Range(0, 10).Select(digit => (KeyboardKey.Kp0 + digit, Key.Zero + digit)))
        .ToDictionary(pair => pair.Item1, pair => pair.Item2);

    Vector2 place;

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
        TakePointer();
        while (Raylib.GetKeyPressed() is var pressed and not 0)
        {
            if (!keys.TryGetValue((KeyboardKey)pressed, out var key))
                continue;

            loop.Input.Report(new InputNote(InputKind.KeyDown, Key: key));
            if (Raylib.IsKeyUp((KeyboardKey)pressed))
                loop.Input.Report(new InputNote(InputKind.KeyUp, Key: key));
        }

        foreach (var (theirs, ours) in keys)
        {
            if (Raylib.IsKeyReleased(theirs))
                loop.Input.Report(new InputNote(InputKind.KeyUp, Key: ours));
            else if (Raylib.IsKeyPressedRepeat(theirs))
                loop.Input.Report(new InputNote(InputKind.KeyDown, Key: ours, IsRepeated: true));
        }

        while (Raylib.GetCharPressed() is var character and not 0)
        {
            if (Rune.TryCreate(character, out var rune))
                loop.Input.Report(new InputNote(InputKind.Character, Character: rune));
        }
    }

    void TakePointer()
    {
        var now = loop.Stage.FromWindow(Raylib.GetMousePosition());
        if (now != place)
        {
            place = now;
            loop.Input.Report(new InputNote(InputKind.Moved, now));
        }

        for (var button = 0; button < ButtonCount; button++)
        {
            if (Raylib.IsMouseButtonPressed((MouseButton)button))
                loop.Input.Report(new InputNote(InputKind.Pressed, now, Button: button));

            if (Raylib.IsMouseButtonReleased((MouseButton)button))
                loop.Input.Report(new InputNote(InputKind.Released, now, Button: button));
        }

        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0)
            loop.Input.Report(new InputNote(InputKind.Wheel, now, Wheel: wheel));
    }
}

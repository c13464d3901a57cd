using System.Numerics;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Petalwheel.Engine.Desktop;

/// <summary>Reports what the player does, in the order and at the times in which it happened, and tells the system where he types.</summary>
sealed unsafe class InputListener(GameLoop loop, SDL_Window* window)
{
    const double Nanosecond = 1e-9;

    const SDL_Scancode FirstKey = SDL_Scancode.SDL_SCANCODE_A, FirstModifier = SDL_Scancode.SDL_SCANCODE_LCTRL;

    /// <summary>In the order in which all keyboards number them; digits and Enter are also on the keypad.</summary>
    static readonly Key[] keys =
    [
        .. Row(Key.A, 26), .. Row(Key.One, 9), Key.Zero, Key.Enter, Key.Escape, Key.Backspace, Key.Tab, Key.Space,
        Key.Minus, Key.Equal, Key.LeftBracket, Key.RightBracket, Key.Backslash, Key.None, Key.Semicolon, Key.Apostrophe, Key.Grave, Key.Comma, Key.Period, Key.Slash,
        Key.None, .. Row(Key.F1, 12), Key.None, Key.None, Key.None, Key.Insert, Key.Home, Key.PageUp, Key.Delete, Key.End, Key.PageDown,
        Key.Right, Key.Left, Key.Down, Key.Up, Key.None, Key.None, Key.None, Key.None, Key.None, Key.Enter, .. Row(Key.One, 9), Key.Zero,
    ];

    static readonly Key[] modifiers = [Key.LeftControl, Key.LeftShift, Key.LeftAlt, Key.None, Key.RightControl, Key.RightShift, Key.RightAlt];

    Area? typingAt;
    ulong frameBegan;

    /// <summary>This moment is the one that the loop's clock shows until the next frame.</summary>
    public void MarkFrame() => frameBegan = SDL_GetTicksNS();

    public void Hear(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_MOUSE_MOTION:
                Report(happened, new InputNote(InputKind.Moved, PlaceOf(happened.motion.x, happened.motion.y)));
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when ToButton(happened.button.Button) is { } button:
                var kind = happened.button.down ? InputKind.Pressed : InputKind.Released;
                Report(happened, new InputNote(kind, PlaceOf(happened.button.x, happened.button.y), Button: button));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                Report(happened, new InputNote(InputKind.Wheel, PlaceOf(happened.wheel.mouse_x, happened.wheel.mouse_y), Wheel: happened.wheel.y));
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP when ToKey(happened.key) is var key and not Key.None:
                Report(happened, new InputNote(happened.key.down ? InputKind.KeyDown : InputKind.KeyUp, Key: key, IsRepeated: happened.key.repeat));
                break;
            case SDL_EVENT_TEXT_EDITING:
                Report(happened, new InputNote(InputKind.Composed, Text: happened.edit.GetText()));
                break;
            case SDL_EVENT_TEXT_INPUT:
                Report(happened, new InputNote(InputKind.Composed));
                foreach (var letter in (happened.text.GetText() ?? "").EnumerateRunes())
                    Report(happened, new InputNote(InputKind.Character, Character: letter));
                break;
        }
    }

    /// <summary>Characters come only while somebody wants them: otherwise keys would open lists of suggestions in the middle of the game.</summary>
    public void FollowTyping()
    {
        var now = loop.Keys.TypingAt;
        if (now == typingAt)
            return;

        if (now is { } place)
        {
            var density = SDL_GetWindowPixelDensity(window);
            var (upper, lower) = (loop.Stage.ToWindow(new Vector2(place.Left, place.Top)) / density, loop.Stage.ToWindow(new Vector2(place.Right, place.Bottom)) / density);
            var rectangle = new SDL_Rect { x = (int)upper.X, y = (int)upper.Y, w = (int)(lower.X - upper.X) + 1, h = (int)(lower.Y - upper.Y) };
            SDL_SetTextInputArea(window, &rectangle, 0);
        }

        if (typingAt is null)
        {
            SDL_StartTextInput(window);
        }
        else if (now is null)
        {
            SDL_StopTextInput(window);
            loop.Input.Report(new InputNote(InputKind.Composed));
        }

        typingAt = now;
    }

    void Report(in SDL_Event happened, InputNote note) =>
        loop.Input.Report(note with { At = loop.Clocks.Real + ((double)happened.common.timestamp - frameBegan) * Nanosecond });

    Vector2 PlaceOf(float x, float y) => loop.Stage.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    static int? ToButton(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => 0,
        SDLButton.SDL_BUTTON_RIGHT => 1,
        SDLButton.SDL_BUTTON_MIDDLE => 2,
        _ => null,
    };

    static IEnumerable<Key> Row(Key first, int count) => Enumerable.Range((int)first, count).Select(static key => (Key)key);

    /// <summary>A letter is the key on which it is written, so that shortcuts are where players know them; any other key goes by its place.</summary>
    static Key ToKey(in SDL_KeyboardEvent pressed) => pressed.scancode switch
    {
        _ when pressed.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(pressed.key - SDL_Keycode.SDLK_A),
        >= FirstKey and var code when code - FirstKey < keys.Length => keys[code - FirstKey],
        >= FirstModifier and var code when code - FirstModifier < modifiers.Length => modifiers[code - FirstModifier],
        _ => Key.None,
    };
}

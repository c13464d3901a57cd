/*
 * Pushes made-up SDL mouse events at a hidden window and checks that the loop hears each press,
 * release and wheel notch once and in order. Ten rounds are queued before each of the first ten
 * frames, far more than a frame handles, and later frames work off the rest.
 */
using System.Numerics;
using Petalwheel.Engine.Desktop;
using SDL;
using static SDL.SDL3;

namespace Petalwheel.Engine.Tests;

/// <summary>There is one window at a time.</summary>
[Collection(nameof(GameWindow))]
public class WindowTests
{
    [Fact]
    public void No_click_and_no_notch_is_lost_or_doubled_however_many_come_within_a_frame()
    {
        const int frames = 10, eachFrame = 10;
        using var display = VirtualDisplay.StartIfNeeded();
        using var loop = new GameLoop();
        using var window = new GameWindow(loop, "test", new Vector2(180, 320), hidden: true);
        var heard = new List<InputNote>();
        // Gathers the notes of every frame, as seen in the input phase.
        loop.Join(FramePhase.Input, () => heard.AddRange(loop.Input.All));

        for (var frame = 0; frame < frames; frame++)
        {
            for (var i = 0; i < eachFrame; i++)
            {
                Push(new SDL_Event { button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, x = i } });
                Push(new SDL_Event { button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = i } });
                Push(new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = 1 } });
            }

            window.Frame(frame);
        }

        // Each frame takes one click.
        for (var frame = frames; frame <= frames * eachFrame; frame++)
            window.Frame(frame);

        // Ten frames with ten rounds make 100 clicks. Frames 0 to 100 are 101, enough at one click
        // each.
        Assert.Equal(Enumerable.Repeat<InputKind[]>([InputKind.Pressed, InputKind.Released, InputKind.Wheel], frames * eachFrame).SelectMany(static kinds => kinds), heard.Select(static note => note.Kind));
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of this parameter need not outlive the
    /// call.
    /// </summary>
    static unsafe void Push(SDL_Event happened) => Assert.True(SDL_PushEvent(&happened));
}

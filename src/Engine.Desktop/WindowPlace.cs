using SDL;
using static SDL.SDL3;

namespace Petalwheel.Engine.Desktop;

/// <summary>Where the window stands: as the player left it, though never outside of today's screens. The first time it is as high as there is room for, in the middle.</summary>
sealed unsafe class WindowPlace
{
    const string Kept = "Window";
    const float RoomForFrame = 0.9f;

    /// <summary>The stage is so many times 9 by 16 units. In steps of these both sides are whole pixels, and no thin line is left beside it.</summary>
    const int Steps = 80;

    readonly SDL_Window* window;
    readonly Prefs prefs;

    /// <summary>While it is not maximised.</summary>
    SDL_Rect place;

    public WindowPlace(SDL_Window* window, Prefs prefs)
    {
        this.window = window;
        this.prefs = prefs;
        var numbers = prefs.GetText(Kept).Split(' ').Select(static word => int.TryParse(word, out var number) ? number : 0).ToArray();
        if (numbers is [var x, var y, > 0 and var width, > 0 and var height, var isMaximised])
            Return(new SDL_Rect { x = x, y = y, w = width, h = height }, isMaximised != 0);
        else
            FitScreen();
    }

    public void Follow()
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) == 0)
            place = Now;
    }

    public void Keep()
    {
        var isMaximised = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        prefs.SetText(Kept, $"{place.x} {place.y} {place.w} {place.h} {(isMaximised ? 1 : 0)}");
    }

    SDL_Rect Now
    {
        get
        {
            SDL_Rect now;
            SDL_GetWindowPosition(window, &now.x, &now.y);
            SDL_GetWindowSize(window, &now.w, &now.h);
            return now;
        }
    }

    void Return(SDL_Rect former, bool isMaximised)
    {
        SDL_Rect room;
        SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&former), &room);
        var (width, height) = (Math.Min(former.w, room.w), Math.Min(former.h, room.h));
        Put(Math.Clamp(former.x, room.x, room.x + room.w - width), Math.Clamp(former.y, room.y, room.y + room.h - height), width, height);
        if (isMaximised)
            SDL_MaximizeWindow(window);
    }

    void FitScreen()
    {
        var usual = Now;
        SDL_Rect screen;
        if (!SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &screen))
            return;

        var scale = MathF.Min(1, MathF.Min(screen.w * RoomForFrame / usual.w, screen.h * RoomForFrame / usual.h));
        var steps = (int)(scale * Steps);
        var (width, height) = (usual.w * steps / Steps, usual.h * steps / Steps);
        Put(screen.x + (screen.w - width) / 2, screen.y + (screen.h - height) / 2, width, height);
    }

    void Put(int x, int y, int width, int height)
    {
        place = new SDL_Rect { x = x, y = y, w = width, h = height };
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, x, y);
    }
}

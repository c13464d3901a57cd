using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;
using static SDL.SDL_EventType;
using static SDL.SDL_GLAttr;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// The window that a game is seen in: it runs the frames, shows them and hands in what the player does. There is one at a time, on the thread that made it.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    const double LongestStep = 0.25;
    const int LeastWidth = 180, LeastHeight = 320;

    /// <summary>Frames a second while the player does something else: enough for clocks, saves and the server.</summary>
    const int PausedRate = 8;

    /// <summary>Painting takes no more than this part of one core meanwhile. A graphics card can paint every frame for it; where there is none, few follow.</summary>
    const double PausedShare = 0.025;

    const SDL_WindowFlags Kind =
        SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>Its number in what the system tells about errors; 0 for none.</summary>
    static nuint ownWindow;

    readonly GameLoop loop;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly Painter painter;
    readonly InputListener input;
    readonly ShownFrame shown = new();
    readonly SpareTime spareTime;
    readonly WindowPlace? place;
    bool isMinimised, isUncovered, isAwaited;
    double lastFrame, nextPausedPicture;

    /// <param name="size">Without it the window opens as the player left it; the first time it is as high as the screen allows.</param>
    public GameWindow(GameLoop loop, string title, Vector2? size = null, bool hidden = false)
    {
        this.loop = loop;
        SDL_SetAppMetadata(title, null, title);
        if (!ReachDisplay())
            throw new WindowException("There is no display to open a window on.");

        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        var wanted = size ?? loop.Stage.Size;
        window = SDL_CreateWindow(title, (int)wanted.X, (int)wanted.Y, Kind);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
            throw new WindowException($"The window cannot be opened: the display offers no OpenGL 3.3. ({SDL_GetError()})");

        ownWindow = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        SDL_GL_SetSwapInterval(0);
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        if (size is null)
            place = new WindowPlace(window, loop.Prefs);

        painter = new Painter(GL.GetApi(static name => SDL_GL_GetProcAddress(name)));
        PaintsOnlyChanges = painter.IsSlow;
        input = new InputListener(loop, window);
        spareTime = new SpareTime(loop.Pictures);
        loop.Painter = painter;
        loop.Device.Clipboard = new SystemClipboard();
        loop.LongestGameStep = LongestStep;
        if (!hidden)
            SDL_ShowWindow(window);

        Resize();
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Batches => painter.Batches;

    /// <summary>Leaves what has not changed as it is. A graphics card paints all of the window as quickly, so it is only for machines without one.</summary>
    public bool PaintsOnlyChanges { get; set; }

    /// <summary>Pixels that the graphics card was given since the window opened, in bytes.</summary>
    public long BytesSent => painter.BytesSent;

    /// <summary>Runs until the game has ended.</summary>
    public void Run()
    {
        var clock = Stopwatch.StartNew();
        var next = 0.0;
        while (!loop.App.HasQuit)
        {
            Frame(clock.Elapsed.TotalSeconds);
            var (step, now) = (1.0 / (IsLeftAlone ? PausedRate : loop.App.FrameRate), clock.Elapsed.TotalSeconds);
            next = Math.Clamp(next + step, now - step, now + step);
            spareTime.Use(next - now);
            Wait(clock, next);
        }
    }

    /// <summary>One frame at this moment of real time.</summary>
    public void Frame(double now)
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Hear(happened);

        isAwaited = false;
        input.MarkFrame();
        loop.RunFrame(Math.Max(0, now - lastFrame));
        lastFrame = now;
        input.FollowTyping();
        if (loop.App.HasQuit || isMinimised)
            return;

        if (!IsLeftAlone)
            Show();
        else if (now >= nextPausedPicture || isUncovered)
            nextPausedPicture = now + TimeShow() / PausedShare;
    }

    /// <summary>Also when it was minimised. Any thread may ask; when there is no window yet, the one that opens is in front anyway.</summary>
    public static void ComeToFront()
    {
        var call = new SDL_Event { type = (uint)SDL_EVENT_USER };
        SDL_PushEvent(&call);
    }

    /// <summary>Writes what the window shows to a PNG file.</summary>
    public void SavePicture(string file)
    {
        var pixels = painter.TakePicture(loop.DrawList, loop.Stage);
        var info = new SKImageInfo((int)loop.Stage.WindowSize.X, (int)loop.Stage.WindowSize.Y, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var picture = SKImage.FromPixelCopy(info, pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public void Dispose()
    {
        ownWindow = 0;
        place?.Keep();
        loop.Painter = new SoftPainter();
        loop.Device.Clipboard = new Clipboard();
        painter.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        LeaveDisplay();
    }

    /// <summary>Opens the way to the system's windows, if there are any. Who opens it closes it with <see cref="LeaveDisplay"/>.</summary>
    internal static bool ReachDisplay()
    {
        // Every click counts, also the one that brings the window to the front. The desktop keeps its effects. Who ends the program is heard elsewhere.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");

        // Under window managers that look at each click before they hand it on, whoever listens in this second way too hears short ones twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null ? "x11" : "x11,wayland");

        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            return false;

        if (SDL_GetCurrentVideoDriver() == "x11")
            SetErrorHandler(&GoOn);

        return true;
    }

    internal static void LeaveDisplay() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);

    [DllImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    static extern nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, XError*, int> handler);

    /// <summary>
    /// A program that asks for what was copied here may be gone before the answer. That is no reason to end the game, as the system would. Only when its own
    /// window has been taken away does it end, for nobody could reach it any more.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, XError* error)
    {
        if (ownWindow != 0 && error->Thing == ownWindow)
        {
            var call = new SDL_Event { type = (uint)SDL_EVENT_QUIT };
            SDL_PushEvent(&call);
        }

        return 0;
    }

    /// <summary>The player does something else.</summary>
    bool IsLeftAlone => loop.App.IsPaused && !loop.App.IsClosing;

    /// <summary>Tells how many seconds of work it was, of all cores together.</summary>
    double TimeShow()
    {
        var before = Environment.CpuUsage.TotalTime;
        Show();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    void Show()
    {
        var changes = shown.FindChanges(loop.DrawList, loop.Stage, PaintsOnlyChanges);
        if (changes.IsEmpty && !isUncovered)
            return;

        isUncovered = false;
        if (PaintsOnlyChanges)
            painter.PaintChanges(loop.DrawList, loop.Stage, changes);
        else
            painter.Paint(loop.DrawList, loop.Stage);

        SDL_GL_SwapWindow(window);
    }

    void Hear(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT:
                isAwaited = true;
                loop.App.Quit();
                break;
            case SDL_EVENT_USER:
                // A maximised one would shrink.
                if (isMinimised)
                    SDL_RestoreWindow(window);

                SDL_RaiseWindow(window);
                break;
            case SDL_EVENT_WINDOW_EXPOSED:
                isUncovered = true;
                break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Resize();
                break;
            case SDL_EVENT_WINDOW_MINIMIZED:
                loop.App.ReportMinimised(isMinimised = true);
                break;
            case SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED:
                isAwaited = true;
                loop.App.ReportMinimised(isMinimised = false);
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                isAwaited = true;
                SDL_DisableScreenSaver();
                loop.App.ReportFocus(true);
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL_EnableScreenSaver();
                loop.App.ReportFocus(false);
                loop.Input.Report(new InputNote(InputKind.Cancelled));
                break;
            case SDL_EVENT_WINDOW_MOVED or SDL_EVENT_WINDOW_RESIZED:
                place?.Follow();
                break;
            default:
                input.Hear(happened);
                break;
        }
    }

    void Resize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (loop.Stage.WindowSize == new Vector2(width, height))
            return;

        loop.Stage.FitWindow(new Vector2(width, height));
        loop.App.ReportResize();
    }

    /// <summary>Sleeps until the next frame, or until something happens. Who comes back to the game need not wait for the frame.</summary>
    void Wait(Stopwatch clock, double until)
    {
        SDL_Event happened;
        for (double left; !isAwaited && (left = until - clock.Elapsed.TotalSeconds) > 0;)
        {
            if (SDL_WaitEventTimeout(&happened, Math.Max(1, (int)(left * 1000))))
                Hear(happened);
        }
    }

    /// <summary>The beginning of what the system tells about an error.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct XError
    {
        readonly int kind;
        readonly nint display;
        public readonly nuint Thing;
    }
}

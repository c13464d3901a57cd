using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Petalwheel.Engine.Desktop;

/// <summary>
/// The window that a game is seen in: it runs the frames, shows them and hands in what the player does. There is one at a time, on the thread that made it.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    /// <summary>Milliseconds between two looks for input while waiting for the next frame: usually, and while the player does something else.</summary>
    const int LookEvery = 4, PausedLookEvery = 40;
    const double LongestStep = 0.25;

    /// <summary>Frames a second while the player does something else: enough for clocks, saves and the server.</summary>
    const int PausedRate = 8;

    /// <summary>Painting takes no more than this part of one core meanwhile. A graphics card can paint every frame for it; where there is none, few follow.</summary>
    const double PausedShare = 0.025;

    /// <summary>Something may have lain over the window: a frame that looks like the last one is painted again after so many.</summary>
    const int MostRepeats = 60;

    /// <summary>No OpenGL at all, none of this version, no fitting pixels, no display.</summary>
    static readonly string[] fatalErrors = ["Error: 65542", "Error: 65543", "Error: 65545", "Error: 65550", "Failed to initialize"];

    readonly GameLoop loop;
    readonly Painter painter;
    readonly InputListener input;
    readonly ShownFrame shown = new();
    bool isMinimised, hasFocus = true;
    double lastFrame, nextPausedPicture;
    int repeats;

    /// <param name="size">In pixels; without it the window is as high as the screen allows.</param>
    public GameWindow(GameLoop loop, string title, Vector2? size = null, bool hidden = false)
    {
        if (VirtualDisplay.IsNeeded)
            throw new WindowException("There is no display to open a window on.");

        this.loop = loop;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&PassOnLog);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (hidden ? ConfigFlags.HiddenWindow : 0));
        var wanted = size ?? loop.Stage.Size;
        Raylib.InitWindow((int)wanted.X, (int)wanted.Y, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(180, 320);
        if (size is null)
            FitScreen();

        painter = new Painter();
        input = new InputListener(loop);
        loop.Painter = painter;
        loop.Device.Clipboard = new SystemClipboard();
        loop.LongestGameStep = LongestStep;
        Resize();
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Batches => painter.Batches;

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
            var step = 1.0 / (IsLeftAlone ? PausedRate : loop.App.FrameRate);
            next = Math.Max(next + step, clock.Elapsed.TotalSeconds - step);
            Wait(clock, next);
        }
    }

    /// <summary>One frame at this moment of real time.</summary>
    public void Frame(double now)
    {
        Listen();
        loop.RunFrame(Math.Max(0, now - lastFrame));
        lastFrame = now;
        input.Look();
        if (loop.App.HasQuit || isMinimised)
            return;

        if (!IsLeftAlone)
            Show();
        else if (now >= nextPausedPicture)
            nextPausedPicture = now + TimeShow() / PausedShare;

        input.Take();
    }

    /// <summary>Also when it was minimised.</summary>
    public static void ComeToFront()
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();

        Raylib.SetWindowFocused();
    }

    /// <summary>Writes what the window shows to a PNG file.</summary>
    public void SavePicture(string file)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Raylib.BeginDrawing();
        painter.Paint(loop.DrawList, loop.Stage);
        var pixels = Rlgl.ReadScreenPixels(width, height);
        Raylib.EndDrawing();
        input.Take();
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)pixels);
        Raylib.MemFree(pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public void Dispose()
    {
        loop.Painter = new SoftPainter();
        loop.Device.Clipboard = new Clipboard();
        painter.Dispose();
        Raylib.CloseWindow();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void PassOnLog(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Raylib.IsWindowReady() && fatalErrors.Any(message.Contains))
        {
            // The library goes on and crashes a moment later.
            Console.Error.WriteLine($"The window cannot be opened: the display offers no OpenGL 3.3. ({message})");
            Environment.Exit(1);
        }

        if (level >= (int)TraceLogLevel.Error)
            Log.Error(message);
        else
            Log.Warning(message);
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
        repeats = shown.Repeats(loop.DrawList, loop.Stage) ? repeats + 1 : 0;
        if (repeats % MostRepeats != 0)
            return;

        Raylib.BeginDrawing();
        painter.Paint(loop.DrawList, loop.Stage);
        Raylib.EndDrawing();
    }

    void Listen()
    {
        if (new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) != loop.Stage.WindowSize)
            Resize();

        if (Raylib.IsWindowMinimized() != isMinimised)
            loop.App.ReportMinimised(isMinimised = !isMinimised);

        if (Raylib.IsWindowFocused() != hasFocus)
        {
            loop.App.ReportFocus(hasFocus = !hasFocus);
            if (!hasFocus)
                loop.Input.Report(new InputNote(InputKind.Cancelled));
        }

        if (input.IsClosing)
            loop.App.Quit();
    }

    void Resize()
    {
        loop.Stage.FitWindow(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        loop.App.ReportResize();
    }

    void Wait(Stopwatch clock, double until)
    {
        for (double left; (left = until - clock.Elapsed.TotalSeconds) > 0;)
        {
            Thread.Sleep(Math.Clamp((int)(left * 1000), 1, IsLeftAlone ? PausedLookEvery : LookEvery));
            input.Look();
        }
    }

    /// <summary>Makes the window as high as there is room for, at most its usual size, in the middle.</summary>
    void FitScreen()
    {
        const float roomForFrame = 0.9f;
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (screen.X < 1 || screen.Y < 1)
            return;

        var room = screen * roomForFrame / loop.Stage.Size;
        var size = loop.Stage.Size * MathF.Min(1, MathF.Min(room.X, room.Y));
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)((screen.X - size.X) / 2), (int)((screen.Y - size.Y) / 2));
    }
}

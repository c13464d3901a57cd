using System.Diagnostics;
using static SDL.SDL3;

namespace Petalwheel.Engine.Desktop;

/// <summary>A display that nobody sees, for machines without one: pictures can be taken and the game can be played by a robot.</summary>
public sealed class VirtualDisplay : IDisposable
{
    readonly Process server;
    bool isGone;

    VirtualDisplay(Process server)
    {
        this.server = server;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Dispose();
    }

    /// <summary>This program has one.</summary>
    public static bool IsUsed { get; private set; }

    /// <summary>Starts one if there is no real display; null if there is.</summary>
    public static VirtualDisplay? StartIfNeeded(int width = 1600, int height = 2600)
    {
        if (!OperatingSystem.IsLinux() || HasDisplay())
            return null;

        // It ends with the game, also when the game is killed.
        var start = new ProcessStartInfo("setpriv", ["--pdeathsig", "KILL", "Xvfb", "-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp", "-noreset"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var server = Process.Start(start)!;

        // It tells its number when it is ready.
        server.ErrorDataReceived += static (_, _) => { };
        server.BeginErrorReadLine();
        var number = server.StandardOutput.ReadLine();
        if (string.IsNullOrEmpty(number))
            throw new WindowException("There is no display, and Xvfb, which would make a virtual one, does not start. Is it installed?");

        // The system's libraries have variables of their own.
        Environment.SetEnvironmentVariable("DISPLAY", $":{number}");
        SDL_setenv_unsafe("DISPLAY", $":{number}", 1);
        IsUsed = true;
        return new VirtualDisplay(server);
    }

    public void Dispose()
    {
        if (isGone)
            return;

        isGone = true;
        Environment.SetEnvironmentVariable("DISPLAY", null);
        server.Kill();
        server.WaitForExit(2000);
        server.Dispose();
    }

    static bool HasDisplay()
    {
        if (!GameWindow.ReachDisplay())
            return false;

        GameWindow.LeaveDisplay();
        return true;
    }
}

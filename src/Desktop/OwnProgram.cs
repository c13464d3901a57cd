using System.ComponentModel;
using System.Diagnostics;
using Petalwheel.Engine;

namespace Petalwheel.Desktop;

/// <summary>This program once more, on its own: it lives on when the one that has started it ends, and leaves the terminal alone.</summary>
static class OwnProgram
{
    static string Path => System.IO.Path.Combine(AppContext.BaseDirectory, AppDomain.CurrentDomain.FriendlyName);

    public static void Start(params ReadOnlySpan<string> arguments)
    {
        var start = OperatingSystem.IsLinux() ? new ProcessStartInfo("setsid", ["--fork", Path, .. arguments]) : new ProcessStartInfo(Path, [.. arguments]);
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception error)
        {
            Log.Warning($"The program cannot start itself: {error.Message}");
        }
    }
}

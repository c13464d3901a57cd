using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>What the game may know about the machine that it runs on.</summary>
public sealed class Device
{
    const int Megabyte = 1 << 20;
    const double DoubleClickWithin = 0.5;
    static readonly TimeSpan untilRefused = TimeSpan.FromSeconds(5);

    readonly GameLoop loop;
    readonly Locale locale = Locale.OfSystem();
    readonly CallbackQueue news = new();
    string? id;
    (Uri? Address, double At) lastLink;

    internal Device(GameLoop owner)
    {
        loop = owner;
        Browse = address => Task.Run(() =>
        {
            if (!StartBrowser(address))
                news.Add(() => NotOpened.Raise(address));
        });
    }

    /// <summary>Made at the first start and the same ever after: players without an account are known by it.</summary>
    public string Id => id ??= ReadId(Path.Combine(loop.Files.Persistent, "device"));

    /// <summary>This computer, and where on it the game keeps its files. Who copies the folder takes <see cref="Id"/> along, but not this.</summary>
    public string Place => field ??= (ReadLine("/etc/machine-id", "") ?? Environment.MachineName) + loop.Files.Persistent;

    public string Model => field ??= ReadLine("/sys/devices/virtual/dmi/id/product_name", "") ?? "Desktop";
    public string Processor => field ??= ReadLine("/proc/cpuinfo", "model name") ?? $"{RuntimeInformation.ProcessArchitecture}";
    public string SystemName => RuntimeInformation.OSDescription;
    public long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte;
    public long FreeDiskMegabytes => new DriveInfo(Directory.CreateDirectory(loop.Files.Persistent).FullName).AvailableFreeSpace / Megabyte;

    /// <summary>In stage units, whatever the size of the window.</summary>
    public Vector2 ScreenSize => loop.Stage.Size;

    /// <summary>The name of the language in English.</summary>
    public string Language => locale.Language;

    /// <summary>The country's three letters, or none when the system does not say.</summary>
    public string Region => locale.Region;
    public string TimeZone => TimeZoneInfo.Local.StandardName;

    public string AppVersion { get; set; } = VersionOf(Assembly.GetEntryAssembly());
    public string EngineVersion { get; } = VersionOf(typeof(Device).Assembly);

    /// <summary>True while the game's server answers; the game needs nothing else of the internet.</summary>
    public bool IsOnline => loop.Web.IsServerReachable;

    public Clipboard Clipboard { get; set; } = new();

    /// <summary>Shows a page or begins a letter, outside of the game.</summary>
    public Action<Uri> Browse { get; set; }

    /// <summary>Nothing on this computer opens such a link.</summary>
    public Signal<Uri> NotOpened = new();

    /// <summary>Opens a page or begins a letter: http, https and mailto, nothing else. Answers whether the address is one of these. A double click opens it once.</summary>
    public bool OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"This is no link to open: {address}");
            return false;
        }

        var now = loop.Clocks.Real;
        if (lastLink.Address == link && now - lastLink.At < DoubleClickWithin)
            return true;

        lastLink = (link, now);
        Browse(link);
        return true;
    }

    /// <summary>Desktops do not shake.</summary>
    public static void Vibrate()
    {
    }

    internal void Drain() => news.Drain();

    /// <summary>False when no program takes the link. One that does may run as long as the page is open.</summary>
    static bool StartBrowser(Uri link)
    {
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [link.AbsoluteUri]);
        try
        {
            using var browser = Process.Start(start);
            return start.UseShellExecute || browser is null || !browser.WaitForExit(untilRefused) || browser.ExitCode == 0;
        }
        catch (Win32Exception error)
        {
            Log.Warning($"{link} cannot be opened: {error.Message}");
            return false;
        }
    }

    /// <summary>Nobody else who uses this computer can read it.</summary>
    static string ReadId(string path)
    {
        var made = $"{Guid.NewGuid():N}";
        try
        {
            if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } known)
                return known;

            Files.Replace(path, made);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"This device will have another name at the next start: {error.Message}");
        }

        return made;
    }

    /// <summary>The first line of a system file that begins like this, without its name.</summary>
    static string? ReadLine(string path, string beginning)
    {
        try
        {
            var line = File.ReadLines(path).FirstOrDefault(line => line.StartsWith(beginning, StringComparison.Ordinal));
            return line?[(line.IndexOf(':') + 1)..].Trim() is { Length: > 0 } value ? value : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static string VersionOf(Assembly? assembly) => assembly?.GetName().Version?.ToString(3) ?? "1.0.0";
}

/// <summary>What the player has copied. The window puts that of the whole system in place of this one.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}

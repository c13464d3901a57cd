// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>See <c>Loop.Device</c> and <c>Loop.Web</c>.</summary>
public static partial class Utils
{
    static Device Device => GameLoop.Current.Device;

    /// <summary>As tall as screens with a notch are.</summary>
    public static bool IsIphoneX() => MathF.Abs(Device.ScreenSize.Y / Device.ScreenSize.X - 2.1653333f) < 0.01f;

    /// <summary>Both parts of the version count for themselves.</summary>
    public static bool IsIosReached(int pVer1, int pVer2) =>
        Device.SystemName is var name && name.Contains("iOS") && name.Replace("iOS", "").Trim().Split('.') is [var first, var second, ..]
        && int.TryParse(first, out var major) && major >= pVer1 && int.TryParse(second, out var minor) && minor >= pVer2;

    /// <summary>The text of a file or an address. The game stands still until it is there.</summary>
    public static string WWWLoadText(string fileName) => GameLoop.Current.Web.Fetch(new WebCall(fileName)).Text;
}

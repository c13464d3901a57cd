using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Core;

/// <summary>What the game tells its server and its reports about the device.</summary>
public static class DeviceHelper
{
    const string TestDevice = "TestDevice", NoTestDevice = "null";

    static Device Device => GameLoop.Current.Device;

    public enum NetworkStatus { Unknown, NoNetwork, Cellular, Wifi }

    /// <summary>The player's identity without an account; a tester can choose another. Whoever knows it opens a guest's villa, so only the login tells it.</summary>
    public static string GetDeviceId() =>
        CPlayerPrefs.GetString(TestDevice) is var chosen && chosen.Trim() is not ("" or NoTestDevice) ? chosen : GetRealDeviceId();

    public static string GetRealDeviceId() => Device.Id;

    /// <summary>How saves and reports call the device. A copy of the game's folder has another name.</summary>
    public static string GetDeviceName() => NameOf(GetDeviceId() + Device.Place);

    /// <summary>A name by which something secret is known again, but never found out.</summary>
    public static string NameOf(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)).AsSpan(0, 16));

    public static string GetAppVersion() => Device.AppVersion;

    /// <summary>In megabytes.</summary>
    public static long GetTotalMemory() => Device.MemoryMegabytes;
    public static string GetDeviceModel() => Device.Model;
    public static string GetCPU() => Device.Processor;
    public static string GetRegion() => Device.Language;
    public static string GetCountry() => Device.Language;
    public static string GetOSName() => Device.SystemName;
    public static string GetOSVersion() => Device.SystemName;
    public static string GetTimezone() => Device.TimeZone is { Length: > 0 } name ? name : "UNKNOWN";
    public static string GetPlatformString() => "Google";
    public static NetworkStatus GetNetworkStatus() => Device.IsOnline ? NetworkStatus.Wifi : NetworkStatus.NoNetwork;

    public static string GetResolution()
    {
        var size = Device.ScreenSize;
        return $"{size.X:0} x {size.Y:0} @ {GameLoop.Current.App.FrameRate}Hz";
    }
}

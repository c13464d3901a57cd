/*
 * Gathers the device facts for the login on the first read of deviceInfo, when the field
 * initialisers query the configs, the clock and DeviceHelper, so the game loop and configs must be
 * ready by then.
 */
namespace Petalwheel.Core;

/// <summary>The device as the server wants to know it at the login, the same for the whole run.</summary>
public sealed class DeviceInfo
{
    static readonly LoopLocal<DeviceInfo?> made = new();

    public string appname = GameConfig.Instance.Appid, packagename = GameConfig.Instance.Appid;
    public int appvercode;
    public string appver = AssetBundleConfig.Instance.appVersion;
    public string userid = DeviceHelper.GetDeviceId();
    public string devicecountry = DeviceHelper.GetCountry();
    public string timestamp = SystemClock.Now.ToString();
    /// <summary>
    /// Taken once: "Wifi" when online, else "NoNetwork"; a later change of connection does not show
    /// here.
    /// </summary>
    public string netstatus = DeviceHelper.GetNetworkStatus().ToString();
    public string syslanguage = DeviceHelper.GetCountry();
    public string sysver = DeviceHelper.GetOSVersion();
    public string devicemodel = DeviceHelper.GetDeviceModel();
    public string timezone = DeviceHelper.GetTimezone();
    public string enginesdkver = GameLoop.Current.Device.EngineVersion;

    public static DeviceInfo deviceInfo => made.Value ??= new DeviceInfo();

    public override string ToString() => JsonBody.Write(this);
}

using System.Text.Json.Serialization;

namespace Petalwheel.Player;

/// <summary>
/// What every request to the game server says: which one it is and which build asks. Each request adds its own members, which are sent
/// under their own names.
/// </summary>
public class Body
{
    const int BitsOfChance = 30;

    [JsonIgnore] public readonly string method;
    [JsonIgnore] public string url, backupUrl;

    /// <summary>A number for what must count once: the server knows a repeat by it. It is the same in each repeat, also after a restart.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long once;

    public string name;
    public string appChannel = AssetBundleConfig.AppChannel;
    public string language = ParamConfig.Instance.PackageType;
    public string appVer = AssetBundleConfig.Instance.appVersion;
    public string assetVer = AssetBundleManager.GetVersion();
    public string ZQDAppID = ParamConfig.Instance.ZQD_AppId_Android;
    public string isDebug = GameConfig.DebugEnable ? "1" : "0";

    /// <summary>Goes to the chosen server unless another address is given.</summary>
    public Body(string request, string? address = null)
    {
        method = name = request;
        (url, backupUrl) = string.IsNullOrEmpty(address) ? GameConfig.Instance.Gateways : (address, "");
    }

    /// <summary>The time, and chance. Numbers of one moment lie side by side, which spares the server's disk.</summary>
    public static long NewNumber() => ((long)SystemClock.ServerTime << BitsOfChance) + Random.Shared.Next(1, 1 << BitsOfChance);
}

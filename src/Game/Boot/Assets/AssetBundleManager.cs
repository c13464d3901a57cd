namespace Petalwheel.Boot;

/// <summary>Knows which bundles there are, on this device and on the content server, and keeps the two in step.</summary>
public sealed partial class AssetBundleManager : D_MonoSingleton<AssetBundleManager>
{
    public const string versionFileName = "Version.txt";

    /// <summary>What the game plays with, what came with it, what was on the device when it started, and what the server offers.</summary>
    AssetBundleVersionInfo? versionInfo, streamingVersionInfo, oldPersistentVersionInfo, serverVersionInfo;

    public AssetBundleVersionInfo? latestVersionInfo => serverVersionInfo ?? versionInfo;

    static string DeviceFile => $"{FilePathTools.persistentDataPath_Platform}/{versionFileName}";
    static string PackagedFile => $"{FilePathTools.streamingAssetsPath_Platform}/{versionFileName}";

    /// <summary>The version of the assets that the game plays with, as it is told to the server.</summary>
    public static string GetVersion()
    {
        if (GameConfig.DebugEnable && CPlayerPrefs.GetString("DebugAssetVersion") is { Length: > 0 } chosen)
            return chosen;

        return AssetBundleConfig.Instance is { UseAssetBundle: false } loose ? loose.AssetVersion : Instance.latestVersionInfo?.Version ?? "EmptyVersionInfo";
    }

    /// <summary>Reads a version file from a server, from the device or from what came with the app.</summary>
    public IEnumerator<Wait> LoadVersionFile(string fileUrl, DataContainer holder, Action? onComplete = null)
    {
        LogLine("LoadVersionFile :" + fileUrl);
        var call = Loop.Web.Send(new WebCall(fileUrl));
        try
        {
            yield return Wait.For(call);
        }
        finally
        {
            call.Abort();
        }

        if (call.Reply is not { Succeeded: true } reply)
        {
            Log.Error($"load version file {fileUrl} fail,error:{call.Reply?.Error}");
            yield break;
        }

        holder.strData = reply.Text;
        LogLine("LoadVersionFile www.text:" + holder.strData);
        onComplete?.Invoke();
        LogLine("Finish load version file with WWW:" + fileUrl);
    }

    public AssetBundleInfo GetAssetBundleInfo(string bundleName) => Find(latestVersionInfo, "Latest", bundleName);

    public AssetBundleInfo GetAssetBundleInfo_Old(string bundleName) => Find(oldPersistentVersionInfo, "OldPersistent", bundleName);

    /// <summary>The bundle that an asset lies in, whatever the case and slashes of its path.</summary>
    public AssetBundleInfo GuessBundleByAssetName(string assetPath)
    {
        const int longest = 1024;
        if (latestVersionInfo is not { } version || assetPath.Length > longest)
            return AssetBundleInfo.Empty;

        Span<char> path = stackalloc char[assetPath.Length];
        assetPath.AsSpan().ToLowerInvariant(path);
        path.Replace('\\', '/');
        return version.GuessBundleByAssetName(path);
    }

    public string? GetAssetBundleNameByAssetName(string assetPath) => GuessBundleByAssetName(assetPath).AssetBundleName;

    /// <summary>Until the bundles are in place, the game reads those that came with it.</summary>
    protected override void Initialize()
    {
        AssetAdapter.AssetAdapterEvents.GetAssetBelongBundleName += GetAssetBundleNameByAssetName;
        if (File.Exists(PackagedFile))
            versionInfo = AssetBundleVersionInfo.Parse(File.ReadAllText(PackagedFile));
    }

    static AssetBundleInfo Find(AssetBundleVersionInfo? version, string which, string bundleName)
    {
        if (version is not null)
            return version.GetAssetBundleInfo(bundleName);

        Log.Error($"VersionInfo: {which} doesn't exist!!!");
        return AssetBundleInfo.Empty;
    }

    static void LogLine(string text) => DebugUtil.Log("AssetBundleManager:{0}", text);
}

/// <summary>What a routine hands back to the one that waits for it.</summary>
public sealed class DataContainer
{
    public string? strData;
    public int intData;
}

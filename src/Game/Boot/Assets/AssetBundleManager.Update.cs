/*
 * Brings together three version records: the device's, the one packaged with the app and the one
 * the server offers. Init reads the first two, installs the packaged bundles if they are newer,
 * and sets versionInfo, the version in play. CheckVersion asks the game server for addresses and
 * versions, and UpdateVersionFile keeps the offered file as a .temp beside the device's own. Only
 * saveVersionFile puts it in force, so it must wait until the bundles are there; a download that
 * breaks off before leaves the old version file standing.
 */
namespace Petalwheel.Boot;

// The way from what came with the app to what the content server offers.
public sealed partial class AssetBundleManager
{
    const string AssetUrlKey = "AssetUrlKey";

    /// <summary>Where the bundles of the present version are fetched from; known again after a restart.</summary>
    public string assetUrl
    {
        // The stored address is read only while none is known in memory, and is then remembered.
        // With nothing stored either, the result is empty.
        get => field == "" && CPlayerPrefs.HasKey(AssetUrlKey) ? field = CPlayerPrefs.GetString(AssetUrlKey) : field;
        set
        {
            // An empty address never wipes out the known one, and an unchanged one is not written
            // again.
            if (value == "" || value == field)
                return;

            field = value;
            CPlayerPrefs.SetString(AssetUrlKey, value);
        }
    } = "";

    /// <summary>Puts the bundles that came with the app in place, if they are newer than those on the device.</summary>
    public IEnumerator<Wait> Init(Action<float>? progress = null)
    {
        DebugUtil.Log("streamingAssetsPath_Platform:" + FilePathTools.streamingAssetsPath_Platform);
        DebugUtil.Log("persistentDataPath_Platform:" + FilePathTools.persistentDataPath_Platform);
        AssetBundleConfig.Instance.UseAssetBundle = true;
        var file = new DataContainer();
        if (File.Exists(DeviceFile))
        {
            DebugUtil.Log($"load oldPersistent VersionFile,path:{FilePathTools.persistentDataPath_Platform_ForWWWLoad}/{versionFileName}");
            yield return Wait.For(Run(LoadVersionFile($"{FilePathTools.persistentDataPath_Platform_ForWWWLoad}/{versionFileName}", file)));
        }

        oldPersistentVersionInfo = AssetBundleVersionInfo.Parse(file.strData);
        file = new DataContainer();
        yield return Wait.For(Run(LoadVersionFile($"{FilePathTools.streamingAssetsPath_Platform_ForWWWLoad}/{versionFileName}", file)));
        streamingVersionInfo = AssetBundleVersionInfo.Parse(file.strData);
        // A package of the same version as the device's copies nothing; it must be strictly newer,
        // or the device must have no record. Without a packaged record the device's own carries
        // on.
        if (streamingVersionInfo is null)
            LogLine("Fail to Load version file in streamingAssets ");
        else if (oldPersistentVersionInfo is null || CommonUtil.CompareVersion(streamingVersionInfo.Version, oldPersistentVersionInfo.Version) > 0)
            yield return Wait.For(Run(Install(streamingVersionInfo, progress)));

        // Has to come after Install, which may replace or change the device's record.
        versionInfo = oldPersistentVersionInfo;
        if (versionInfo is null)
            Log.Error($"The game is not complete: {PackagedFile} is missing or damaged.");
    }

    /// <summary>Asks the game server which versions there are now. Without an answer the record stays empty.</summary>
    public IEnumerator<Wait> CheckVersion(GameController.UpgradeInfo? upgrade)
    {
        if (!AssetBundleConfig.Instance.UseAssetBundle)
            yield break;

        var isAnswered = false;
        var body = new VersionInfoBody { appVer = AssetBundleConfig.Instance.appVersion, assetVer = versionInfo?.Version ?? GetVersion() };
        HttpRequestTool.SendMessage(body, Read, Fail, needSession: false);
        // Both callbacks set the flag, so a failed request ends the wait too and leaves the
        // upgrade record as it was handed in.
        yield return Wait.Until(() => isAnswered);

        void Read(string text)
        {
            isAnswered = true;
            DebugUtil.Log("appversion sucess:{0}", text);
            if (upgrade is not null)
                Fill(upgrade, JsonTree.Parse(text), body);
        }

        void Fail(string error)
        {
            isAnswered = true;
            DebugUtil.LogError("appversion fail:{0}", error);
        }
    }

    /// <summary>Fetches what the content server offers. It counts for good only after <see cref="saveVersionFile"/>.</summary>
    public IEnumerator<Wait> UpdateVersionFile(string assetUrl, ProgressInfo progress)
    {
        if (assetUrl == "")
        {
            Log.Error("update version but asset url doesn't exist!!");
            yield break;
        }

        var file = new DataContainer();
        var address = $"{assetUrl}/{versionFileName}";
        yield return Wait.For(Run(LoadVersionFile(address, file)));
        // The text is parsed before it is kept, so an unreadable file does not get as far as the
        // .temp. If either step fails, serverVersionInfo stays as it was and progress is marked as
        // failed.
        if (AssetBundleVersionInfo.Parse(file.strData) is { } version && KeepForLater(file.strData + "\n"))
        {
            serverVersionInfo = version;
            yield break;
        }

        (progress.sucess, progress.fail, progress.start) = (false, true, true);
        Log.Error("load version file fail ,Url:" + address);
    }

    /// <summary>False where nothing can be written. Then the game goes on with the version that it has.</summary>
    static bool KeepForLater(string versionFile)
    {
        try
        {
            Files.Replace(DeviceFile + ".temp", versionFile);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The newest version file cannot be kept: " + error.Message);
            return false;
        }
    }

    /// <summary>Plays with the server's version from now on, since all that it needs is here.</summary>
    public void saveVersionFile()
    {
        // Without a .temp there is nothing to rename, but a server record held in memory still
        // takes effect. Afterwards versionInfo and oldPersistentVersionInfo are the same object,
        // so a change to one shows in the other.
        if (File.Exists(DeviceFile + ".temp"))
            FileUtil.Rename(DeviceFile + ".temp", DeviceFile);

        if (serverVersionInfo is not null)
            versionInfo = oldPersistentVersionInfo = serverVersionInfo;
    }

    /// <summary>
    /// Deletes first and copies second, because a packaged bundle under one of the deleted paths
    /// would otherwise vanish right after arriving. The version file is written last, when the
    /// record matches what was copied.
    /// </summary>
    IEnumerator<Wait> Install(AssetBundleVersionInfo packaged, Action<float>? progress)
    {
        var settings = AssetAssignConfig.Instance;
        // Directory.Delete throws if the folder is missing, hence the filter. It is evaluated
        // folder by folder, so one nested in a folder just deleted is passed over.
        foreach (var folder in settings.AdapterDeleteFolders.Select(InDownloads).Where(Directory.Exists))
            Directory.Delete(folder, recursive: true);

        foreach (var file in settings.AdapterDeleteFiles.Select(InDownloads))
            File.Delete(file);

        LogLine("Finish Load version file in streamingAssets ");
        List<string> copied = [];
        yield return Wait.For(DownloadManager.Instance.Run(DownloadManager.Instance.DownloadBatchFiles(
            FilePathTools.streamingAssetsPath_Platform_ForWWWLoad, FilePathTools.persistentDataPath_Platform, packaged.GetAllBundles(), copied, progress)));
        // With no earlier record the packaged one is taken whole, as the same object that
        // streamingVersionInfo holds. Otherwise only what was really copied is merged in.
        if (oldPersistentVersionInfo is null)
            oldPersistentVersionInfo = packaged;
        else
            ChangeOldVersionInfo(oldPersistentVersionInfo, packaged, copied);

        // While something could not be copied, the next start tries again.
        if (packaged.GetAllBundles().TrueForAll(copied.Contains))
            Files.Replace(DeviceFile, oldPersistentVersionInfo + "\n");
    }

    /// <summary>Takes over what the app brought, and keeps what only the device has.</summary>
    static void ChangeOldVersionInfo(AssetBundleVersionInfo device, AssetBundleVersionInfo packaged, List<string> copied)
    {
        DebugUtil.Log("streaming existing file count :{0}", copied.Count);
        foreach (var (name, group) in packaged.assetBundleGroups)
        {
            if (!device.ContainGroup(name))
                device.assetBundleGroups[name] = new AssetBundleGroupInfo(name, group.BaseGroup);

            // A bundle that was not copied keeps the device's entry, whose hash still describes
            // the file lying there. If the package has a and b but only a was copied, a gets the
            // new record and b keeps its old one.
            foreach (var bundle in group.AssetBundles.Keys.Intersect(copied))
                device.assetBundleGroups[name].AssetBundles[bundle] = group.AssetBundles[bundle];
        }

        var settings = AssetAssignConfig.Instance;
        foreach (var group in device.assetBundleGroups.Values)
        {
            // GetAllBundleNames returns a new list, so entries can be removed while it is walked.
            foreach (var bundle in group.GetAllBundleNames().Where(IsOutdated))
                group.AssetBundles.Remove(bundle);
        }

        (device.preloadBundleConditions, device.mustloadBundleConditions, device.Version) =
            (packaged.preloadBundleConditions, packaged.mustloadBundleConditions, packaged.Version);

        // A folder matches anywhere in the path together with its slash, a file only by its full
        // name. The folder "Old" drops "ui/old/a" but not "ui/older/a".
        bool IsOutdated(string bundle) =>
            settings.AdapterDeleteFolders.Exists(folder => bundle.Contains(folder.ToLowerInvariant() + "/")) || settings.AdapterDeleteFiles.Exists(file => bundle == file.ToLowerInvariant());
    }

    static void Fill(GameController.UpgradeInfo upgrade, JsonTree reply, VersionInfoBody asked)
    {
        upgrade.assetUrl = WebAddress(reply["assetUrl"]);
        upgrade.appUrl = WebAddress(reply["appUrl"]);
        upgrade.assetUpdateType = reply["assetUpdateType"].Int;
        upgrade.appUpdateType = reply["appUpdateType"].Int;
        upgrade.appVersion = reply["appVersion"].Text;
        upgrade.assetVersion = reply["assetVersion"].Text;
        upgrade.appNewestVersion = reply["appNewestVersion"].Text;
        upgrade.appNoticeTitle = reply["appNotice"]["noticeTitle"].Text;
        upgrade.appNoticeContent = reply["appNotice"]["noticeContent"].Text;
        if (upgrade.appUpdateType == 1)
            Tell();

        // The asset notice is read only for type 1. If the app's type is 1 as well, the update is
        // reported twice, once for each.
        if (upgrade.assetUpdateType != 1)
            return;

        upgrade.assetNoticeTitle = reply["assetNotice"]["noticeTitle"].Text;
        upgrade.assetNoticeContent = reply["assetNotice"]["noticeContent"].Text;
        Tell();

        void Tell() => TableBI.Version_Updating(asked.appVer, upgrade.appVersion, asked.assetVer, upgrade.assetVersion);
    }

    /// <summary>Only the web: never a file of this device, nor a program.</summary>
    static string WebAddress(JsonTree text) =>
        Uri.TryCreate(text.Text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps) ? text.Text : "";

    /// <summary>
    /// Bundle names are relative paths in lower case, so the configured path is lowered to meet the
    /// same file on disks that tell cases apart.
    /// </summary>
    static string InDownloads(string path) => $"{FilePathTools.persistentDataPath_Platform}/{path.ToLowerInvariant()}";
}

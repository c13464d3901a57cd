namespace Petalwheel.Boot;

// Which bundles are missing: before play, in the background, and for one feature.
public sealed partial class AssetBundleManager
{
    const int LevelOfFirstChapter = 13;
    const float Kilobytes = 1024;

    readonly List<string> necessaryBundles = [], incompleteAssetTags = [];
    float necessaryTotalSize;
    bool hasLooked;

    /// <summary>What has to be fetched before play: bundles that the server has in another build, and those that the player's chapter cannot do without.</summary>
    public List<string> GetNecessaryBundles()
    {
        necessaryBundles.Clear();
        necessaryBundles.AddRange(GetChangedBundles().Concat(GetMustBundles()).Distinct());
        necessaryTotalSize = necessaryBundles.Sum(name => GetAssetBundleInfo(name).Size);
        return necessaryBundles;
    }

    public List<string> GetMustBundles() => Count("mustBundle", GetNotExistedBundles(latestVersionInfo?.mustloadBundleConditions, isPreload: false));

    public List<string> GetPreloadBundles() => Count("preloadBundle", GetNotExistedBundles(latestVersionInfo?.preloadBundleConditions, isPreload: true));

    /// <summary>In megabytes.</summary>
    public float GetSizeOfBundleList(IEnumerable<string> bundles) => MathF.Round(bundles.Sum(name => GetAssetBundleInfo(name).Size) / Kilobytes, 2);

    /// <summary>Whether everything that is downloaded under a key is here, as far as it is known.</summary>
    /// <param name="check">Looks at the device before saying no, and when nobody has looked yet.</param>
    public bool IsAssetDone(string key, bool check = false)
    {
        if (check && !hasLooked)
            CheckBundles();

        if (!AssetBundleConfig.Instance.UseAssetBundle || !AssetAssignConfig.Instance.GetTags(key).Exists(incompleteAssetTags.Contains))
            return true;

        if (!check)
            return false;

        CheckBundles();
        return IsAssetDone(key);
    }

    /// <summary>Notes which tags lack a bundle.</summary>
    public void CheckBundles()
    {
        if (!AssetBundleConfig.Instance.UseAssetBundle)
            return;

        hasLooked = true;
        incompleteAssetTags.Clear();
        incompleteAssetTags.AddRange(MissingBundles().Select(bundle => bundle.Value.AssetTag ?? "").Distinct());
    }

    /// <summary>What is still to be fetched of all that belongs to a key.</summary>
    public List<string> GetSpecifiedBundles(string key)
    {
        var tags = AssetAssignConfig.Instance.GetTags(key);
        return [.. MissingBundles().Where(bundle => tags.Contains(bundle.Value.AssetTag ?? "")).Select(bundle => bundle.Key)];
    }

    IEnumerable<KeyValuePair<string, AssetBundleInfo>> LatestBundles() => latestVersionInfo?.assetBundleGroups.Values.SelectMany(group => group.AssetBundles) ?? [];

    IEnumerable<KeyValuePair<string, AssetBundleInfo>> MissingBundles() => LatestBundles().Where(bundle => !IsHere(bundle.Key.ToLowerInvariant()));

    /// <summary>On the device, or in the app itself, if it came with the build that is wanted: what could not be copied is read there.</summary>
    bool IsHere(string bundle) => FileUtil.IsFileExisted(bundle)
        || (streamingVersionInfo?.GetAssetBundleInfo(bundle) is { isEmpty: false } packaged && packaged.HashString == GetAssetBundleInfo(bundle).HashString
            && File.Exists($"{FilePathTools.streamingAssetsPath_Platform}/{bundle}"));

    /// <summary>Those on the device that the latest version has in another build.</summary>
    List<string> GetChangedBundles() => Count("Changed bundles", [.. LatestBundles().Where(bundle => IsChanged(bundle.Value)).Select(bundle => bundle.Key)]);

    bool IsChanged(AssetBundleInfo bundle) =>
        !bundle.isEmpty && FileUtil.IsFileChanged(bundle.AssetBundleName!, bundle.HashString ?? "", GetAssetBundleInfo_Old(bundle.AssetBundleName!).HashString ?? "");

    /// <summary>The bundles of all conditions that hold, and whatever these need, as far as they are not on the device.</summary>
    static List<string> GetNotExistedBundles(List<DownloadConditionItem>? conditions, bool isPreload)
    {
        var names = (conditions ?? []).Where(condition => IsMet(condition.chapterCondition, isPreload)).SelectMany(condition => condition.bundles ?? []).ToList();
        var known = names.ToHashSet();
        for (var i = 0; i < names.Count; i++)
            names.AddRange((Instance.GetAssetBundleInfo(names[i].ToLowerInvariant()).DependenciesBundleNames ?? []).Where(known.Add));

        return [.. names.Select(name => name.ToLowerInvariant()).Where(name => !Instance.IsHere(name))];
    }

    static bool IsMet(int chapterCondition, bool isPreload)
    {
        var chapter = DataManager.taskInfo.ChapterId;
        return isPreload
            ? chapter >= chapterCondition
            : chapterCondition >= 0 && (chapter >= chapterCondition || (chapterCondition == 1 && StorageManager.User.Level > LevelOfFirstChapter));
    }

    static List<string> Count(string what, List<string> bundles)
    {
        DebugUtil.Log($"Download_Test {what} count :{bundles.Count}");
        return bundles;
    }
}

namespace Petalwheel.Boot;

/// <summary>Whether the game plays from bundles, and how they are packed.</summary>
public sealed class AssetBundleConfig : ConfigBase<AssetBundleConfig>
{
    public string appVersion = "1.0.0";

    /// <summary>The version of the assets while the game plays from loose files.</summary>
    public string AssetVersion = "1.0.0";
    public bool UseAssetBundle;
    public bool CompleteAsset = true;

    /// <summary>Destroys what was given back at once instead of keeping it for the next time.</summary>
    public bool ReleaseImmediate;
    public bool SetLabel;
    public List<PackInfo> Packs = [];
    public List<DownloadConditionItem> preloadBundleConditions = [];
    public List<DownloadConditionItem> mustloadBundleConditions = [];

    public static string AppChannel => ParamConfig.Instance.Android_AppChanel;

    public void InitState() => ForEachEntry(entry => entry.InitState());

    public void UpdateIfChanged() => ForEachEntry(entry => entry.UpdateIfChanged());

    public void RefreshFileType() => ForEachEntry(entry => entry.RefreshFileType());

    void ForEachEntry(Action<MultiBundleInfo> work) => Packs.SelectMany(pack => pack.groups).SelectMany(group => group.bundleInfos).ToList().ForEach(work);
}

/*
 * Maps bundle names to their records within one group, and answers an unknown name with an empty
 * record, so callers test isEmpty rather than catch a failure.
 */
namespace Petalwheel.Boot;

/// <summary>A group of bundles in a version file.</summary>
public sealed class AssetBundleGroupInfo(string name, bool isBase)
{
    public bool BaseGroup = isBase;
    public string? GroupName = name;
    public Dictionary<string, AssetBundleInfo> AssetBundles = [];

    AssetBundleGroupInfo() : this("", false)
    {
    }

    /// <summary>
    /// A key whose record equals the empty one counts as not contained.
    /// </summary>
    public bool Contain(string name) => AssetBundles.TryGetValue(name, out var bundle) && !bundle.isEmpty;

    public AssetBundleInfo Get(string name) => AssetBundles.GetValueOrDefault(name);

    public void Add(string key, AssetBundleInfo bundle)
    {
        // The first record under a key stays; a second one is logged and dropped.
        if (!AssetBundles.TryAdd(key, bundle))
            Log.Error("AssetBundle重名:" + key);
    }

    public List<string> GetAllBundleNames() => [.. AssetBundles.Keys];

    /// <summary>
    /// Copies the map, so later additions here leave the caller's dictionary alone.
    /// </summary>
    public void Refresh(Dictionary<string, AssetBundleInfo> bundles) => AssetBundles = new(bundles);

    /// <summary>Keeps only what tells one build of the bundle from another.</summary>
    public void Refresh(string key, AssetBundleInfo bundle) => AssetBundles[key] = new AssetBundleInfo
    {
        AssetBundleName = bundle.AssetBundleName,
        DependenciesBundleNames = bundle.DependenciesBundleNames,
        HashString = bundle.HashString,
    };
}

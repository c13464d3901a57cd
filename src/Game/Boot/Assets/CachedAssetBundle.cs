namespace Petalwheel.Boot;

/// <summary>What was loaded from one bundle.</summary>
public sealed class CachedAssetBundle(AssetBundleInfo info) : IdleClass
{
    public readonly AssetBundleInfo bundleInfo = info;
    readonly Dictionary<string, CachedObject> CachedObjectDictionary = [];

    /// <summary>Unused when everything from it is.</summary>
    public override void CheckIdle() => Idle = CachedObjectDictionary.Values.All(static entry => entry.Idle);
}

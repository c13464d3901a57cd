/*
 * Lets a caller ask for bundles without knowing who opens them; both properties return a
 * reference, so adding a handler changes the stored event itself.
 */
namespace Petalwheel.Boot;

/// <summary>Opens bundles beside the frame; answered by the <see cref="AssetModule"/>.</summary>
public static class AssetEvents
{
    static readonly LoopLocal<SafeAction<string, Action<string, Bundle?>?>> load = new();
    static readonly LoopLocal<SafeAction<List<string>, Action<float>?, Action?>> preload = new();

    public static ref SafeAction<string, Action<string, Bundle?>?> LoadAssetBundleEvent => ref load.Value;
    public static ref SafeAction<List<string>, Action<float>?, Action?> PreloadAssetBundlesEvent => ref preload.Value;
}

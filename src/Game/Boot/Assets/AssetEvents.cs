namespace Petalwheel.Boot;

/// <summary>Opens bundles beside the frame; answered by the <see cref="AssetModule"/>.</summary>
public static class AssetEvents
{
    public static SafeAction<string, Action<string, Bundle?>?> LoadAssetBundleEvent;
    public static SafeAction<List<string>, Action<float>?, Action?> PreloadAssetBundlesEvent;

    static AssetEvents() => Managers.Forgotten += static () => (LoadAssetBundleEvent, PreloadAssetBundlesEvent) = (default, default);
}

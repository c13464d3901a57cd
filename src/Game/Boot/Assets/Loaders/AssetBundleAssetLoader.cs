/*
 * Brings one asset to its waiting callbacks in steps driven by Update. The first Update finds the
 * bundle's name and requests the bundle through AssetEvents; the answer only stores it, and a
 * later Update reads the asset through Read, which must be set by then. When no bundle is found or
 * it lacks the path, the loader finishes with a null asset.
 */
namespace Petalwheel.Boot;

/// <summary>Loads one asset, once its bundle is open.</summary>
public sealed class AssetBundleAssetLoader : AssetLoaderBase
{
    Action<string, object?>? onGotAssetObjectCallback;
    Bundle? assetBelongAssetBundle;
    object? asset;

    string Path => (string)AssetName;

    /// <summary>Reads the asset from its path, as the type that was asked for first.</summary>
    internal Func<string, object?> Read { private get; set; } = static _ => null;

    public void AddOnGotAssetCallback(Action<string, object?> onGotAssetCallback)
    {
        if (m_assetLoaderState == AssetLoaderState.DONE)
            onGotAssetCallback(Path, asset);
        else
            onGotAssetObjectCallback += onGotAssetCallback;
    }

    public override void Update()
    {
        if (m_assetLoaderState == AssetLoaderState.NONE)
            BeginLoad();
        else if (assetBelongAssetBundle?.PathOf(Path) is { } place)
        {
            asset = Read(place);
            Finish();
        }
    }

    public override void OnAssetLoaded()
    {
        // Emptied before the calls, so that a callback added during them is not wiped afterwards.
        var callbacks = onGotAssetObjectCallback;
        onGotAssetObjectCallback = null;
        callbacks?.Invoke(Path, asset);
    }

    public override void OnRecycle()
    {
        base.OnRecycle();
        (assetBelongAssetBundle, asset) = (null, null);
    }

    void BeginLoad()
    {
        if (AssetAdapter.AssetAdapterEvents.GetAssetBelongBundleName.SafeInvoke(Path) is not { Length: > 0 } bundle)
        {
            Log.Error($"can't find {Path} belong AssetBundle");
            Finish();
            return;
        }

        // Set before the request, because an answer within the call may already finish the loader.
        m_assetLoaderState = AssetLoaderState.LOADING;
        AssetEvents.LoadAssetBundleEvent.SafeInvoke(bundle, OnLoadedAssetBelongBundle);
    }

    void OnLoadedAssetBelongBundle(string assetBundleName, Bundle? assetBundle)
    {
        assetBelongAssetBundle = assetBundle;
        if (assetBundle?.PathOf(Path) is null)
            Finish();
    }
}

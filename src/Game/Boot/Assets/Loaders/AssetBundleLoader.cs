/*
 * Starts a bundle's own request, then asks for its dependencies through LoadAssetBundleEvent,
 * where each gets a loader of its own unless it is open already. Update finishes only when the own
 * request has ended and the set of dependencies is empty. Callbacks gathered until then run
 * together.
 */
namespace Petalwheel.Boot;

/// <summary>Opens a bundle and all that it needs.</summary>
public sealed class AssetBundleLoader : AssetLoaderBase
{
    readonly HashSet<string> dependencyAssetBundleSet = [];
    Action<string, Bundle?>? onloadedAssetBundle;
    Bundle? assetBundle;
    bool isOpening;

    string Name => (string)AssetName;

    public bool IsLoadFinished => m_assetLoaderState == AssetLoaderState.DONE;

    /// <summary>None while it is on its way, and none when it could not be opened.</summary>
    public Bundle? AssetBundle => assetBundle;

    public void AddAssetbundleLoadedCallback(Action<string, Bundle?>? onLoadedAssetbundleCallback)
    {
        // A finished loader stays findable until the manager's next Update, so a latecomer is
        // answered at once instead of joining a list that was already told.
        if (IsLoadFinished)
            onLoadedAssetbundleCallback?.Invoke(Name, assetBundle);
        else
            onloadedAssetBundle += onLoadedAssetbundleCallback;
    }

    public override void Update()
    {
        if (m_assetLoaderState == AssetLoaderState.NONE)
            BeginLoad();
        else if (!isOpening && dependencyAssetBundleSet.Count == 0)
            Finish();
    }

    public override void OnAssetLoaded()
    {
        if (assetBundle is null)
            Log.Error(Name + " is Null");

        var callbacks = onloadedAssetBundle;
        onloadedAssetBundle = null;
        callbacks?.Invoke(Name, assetBundle);
    }

    public override void OnRecycle()
    {
        base.OnRecycle();
        // Otherwise the next request served by this pooled loader could report the old bundle.
        assetBundle = null;
    }

    void BeginLoad()
    {
        m_assetLoaderState = AssetLoaderState.LOADING;
        dependencyAssetBundleSet.Clear();
        if (Name == "")
            Log.Error("loading Assetbundle Name is Null");

        isOpening = AssetHelper.CreateAsyncLoadAssetBundleRequest(Name, bundle => (assetBundle, isOpening) = (bundle, false));
        // No request is under way, so nothing would ever clear the wait; callers are told now.
        if (!isOpening)
        {
            Finish();
            return;
        }

        var needed = AssetAdapter.GetDependencyBundleList(Name) ?? [];
        // Filled before the events go out, because an open dependency answers at once and removes
        // its name. A failed one is removed too and holds nobody up.
        dependencyAssetBundleSet.UnionWith(needed);
        foreach (var other in needed)
            AssetEvents.LoadAssetBundleEvent.SafeInvoke(other, (name, _) => dependencyAssetBundleSet.Remove(name));
    }
}

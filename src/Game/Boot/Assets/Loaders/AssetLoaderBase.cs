namespace Petalwheel.Boot;

/// <summary>Something on its way from the disk. Everyone who asks for the same thing meanwhile waits for the same loader.</summary>
public abstract class AssetLoaderBase
{
    public enum AssetLoaderState { NONE, PRELOAD, LOADING, DONE }

    protected AssetLoaderState m_assetLoaderState;

    public AssetLoaderState LoaderState => m_assetLoaderState;

    /// <summary>What it loads: two loaders of one kind and name are the same request.</summary>
    public object AssetName { get; set; } = "";

    /// <summary>Once a frame.</summary>
    public abstract void Update();

    /// <summary>Tells all who wait, once.</summary>
    public abstract void OnAssetLoaded();

    /// <summary>Makes it ready for the next request.</summary>
    public virtual void OnRecycle() => m_assetLoaderState = AssetLoaderState.NONE;

    protected void Finish()
    {
        m_assetLoaderState = AssetLoaderState.DONE;
        OnAssetLoaded();
    }
}

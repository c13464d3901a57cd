namespace Petalwheel.Boot;

/// <summary>Steps the loaders that are at work, and keeps finished ones for the next request.</summary>
public sealed class AssetLoaderManager
{
    const int ASSET_LOADER_POOL_COUNT = 20;

    readonly List<AssetLoaderBase> m_activingAssetLoaderList = [];
    readonly Dictionary<(Type, object), AssetLoaderBase> m_activingAssetLoaderIndex = [];
    readonly Dictionary<Type, Stack<AssetLoaderBase>> m_assetLoaderPoolDict = [];

    /// <summary>The loader at work for this name, or a fresh one that does not work yet.</summary>
    public T GetLoader<T>(object assetName) where T : AssetLoaderBase, new()
    {
        if (m_activingAssetLoaderIndex.TryGetValue((typeof(T), assetName), out var active))
            return (T)active;

        var loader = PoolOf(typeof(T)).TryPop(out var idle) ? (T)idle : new T();
        loader.AssetName = assetName;
        return loader;
    }

    public void AddLoader(AssetLoaderBase assetLoader)
    {
        if (m_activingAssetLoaderIndex.TryAdd((assetLoader.GetType(), assetLoader.AssetName), assetLoader))
            m_activingAssetLoaderList.Add(assetLoader);
    }

    public bool IsActive(AssetLoaderBase assetLoader) => m_activingAssetLoaderIndex.ContainsKey((assetLoader.GetType(), assetLoader.AssetName));

    public void Update()
    {
        for (var i = m_activingAssetLoaderList.Count - 1; i >= 0; i--)
        {
            var loader = m_activingAssetLoaderList[i];
            if (loader.LoaderState != AssetLoaderBase.AssetLoaderState.DONE)
            {
                loader.Update();
                continue;
            }

            m_activingAssetLoaderList.RemoveAt(i);
            m_activingAssetLoaderIndex.Remove((loader.GetType(), loader.AssetName));
            ReleaseAssetLoader(loader);
        }
    }

    public void ReleaseAssetLoader(AssetLoaderBase assetLoader)
    {
        assetLoader.OnRecycle();
        if (PoolOf(assetLoader.GetType()) is { Count: < ASSET_LOADER_POOL_COUNT } pool)
            pool.Push(assetLoader);
    }

    Stack<AssetLoaderBase> PoolOf(Type kind) => m_assetLoaderPoolDict.TryGetValue(kind, out var pool) ? pool : m_assetLoaderPoolDict[kind] = new();
}

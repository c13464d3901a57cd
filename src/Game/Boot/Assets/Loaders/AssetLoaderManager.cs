/*
 * Keeps each active loader twice: in a list for stepping and in an index by type and name for
 * finding it. A caller takes a loader from GetLoader, attaches callbacks and hands it to
 * AddLoader; Update then steps it until it is DONE, and in a later pass takes it out of both and
 * recycles it.
 */
namespace Petalwheel.Boot;

/// <summary>Steps the loaders that are at work, and keeps finished ones for the next request.</summary>
public sealed class AssetLoaderManager
{
    const int ASSET_LOADER_POOL_COUNT = 20;

    readonly List<AssetLoaderBase> activingAssetLoaderList = [];
    readonly Dictionary<(Type, object), AssetLoaderBase> activingAssetLoaderIndex = [];
    readonly Dictionary<Type, Stack<AssetLoaderBase>> assetLoaderPoolDict = [];

    /// <summary>The loader at work for this name, or a fresh one that does not work yet.</summary>
    public T GetLoader<T>(object assetName) where T : AssetLoaderBase, new()
    {
        if (activingAssetLoaderIndex.TryGetValue((typeof(T), assetName), out var active))
            return (T)active;

        var loader = PoolOf(typeof(T)).TryPop(out var idle) ? (T)idle : new T();
        loader.AssetName = assetName;
        return loader;
    }

    public void AddLoader(AssetLoaderBase assetLoader)
    {
        // Adding a loader again changes nothing, so callers needn't check first.
        if (activingAssetLoaderIndex.TryAdd((assetLoader.GetType(), assetLoader.AssetName), assetLoader))
            activingAssetLoaderList.Add(assetLoader);
    }

    public bool IsActive(AssetLoaderBase assetLoader) => activingAssetLoaderIndex.ContainsKey((assetLoader.GetType(), assetLoader.AssetName));

    public void Update()
    {
        // Runs backwards so that RemoveAt shifts only loaders already visited. One added meanwhile
        // lands at the end and is first stepped in the next pass.
        for (var i = activingAssetLoaderList.Count - 1; i >= 0; i--)
        {
            var loader = activingAssetLoaderList[i];
            if (loader.LoaderState != AssetLoaderBase.AssetLoaderState.DONE)
            {
                loader.Update();
                continue;
            }

            activingAssetLoaderList.RemoveAt(i);
            // The key is built from AssetName, which must not change while the loader is active.
            activingAssetLoaderIndex.Remove((loader.GetType(), loader.AssetName));
            ReleaseAssetLoader(loader);
        }
    }

    public void ReleaseAssetLoader(AssetLoaderBase assetLoader)
    {
        assetLoader.OnRecycle();
        // With 20 idle loaders of this type, one more is simply dropped.
        if (PoolOf(assetLoader.GetType()) is { Count: < ASSET_LOADER_POOL_COUNT } pool)
            pool.Push(assetLoader);
    }

    Stack<AssetLoaderBase> PoolOf(Type kind) => assetLoaderPoolDict.TryGetValue(kind, out var pool) ? pool : assetLoaderPoolDict[kind] = new();
}

namespace Petalwheel.Boot;

/// <summary>What was loaded from loose files, by path.</summary>
public sealed class CachedEditorObjectContainer : IdleClass
{
    readonly Dictionary<string, CachedObject> cachedObjectDictionary = [];
    readonly HashSet<string> missing = [];

    public CachedObject? LoadCachedObject<T>(string assetPath) where T : class
    {
        if (cachedObjectDictionary.TryGetValue(assetPath, out var known))
            return known;

        return LoadWithOutCache<T>(assetPath) is { } asset ? cachedObjectDictionary[assetPath] = new CachedObject(asset) : null;
    }

    /// <summary>The asset itself; a template where objects are asked for.</summary>
    public object? LoadWithOutCache<T>(string assetPath) where T : class
    {
        if (LoadEditorResource<T>(assetPath) is { } asset)
            return asset;

        if (missing.Add(assetPath))
            Log.Warning($"Res,CachedEditorObjectContainer, the file {assetPath} is not exist ");

        return null;
    }

    /// <summary>Lets go of everything that nobody uses.</summary>
    public void Release()
    {
        foreach (var (path, entry) in cachedObjectDictionary)
        {
            entry.CheckIdle();
            if (!entry.Idle)
                continue;

            entry.Release();
            cachedObjectDictionary.Remove(path);
        }
    }

    /// <summary>Reads everything anew from now on. What is in use goes on living.</summary>
    public void UnloadAll()
    {
        foreach (var entry in cachedObjectDictionary.Values)
            entry.Unload(false);

        cachedObjectDictionary.Clear();
        missing.Clear();
    }

    static object? LoadEditorResource<T>(string name) where T : class => AssetHelper.Load<T>(FilePathTools.NormalizePath(name));
}

namespace Petalwheel.Boot;

/// <summary>What was loaded from loose files, by path.</summary>
public sealed class CachedEditorObjectContainer : IdleClass
{
    readonly Dictionary<string, CachedObject> CachedObjectDictionary = [];
    readonly HashSet<string> missing = [];

    public CachedObject? LoadCachedObject<T>(string assetPath) where T : class
    {
        if (CachedObjectDictionary.TryGetValue(assetPath, out var known))
            return known;

        return LoadWithOutCache<T>(assetPath) is { } asset ? CachedObjectDictionary[assetPath] = new CachedObject(asset) : null;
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
        foreach (var (path, entry) in CachedObjectDictionary)
        {
            entry.CheckIdle();
            if (!entry.Idle)
                continue;

            entry.Release();
            CachedObjectDictionary.Remove(path);
        }
    }

    /// <summary>Reads everything anew from now on. What is in use goes on living.</summary>
    public void UnloadAll()
    {
        foreach (var entry in CachedObjectDictionary.Values)
            entry.Unload(false);

        CachedObjectDictionary.Clear();
        missing.Clear();
    }

    static object? LoadEditorResource<T>(string name) where T : class => AssetHelper.Load<T>(FilePathTools.NormalizePath(name));
}

namespace Petalwheel.Boot;

/// <summary>
/// An asset in memory. Of a template everyone gets a copy of their own, and what is given back is parked for the next one; all else is shared and counted.
/// </summary>
public sealed class CachedObject(object asset, CachedAssetBundle? owner = null) : IdleClass
{
    public enum ResourceType { NotInit, Single, Multi }

    readonly List<SceneObject> activeCopies = [];
    readonly Stack<SceneObject> unactiveCopies = new();
    object? source = asset;
    CachedAssetBundle? parent = owner;
    bool inited;
    string tyName = "";

    public int RefCount { get; private set; }

    /// <summary>Decided by the first who asks.</summary>
    public ResourceType rt { get; private set; }

    public void Init<T>()
    {
        if (inited)
            return;

        inited = true;
        tyName = typeof(T).Name;
        rt = typeof(T) == typeof(SceneObject) ? ResourceType.Multi : ResourceType.Single;
    }

    /// <summary>The asset or a copy of it; none when it is something else than was asked for.</summary>
    public T? GetAsset<T>() where T : class
    {
        Init<T>();
        var asset = rt == ResourceType.Multi ? GetCopy() as T : source as T;
        if (asset is null)
            return null;

        if (rt == ResourceType.Single)
            RefCount++;

        CheckIdle();
        parent?.CheckIdle();
        return asset;
    }

    /// <summary>Takes back what was handed out; false when it did not come from here.</summary>
    public bool Recycle(object? given)
    {
        if (given is null)
        {
            Log.Error("Res.Recyle a null obj,maybe it is destryed by yourself,you should not do that");
            return false;
        }

        return rt == ResourceType.Multi ? TakeBack(given as SceneObject) : CountBack(given);
    }

    public override void CheckIdle()
    {
        activeCopies.RemoveAll(static copy => !copy.IsAlive);
        Idle = activeCopies.Count == 0 && RefCount < 1;
    }

    /// <summary>Destroys the parked copies.</summary>
    public void Release()
    {
        foreach (var copy in unactiveCopies)
            copy.Destroy();

        unactiveCopies.Clear();
    }

    public void Unload(bool unloadallLoadedObjects)
    {
        Release();
        if (unloadallLoadedObjects)
        {
            activeCopies.ForEach(static copy => copy.Destroy());
            activeCopies.Clear();
            RefCount = 0;
        }

        (parent, source) = (null, null);
    }

    public string GetSingleMeta() => $"RefCount:{RefCount},  {tyName}";

    public string GetMultiMeta() => $"Live:{activeCopies.Count}, Dead:{unactiveCopies.Count}";

    SceneObject? GetCopy()
    {
        while (unactiveCopies.TryPop(out var parked))
        {
            if (!parked.IsAlive)
                continue;

            parked.SetParent(null, keepWorldPlace: false);
            activeCopies.Add(parked);
            return parked;
        }

        if ((source as Template)?.Copy() is not { } copy)
            return null;

        activeCopies.Add(copy);
        return copy;
    }

    bool TakeBack(SceneObject? copy)
    {
        if (copy is null || !activeCopies.Remove(copy))
            return false;

        unactiveCopies.Push(copy);
        Res.Unactive(copy);
        CheckIdle();
        if (Idle)
            parent?.CheckIdle();

        if (!KeepsCopies)
            Release();

        return true;
    }

    bool CountBack(object asset)
    {
        if (RefCount < 1 || asset != source)
            return false;

        RefCount--;
        CheckIdle();
        if (Idle)
            parent?.CheckIdle();

        return true;
    }

    /// <summary>Whether copies wait for the next time. Those of a closed bundle do not.</summary>
    bool KeepsCopies =>
        source is Template { Pool: not "fresh" } && parent?.bundleInfo.releaseMode != ReleaseMode.Immediate && AssetBundleConfig.Instance is not { ReleaseImmediate: true };
}

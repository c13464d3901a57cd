/*
 * Keeps loaded assets strongly until Loosen, then only weakly, so one still in use elsewhere is
 * found again instead of being loaded twice.
 */
namespace Petalwheel.Engine;

/// <summary>Assets by path; also that there is none.</summary>
sealed class AssetCache<T> where T : class
{
    readonly Dictionary<string, T?> held = [];
    readonly Dictionary<string, WeakReference<T>> loose = [];

    public bool TryGet(string path, out T? asset)
    {
        // True with a null asset means known to be missing, so the caller need not look again.
        if (held.TryGetValue(path, out asset))
            return true;

        if (!loose.Remove(path, out var reference) || !reference.TryGetTarget(out asset))
            return false;

        held.Add(path, asset);
        return true;
    }

    public T? Keep(string path, T? asset) => held[path] = asset;

    public void Remove(string path)
    {
        held.Remove(path);
        loose.Remove(path);
    }

    /// <summary>Holds on only to what others hold too.</summary>
    public void Loosen()
    {
        foreach (var (path, asset) in held)
        {
            if (asset is not null)
                loose[path] = new WeakReference<T>(asset);
        }

        // Null entries vanish here too, so missing paths are looked up anew.
        held.Clear();
    }
}

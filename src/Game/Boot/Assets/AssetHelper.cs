namespace Petalwheel.Boot;

/// <summary>Reads what the engine finds at a path.</summary>
public static class AssetHelper
{
    /// <summary>The shared asset: the template where objects are asked for, and the content where a text is. None when there is no such file.</summary>
    public static object? Load<T>(string path) where T : class
    {
        var assets = GameLoop.Current.Assets;
        if (typeof(T) == typeof(SceneObject))
            return assets.Has(AssetKind.Template, path) ? assets.Get<Template>(path) : null;

        if (typeof(T) == typeof(string))
            return FindText(path);

        return assets.Has(typeof(T), path) ? assets.Get<T>(path) : null;
    }

    /// <summary>Begins to open a bundle beside the frame; the callback comes in a later one. False when there is no such file.</summary>
    public static bool CreateAsyncLoadAssetBundleRequest(string assetBundleName, Action<Bundle?> whenOpen)
    {
        var path = AssetAdapter.GetAssetBundlePath(assetBundleName);
        if (!File.Exists(path))
            return false;

        GameLoop.Current.Assets.OpenBeside(path, whenOpen);
        return true;
    }

    /// <summary>What a text or data file says.</summary>
    public static string? FindText(string path)
    {
        var assets = GameLoop.Current.Assets;
        return (assets.Find(AssetKind.Text, path) ?? assets.Find(AssetKind.Data, path))?.ReadText();
    }
}

/*
 * Builds the paths where bundles are looked up, stored and packed, from three roots: the two
 * folders of the current loop and the program's base directory. Device, packaged and output
 * folders end in the target platform's name, which keeps the platforms apart. They are put
 * together anew at each access, so they follow the current loop and platform. Apart from the
 * folder creators and the two listings, the members only compose text and do not check that
 * anything exists.
 */
namespace Petalwheel.Boot;

/// <summary>Where bundles lie: those that came with the app, those that were downloaded, and what they are packed from.</summary>
public static class FilePathTools
{
    const string Export = "Export";

    public static string persistentDataPath => GameLoop.Current.Files.Persistent;
    public static string streamingAssetsPath => GameLoop.Current.Files.Packaged;

    /// <summary>Where the tools work.</summary>
    public static string dataPath => AppContext.BaseDirectory;

    public static string persistentDataPath_Platform => $"{persistentDataPath}/DownLoad/{GameConfig.TargetPlatformName}";
    /// <summary>
    /// An absolute Unix path brings the third slash itself, so the prefix has only two.
    /// </summary>
    public static string persistentDataPath_Platform_ForWWWLoad => "file://" + persistentDataPath_Platform;
    public static string streamingPathRoot => streamingAssetsPath + "/";
    public static string streamingAssetsPath_Platform => streamingPathRoot + GameConfig.TargetPlatformName;
    public static string streamingAssetsPath_Platform_ForWWWLoad => streamingAssetsPath_Platform;
    public static string assetBundleOutPath => $"{dataPath}/AssetBundleOut/{GameConfig.TargetPlatformName}";
    public static string assetBundleOutReleasePath => $"{dataPath}/AssetBundleOutRelease/{GameConfig.TargetPlatformName}";
    public static string assetBundleOutPath_ForWWWLoad => "file:///" + assetBundleOutPath;

    public static string NormalizePath(string path) => path.Replace('\\', '/');

    public static string GetBundleLoadPath(string relativePath) => $"{persistentDataPath_Platform}/{relativePath}";

    /// <summary>
    /// The path needs a folder part: a bare file name gives an empty folder, which CreateDirectory
    /// refuses with an exception. Missing parents are created too, and an existing folder is left
    /// as it is.
    /// </summary>
    public static void CreateFolderByFilePath(string filePath) => CreateFolder(Path.GetDirectoryName(filePath)!);

    public static void CreateFolder(string folderPath) => Directory.CreateDirectory(folderPath);

    public static string GetAssetEditorPath(string path) => $"Assets/{Export}/{path}";

    public static string GetRelativePath(string fullPath) => ReplaceFirst(NormalizePath(fullPath), dataPath, "Assets");

    public static string GetAbsolutePath(string relativePath) => ReplaceFirst(NormalizePath(relativePath), "Assets", dataPath);

    /// <summary>
    /// Compares by exact characters and changes the first match alone: "a/b/a" with "a" replaced by
    /// "x" gives "x/b/a". Text without a match comes back unchanged.
    /// </summary>
    public static string ReplaceFirst(string text, string old, string replacement)
    {
        var at = text.IndexOf(old, StringComparison.Ordinal);
        return at < 0 ? text : string.Concat(text.AsSpan(0, at), replacement, text.AsSpan(at + old.Length));
    }

    /// <summary>The folders in a folder that hold anything.</summary>
    public static List<string> GetSubFoldPaths(string folder) =>
        Directory.Exists(folder)
            ? [.. Directory.EnumerateDirectories(folder).Where(path => Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Any(file => !file.EndsWith(".meta"))).Order(StringComparer.Ordinal)]
            : [];

    /// <summary>The files in a folder, without the notes that other programs leave there.</summary>
    public static List<string> GetFilePaths(string folder) =>
        Directory.Exists(folder)
            ? [.. Directory.EnumerateFiles(folder).Where(file => Path.GetExtension(file) != ".meta" && Path.GetFileName(file) != ".DS_Store").Order(StringComparer.Ordinal)]
            : [];

    public static string GetFullpathRelativeExport(string relativePath) => $"{dataPath}/{Export}/{relativePath}";

    public static string GetShortPathRelativeExport(string fullPath)
    {
        var path = NormalizePath(fullPath);
        var at = path.IndexOf(Export + "/", StringComparison.Ordinal);
        // Cuts behind the slash that follows the folder: in "C:/game/Export/ui/a.png" the match is
        // at 8, so the rest from 15 on is "ui/a.png". Without a match the whole path returns, with
        // forward slashes.
        return at < 0 ? path : path[(at + Export.Length + 1)..];
    }
}

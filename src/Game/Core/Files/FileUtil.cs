namespace Petalwheel.Core;

/// <summary>Files of the device. What the file system refuses reaches the caller.</summary>
public static class FileUtil
{
    const string Note = ".meta", FolderNote = ".DS_Store";

    public static void Rename(string oldPath, string newPath) => File.Move(oldPath, newPath, overwrite: true);

    /// <summary>Writes a text and a line end, in place of what was there.</summary>
    public static void CreateFile(string path, string filename, string info) => Files.Replace($"{path}/{filename}", info + Environment.NewLine);

    public static void AppendText(string path, string filename, string info)
    {
        Directory.CreateDirectory(path);
        File.AppendAllText($"{path}/{filename}", info + Environment.NewLine);
    }

    /// <summary>Everything below a folder: what lies deeper comes first.</summary>
    public static List<FileInfo> GetFiles(string path) =>
        Directory.Exists(path)
            ? [.. Directory.EnumerateDirectories(path).SelectMany(GetFiles), .. new DirectoryInfo(path).EnumerateFiles().Where(file => file.Extension != Note)]
            : [];

    public static void CreateDirectory(string filePath)
    {
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }

    public static void CopyFile(string fromFilePath, string toFilePath)
    {
        CreateDirectory(toFilePath);
        File.Copy(fromFilePath, toFilePath, overwrite: true);
    }

    /// <summary>Whether a bundle is on the device.</summary>
    public static bool IsFileExisted(string pPath) => File.Exists($"{FilePathTools.persistentDataPath_Platform}/{pPath}");

    /// <summary>Whether a bundle is on the device, but in another build.</summary>
    public static bool IsFileChanged(string pPath, string pMD5, string pOldMD5) => IsFileExisted(pPath) && pMD5.ToLowerInvariant() != pOldMD5;

    /// <summary>Notes that other programs leave about files do not count.</summary>
    public static bool HasNoFile(string dir) =>
        Directory.EnumerateFiles(dir).All(file => Path.GetFileName(file) == FolderNote || (file.EndsWith(Note) && Directory.Exists(file[..^Note.Length])));

    public static bool IsEmptyDirectory(string dir) => HasNoFile(dir) && Directory.EnumerateDirectories(dir).All(IsEmptyDirectory);

    public static bool IsEmptyOrNotExit(string path) => !Directory.Exists(path) || IsEmptyDirectory(path);
}

using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Boot;

/// <summary>Digests and sizes of files.</summary>
public static class AssetUtils
{
    const int Kilobyte = 1024;

    public static string EncryptWithMD5(string source) => FormatMD5(CreateMD5(Encoding.UTF8.GetBytes(source)));

    /// <summary>None for a file that is missing or cannot be read.</summary>
    public static string? BuildFileMd5(string filename)
    {
        try
        {
            return File.Exists(filename) ? FormatMD5(CreateMD5(File.ReadAllBytes(filename))) : null;
        }
        catch (IOException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    public static string FormatMD5(byte[] data) => Convert.ToHexStringLower(data);

    public static byte[] CreateMD5(byte[] data) => MD5.HashData(data);

    /// <summary>In whole kilobytes.</summary>
    public static int FileSize(string filename) => File.Exists(filename) ? (int)(new FileInfo(filename).Length / Kilobyte) : 0;

    /// <summary>Opens the bundle in a file. None when there is no file; one that cannot be read is told in the log.</summary>
    public static Bundle? LoadLocalAssetBundle(string path) => File.Exists(path) ? GameLoop.Current.Assets.Open(path) : null;

    /// <summary>Deletes everything in a folder, but not the folder.</summary>
    public static void Empty(string directory)
    {
        foreach (var file in Directory.GetFiles(directory))
            File.Delete(file);

        foreach (var folder in Directory.GetDirectories(directory))
            Directory.Delete(folder, recursive: true);
    }
}

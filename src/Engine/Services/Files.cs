using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>The folders of the game, and careful ways to deal with files.</summary>
public sealed class Files : IDisposable
{
    const int LargestUnpacked = 256 << 20;

    readonly string scratch = Path.Combine(Path.GetTempPath(), $"petalwheel-{Guid.NewGuid():N}");

    /// <summary>What stays on this device between two starts. Unless the program names a folder, everything in it is gone at the end.</summary>
    public string Persistent
    {
        get => field ?? scratch;
        set => field = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value));
    }

    /// <summary>What came with the game. Nothing is written there.</summary>
    public string Packaged
    {
        get => field ?? AppContext.BaseDirectory;
        set => field = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value));
    }

    public void Dispose() => DeleteFolder(scratch);

    /// <summary>Writes a file in one step: others see the old content or the new, never a part. Missing folders are made.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = $"{path}.{Guid.NewGuid():N}.new";
        try
        {
            File.WriteAllBytes(draft, content);
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            File.Delete(draft);
            throw;
        }
    }

    /// <inheritdoc cref="Replace(string, ReadOnlySpan{byte})"/>
    public static void Replace(string path, string content) => Replace(path, Encoding.UTF8.GetBytes(content));

    /// <summary>Every file below a folder: those of its subfolders first, then its own, by name. Links to folders are not followed.</summary>
    public static IEnumerable<string> ListBelow(string folder)
    {
        if (!Directory.Exists(folder))
            return [];

        var subfolders = new DirectoryInfo(folder).GetDirectories().Where(below => below.LinkTarget is null).Select(below => below.FullName);
        return subfolders.Order(StringComparer.Ordinal).SelectMany(ListBelow).Concat(Directory.GetFiles(folder).Order(StringComparer.Ordinal));
    }

    /// <summary>Deletes a folder with everything in it. Links are deleted, what they point to stays.</summary>
    public static void DeleteFolder(string folder)
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    public static byte[] Pack(ReadOnlySpan<byte> content)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
            gzip.Write(content);

        return packed.ToArray();
    }

    /// <summary>What a gzip stream holds. A damaged one, or one that holds more than allowed, throws an <see cref="InvalidDataException"/>.</summary>
    public static byte[] Unpack(byte[] packed, int atMost = LargestUnpacked)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var content = new MemoryStream();
        var buffer = new byte[32 * 1024];
        for (int read; (read = gzip.Read(buffer)) > 0;)
        {
            if (content.Length + read > atMost)
                throw new InvalidDataException($"The packed data holds more than {atMost} bytes.");

            content.Write(buffer, 0, read);
        }

        // The last bytes of a whole stream say how long its content is.
        if (packed.Length > 0 && (packed.Length < sizeof(uint) || BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan(^sizeof(uint)..)) != (uint)content.Length))
            throw new InvalidDataException("The packed data is not whole.");

        return content.ToArray();
    }

    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string Md5(ReadOnlySpan<byte> content) => Convert.ToHexStringLower(MD5.HashData(content));
}

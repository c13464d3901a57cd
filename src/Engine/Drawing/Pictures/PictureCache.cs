using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>Keeps what took long to draw, by content and scale, so that the next start is quick. Safe on any thread.</summary>
public sealed class PictureCache(string? folder)
{
    /// <summary>Rises when pictures are drawn in another way than before.</summary>
    const int Version = 2;
    const int HeaderLength = 24;
    static readonly TimeSpan keptUnused = TimeSpan.FromDays(30);

    public string KeyOf(PictureFile file, float pixelsPerUnit)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        using (var stream = file.Open())
        {
            var buffer = new byte[16384];
            for (int count; (count = stream.Read(buffer)) > 0;)
                hash.AppendData(buffer, 0, count);
        }

        hash.AppendData(Encoding.UTF8.GetBytes($"{Version} {pixelsPerUnit} {file.Crop} {file.Size} {file.Shadow} {file.Tint}{(file.IsTrimmed ? " trimmed" : "")}"));
        return Convert.ToHexStringLower(hash.GetHashAndReset()[..16]);
    }

    public Raster? Find(string key)
    {
        if (folder is null || !File.Exists(PathOf(key)))
            return null;

        try
        {
            using var file = File.OpenRead(PathOf(key));
            Span<byte> header = stackalloc byte[HeaderLength];
            file.ReadExactly(header);
            var size = MemoryMarshal.Cast<byte, int>(header);
            var frame = MemoryMarshal.Cast<byte, float>(header[8..]);
            var pixels = new byte[checked(size[0] * size[1] * 4)];
            using var unpacked = new ZLibStream(file, CompressionMode.Decompress);
            unpacked.ReadExactly(pixels);
            File.SetLastAccessTimeUtc(PathOf(key), DateTime.UtcNow);
            return new Raster(size[0], size[1], pixels, new Vector4(frame[..4]));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or OverflowException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string key, Raster raster)
    {
        if (folder is null)
            return;

        try
        {
            var path = PathOf(key);
            var draft = $"{path}.{Environment.CurrentManagedThreadId}";
            Directory.CreateDirectory(folder);
            using (var file = File.Create(draft))
            {
                file.Write(MemoryMarshal.AsBytes<int>([raster.Width, raster.Height]));
                file.Write(MemoryMarshal.AsBytes<float>([raster.Frame.X, raster.Frame.Y, raster.Frame.Z, raster.Frame.W]));
                using var packed = new ZLibStream(file, CompressionLevel.Fastest);
                packed.Write(raster.Pixels);
            }

            File.Move(draft, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk only makes the next start slower.
        }
    }

    /// <summary>Throws out what nobody has asked for in a month.</summary>
    public void Tidy()
    {
        if (folder is null || !Directory.Exists(folder))
            return;

        try
        {
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            {
                if (DateTime.UtcNow - file.LastAccessTimeUtc > keptUnused)
                    file.Delete();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another copy of the game tidies up at this moment.
        }
    }

    string PathOf(string key) => Path.Combine(folder!, key);
}

/*
 * Stores rasters in a DiskCache so that a picture need not be drawn again at the same scale. A
 * caller makes a key with KeyOf, asks Find for it and, when that gives null, draws the picture and
 * hands it to Keep. Find and Keep must agree on the layout: a plain header, then the zlib-packed
 * pixels.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>Keeps drawn pictures, packed, by their content and scale. Safe on any thread.</summary>
public sealed class PictureCache(string? folder)
{
    /// <summary>Rises when pictures are drawn in another way than before.</summary>
    const int Version = 2;
    /// <summary>
    /// Two ints for width and height, 8 bytes, then four floats for the frame, 16 bytes.
    /// </summary>
    const int HeaderLength = 24;

    readonly DiskCache disk = new(folder);

    public string KeyOf(PictureFile file, float pixelsPerUnit)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        using (var stream = file.Open())
        {
            var buffer = new byte[16384];
            for (int count; (count = stream.Read(buffer)) > 0;)
                hash.AppendData(buffer, 0, count);
        }

        // Version is part of the key, so raising it makes older entries unfindable. Half of the
        // hash is kept, 32 hex digits.
        hash.AppendData(Encoding.UTF8.GetBytes($"{Version} {pixelsPerUnit} {file.Crop} {file.Size} {file.Shadow} {file.Tint}{(file.IsTrimmed ? " trimmed" : "")}"));
        return Convert.ToHexStringLower(hash.GetHashAndReset()[..16]);
    }

    public Raster? Find(string key) => disk.Find(key, static file =>
    {
        Span<byte> header = stackalloc byte[HeaderLength];
        file.ReadExactly(header);
        var size = MemoryMarshal.Cast<byte, int>(header);
        var frame = MemoryMarshal.Cast<byte, float>(header[8..]);
        // A size too large for an int throws here instead of wrapping round.
        var pixels = PixelMemory.Take(checked(size[0] * size[1] * 4));
        using var unpacked = new ZLibStream(file, CompressionMode.Decompress);
        unpacked.ReadExactly(pixels.Span);
        return new Raster(size[0], size[1], pixels, new Vector4(frame[..4]));
    });

    public void Keep(string key, Raster raster)
    {
        var file = new MemoryStream();
        file.Write(MemoryMarshal.AsBytes<int>([raster.Width, raster.Height]));
        file.Write(MemoryMarshal.AsBytes<float>([raster.Frame.X, raster.Frame.Y, raster.Frame.Z, raster.Frame.W]));
        using (var packed = new ZLibStream(file, CompressionLevel.Fastest, leaveOpen: true))
            packed.Write(raster.Pixels);

        // The packer must be closed first, as it writes its last bytes then. The buffer may be
        // longer than the content, hence the cut.
        disk.Keep(key, file.GetBuffer().AsSpan(0, (int)file.Length));
    }

    /// <inheritdoc cref="DiskCache.Tidy"/>
    public void Tidy() => disk.Tidy();
}

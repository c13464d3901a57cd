using System.IO.Compression;

namespace Petalwheel.Core;

public static class GZipUtility
{
    public static byte[] Compress(byte[] rawDataBuffer)
    {
        using var packed = new MemoryStream();
        using (var packer = new GZipStream(packed, CompressionLevel.Optimal))
            packer.Write(rawDataBuffer);

        return packed.ToArray();
    }

    public static byte[] Decompress(byte[] gzipDataBuffer)
    {
        using var unpacker = new GZipStream(new MemoryStream(gzipDataBuffer), CompressionMode.Decompress);
        using var raw = new MemoryStream();
        unpacker.CopyTo(raw);
        return raw.ToArray();
    }
}

public static class SimpleJSONUtility
{
    /// <summary>The bytes that a server sends as a list of numbers; none when it is no list.</summary>
    public static byte[]? ToBytes(JsonTree jsonNode) => jsonNode.IsList ? [.. jsonNode.Select(item => unchecked((byte)item.Int))] : null;
}

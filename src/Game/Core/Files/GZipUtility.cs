using System.Text;

namespace Petalwheel.Core;

public static class GZipUtility
{
    public static byte[] Compress(byte[] rawDataBuffer) => Files.Pack(rawDataBuffer);

    public static byte[] Decompress(byte[] gzipDataBuffer) => Files.Unpack(gzipDataBuffer);

    /// <summary>Reads a packed text.</summary>
    public static string DecompressionGZip(byte[] gzipDataBuffer) => Encoding.UTF8.GetString(Decompress(gzipDataBuffer));
}

public static class SimpleJSONUtility
{
    /// <summary>The bytes that a server sends as a list of numbers; none when it is no list.</summary>
    public static byte[]? ToBytes(JsonTree jsonNode) => jsonNode.Bytes;
}

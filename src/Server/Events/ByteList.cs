using System.IO.Compression;
using System.Text;

namespace Petalwheel.Server.Events;

/// <summary>Larger lists travel as the bytes of a gzip stream, written as a JSON array of numbers.</summary>
static class ByteList
{
    static readonly byte[][] digits = [.. Enumerable.Range(0, 256).Select(value => Encoding.ASCII.GetBytes($"{value},"))];

    public static byte[] Of(ReadOnlySpan<byte> json)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.SmallestSize, leaveOpen: true))
            gzip.Write(json);

        var list = new List<byte>((int)packed.Length * 4) { (byte)'[' };
        foreach (var value in packed.GetBuffer().AsSpan(0, (int)packed.Length))
            list.AddRange(digits[value]);
        list[^1] = (byte)']';
        return [.. list];
    }
}

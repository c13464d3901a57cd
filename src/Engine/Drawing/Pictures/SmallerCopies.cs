using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>A picture that is shown much smaller than it is has copies of itself at a half, a quarter and so on, down to a single pixel.</summary>
static class SmallerCopies
{
    /// <summary>With the picture itself.</summary>
    public static int Count(int width, int height) => 1 + (int)MathF.Log2(Math.Max(width, height));

    /// <summary>The room that so many of them take.</summary>
    public static int PixelsOf(int width, int height, int count)
    {
        var pixels = 0;
        for (var copy = 0; copy < count; copy++)
            pixels += Side(width, copy) * Side(height, copy);

        return pixels;
    }

    /// <summary>Fills what lies behind the picture itself.</summary>
    public static void Fill(Span<byte> pixels, int width, int height)
    {
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        for (var copy = 1; copy < Count(width, height); copy++)
        {
            var (oldWidth, oldHeight) = (Side(width, copy - 1), Side(height, copy - 1));
            var to = from[(oldWidth * oldHeight)..];
            Halve(from, oldWidth, oldHeight, to, Side(width, copy), Side(height, copy));
            from = to;
        }
    }

    static int Side(int length, int copy) => Math.Max(1, length >> copy);

    static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to, int newWidth, int newHeight)
    {
        var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        for (var y = 0; y < newHeight; y++)
        {
            var upper = from.Slice(y * 2 * width, width);
            var lower = from.Slice(y * 2 * width + below, width);
            var row = to.Slice(y * newWidth, newWidth);
            for (var x = 0; x < row.Length; x++)
                row[x] = Middle(upper[x * 2], upper[x * 2 + right], lower[x * 2], lower[x * 2 + right]);
        }
    }

    /// <summary>Two of the four colours at a time: each has room above it for the sum.</summary>
    static uint Middle(uint a, uint b, uint c, uint d)
    {
        const uint every = 0x00FF00FF, half = 0x00020002;
        var even = (a & every) + (b & every) + (c & every) + (d & every) + half;
        var odd = (a >> 8 & every) + (b >> 8 & every) + (c >> 8 & every) + (d >> 8 & every) + half;
        return even >> 2 & every | (odd >> 2 & every) << 8;
    }
}

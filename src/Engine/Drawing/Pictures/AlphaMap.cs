using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>How much there is to see in each small square of a picture, rows from the top.</summary>
public sealed class AlphaMap(int width, int height, byte[] alphas)
{
    /// <summary>The side of a square in stage units.</summary>
    public const float Cell = 4;

    public static readonly AlphaMap Full = new(1, 1, [255]);

    public int Width => width;
    public int Height => height;
    public ReadOnlySpan<byte> Alphas => alphas;

    /// <summary>From 0, 0 lower left to 1, 1 upper right; nothing outside.</summary>
    public float At(Vector2 at) => at is { X: >= 0 and <= 1, Y: >= 0 and <= 1 }
        ? alphas[Math.Min((int)((1 - at.Y) * height), height - 1) * width + Math.Min((int)(at.X * width), width - 1)] / 255f
        : 0;
}

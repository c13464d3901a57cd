/*
 * Folds a brush's tint, glow and effects into two packed numbers once, so that On only has to
 * multiply each vertex's own colour by the result.
 */
namespace Petalwheel.Engine;

/// <summary>A brush's colour and look, reduced to what stands in every vertex.</summary>
readonly struct Paint
{
    const uint White = 0xFFFFFFFF;

    readonly uint color;

    public Paint(in Brush brush)
    {
        Color = brush.Color;
        if (brush.Look is not { } look)
        {
            color = Color.Packed;
            return;
        }

        Color *= look.Tint;
        color = Color.Packed;
        // Only the alpha byte shrinks while the colour bytes stay: with a glow of 0.25, alpha 200
        // becomes 150, and with 1 it becomes 0.
        if (look.Glow > 0)
            color = color & 0xFFFFFF | (uint)((color >> 24) * (1 - Math.Clamp(look.Glow, 0, 1))) << 24;

        // Grey takes the lowest byte, flash the next and the sweep's power the third. A brush
        // without a look returned earlier, so its effects stay 0.
        Effects = Byte(look.Grey) | Byte(look.Flash) << 8 | Byte(look.Sweep?.Power ?? 0) << 16;
    }

    public Color Color { get; }
    public uint Effects { get; }

    /// <summary>The colour of a vertex under this paint: both premultiplied.</summary>
    public uint On(uint corner)
    {
        if (corner == White)
            return color;

        if (color == White)
            return corner;

        // Adding 127 before dividing rounds to the nearest: 200 times 150 gives 30127 / 255, which
        // is 118.
        return Times(color, corner, 0) | Times(color, corner, 8) | Times(color, corner, 16) | Times(color, corner, 24);

        static uint Times(uint one, uint other, int shift) => ((one >> shift & 255) * (other >> shift & 255) + 127) / 255 << shift;
    }

    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

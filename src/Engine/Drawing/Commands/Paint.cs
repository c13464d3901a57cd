/*
 * Folds a brush's colour and look into packed values once per draw, so that On can colour each
 * vertex cheaply. Without grey the tint is already in the colour and one multiplication is enough;
 * with grey, On multiplies, greys and then tints. DrawList also compares Color when it decides
 * whether to lengthen the last command.
 */
namespace Petalwheel.Engine;

/// <summary>A brush's colour and look, reduced to what stands in every vertex.</summary>
readonly struct Paint
{
    const uint White = 0xFFFFFFFF;

    readonly uint color, tint;
    readonly float grey;

    public Paint(in Brush brush)
    {
        Color = brush.Color;
        if (brush.Look is not { } look)
        {
            color = Color.Packed;
            return;
        }

        // Colours are greyed before they are tinted, as the picture's own are.
        Color *= look.Tint;
        (grey, tint) = (look.Grey, look.Tint.Packed);
        // With grey the tint stays out here, since On applies it after greying; otherwise it would
        // count twice.
        color = grey > 0 ? brush.Color.Packed : Color.Packed;
        // Only alpha shrinks, the premultiplied colours stay: glow 1 turns alpha 255 into 0.
        if (look.Glow > 0)
            color = color & 0xFFFFFF | (uint)((color >> 24) * (1 - Math.Clamp(look.Glow, 0, 1))) << 24;

        Effects = Byte(look.Grey) | Byte(look.Flash) << 8 | Byte(look.Sweep?.Power ?? 0) << 16;
    }

    public Color Color { get; }
    public uint Effects { get; }

    /// <summary>The colour of a vertex under this paint: both premultiplied.</summary>
    public uint On(uint corner) => grey > 0 ? Times(Greyed(Times(color, corner)), tint) : Times(color, corner);

    uint Greyed(uint mixed)
    {
        var (red, green, blue) = (mixed & 255, mixed >> 8 & 255, mixed >> 16 & 255);
        var light = red * 0.30f + green * 0.59f + blue * 0.11f;
        return Mix(red, light) | Mix(green, light) << 8 | Mix(blue, light) << 16 | mixed & 0xFF000000;
    }

    uint Mix(uint value, float light) => (uint)(value + (light - value) * Math.Clamp(grey, 0, 1) + 0.5f);

    static uint Times(uint one, uint other)
    {
        if (other == White)
            return one;

        return one == White ? other : Part(0) | Part(8) | Part(16) | Part(24);

        // Rounds to the nearest step, so 255 times x gives exactly x.
        uint Part(int shift) => ((one >> shift & 255) * (other >> shift & 255) + 127) / 255 << shift;
    }

    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

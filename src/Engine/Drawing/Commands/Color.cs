/*
 * Keeps a colour as four floats that nothing clamps on the way in, so products and blends may
 * leave 0 to 1. Limits apply only on the way out, where Packed and ToString go through Byte. Parse
 * rests on TryParse, which reads the hex form that ToString writes.
 */
using System.Globalization;
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Red, green, blue and alpha from 0 to 1; alpha is not multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White without alpha, so a blend between it and White changes alpha alone.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>The four bytes of a vertex, colour multiplied by alpha.</summary>
    public uint Packed
    {
        get
        {
            var alpha = Math.Clamp(A, 0, 1);
            // Red lands in the lowest byte, alpha in the highest: red at alpha 0.5 gives
            // 0x80000080.
            return Byte(R * alpha) | Byte(G * alpha) << 8 | Byte(B * alpha) << 16 | Byte(alpha) << 24;
        }
    }

    public Vector4 AsVector4 => new(R, G, B, A);

    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    /// <summary>
    /// The share is not clamped; beyond 0 to 1 it runs past the ends.
    /// </summary>
    public static Color Between(Color from, Color to, float share) => FromVector4(Vector4.Lerp(from.AsVector4, to.AsVector4, share));

    public static Color FromVector4(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads #rgb, #rrggbb and #rrggbbaa, with or without the sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // Set first, so a failed read leaves white.
        color = White;
        text = text.Trim().TrimStart('#');
        if (text.Length is not (3 or 6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;

        // Times 17 doubles a hex digit: #f80 gives 15 * 17 = 255, 8 * 17 = 136 and 0, the same as
        // #ff8800.
        color = text.Length switch
        {
            3 => FromBytes((int)(bits >> 8) * 17, (int)(bits >> 4 & 15) * 17, (int)(bits & 15) * 17),
            6 => FromBytes((int)(bits >> 16), (int)(bits >> 8 & 255), (int)(bits & 255)),
            _ => FromBytes((int)(bits >> 24), (int)(bits >> 16 & 255), (int)(bits >> 8 & 255), (int)(bits & 255)),
        };
        return true;
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour: write #rgb, #rrggbb or #rrggbbaa");

    public override string ToString()
    {
        var text = $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}";
        return A >= 1 ? text : $"{text}{Byte(A):x2}";
    }

    /// <summary>
    /// Adding a half rounds instead of cutting off: 0.5 gives 128.
    /// </summary>
    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

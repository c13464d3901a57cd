using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Brings letters onto the real pixels. A resting text stands on whole pixels, and in quarters of them from left to right, so that it is
/// sharp and evenly spaced; a moving one floats. While its size changes, letters are taken in steps of size, or each frame would need pictures of its own.
/// </summary>
readonly struct PixelGrid
{
    /// <summary>Four steps double the size.</summary>
    const float StepsPerDoubling = 4;
    const float LargestPicture = 320;

    readonly Vector2 origin, unit;
    readonly float scale;
    readonly bool isSteady, isStill;

    public PixelGrid(in Brush brush, float pixelsPerUnit, float scale, bool isSteady)
    {
        var place = brush.Place;
        this.scale = scale;
        this.isSteady = isSteady;
        origin = new Vector2(place.M31, place.M32) * pixelsPerUnit;
        unit = new Vector2(place.M11, place.M22) * pixelsPerUnit;
        isStill = isSteady && brush.Rests && place.M12 == 0 && place.M21 == 0 && unit.X > 0 && MathF.Abs(unit.X - unit.Y) < 0.0001f * unit.X;
    }

    /// <summary>Chooses the letter's picture, moves the pen to where it looks best, and tells how large a pixel of the picture is.</summary>
    public (GlyphKey Key, float UnitsPerPixel) Place(in Glyph glyph, float fit, float stroke, ref Vector2 pen)
    {
        var wanted = glyph.Size * fit * scale;
        var pixels = MathF.Min(LargestPicture, isSteady ? wanted : MathF.Pow(2, MathF.Ceiling(MathF.Log2(wanted) * StepsPerDoubling) / StepsPerDoubling));
        if (!isStill || pixels < wanted)
        {
            var floating = new GlyphKey(glyph.Face, glyph.Id, pixels, 0, pixels * stroke);
            return (floating, glyph.Size * fit / floating.PixelSize);
        }

        var steps = pixels < 32 ? 4 : pixels < 64 ? 2 : 1;
        var at = pen * unit + origin;
        var x = MathF.Round(at.X * steps) / steps;
        var whole = new Vector2(MathF.Floor(x), MathF.Round(at.Y));
        pen = (whole - origin) / unit;
        return (new GlyphKey(glyph.Face, glyph.Id, pixels, (int)((x - whole.X) * 4), pixels * stroke), 1 / unit.X);
    }
}

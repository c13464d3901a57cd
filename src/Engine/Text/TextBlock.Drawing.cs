using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The drawing: whole layers one after the other, or an outline would cover the letter before it.</summary>
public sealed partial class TextBlock
{
    /// <summary>What is smaller is not drawn.</summary>
    const float LeastPixels = 1;

    float drawnPixels;

    /// <summary>Draws the text; the lower left corner of its room is the origin of the brush.</summary>
    public void Draw(DrawList list, Brush brush)
    {
        Cut();
        brush.Color = brush.Color with { A = brush.Color.A * Color.A };
        var scale = MathF.Sqrt(MathF.Abs(brush.Place.GetDeterminant())) * list.PixelsPerUnit;
        var pixels = Size * fit * scale;
        if (glyphCount == 0 || brush.Color.A <= 0 || !(pixels >= LeastPixels))
            return;

        var isSteady = drawnPixels == 0 || MathF.Abs(pixels / drawnPixels - 1) < 0.001f;
        drawnPixels = pixels;
        var grid = new PixelGrid(brush, list.PixelsPerUnit, scale, isSteady);

        var hasShadow = ShadowOffset != default;
        var fades = brush.Color.A < 1 && (HasOutline || hasShadow);
        if (fades)
        {
            list.GroupIn(brush);
            brush = brush with { Color = Color.White, Look = null };
        }

        var outline = HasOutline ? OutlineWidth : 0;
        if (hasShadow)
            DrawLayer(list, brush, grid, outline, ShadowOffset, ShadowColor.Packed);

        if (HasOutline)
        {
            if (OutlineDrop > 0)
                DrawLayer(list, brush, grid, outline, new Vector2(0, -OutlineDrop * Size * fit), OutlineColor.Packed);

            DrawLayer(list, brush, grid, outline, default, OutlineColor.Packed);
        }

        DrawLayer(list, brush, grid, 0, default, null);
        if (fades)
            list.GroupOut();
    }

    /// <summary>Without a colour the letters have their own.</summary>
    void DrawLayer(DrawList list, in Brush brush, in PixelGrid grid, float stroke, Vector2 shift, uint? color)
    {
        var atlas = Fonts.Atlas;
        var full = (Color with { A = 1 }).Packed;
        foreach (var line in lines)
        {
            var x = StartOf(line) + shift.X;
            var y = BaselineOf(line) + shift.Y;
            for (var i = line.First; i < line.Next && glyphs[i].Start < Typed; i++)
            {
                ref readonly var glyph = ref glyphs[i];
                if (!glyph.Is(GlyphTraits.Blank))
                {
                    var pen = new Vector2(x + glyph.X * fit, y + glyph.Y * fit);
                    var (key, unitsPerPixel) = grid.Place(glyph, fit, stroke * glyph.Face.OutlineScale, ref pen);
                    if (atlas.Find(glyph.Face, key) is { Page: { } page } picture)
                    {
                        var top = pen.Y - picture.Top * unitsPerPixel;
                        var upper = color ?? (glyph.Is(GlyphTraits.HasColor) ? glyph.Color : BottomColor is null ? full : ColorAt(top));
                        var lower = color is null && BottomColor is not null && !glyph.Is(GlyphTraits.HasColor) ? ColorAt(top - picture.Height * unitsPerPixel) : upper;
                        page.Add(picture, pen.X + picture.Left * unitsPerPixel, top, unitsPerPixel, upper, lower);
                    }
                }

                x += (glyph.Advance + LetterSpacing) * fit;
            }
        }

        foreach (var page in atlas.Pages)
            page.Draw(list, brush);
    }

    /// <summary>The capital letters stand in the middle of their line.</summary>
    float BaselineOf(in TextLine line) => Top - (line.Top + line.Height / 2 + capHeight * line.Size / 2) * fit;

    /// <summary>The gradient runs from the capitals of the first line down to the feet of the last.</summary>
    uint ColorAt(float y)
    {
        var top = BaselineOf(lines[0]) + capHeight * lines[0].Size * fit;
        var bottom = BaselineOf(lines[^1]);
        return Color.Between(BottomColor!.Value, Color with { A = 1 }, (y - bottom) / (top - bottom)).Packed;
    }
}

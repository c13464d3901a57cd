using System.Runtime.InteropServices;
using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>
/// Letters as white pictures in the real resolution, each made when it is first drawn. When all pages are full, the one that was not used for longest is emptied.
/// </summary>
sealed class GlyphAtlas
{
    public const int PageSize = 1024;
    const int MostPages = 8;

    /// <summary>Clear pixels around a letter: they keep its edge smooth when it is drawn between pixels.</summary>
    const int Rim = 1;

    /// <summary>How far letters without an italic form lean.</summary>
    const float Slant = -0.2f;

    /// <summary>What thickened letters gain, as a share of their size. Small ones gain less, or dense ones would fill up.</summary>
    public const float Thickness = 0.035f;

    readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    readonly List<GlyphPage> pages = [];
    readonly SKPaint fill = new() { IsAntialias = true, Color = SKColors.White };
    readonly SKPaint stroke = new() { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    SKBitmap scratch = new(new SKImageInfo(256, 256, SKColorType.Alpha8, SKAlphaType.Premul));

    /// <summary>Counts frames, so that a page that is being drawn is never emptied.</summary>
    public long Frame { get; set; }

    public ReadOnlySpan<GlyphPage> Pages => CollectionsMarshal.AsSpan(pages);

    public GlyphPicture Find(FontFace face, in GlyphKey key)
    {
        if (!pictures.TryGetValue(key, out var picture))
        {
            picture = Make(face, key);
            pictures.Add(key, picture);
        }

        if (picture.Page is { } page)
            page.LastUsed = Frame;

        return picture;
    }

    GlyphPicture Make(FontFace face, in GlyphKey key)
    {
        using var font = new SKFont(face.Typeface, key.PixelSize * face.Scale)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            Edging = SKFontEdging.Antialias,
            SkewX = face.IsSlanted ? Slant : 0,
        };
        using var path = font.GetGlyphPath(key.Glyph);
        if (path is null || path.IsEmpty)
            return default;

        var strokeWidth = key.StrokeWidth + key.PixelSize * Thickness * face.Thickening * Math.Clamp((key.PixelSize - 18) / 24, 0.1f, 1);
        var bounds = path.TightBounds;
        bounds.Offset(key.Shift, 0);
        bounds.Inflate(strokeWidth / 2, strokeWidth / 2);
        var left = (int)MathF.Floor(bounds.Left) - Rim;
        var top = (int)MathF.Floor(bounds.Top) - Rim;
        var width = (int)MathF.Ceiling(bounds.Right) + Rim - left;
        var height = (int)MathF.Ceiling(bounds.Bottom) + Rim - top;
        if (width > PageSize || height > PageSize)
            return default;

        var page = PageFor(width, height, out var x, out var y);
        Draw(path, strokeWidth, key.Shift - left, -top, width, height);
        Copy(page.Texture, x, y, width, height);
        return new GlyphPicture(page, x, y, width, height, left, top);
    }

    GlyphPage PageFor(int width, int height, out int x, out int y)
    {
        foreach (var page in pages)
        {
            if (page.TryPlace(width, height, out x, out y))
                return page;
        }

        var free = pages.Count < MostPages ? null : pages.MinBy(page => page.LastUsed);
        if (free is null || free.LastUsed == Frame)
        {
            free = new GlyphPage(new Texture($"letters {pages.Count + 1}", PageSize, PageSize) { IsPassing = true });
            pages.Add(free);
        }
        else
        {
            Empty(free);
        }

        free.TryPlace(width, height, out x, out y);
        return free;
    }

    void Empty(GlyphPage page)
    {
        foreach (var (key, picture) in pictures)
        {
            if (picture.Page == page)
                pictures.Remove(key);
        }

        page.Clear();
    }

    void Draw(SKPath path, float strokeWidth, float x, float y, int width, int height)
    {
        if (scratch.Width < width || scratch.Height < height)
        {
            scratch.Dispose();
            scratch = new SKBitmap(new SKImageInfo(PageSize, PageSize, SKColorType.Alpha8, SKAlphaType.Premul));
        }

        using var canvas = new SKCanvas(scratch);
        canvas.Clear();
        canvas.Translate(x, y);
        stroke.StrokeWidth = strokeWidth;
        canvas.DrawPath(path, strokeWidth > 0 ? stroke : fill);
        canvas.Flush();
    }

    void Copy(Texture texture, int x, int y, int width, int height)
    {
        var from = scratch.GetPixelSpan();
        var pixels = new byte[width * height * 4];
        for (var row = 0; row < height; row++)
        {
            var coverage = from.Slice(row * scratch.RowBytes, width);
            var to = pixels.AsSpan(row * width * 4, width * 4);
            for (var i = 0; i < width; i++)
                to.Slice(i * 4, 4).Fill(coverage[i]);
        }

        texture.Write(new PixelArea(x, y, width, height), pixels);
    }
}

/// <summary>
/// Names a letter's picture by face, glyph, size, place between two pixels and width of its outline.
/// Sizes are kept in eighths of a pixel and places in quarters, packed into one number, since each drawn letter is looked up.
/// </summary>
readonly record struct GlyphKey(ulong Bits)
{
    public GlyphKey(FontFace face, ushort glyph, float pixelSize, int quarter, float strokeWidth)
        : this(glyph | (ulong)quarter << 16 | (ulong)(pixelSize * 8 + 0.5f) << 18 | (ulong)(strokeWidth * 8 + 0.5f) << 34 | (ulong)face.Number << 50)
    {
    }

    public ushort Glyph => (ushort)Bits;
    public float Shift => (Bits >> 16 & 3) / 4f;
    public float PixelSize => (Bits >> 18 & 0xFFFF) / 8f;
    public float StrokeWidth => (Bits >> 34 & 0xFFFF) / 8f;

    public bool Equals(GlyphKey other) => Bits == other.Bits;
    public override int GetHashCode() => (int)(Bits * 0x9E3779B97F4A7C15 >> 33);
}

/// <summary>Where a letter's picture lies on its page, and where its upper left corner stands from the pen, y down. Without a page there is nothing to draw.</summary>
readonly record struct GlyphPicture(GlyphPage? Page, int X, int Y, int Width, int Height, int Left, int Top);

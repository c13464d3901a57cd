/*
 * Turns a stored vector or pixel picture into raw pixels at a wanted scale. The constructor reads
 * the content once and works out the stage size. Draw then paints it with tint, crop and shadow
 * into memory from PixelMemory, while DrawAlpha paints a coarse map of its alpha; both go through
 * the private Paint. Measure finds the size from the start of the content, without an instance.
 * The raster that Draw returns carries its memory along until it is given back, which Trim does
 * itself once it has copied the seen part.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Petalwheel.Engine;

/// <summary>The pixels of a picture at one scale.</summary>
/// <param name="Memory">Whoever has the raster last gives it back to <see cref="PixelMemory"/>.</param>
/// <param name="Frame">Where the picture itself lies in them, in pixels: left, top, right, bottom. Around it lie clear pixels and the shadow.</param>
public sealed record Raster(int Width, int Height, Memory<byte> Memory, Vector4 Frame)
{
    public Span<byte> Pixels => Memory.Span;

    /// <summary>The same without the clear pixels around what can be seen, except one row of them.</summary>
    public Raster Trim()
    {
        // In smaller copies each pixel stands for two or four: these must not begin in the middle of one.
        const int block = 4;
        var (left, top, right, bottom) = (Width, Height, 0, 0);
        for (var y = 0; y < Height; y++)
        {
            var row = Pixels.Slice(y * Width * 4, Width * 4);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;

            (top, bottom) = (Math.Min(top, y), y + 1);
            // Offsets count bytes, four to a pixel, so byte 41 lies in column 10. Right and bottom
            // are exclusive, one past the last that is seen.
            left = Math.Min(left, first / 4);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4 + 1);
        }

        // Right is still 0 only when no row held anything but zeros. One clear pixel then stands
        // for the picture, and the copying below never meets an empty area.
        if (right == 0)
            return new Raster(1, 1, new byte[4], Frame);

        (left, top) = (Math.Max(0, left - 1) / block * block, Math.Max(0, top - 1) / block * block);
        // With seen columns 10 to 49, right is 50, left becomes 8 and the width 43 is rounded up
        // to 44. Near the raster's edge the width is whatever remains, even if that is no multiple
        // of 4.
        var (width, height) = (Math.Min(Width - left, Round(right + 1 - left)), Math.Min(Height - top, Round(bottom + 1 - top)));
        var kept = PixelMemory.Take(width * height * 4);
        for (var y = 0; y < height; y++)
            Pixels.Slice(((top + y) * Width + left) * 4, width * 4).CopyTo(kept.Span[(y * width * 4)..]);

        PixelMemory.GiveBack(Memory);
        // The frame moves with the new origin and may reach outside the kept pixels, even below 0,
        // because clear parts of the picture itself are cut off too.
        return new Raster(width, height, kept, Frame - new Vector4(left, top, left, top));

        static int Round(int length) => (length + block - 1) / block * block;
    }
}

/// <summary>A picture file that has been read and can be drawn at any scale. Belongs to one thread.</summary>
public sealed partial class OpenPicture : IDisposable
{
    readonly PictureFile file;
    readonly SKPicture? vector;
    readonly SKImage? pixels;
    readonly Vector2 ownSize;

    public OpenPicture(PictureFile file)
    {
        this.file = file;
        using var stream = file.Open();
        if (file.IsVector)
        {
            // The drawing alone is kept: what it was read from is many times as large.
            vector = new SKSvg().Load(stream);
            ownSize = vector is { CullRect: var area } ? new Vector2(area.Width, area.Height) : throw new InvalidDataException("there is no drawing in it");
        }
        else
        {
            pixels = Decode(stream);
            ownSize = new Vector2(pixels.Width, pixels.Height);
        }

        Size = SizeOf(file, ownSize);
    }

    /// <summary>On the stage.</summary>
    public Vector2 Size { get; }

    /// <summary>Finds out the size on the stage without reading all of it.</summary>
    public static Vector2 Measure(PictureFile file)
    {
        using var stream = (file.MeasuredBy ?? file).Open();
        if (file.IsVector)
            return SizeOf(file, MeasureVector(stream));

        using var codec = SKCodec.Create(stream) ?? throw new InvalidDataException("neither PNG nor WebP");
        return SizeOf(file, new Vector2(codec.Info.Width, codec.Info.Height));
    }

    public Raster Draw(float pixelsPerUnit)
    {
        var (shadow, reach) = (file.Shadow, file.Shadow.Reach);
        // The shadow falls by Drop, so it needs less room above and more below. At scale 1,
        // softness 5 and drop 4 give a reach of 13: 13 pixels at each side, 9 above and 17 below.
        // A zoomed file rounds these to 16, 12 and 20.
        var left = Rim(reach);
        var top = Rim(reach - shadow.Drop);
        // Taking off 0.01 keeps a rounding error from adding a column: 100.004 pixels stay 100
        // instead of becoming 101.
        var width = left + Whole(Size.X * pixelsPerUnit - 0.01f) + left;
        var height = top + Whole(Size.Y * pixelsPerUnit - 0.01f) + Rim(reach + shadow.Drop);

        var colors = PixelMemory.Take(width * height * 4);
        Paint(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), colors.Span, pixelsPerUnit, left, top, withShadow: shadow.Strength > 0);
        return new Raster(width, height, colors, new Vector4(left, top, left + Size.X * pixelsPerUnit, top + Size.Y * pixelsPerUnit));

        // At least one clear pixel.
        int Rim(float units) => Math.Max(Whole(1), Whole(units * pixelsPerUnit));

        // In smaller copies of itself each pixel stands for two or four: these must not begin in the middle of one.
        int Whole(float pixels) => file.IsZoomed ? (int)MathF.Ceiling(pixels / 4) * 4 : (int)MathF.Ceiling(pixels);
    }

    public AlphaMap DrawAlpha()
    {
        // One cell covers 4 stage units and a started one counts, so 10 units make 3 cells. The
        // shadow is left out, as it would otherwise count as something to see.
        var (width, height) = ((int)MathF.Ceiling(Size.X / AlphaMap.Cell), (int)MathF.Ceiling(Size.Y / AlphaMap.Cell));
        var alphas = new byte[width * height];
        Paint(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), alphas, 1 / AlphaMap.Cell, 0, 0, withShadow: false);
        return new AlphaMap(width, height, alphas);
    }

    public void Dispose()
    {
        vector?.Dispose();
        pixels?.Dispose();
    }

    /// <summary>Reads PNG or WebP into premultiplied RGBA.</summary>
    public static SKImage Decode(Stream stream)
    {
        using var codec = SKCodec.Create(stream) ?? throw new InvalidDataException("neither PNG nor WebP");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        // Content that breaks off early is accepted with the pixels read so far; other failures
        // throw.
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException("its pixels cannot be read");

        // An immutable bitmap lets the image share its pixels instead of copying them. They are
        // counted by reference, so they outlive the bitmap disposed here.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    unsafe void Paint(SKImageInfo info, Span<byte> into, float scale, int left, int top, bool withShadow)
    {
        fixed (byte* memory = into)
        {
            // The surface draws straight into the caller's memory, which must stay pinned until
            // the surface is disposed.
            using var surface = SKSurface.Create(info, (nint)memory, info.RowBytes);
            var canvas = surface.Canvas;
            canvas.Translate(left, top);
            canvas.Scale(scale);

            // The tint filter is handed to the shadow filter as its input, so one layer applies
            // both. Filtering the layer as a whole gives one shadow for the finished picture, not
            // one for each shape in it.
            using var tint = file.Tint == Color.White ? null : SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(Skia(file.Tint), SKBlendMode.Modulate));
            using var shadow = withShadow ? ShadowBelow(tint) : null;
            using var layer = new SKPaint { ImageFilter = shadow ?? tint };
            if (layer.ImageFilter is not null)
                canvas.SaveLayer(layer);

            var visible = ownSize - new Vector2(file.Crop.Left + file.Crop.Right, file.Crop.Top + file.Crop.Bottom);
            // This second scale leads from the file's units to the stage's: 200 units with 40
            // cropped, shown 80 wide, are scaled by 0.5. It must follow SaveLayer, because the
            // shadow's drop and softness are measured in the units in force there, those of the
            // stage.
            canvas.Scale(Size.X / visible.X, Size.Y / visible.Y);
            if (!file.Crop.IsEmpty)
                canvas.ClipRect(new SKRect(0, 0, visible.X, visible.Y), antialias: true);

            // The clip was set before this move, so it starts at 0, 0 and cuts off what the move
            // pushes past the left and top.
            canvas.Translate(-file.Crop.Left, -file.Crop.Top);
            if (vector is not null)
                canvas.DrawPicture(vector);
            else if (pixels is not null)
                canvas.DrawImage(pixels, 0, 0, Sampling(scale * Size.X / visible.X));

            // Closing the layer is what runs its filter and brings the result onto the surface.
            canvas.RestoreToCount(0);
        }
    }

    SKImageFilter ShadowBelow(SKImageFilter? picture) =>
        SKImageFilter.CreateDropShadow(0, file.Shadow.Drop, file.Shadow.Softness, file.Shadow.Softness, Skia(SoftShadow.Plum.WithAlpha(file.Shadow.Strength)), picture);

    /// <summary>
    /// The scale is target pixels for each pixel of the file. At exactly 1 pixels are copied
    /// unchanged; strong shrinking, such as 0.5, goes through mipmaps, since the cubic filter would
    /// skip pixels there.
    /// </summary>
    static SKSamplingOptions Sampling(float scale) => scale switch
    {
        1 => new SKSamplingOptions(SKFilterMode.Nearest),
        > 0.6f => new SKSamplingOptions(SKCubicResampler.Mitchell),
        _ => new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
    };

    static SKColor Skia(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    static Vector2 SizeOf(PictureFile file, Vector2 own)
    {
        // The crop is checked even when a stage size is given, because Paint divides by what is
        // left.
        var visible = own - new Vector2(file.Crop.Left + file.Crop.Right, file.Crop.Top + file.Crop.Bottom);
        return visible is { X: > 0, Y: > 0 } ? file.Size ?? visible : throw new InvalidDataException($"nothing is left of its {own.X} x {own.Y} after cropping");
    }

    static Vector2 MeasureVector(Stream stream)
    {
        // The root tag has to end within these bytes, or nothing matches and the measuring throws.
        // Shorter files are fine.
        const int headLength = 4096;
        Span<byte> bytes = stackalloc byte[headLength];
        var head = System.Text.Encoding.UTF8.GetString(bytes[..stream.ReadAtLeast(bytes, headLength, throwOnEndOfStream: false)]);
        var tag = RootTag().Match(head).Value;
        // Both sides are needed. Lengths such as 100% or 10em do not match, and then the viewBox
        // decides.
        if (Number(Width()) is { } width && Number(Height()) is { } height)
            return new Vector2(width, height);

        return ViewBox().Match(tag) is { Success: true } box
            ? new Vector2(float.Parse(box.Groups[1].ValueSpan), float.Parse(box.Groups[2].ValueSpan))
            : throw new InvalidDataException("its root needs width and height or a viewBox");

        float? Number(Regex side) => side.Match(tag) is { Success: true } match ? float.Parse(match.Groups[1].ValueSpan) : null;
    }

    [GeneratedRegex(@"<svg\b[^>]*>")]
    private static partial Regex RootTag();

    [GeneratedRegex(@"\swidth\s*=\s*[""']([\d.]+)(px)?[""']")]
    private static partial Regex Width();

    [GeneratedRegex(@"\sheight\s*=\s*[""']([\d.]+)(px)?[""']")]
    private static partial Regex Height();

    /// <summary>
    /// The first two numbers, the origin, are skipped: "0 0 120 80" gives 120 by 80.
    /// </summary>
    [GeneratedRegex(@"\sviewBox\s*=\s*[""'][-\d.]+[\s,]+[-\d.]+[\s,]+([\d.]+)[\s,]+([\d.]+)")]
    private static partial Regex ViewBox();
}

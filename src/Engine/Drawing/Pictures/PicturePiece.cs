using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A picture of many pixels comes in several textures, so that none of them holds up a frame.</summary>
/// <param name="Part">Where it lies in the whole, 0 to 1: left, top, right, bottom.</param>
readonly record struct PicturePiece(Texture Texture, Vector4 Part)
{
    const int MostPixels = 2_000_000, WorthCutting = 1_000_000, Side = 1024, Strip = 256;
    const float MostlyClear = 0.75f;

    /// <summary>The pixels as they are, for a picture that is shown at its own size.</summary>
    public static PicturePiece[] Whole(string name, Raster raster, bool isPassing) =>
        [new(new Texture(name, raster.Width, raster.Height, raster.Memory) { IsPassing = isPassing }, new Vector4(0, 0, 1, 1))];

    /// <summary>
    /// For a picture that a camera moves over. One that is mostly clear, such as the towers around a garden, has pieces only where there is something to see.
    /// </summary>
    /// <param name="hasCopies">With smaller copies of each piece, for a picture that is seen much smaller than it is.</param>
    public static PicturePiece[] Cut(string name, Raster raster, bool canBeCut, bool hasCopies, bool isPassing)
    {
        var parts = canBeCut ? PartsOf(raster) : [];
        if (parts.Count == 0 && !hasCopies)
            return Whole(name, raster, isPassing);

        PicturePiece[] pieces = parts.Count > 0 ? [.. parts.Select(Take)] : [Take(new PixelArea(0, 0, raster.Width, raster.Height))];
        PixelMemory.GiveBack(raster.Memory);
        return pieces;

        PicturePiece Take(PixelArea part)
        {
            var copies = hasCopies ? SmallerCopies.Count(part.Width, part.Height) : 1;
            var pixels = PixelMemory.Take(SmallerCopies.PixelsOf(part.Width, part.Height, copies) * 4);
            for (var row = 0; row < part.Height; row++)
                raster.Pixels.Slice(((part.Top + row) * raster.Width + part.Left) * 4, part.Width * 4).CopyTo(pixels.Span[(row * part.Width * 4)..]);

            if (hasCopies)
                SmallerCopies.Fill(pixels.Span, part.Width, part.Height);

            var place = new Vector4(part.Left, part.Top, part.Left + part.Width, part.Top + part.Height) / new Vector4(raster.Width, raster.Height, raster.Width, raster.Height);
            return new PicturePiece(new Texture(name, part.Width, part.Height, pixels, copies) { IsPassing = isPassing }, place);
        }
    }

    /// <summary>None when it is better left whole.</summary>
    static List<PixelArea> PartsOf(Raster raster)
    {
        var size = raster.Width * raster.Height;
        if (size < WorthCutting)
            return [];

        var strips = Strips(raster);
        if (strips.Count > 1 && strips.Sum(static strip => strip.Width * strip.Height) < MostlyClear * size)
            return strips;

        return size > MostPixels ? [.. Tiles(raster, Side, Side)] : [];
    }

    /// <summary>Flat pieces around everything that can be seen. Neighbours are one piece.</summary>
    static List<PixelArea> Strips(Raster raster)
    {
        var strips = new List<PixelArea>();
        foreach (var tile in Tiles(raster, Strip, Strip).Where(tile => HasContent(raster, tile)))
        {
            if (strips is [.., var last] && last.Top == tile.Top && last.Left + last.Width == tile.Left && last.Width + tile.Width <= Side)
                strips[^1] = last with { Width = last.Width + tile.Width };
            else
                strips.Add(tile);
        }

        return strips;
    }

    static IEnumerable<PixelArea> Tiles(Raster raster, int width, int height)
    {
        for (var top = 0; top < raster.Height; top += height)
        {
            for (var left = 0; left < raster.Width; left += width)
                yield return new PixelArea(left, top, Math.Min(width, raster.Width - left), Math.Min(height, raster.Height - top));
        }
    }

    static bool HasContent(Raster raster, PixelArea part)
    {
        for (var row = part.Top; row < part.Top + part.Height; row++)
        {
            if (raster.Pixels.Slice((row * raster.Width + part.Left) * 4, part.Width * 4).ContainsAnyExcept((byte)0))
                return true;
        }

        return false;
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A picture of many pixels comes in several textures, so that none of them holds up a frame.</summary>
/// <param name="Part">Where it lies in the whole, 0 to 1: left, top, right, bottom.</param>
readonly record struct PicturePiece(Texture Texture, Vector4 Part)
{
    const int MostPixels = 2_000_000, Side = 1024;

    /// <summary>The pixels as they are, for a picture that is shown at its own size.</summary>
    public static PicturePiece[] Whole(string name, Raster raster, bool isPassing) =>
        [new(new Texture(name, raster.Width, raster.Height, raster.Pixels) { IsPassing = isPassing }, new Vector4(0, 0, 1, 1))];

    /// <summary>Smaller copies belong to each piece, for a picture that a camera goes away from.</summary>
    public static PicturePiece[] WithCopies(string name, Raster raster, bool canBeCut, bool isPassing)
    {
        var (mostWidth, mostHeight) = canBeCut && raster.Width * raster.Height > MostPixels ? (Side, Side) : (raster.Width, raster.Height);
        var (columns, rows) = ((raster.Width + mostWidth - 1) / mostWidth, (raster.Height + mostHeight - 1) / mostHeight);
        var pieces = new PicturePiece[columns * rows];
        for (var i = 0; i < pieces.Length; i++)
        {
            var (left, top) = (i % columns * mostWidth, i / columns * mostHeight);
            var (width, height) = (Math.Min(mostWidth, raster.Width - left), Math.Min(mostHeight, raster.Height - top));
            var copies = SmallerCopies.Count(width, height);
            var pixels = GC.AllocateUninitializedArray<byte>(SmallerCopies.PixelsOf(width, height, copies) * 4);
            for (var row = 0; row < height; row++)
                raster.Pixels.AsSpan(((top + row) * raster.Width + left) * 4, width * 4).CopyTo(pixels.AsSpan(row * width * 4));

            SmallerCopies.Fill(pixels, width, height);
            var part = new Vector4(left, top, left + width, top + height) / new Vector4(raster.Width, raster.Height, raster.Width, raster.Height);
            pieces[i] = new PicturePiece(new Texture(name, width, height, pixels, copies) { IsPassing = isPassing }, part);
        }

        return pieces;
    }
}

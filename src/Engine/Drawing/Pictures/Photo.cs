using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>A picture that was taken of something drawn: premultiplied RGBA, rows from the top.</summary>
public sealed record Photo(int Width, int Height, byte[] Pixels)
{
    /// <summary>Draws at once, outside of the frame, and reads the picture back. What the frame shows is not touched.</summary>
    public static Photo Take(GameLoop loop, int width, int height, Action<DrawList> draw)
    {
        var list = new DrawList();
        draw(list);
        return new Photo(width, height, loop.Painter.Paint(list, width, height));
    }

    public byte[] ToPng()
    {
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), Pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}

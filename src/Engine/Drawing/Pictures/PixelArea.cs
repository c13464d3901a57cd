namespace Petalwheel.Engine;

/// <summary>A part of a picture in its own pixels, from the upper left.</summary>
public readonly record struct PixelArea(int Left, int Top, int Width, int Height)
{
    public int Count => Width * Height;

    /// <summary>The smallest one that holds both.</summary>
    public PixelArea With(PixelArea other)
    {
        var (left, top) = (Math.Min(Left, other.Left), Math.Min(Top, other.Top));
        return new PixelArea(left, top, Math.Max(Left + Width, other.Left + other.Width) - left, Math.Max(Top + Height, other.Top + other.Height) - top);
    }
}

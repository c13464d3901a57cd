namespace Petalwheel.Engine;

/// <summary>Something to draw on that is not the window: a picture of given size in pixels, whose texture can be shown or read back.</summary>
public sealed class RenderSheet(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    public Texture Texture { get; } = new("sheet", width, height);
}

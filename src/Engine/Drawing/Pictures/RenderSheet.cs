namespace Petalwheel.Engine;

/// <summary>Something to draw on that is not the window: a picture of given size in pixels, which can be shown like any other.</summary>
public sealed class RenderSheet(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>What was drawn. A window's painter keeps the pixels to itself; see <see cref="IPainter"/> for reading them.</summary>
    public Texture Texture { get; } = new("sheet", width, height);

    /// <summary>Frees the painter's memory.</summary>
    public void Drop() => Texture.Drop();
}

/// <summary>Executes draw lists outside of a frame, at once, and takes in new pictures before they are drawn.</summary>
public interface IPainter
{
    /// <summary>Makes a texture ready to be drawn.</summary>
    void TakeIn(Texture texture)
    {
    }

    /// <summary>Draws the list on a clear ground of this size, in its pixels, and reads the picture back: premultiplied RGBA, rows from the top.</summary>
    byte[] Paint(DrawList list, int width, int height);
}

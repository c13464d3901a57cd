using System.Numerics;

namespace Petalwheel.Engine;

public enum PictureMode
{
    /// <summary>Stretched; borders that a sprite has keep their shape.</summary>
    Sliced,
    Stretched,

    /// <summary>At its own size, again and again from the upper left on.</summary>
    Tiled,
}

/// <summary>The side at which a picture begins to fill.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>A sprite in a rectangle. Without one it draws nothing; the sprite "plain" is a filled rectangle.</summary>
public sealed class Picture : Graphic, IFilling
{
    Vector2 firstSize;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            if (value is null || firstSize != default)
                return;

            firstSize = value.Size;
            Object?.Box.ContentChanged();
        }
    }

    /// <summary>Shows pixels that belong to no sprite.</summary>
    public Texture Texture
    {
        set => Sprite = new Sprite(value.Name, new Vector2(value.Width, value.Height), value);
    }

    public PictureMode Mode { get; set; }

    /// <summary>How much of it shows, 0 to 1.</summary>
    public float Fill
    {
        get;
        set => field = float.IsNaN(value) ? field : Math.Clamp(value, 0, 1);
    } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>Touches pass where less than this can be seen, 0 to 1.</summary>
    public float LeastAlpha { get; set; }

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    public void TakeNativeSize()
    {
        if (Sprite is not null)
            Box.Size = Sprite.Size;
    }

    public float MeasureWidth() => firstSize.X;

    public float MeasureHeight(float width) => firstSize.Y;

    protected override void Paint(DrawList list, in Brush brush)
    {
        if (Sprite is null)
            return;

        list.Sliced(brush, Sprite, Box.Area);
    }
}

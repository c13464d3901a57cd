using System.Numerics;

namespace Petalwheel.Engine;

public enum PictureMode
{
    /// <summary>Stretched; borders that a sprite has keep their shape.</summary>
    Sliced,
    Stretched,

    /// <summary>At its own size, again and again from the upper left on.</summary>
    Tiled,

    /// <summary>In its own shape, as large as it fits.</summary>
    Fitted,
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

    public PictureMode Mode { get; set; }

    /// <summary>How much of it shows, 0 to 1.</summary>
    public float Amount
    {
        get;
        set => field = float.IsNaN(value) ? field : Math.Clamp(value, 0, 1);
    } = 1;

    public FillFrom From { get; set; }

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

    protected internal override bool IsMetAt(Vector2 point) => Bounds.Contains(point) && (LeastAlpha <= 0 || Sprite is null || AlphaAt(point) >= LeastAlpha);

    /// <summary>How much there is to see at a point of its own space.</summary>
    internal float AlphaAt(Vector2 point)
    {
        var area = ShownIn(Bounds);
        return Sprite is not null && area.Contains(point) ? Sprite.AlphaAt(PointOfSprite(Sprite, area, point)) * Alpha : 0;
    }

    protected override void Fill(DrawList list, in Brush brush)
    {
        if (Sprite is not { } sprite || Amount <= 0)
            return;

        var area = ShownIn(Bounds);
        if (Amount < 1)
            FillPart(list, brush, sprite, area);
        else if (Mode == PictureMode.Tiled)
            list.Tiled(brush, sprite, area);
        else if (Mode is PictureMode.Stretched or PictureMode.Fitted)
            list.Picture(brush, sprite, area);
        else
            list.Sliced(brush, sprite, area);
    }

    /// <summary>The part of its rectangle that the sprite covers.</summary>
    Area ShownIn(Area room)
    {
        if (Mode != PictureMode.Fitted || Sprite is not { Size: var size })
            return room;

        var (center, half) = (room.Center, size * Math.Min(room.Width / size.X, room.Height / size.Y) / 2);
        return new Area(center.X - half.X, center.Y - half.Y, center.X + half.X, center.Y + half.Y);
    }

    void FillPart(DrawList list, in Brush brush, Sprite sprite, Area area)
    {
        if (From is FillFrom.Clockwise or FillFrom.CounterClockwise)
        {
            list.Pie(brush, sprite, area, Amount, From == FillFrom.Clockwise);
            return;
        }

        if (Mode == PictureMode.Sliced && !sprite.Borders.IsEmpty)
            list.Sliced(brush, sprite, KeepEnds(sprite, area, PartOf(area)));
        else
            list.Part(brush, sprite, area, PartOf(new Area(0, 0, 1, 1)));
    }

    /// <summary>A bar that is too short for both of its ends becomes a small one, like a drop that grows.</summary>
    Area KeepEnds(Sprite sprite, Area whole, Area part)
    {
        var (size, borders) = (sprite.Size, sprite.Borders);
        if (From is FillFrom.Left or FillFrom.Right)
        {
            var scale = part.Width / ((borders.Left + borders.Right) * whole.Height / size.Y);
            return scale < 1 ? part with { Bottom = whole.Center.Y - whole.Height * scale / 2, Top = whole.Center.Y + whole.Height * scale / 2 } : part;
        }

        var upright = part.Height / ((borders.Top + borders.Bottom) * whole.Width / size.X);
        return upright < 1 ? part with { Left = whole.Center.X - whole.Width * upright / 2, Right = whole.Center.X + whole.Width * upright / 2 } : part;
    }

    Area PartOf(Area whole) => From switch
    {
        FillFrom.Left => whole with { Right = whole.Left + whole.Width * Amount },
        FillFrom.Right => whole with { Left = whole.Right - whole.Width * Amount },
        FillFrom.Bottom => whole with { Top = whole.Bottom + whole.Height * Amount },
        _ => whole with { Bottom = whole.Top - whole.Height * Amount },
    };

    /// <summary>Where in the sprite, 0 to 1, a point of the rectangle shows; borders that keep their shape counted.</summary>
    Vector2 PointOfSprite(Sprite sprite, Area area, Vector2 point)
    {
        var (x, y, borders) = (point.X - area.Left, point.Y - area.Bottom, sprite.Borders);
        return Mode switch
        {
            PictureMode.Sliced when !borders.IsEmpty => new Vector2(
                Unslice(x, area.Width, sprite.Size.X, borders.Left, borders.Right), Unslice(y, area.Height, sprite.Size.Y, borders.Bottom, borders.Top)),
            PictureMode.Tiled => new Vector2(x / sprite.Size.X % 1, 1 - (area.Height - y) / sprite.Size.Y % 1),
            _ => new Vector2(x, y) / area.Size,
        };
    }

    static float Unslice(float at, float length, float native, float start, float end)
    {
        if (at < start)
            return at / native;

        if (length - at < end)
            return 1 - (length - at) / native;

        return (start + (at - start) * (native - start - end) / (length - start - end)) / native;
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A picture in the world, on a card that faces the camera.</summary>
public sealed class SpriteView : Visual
{
    public Sprite? Sprite { get; set; }

    /// <summary>The point of the picture that stands at the object's place: 0, 0 lower left to 1, 1 upper right.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    public override Area Bounds => Sprite is { } sprite ? Area.Around(sprite.Size / Visuals.PictureUnits, Pivot) : default;

    /// <summary>Only where there is something to see of the picture.</summary>
    protected internal override bool IsMetAt(Vector2 point)
    {
        const float leastAlpha = 0.1f;
        point = new Vector2(FlipX ? -point.X : point.X, FlipY ? -point.Y : point.Y);
        var area = Bounds;
        return Sprite is { } sprite && area.Contains(point) && sprite.AlphaAt((point - new Vector2(area.Left, area.Bottom)) / area.Size) >= leastAlpha;
    }

    protected internal override void Expect(float scale) => Sprite?.Slot?.MarkDrawn(scale / Visuals.PictureUnits);

    protected override void Paint(DrawList list, in Brush brush)
    {
        if (Sprite is not { } sprite)
            return;

        const float unit = 1 / Visuals.PictureUnits;
        var own = brush;
        own.Place = Matrix3x2.CreateScale(FlipX ? -unit : unit, FlipY ? -unit : unit) * brush.Place;
        list.Picture(own, sprite, Area.Around(sprite.Size, Pivot));
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// A rectangle on the canvas. Its anchors are two points of the parent's rectangle (0, 0 lower left, 1, 1 upper right) that it keeps its
/// distance to; its pivot is the point of its own rectangle that stands at its position and that it turns about.
/// A side that was never set follows what is in it: the text, the rows, the picture. All of it is right whenever it is read.
/// </summary>
public sealed partial class Box(SceneObject thing) : Place(thing)
{
    static readonly Vector2 centre = new(0.5f), topLeft = new(0, 1);

    Vector2 anchorMin = centre, anchorMax = centre, pivot = centre, sizeDelta, size;
    bool hasWidth, hasHeight, isSized, isArranged, knowsContainer;
    Container? container;

    public Vector2 AnchorMin
    {
        get => Arranged().anchorMin;
        set => SetAnchors(value, Arranged().anchorMax);
    }

    public Vector2 AnchorMax
    {
        get => Arranged().anchorMax;
        set => SetAnchors(Arranged().anchorMin, value);
    }

    /// <summary>Both anchors at one point.</summary>
    public Vector2 Anchor
    {
        set => SetAnchors(value, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (!IsAlive || !IsFinite(value) || value == pivot)
                return;

            Arranged().pivot = value;
            Invalidate();
            InvalidateBelow();
            Above?.ChildrenChanged();
        }
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => Arranged().Spot.AsVector2();
        set => AnchoredPosition3D = new Vector3(value, Spot.Z);
    }

    public Vector3 AnchoredPosition3D
    {
        get => Arranged().Spot;
        set => Arranged().MoveTo(value);
    }

    public Vector2 Size
    {
        get
        {
            if (Above is { isArranged: false, Container: Grid } grid)
                grid.Arrange();

            if (!isSized)
                Measure();

            return size;
        }
        set => SizeDelta = value - Stretch;
    }

    public float Width
    {
        get => Size.X;
        set => SetSides(value - Stretch.X, null);
    }

    public float Height
    {
        get => Size.Y;
        set => SetSides(null, value - Stretch.Y);
    }

    /// <summary>How much larger it is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => Size - Stretch;
        set => SetSides(value.X, value.Y);
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * pivot;
        set => (SizeDelta, AnchoredPosition) = (OffsetMax - value, value + (OffsetMax - value) * pivot);
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - pivot);
        set => (SizeDelta, AnchoredPosition) = (value - OffsetMin, OffsetMin + (value - OffsetMin) * pivot);
    }

    /// <summary>The rectangle in its own space, where the pivot is the origin.</summary>
    public Area Area => Area.Around(Size, pivot);

    public override Vector3 LocalPosition
    {
        get => Arranged().Spot + new Vector3(AnchorPoint, 0);
        set => MoveTo(value - new Vector3(Arranged().AnchorPoint, 0));
    }

    Box? Above => Object.Parent?.Place as Box;

    /// <summary>The space between the anchors.</summary>
    Vector2 Stretch => anchorMin == anchorMax || Above is not { } above ? Vector2.Zero : above.Size * (anchorMax - anchorMin);

    /// <summary>The point between the anchors, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint => Above is { } above
        ? above.Size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot)
        : Vector2.Zero;

    /// <summary>A point of the stage in this rectangle's own space.</summary>
    public Vector2 FromStage(Vector2 point) => FromWorldPoint(Object.Loop.Stage.ToWorld(point)).AsVector2();

    public Vector2 ToStage(Vector2 own) => Object.Loop.Stage.FromWorld(ToWorldPoint(new Vector3(own, 0)));

    /// <summary>Where its middle is seen on the stage.</summary>
    public Vector2 StageCenter => ToStage(Area.Center);

    /// <summary>Whether it covers a point of the stage.</summary>
    public bool Covers(Vector2 point) => Area.Contains(FromStage(point));

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var area = Area;
        corners[0] = ToWorldPoint(new Vector3(area.Left, area.Bottom, 0));
        corners[1] = ToWorldPoint(new Vector3(area.Left, area.Top, 0));
        corners[2] = ToWorldPoint(new Vector3(area.Right, area.Top, 0));
        corners[3] = ToWorldPoint(new Vector3(area.Right, area.Bottom, 0));
    }

    /// <summary>The upright rectangle around this one in the space of another.</summary>
    public Area BoundsIn(Place other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetCorners(corners);
        var bounds = Area.Nothing;
        foreach (var corner in corners)
            bounds = bounds.Join(other.FromWorldPoint(corner).AsVector2());

        return bounds;
    }
}

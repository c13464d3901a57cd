using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// A rectangle on the canvas. Its anchors are two points of the parent's rectangle (0, 0 lower left, 1, 1 upper right) that it keeps its
/// distance to; its pivot is the point of its own rectangle that stands at its position and that it turns about.
/// A side that was never set follows what is in it: the text, the rows, the picture. All of it is right whenever it is read.
/// </summary>
public sealed class Box(SceneObject thing) : Place(thing)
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

    bool FollowsWidth => !hasWidth && anchorMin.X == anchorMax.X;
    bool FollowsHeight => !hasHeight && anchorMin.Y == anchorMax.Y;

    Container? Container
    {
        get
        {
            if (!knowsContainer)
                (container, knowsContainer) = (Object.Get<Container>(), true);

            return container;
        }
    }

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

    /// <summary>Lays out anew all that is in it. Needed by nobody, since reading does it, but harmless.</summary>
    public void RebuildNow()
    {
        ChildrenChanged();
        Arrange();
    }

    /// <summary>What is in it wants another size.</summary>
    internal void ContentChanged()
    {
        if (FollowsWidth || FollowsHeight)
            Resized();
    }

    internal override void ChildrenChanged()
    {
        if (Container is null)
            return;

        if (isArranged)
        {
            isArranged = false;
            InvalidateBelow();
        }

        ContentChanged();
    }

    internal override void PartChanged(Component part)
    {
        if (part is not IFilling)
            return;

        (knowsContainer, isArranged) = (false, false);
        InvalidateBelow();
        ContentChanged();
    }

    internal override void PartSwitching(Component part)
    {
        // What a container laid out last stays so while it is off.
        if (part is Engine.Container { Enabled: true })
            Arrange();

        PartChanged(part);
    }

    internal override void ParentChanged()
    {
        if (anchorMin != anchorMax)
            Resized();

        base.ParentChanged();
    }

    internal override void CopyFrom(Place original)
    {
        base.CopyFrom(original);
        if (original is not Box box)
            return;

        (anchorMin, anchorMax, pivot, sizeDelta, hasWidth, hasHeight) = (box.anchorMin, box.anchorMax, box.pivot, box.sizeDelta, box.hasWidth, box.hasHeight);
    }

    /// <summary>Lets the sides that nobody has set fill the parent.</summary>
    internal void StretchUnset() => SetAnchors(
        new Vector2(FollowsWidth ? 0 : anchorMin.X, FollowsHeight ? 0 : anchorMin.Y),
        new Vector2(FollowsWidth ? 1 : anchorMax.X, FollowsHeight ? 1 : anchorMax.Y));

    /// <summary>Hangs it at the left or upper edge along the axes that it is scrolled; along the other it fills the parent unless its size is set.</summary>
    internal void HangAtStart(bool across, bool upright)
    {
        StretchUnset();
        var (min, max) = (anchorMin, anchorMax);
        if (across)
            (min.X, max.X, pivot.X) = (0, 0, 0);

        if (upright)
            (min.Y, max.Y, pivot.Y) = (1, 1, 1);

        SetAnchors(min, max);
        Invalidate();
        InvalidateBelow();
    }

    /// <summary>Ties a cell to the start of a long list. Across it fills the list unless its size is set.</summary>
    internal void HangInList(bool isSideways)
    {
        var (min, max) = (anchorMin, anchorMax);
        if (isSideways)
            (min, max) = (new Vector2(0, FollowsHeight ? 0 : min.Y), new Vector2(0, FollowsHeight ? 1 : max.Y));
        else
            (min, max) = (new Vector2(FollowsWidth ? 0 : min.X, 1), new Vector2(FollowsWidth ? 1 : max.X, 1));

        SetAnchors(min, max);
    }

    /// <summary>Whether the width or the height was set by someone.</summary>
    internal bool IsSet(bool width) => width ? hasWidth : hasHeight;

    /// <summary>Ties it to the parent's upper left corner, as containers do with their rows.</summary>
    internal void Pin()
    {
        if (anchorMin == topLeft && anchorMax == topLeft)
            return;

        anchorMin = anchorMax = topLeft;
        isSized = false;
        Invalidate();
        InvalidateBelow();
    }

    /// <summary>Puts a pinned one so far to the right and down from the parent's upper left corner.</summary>
    internal void PutAt(float right, float down)
    {
        var spot = new Vector3(right + Size.X * pivot.X, -down - Size.Y * (1 - pivot.Y), Spot.Z);
        if (spot == Spot)
            return;

        Spot = spot;
        Invalidate();
    }

    /// <summary>Gives a pinned one its size without asking the container back.</summary>
    internal void Fit(Vector2 cell)
    {
        if (isSized && size == cell)
            return;

        (sizeDelta, size, hasWidth, hasHeight, isSized) = (cell, cell, true, true, true);
        ResizeBelow();
    }

    void SetAnchors(Vector2 min, Vector2 max)
    {
        if (!IsAlive || !IsFinite(min) || !IsFinite(max) || (min == anchorMin && max == anchorMax))
            return;

        var wasStretched = anchorMin != anchorMax;
        (anchorMin, anchorMax) = (min, max);
        if (wasStretched || min != max)
            Resized();

        Invalidate();
    }

    internal void SetSides(float? width, float? height)
    {
        if (!IsAlive || (width is { } x && !float.IsFinite(x)) || (height is { } y && !float.IsFinite(y)))
            return;

        var wanted = new Vector2(width ?? sizeDelta.X, height ?? sizeDelta.Y);
        var isNew = wanted != sizeDelta || (width is not null && !hasWidth) || (height is not null && !hasHeight);
        hasWidth |= width is not null;
        hasHeight |= height is not null;
        sizeDelta = wanted;
        if (isNew)
            Resized();
    }

    /// <summary>Itself, once the container above has put it in its place.</summary>
    Box Arranged()
    {
        Above?.Arrange();
        return this;
    }

    void Arrange()
    {
        if (isArranged)
            return;

        isArranged = true;
        if (Container is { Enabled: true } rows)
            rows.Arrange();
    }

    void Measure()
    {
        size = sizeDelta + Stretch;
        if ((FollowsWidth || FollowsHeight) && FindFilling() is { } filling)
        {
            if (FollowsWidth)
                size.X = filling.MeasureWidth();

            if (FollowsHeight)
                size.Y = filling.MeasureHeight(size.X);
        }

        isSized = true;
    }

    /// <summary>Rows count before a text, and a text before the picture behind it.</summary>
    IFilling? FindFilling() => Container ?? Object.Get<Text>() ?? Object.Get<IFilling>();

    /// <summary>Its size may be another one from now on, and with it whatever was told from it.</summary>
    void Resized()
    {
        if (!isSized)
            return;

        isSized = false;
        ResizeBelow();
        Above?.ChildrenChanged();
    }

    void ResizeBelow()
    {
        if (Container is not null)
            isArranged = false;

        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Place is Box { } box && box.anchorMin != box.anchorMax)
                box.Resized();

            children[i].Place.Invalidate();
        }
    }

    void InvalidateBelow()
    {
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Place.Invalidate();
    }

    static bool IsFinite(Vector2 value) => float.IsFinite(value.X) && float.IsFinite(value.Y);
}

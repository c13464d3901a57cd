using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// How the layout is kept right. Sizes and places are computed when they are read. A change only marks what depends on it, down to what is
/// marked already, since nobody has read that in between.
/// </summary>
public sealed partial class Box
{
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
    internal Box Arranged()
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

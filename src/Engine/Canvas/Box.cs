using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// A rectangle on the canvas. Its anchors are two points of the parent's rectangle (0, 0 bottom left, 1, 1 top right) that it keeps its
/// distance to; its pivot is the point of its own rectangle that stands at its position and that it turns about.
/// </summary>
public sealed class Box(SceneObject thing) : Place(thing)
{
    static readonly Vector2 centre = new(0.5f);

    Vector2 anchorMin = centre, anchorMax = centre, pivot = centre, sizeDelta;
    Vector3 anchoredPosition;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>How much larger it is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(anchoredPosition.X, anchoredPosition.Y);
        set
        {
            if (!IsAlive || !float.IsFinite(value.X) || !float.IsFinite(value.Y))
                return;

            anchoredPosition = new Vector3(value, anchoredPosition.Z);
            Moved();
        }
    }

    public Vector2 Size
    {
        get => sizeDelta + ParentSize * (anchorMax - anchorMin);
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    public override Vector3 LocalPosition
    {
        get => anchoredPosition + new Vector3(AnchorPoint, 0);
        set
        {
            if (!IsAlive || !IsFinite(value))
                return;

            anchoredPosition = value - new Vector3(AnchorPoint, 0);
            Moved();
        }
    }

    Box? Above => Object.Parent?.Place as Box;
    Vector2 ParentSize => Above?.Size ?? Vector2.Zero;

    /// <summary>The point between the anchors, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint => Above is { } above
        ? above.Size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot)
        : Vector2.Zero;

    internal override void CopyFrom(Place original)
    {
        base.CopyFrom(original);
        if (original is not Box box)
            return;

        (anchorMin, anchorMax, pivot, sizeDelta, anchoredPosition) = (box.anchorMin, box.anchorMax, box.pivot, box.sizeDelta, box.anchoredPosition);
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (!IsAlive || !float.IsFinite(value.X) || !float.IsFinite(value.Y))
            return;

        field = value;
        Moved();
    }

    void Moved() => Invalidate();
}

using System.Numerics;

namespace Petalwheel.Engine;

public enum SortingLayer { Default, UI }

/// <summary>
/// Shows something. On the canvas it is drawn in its place in the tree; in the world first by sorting layer and order, then the farther one first.
/// </summary>
public abstract class Visual : Component, IDrawn
{
    public Color Color { get; set; } = Color.White;
    public Look? Look { get; set; }
    public SortingLayer SortingLayer { get; set; }
    public int SortingOrder { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>What it covers in its own space.</summary>
    public virtual Area Bounds => default;

    /// <summary>On the canvas it has an order of its own instead of that of the tree.</summary>
    internal bool IsLifted => SortingLayer != SortingLayer.Default || SortingOrder != 0;

    /// <summary>Where it stands in the list of visuals; -1 while it is not shown.</summary>
    [NotCopied] internal int ListedAt { get; set; } = -1;

    /// <summary>What it stands on together with others.</summary>
    [NotCopied] internal GroundPoint? Ground { get; set; }

    /// <summary>Whether a touch at a point of its own space meets it.</summary>
    protected internal virtual bool IsMetAt(Vector2 point) => Bounds.Contains(point);

    /// <summary>Draws it in its own space; the brush knows where that is.</summary>
    public void Draw(DrawList list, Brush brush)
    {
        if (Color.A <= 0)
            return;

        brush.Source = this;
        brush.Color *= Color;
        brush.Look = Look ?? brush.Look;
        Paint(list, brush);
    }

    /// <summary>It will perhaps be seen soon, at so many pixels a unit of its own space.</summary>
    protected internal virtual void Expect(float scale)
    {
    }

    protected abstract void Paint(DrawList list, in Brush brush);

    protected internal override void OnEnabled() => Loop.Visuals.Add(this);

    protected internal override void OnDisabled() => Loop.Visuals.Remove(this);
}

/// <summary>Everything below this object stands on one point of the ground: it is sorted as one, and carried things stay with their carrier.</summary>
public sealed class GroundPoint : Component;

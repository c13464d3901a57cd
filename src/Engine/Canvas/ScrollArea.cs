using System.Numerics;

namespace Petalwheel.Engine;

public enum ScrollEdge
{
    /// <summary>Can be pulled beyond its ends and springs back.</summary>
    Elastic,
    Clamped,

    /// <summary>Has no ends.</summary>
    Free,
}

/// <summary>A window on something larger that the player moves behind it.</summary>
public sealed class ScrollArea : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>The position, whenever it changes, by finger or by code.</summary>
    public Signal<Vector2> Changed = new();

    /// <summary>What moves. Its parent is the window and clips it.</summary>
    public Box? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollEdge Edge { get; set; }

    /// <summary>It glides on after the finger has left.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>0 is left or bottom, 1 right or top.</summary>
    public Vector2 Position { get; set; }

    void IBeginDrag.OnBeginDrag(Touch touch)
    {
    }

    void IDrag.OnDrag(Touch touch)
    {
    }

    void IEndDrag.OnEndDrag(Touch touch)
    {
    }

    void IScroll.OnScroll(Touch touch)
    {
    }
}

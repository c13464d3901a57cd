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

/// <summary>
/// A window on something larger that the player moves behind it. The content hangs at the start edge, left or top: at (0, 0) it shows its
/// start, and moving it up by y scrolls down by y.
/// </summary>
public sealed class ScrollArea : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float WheelStep = 110;

    readonly Glide across = new(), upright = new();
    [NotCopied] Vector2? reported;

    /// <summary>It has the drag instead, as do all that listen to drags beside it.</summary>
    [NotCopied] ScrollArea? outer;
    [NotCopied] bool isHeld;
    bool isAnchored;

    /// <summary>The position, whenever it really changes, by finger or by code.</summary>
    public Signal<Vector2> Changed = new();

    /// <summary>What moves. Its parent is the window and clips it.</summary>
    public Box? Content
    {
        get;
        set
        {
            field = value;
            isAnchored = false;
        }
    }

    public bool Horizontal
    {
        get;
        set
        {
            field = value;
            isAnchored = false;
        }
    }

    public bool Vertical
    {
        get;
        set
        {
            field = value;
            isAnchored = false;
        }
    } = true;

    public ScrollEdge Edge { get; set; }

    /// <summary>It glides on after the finger has left, and the wheel moves it. One that is turned page by page does neither.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>0 is left or bottom, 1 right or top. What is no number leaves it as it is.</summary>
    public Vector2 Position
    {
        get
        {
            var (offset, range) = (Offset, Range);
            return new Vector2(range.X > 0 ? Math.Clamp(offset.X / range.X, 0, 1) : 0, range.Y > 0 ? 1 - Math.Clamp(offset.Y / range.Y, 0, 1) : 1);
        }
        set
        {
            var (now, range) = (Offset, Range);
            Offset = new Vector2(
                Horizontal && !float.IsNaN(value.X) ? Math.Clamp(value.X, 0, 1) * range.X : now.X,
                Vertical && !float.IsNaN(value.Y) ? (1 - Math.Clamp(value.Y, 0, 1)) * range.Y : now.Y);
        }
    }

    /// <summary>How far it is scrolled from the start, to the right and down.</summary>
    public Vector2 Offset
    {
        get => Anchored() is { } content ? content.AnchoredPosition * new Vector2(-1, 1) : Vector2.Zero;
        set
        {
            across.Stop();
            upright.Stop();
            Show(value);
        }
    }

    /// <summary>How far it can be scrolled.</summary>
    public Vector2 Range => Anchored() is { } content ? Vector2.Max(content.Size - Window!.Size, Vector2.Zero) : Vector2.Zero;

    /// <summary>The rectangle through which the content is seen.</summary>
    public Box? Window => Content.Existing()?.Object.Parent?.Place as Box;

    protected internal override void OnEnabled() => Loop.Canvases.Add(this);

    protected internal override void OnDisabled()
    {
        LetGo();
        across.Stop();
        upright.Stop();
        Loop.Canvases.Remove(this);
    }

    protected internal override void Update()
    {
        var seconds = (float)Clocks.RealStep;
        if (isHeld)
        {
            across.Feel(seconds);
            upright.Feel(seconds);
        }

        if (isHeld || !(across.IsMoving || upright.IsMoving) || Anchored() is null)
            return;

        var (offset, range) = (Offset, Range);
        Show(new Vector2(across.Move(offset.X, range.X, seconds, Edge), upright.Move(offset.Y, range.Y, seconds, Edge)));
    }

    /// <summary>Brings back what code has put out of range, and tells of changes that nobody has told yet.</summary>
    internal void Settle()
    {
        if (Anchored() is null)
            return;

        if (Edge != ScrollEdge.Free && !isHeld)
        {
            var (offset, range) = (Offset, Range);
            var inRange = new Vector2(across.IsMoving ? offset.X : Math.Clamp(offset.X, 0, range.X), upright.IsMoving ? offset.Y : Math.Clamp(offset.Y, 0, range.Y));
            Show(new Vector2(Horizontal ? inRange.X : offset.X, Vertical ? inRange.Y : offset.Y));
        }

        Report();
    }

    void IBeginDrag.OnBeginDrag(Touch touch)
    {
        var way = touch.Position - touch.Start;
        outer = MovesAlong(way) ? null : FindOuter(way);
        if (outer is not null)
        {
            Pointer.Send<IBeginDrag>(outer.Object, touch, static (taker, touch) => taker.OnBeginDrag(touch));
            return;
        }

        if (Anchored() is not { } content)
            return;

        isHeld = true;
        foreach (var tween in Loop.Tweens.Of(content).Concat(Loop.Tweens.Of(this)))
            tween.Kill();

        across.Grip(Offset.X);
        upright.Grip(Offset.Y);
    }

    void IDrag.OnDrag(Touch touch)
    {
        if (outer is not null)
        {
            Pointer.Send<IDrag>(outer.Object, touch, static (taker, touch) => taker.OnDrag(touch));
            return;
        }

        if (!isHeld || Window is not { } window)
            return;

        var way = window.FromStage(touch.Position) - window.FromStage(touch.Position - touch.Movement);

        // Its screen may close under the finger, and shrink to nothing.
        if (!float.IsFinite(way.X + way.Y))
            return;

        var (offset, range, room) = (Offset, Range, window.Size);
        Show(new Vector2(
            Horizontal ? across.Drag(-way.X, range.X, room.X, Edge) : offset.X,
            Vertical ? upright.Drag(way.Y, range.Y, room.Y, Edge) : offset.Y));
    }

    void IEndDrag.OnEndDrag(Touch touch) => LetGo(touch);

    void LetGo(Touch touch = default)
    {
        Pointer.Send<IEndDrag>(outer?.Object, touch, static (taker, touch) => taker.OnEndDrag(touch));
        outer = null;
        if (!isHeld)
            return;

        isHeld = false;
        across.LetGo((float)Clocks.RealStep, Glides);
        upright.LetGo((float)Clocks.RealStep, Glides);
    }

    void IScroll.OnScroll(Touch touch)
    {
        var range = Range;
        if (Glides && Vertical && range.Y > 0)
            upright.Push(-touch.Wheel * WheelStep);
        else if (Glides && Horizontal && range.X > 0)
            across.Push(-touch.Wheel * WheelStep);
        else
            (FindOuter(Vector2.UnitY) as IScroll)?.OnScroll(touch);
    }

    /// <summary>Whether a pull in this direction moves it.</summary>
    bool MovesAlong(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal && Range.X > 0 : Vertical && Range.Y > 0;

    /// <summary>The nearest area around this one that a pull in this direction would move.</summary>
    ScrollArea? FindOuter(Vector2 way)
    {
        for (var area = Object.Parent?.GetAbove<ScrollArea>(); area is not null; area = area.Object.Parent?.GetAbove<ScrollArea>())
        {
            if (area.IsRunning && area.MovesAlong(way))
                return area;
        }

        return null;
    }

    void Show(Vector2 offset)
    {
        if (Anchored() is not { } content || offset == Offset)
            return;

        reported ??= Position;
        content.AnchoredPosition = new Vector2(-offset.X, offset.Y);
        Report();
    }

    void Report()
    {
        var position = Position;
        if (position == reported)
            return;

        var isFirst = reported is null;
        reported = position;
        if (!isFirst)
            Changed.Raise(position);
    }

    /// <summary>The content, tied to the start edge.</summary>
    internal Box? Anchored()
    {
        if (Content is not { IsAlive: true } content || Window is not { } window)
            return null;

        if (isAnchored)
            return content;

        isAnchored = true;
        if (window != Box)
            window.StretchUnset();

        content.HangAtStart(Horizontal, Vertical);
        return content;
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Something to see on the canvas that fills its rectangle and can catch touches. Derive from it to draw shapes of your own.</summary>
public abstract class Graphic : Visual
{
    bool? takesTouches;

    /// <summary>
    /// A touch on it goes no further down, also when nothing of it can be seen. Unless written, it does so when something on its object listens to the pointer.
    /// </summary>
    public bool TakesTouches
    {
        get => takesTouches ?? Object.Get<IPointerKind>() is not null;
        set => takesTouches = value;
    }

    public override Area Bounds => Box.Area;

    /// <summary>Whether a touch at a point of its own space meets it.</summary>
    protected internal virtual bool IsMetAt(Vector2 point) => Bounds.Contains(point);

    /// <summary>The canvas draws it in its turn.</summary>
    protected internal override void OnEnabled()
    {
    }

    protected internal override void OnDisabled()
    {
    }
}

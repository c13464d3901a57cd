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

    /// <summary>Draws it in its own space, where the pivot is the origin.</summary>
    protected abstract void Fill(DrawList list, in Brush brush);

    protected sealed override void Paint(DrawList list, in Brush brush)
    {
        if (Bounds.IsEmpty)
            return;

        if (Get<Shadow>() is { IsRunning: true } shadow)
            DropShadow(list, brush, shadow);

        var first = list.Vertices.Length;
        Fill(list, brush);
        var parts = Object.Components;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is VertexEffect { IsRunning: true } effect)
                effect.Edit(list.CornersFrom(first), brush.Place);
        }
    }

    private protected virtual void DropShadow(DrawList list, in Brush brush, Shadow shadow) =>
        Fill(list, brush.Moved(shadow.Offset) with { Color = shadow.Color.WithAlpha(shadow.Color.A * brush.Color.A), Look = null });

    /// <summary>The canvas draws it in its turn.</summary>
    protected internal override void OnEnabled()
    {
    }

    protected internal override void OnDisabled()
    {
    }
}

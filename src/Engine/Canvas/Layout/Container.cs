using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Lays out the children of its object and ties each to the upper left corner. Children that are switched off are left out; scale and turn
/// do not count. Switched off itself, it leaves everything where it is.
/// </summary>
public abstract class Container : Component, IFilling
{
    /// <summary>Kept free along the four sides.</summary>
    public Borders Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children gather when there is room left: 0, 0 lower left to 1, 1 upper right.</summary>
    public Vector2 Align { get; set => Change(ref field, value); } = new(0.5f);

    public abstract float MeasureWidth();

    public abstract float MeasureHeight(float width);

    internal abstract void Arrange();

    private protected float InnerWidth => Box.Size.X - Padding.Left - Padding.Right;
    private protected float InnerHeight => Box.Size.Y - Padding.Top - Padding.Bottom;

    /// <summary>The next child from this number on that takes part, tied to the corner.</summary>
    private protected Box? Next(ref int child)
    {
        var children = Object.Children;
        while (child < children.Count)
        {
            var thing = children[child++];
            if (!thing.IsAlive || !thing.Active || thing.Place is not Box box)
                continue;

            box.Pin();
            return box;
        }

        return null;
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        if (Object is { IsOnCanvas: true } thing)
            thing.Box.ChildrenChanged();
    }
}

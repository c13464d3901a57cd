/*
 * Stacks the participating children from the top down; both measuring and arranging walk them
 * through Next, which pins each one before its size is read.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Children one below the other.</summary>
public sealed class Column : Container
{
    /// <summary>Between two neighbours.</summary>
    public float Gap { get; set => Change(ref field, value); }

    public override float MeasureWidth() => Padding.Left + Padding.Right + Measure().X;

    public override float MeasureHeight(float width) => Padding.Top + Padding.Bottom + Measure().Y;

    internal override void Arrange()
    {
        var (width, free) = (InnerWidth, InnerHeight - Measure().Y);
        // Counted downwards, so Align.Y 1 starts at the top; children taller than the room make
        // free negative.
        var y = Padding.Top + free * (1 - Align.Y);
        for (var i = 0; Next(ref i) is { } child;)
        {
            child.PutAt(Padding.Left + (width - child.Size.X) * Align.X, y);
            y += child.Size.Y + Gap;
        }
    }

    Vector2 Measure()
    {
        // Starts one gap short because each child adds one: three of height 10 with Gap 5 give 40.
        var sum = new Vector2(0, -Gap);
        for (var i = 0; Next(ref i) is { } child;)
            sum = new Vector2(MathF.Max(sum.X, child.Size.X), sum.Y + child.Size.Y + Gap);

        return Vector2.Max(sum, Vector2.Zero);
    }
}

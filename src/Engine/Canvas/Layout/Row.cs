/*
 * Places children side by side at their present sizes; Measure gives both the reported size and
 * the free width that Arrange shares out.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Children side by side, from left to right.</summary>
public sealed class Row : Container
{
    /// <summary>Between two neighbours.</summary>
    public float Gap { get; set => Change(ref field, value); }

    public override float MeasureWidth() => Padding.Left + Padding.Right + Measure().X;

    public override float MeasureHeight(float width) => Padding.Top + Padding.Bottom + Measure().Y;

    internal override void Arrange()
    {
        var (free, height) = (InnerWidth - Measure().X, InnerHeight);
        var x = Padding.Left + free * Align.X;
        for (var i = 0; Next(ref i) is { } child;)
        {
            // Align.Y 1 puts the child at the top, 0 at the bottom.
            child.PutAt(x, Padding.Top + (height - child.Size.Y) * (1 - Align.Y));
            x += child.Size.X + Gap;
        }
    }

    Vector2 Measure()
    {
        // Makes up for the gap added after the last child: widths 30 and 50 with Gap 10 give -10 +
        // 40 + 60 = 90.
        var sum = new Vector2(-Gap, 0);
        for (var i = 0; Next(ref i) is { } child;)
            sum = new Vector2(sum.X + child.Size.X + Gap, MathF.Max(sum.Y, child.Size.Y));

        // Without children, -Gap would remain.
        return Vector2.Max(sum, Vector2.Zero);
    }
}

using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Dims everything but one thing, which alone can be reached.</summary>
public sealed class RectMask : Graphic, ITouchFilter
{
    [NotCopied] Box? target;

    public RectMask() => TakesTouches = true;

    /// <summary>The hole is only to be seen through.</summary>
    public bool IsRaycast { get; set; }

    /// <summary>Of the corners of the hole.</summary>
    public float Radius { get; set; }

    /// <summary>Cuts the hole around a thing; none closes it.</summary>
    public void SetTarget(Box? target) => this.target = target;

    public bool Catches(Vector2 stagePoint) => IsRaycast || !target.Exists() || !target.Covers(stagePoint);

    protected override void Fill(DrawList list, in Brush brush)
    {
        var whole = Bounds;
        if (!target.Exists())
        {
            list.Fill(brush, whole);
            return;
        }

        list.ClipIn(brush, target.BoundsIn(Box), Radius, hole: true);
        list.Fill(brush, whole);
        list.ClipOut();
    }
}

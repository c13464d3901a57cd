using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Dims everything but one thing, which alone can be reached.</summary>
public sealed class RectMask : Graphic, ITouchFilter
{
    [NotCopied] Box? _target;

    public RectMask() => TakesTouches = true;

    /// <summary>The hole is only to be seen through.</summary>
    public bool IsRaycast { get; set; }

    /// <summary>Of the corners of the hole.</summary>
    public float Radius { get; set; }

    /// <summary>Cuts the hole around a thing; none closes it.</summary>
    public void SetTarget(Box? target) => _target = target;

    public bool Catches(Vector2 stagePoint) => IsRaycast || !_target.Exists() || !_target.Covers(stagePoint);

    protected override void Fill(DrawList list, in Brush brush)
    {
        var whole = Bounds;
        if (!_target.Exists())
        {
            list.Fill(brush, whole);
            return;
        }

        list.ClipIn(brush, _target.BoundsIn(Box), Radius, hole: true);
        list.Fill(brush, whole);
        list.ClipOut();
    }
}

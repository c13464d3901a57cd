using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Dims everything but one thing, which alone can be reached.</summary>
public sealed class RectMask : Graphic, ITouchFilter
{
    /// <summary>The dim reaches so far over the edge of the hole that no light shines between.</summary>
    const float Overlap = 0.05f;

    [NotCopied] Box? _target;

    /// <summary>The hole is only to be seen through.</summary>
    public bool IsRaycast { get; set; }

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

        var hole = _target.BoundsIn(Box).Grown(-Overlap);
        list.Fill(brush, whole with { Bottom = hole.Top });
        list.Fill(brush, whole with { Top = hole.Bottom });
        list.Fill(brush, new Area(whole.Left, hole.Bottom, hole.Left, hole.Top));
        list.Fill(brush, new Area(hole.Right, hole.Bottom, whole.Right, hole.Top));
    }
}

using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Catches touches everywhere around its rectangle and lets those inside through.</summary>
public sealed class HoleMask : Graphic, ITouchFilter
{
    public HoleMask() => TakesTouches = true;

    public bool Catches(Vector2 stagePoint) => !Box.Covers(stagePoint);

    protected override bool IsMetAt(Vector2 point) => !Bounds.Contains(point);

    protected override void Fill(DrawList list, in Brush brush)
    {
    }
}

using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>What covers a locked board leaves the wheel free, which knows itself when it can draw.</summary>
public sealed class WheelGap : Component, ITouchFilter
{
    public SceneObject wheel = null!;

    public bool Catches(Vector2 stagePoint) => !wheel.Box.Covers(stagePoint);
}

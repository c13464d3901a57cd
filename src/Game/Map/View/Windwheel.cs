using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Turns round in the wind, always at the same pace.</summary>
public sealed class Windwheel : Component
{
    public float SecondsPerTurn = 16;

    [NotCopied] float angle;

    protected override void Update()
    {
        angle = (angle - 360 * (float)Clocks.GameStep / SecondsPerTurn) % 360;
        Place.LocalTurn = new Vector3(0, 0, angle);
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A shadow of the picture or text on its object; without one it does nothing.</summary>
public sealed class Shadow : Component
{
    public Vector2 Offset { get; set; } = new(5, -5);
    public Color Color { get; set; } = new(0, 0, 0, 0.5f);
}

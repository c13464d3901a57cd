using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The root of a tree of rectangles that is as large as the stage. In the world it stands around the origin, scaled down.</summary>
public sealed class Canvas : Component
{
    /// <summary>Measured in the window's real pixels instead of stage units, and above everything else.</summary>
    public bool InPixels { get; set; }
}

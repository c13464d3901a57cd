using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Carries a camera and has a mind of its own about where that looks, so that others ask it instead of moving the camera.</summary>
public interface ICameraRig
{
    /// <summary>The point of the world in the middle of the view.</summary>
    Vector3 Target { get; set; }

    /// <summary>Half the height of what is seen.</summary>
    float Size { get; set; }
}

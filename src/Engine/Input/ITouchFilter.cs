using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Decides for the graphic on its object where it catches touches, so that it can have holes.</summary>
public interface ITouchFilter
{
    bool Catches(Vector2 stagePoint);
}

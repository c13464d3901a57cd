using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>What fingers do on the map.</summary>
/// <param name="Picked">The object of the world under the finger.</param>
/// <param name="Position">On the stage.</param>
/// <param name="Change">Of the position, since the last gesture of this finger.</param>
/// <param name="PinchChange">Of the distance between two fingers.</param>
/// <param name="Touches">Fingers on the map.</param>
public readonly record struct Gesture(SceneObject? Picked, Vector2 Position, Vector2 Change = default, float PinchChange = 0, int Touches = 0);

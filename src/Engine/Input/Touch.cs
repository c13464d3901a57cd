using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>What a pointer does at a moment: a finger, or the mouse with its left button.</summary>
/// <param name="Position">On the stage.</param>
/// <param name="Start">Where it went down.</param>
/// <param name="Movement">Since the last event of this pointer.</param>
/// <param name="Pointer">0 is the mouse or the first finger.</param>
/// <param name="Clicks">1, or 2 for the second click of a quick pair.</param>
/// <param name="Pressed">The graphic's object on which it went down.</param>
/// <param name="Over">The object that it is over now.</param>
/// <param name="Wheel">Notches, upwards positive.</param>
public readonly record struct Touch(
    Vector2 Position = default, Vector2 Start = default, Vector2 Movement = default, int Pointer = 0, int Clicks = 0,
    SceneObject? Pressed = null, SceneObject? Over = null, float Wheel = 0);

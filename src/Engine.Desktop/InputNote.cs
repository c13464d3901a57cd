using System.Numerics;
using Raylib_cs;

namespace Petalwheel.Engine.Desktop;

enum InputKind { Moved, Pressed, Released, Wheel, KeyDown, KeyUp, Character }

/// <summary>One thing the player did, in the order in which it happened. Places are stage units.</summary>
readonly record struct InputNote(InputKind Kind, Vector2 Place = default, int Button = 0, float Wheel = 0, KeyboardKey Key = default, int Character = 0);

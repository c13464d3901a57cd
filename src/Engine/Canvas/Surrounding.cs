using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>What lies around a part of the tree and changes how all of it is seen: a clip, a fade, a pressed or greyed button.</summary>
/// <param name="Parent">The number of the next one around it; -1 for none.</param>
/// <param name="Thing">Where it lies.</param>
/// <param name="Source">The component that causes it.</param>
/// <param name="IsHidden">Nothing inside can be seen, but touches are caught.</param>
/// <param name="Shift">Moves what is inside on the stage.</param>
/// <param name="Seen">What all clips around it leave of the window, in stage units.</param>
readonly record struct Surrounding(int Parent, int Depth, SceneObject Thing, Component Source, bool IsHidden, Matrix3x2 Shift, Look? Look, Area Seen)
{
    /// <summary>Shows only what lies inside the rectangle.</summary>
    public bool IsClip => Source is ClipBox or ScrollArea;

    /// <summary>Fades a single picture or text, which can do that by itself.</summary>
    public bool IsForOne { get; init; }
}

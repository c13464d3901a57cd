using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A piece of the ground that people can walk on, or one that stands in their way.</summary>
public sealed class GroundShape : Component
{
    /// <summary>Corners in its own space: to the right, and away from the viewer.</summary>
    public Vector2[] Outline { get; set; } = [];

    /// <summary>Furniture, a wall, a pond.</summary>
    public bool Blocks { get; set; }

    protected internal override void OnEnabled() => Loop.Ground.Add(this);

    protected internal override void OnDisabled() => Loop.Ground.Remove(this);

    internal void CopyCorners(List<Vector2> corners)
    {
        corners.Clear();
        foreach (var corner in Outline)
        {
            var world = Place.ToWorldPoint(new Vector3(corner.X, 0, corner.Y));
            corners.Add(new Vector2(world.X, world.Z));
        }
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Stands at the root of a figure that can be dressed, and knows its bones by their names. Places are told as in the drawings: from the upper left corner of their canvas.</summary>
public sealed class Skeleton : Component
{
    [NotCopied] readonly Dictionary<string, Bone> bones = [];

    public Vector2 Canvas { get; set; } = new(400, 860);

    /// <summary>The point that stands at the object's place.</summary>
    public Vector2 Origin { get; set; } = new(200, 842);

    public IReadOnlyDictionary<string, Bone> Bones
    {
        get
        {
            if (bones.Count == 0)
                Object.GetAllBelow<Bone>().ForEach(bone => bones.TryAdd(bone.Object.Name, bone));

            return bones;
        }
    }

    public Bone? Find(string name) => Bones.GetValueOrDefault(name);
}

/// <summary>A joint. Turning or moving its object bends all sheets that are bound to it, and takes along what hangs below it.</summary>
public sealed class Bone : Component
{
    public Vector2 Joint { get; set; }

    /// <summary>Where the limb lies, seen from the joint.</summary>
    public Vector2 Along { get; set; } = Vector2.UnitY;

    /// <summary>How far before and behind the joint a sheet bends.</summary>
    public float Soft { get; set; } = 16;

    /// <summary>Degrees that it swings by itself, on top of its turn.</summary>
    [NotCopied] public float Swing { get; internal set; }

    /// <summary>Where it stands when nothing moves it, seen from the bone above.</summary>
    internal Vector3 Rest { get; private set; }

    /// <summary>Radians, against the clock as it is seen.</summary>
    internal float Angle => 2 * MathF.Atan2(Place.LocalRotation.Z, Place.LocalRotation.W) + Swing * MathF.PI / 180;

    /// <summary>How far it has moved, in canvas units.</summary>
    internal Vector2 Shift
    {
        get
        {
            var way = (Place.LocalPosition - Rest) * Visuals.PictureUnits;
            return new Vector2(way.X, -way.Y);
        }
    }

    /// <summary>Nothing before the joint, half at it, all beyond.</summary>
    internal float WeightAt(Vector2 point)
    {
        var beyond = Math.Clamp(0.5f + Vector2.Dot(point - Joint, Vector2.Normalize(Along)) / (2 * Soft), 0, 1);
        return beyond * beyond * (3 - 2 * beyond);
    }

    protected internal override void OnCreated()
    {
        var from = Object.Parent?.Get<Bone>()?.Joint ?? Object.GetAbove<Skeleton>()?.Origin ?? default;
        Rest = new Vector3(Joint.X - from.X, from.Y - Joint.Y, 0) / Visuals.PictureUnits;
        Place.LocalPosition = Rest;
    }
}

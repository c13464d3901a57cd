using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Where an object stands: x right, y up, z away from the viewer. Turns are degrees about x, y and z, applied z first, then x, then y;
/// they read as they were written.
/// </summary>
public class Place(SceneObject thing) : EngineObject, IPlaced, IStepped
{
    const float Radian = MathF.PI / 180;

    Vector3 localTurn, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 toWorld, fromWorld;
    bool isCurrent, isInverseCurrent;
    long firstFrame, movedInFrame;
    BetweenSteps.Track? track;

    public SceneObject Object => thing;
    Place IPlaced.Place => this;
    public Place? Parent => thing.Parent?.Place;

    public virtual Vector3 LocalPosition
    {
        get => Spot;
        set => MoveTo(value);
    }

    public Vector3 LocalTurn
    {
        get => localTurn;
        set
        {
            if (!IsAlive || !IsFinite(value))
                return;

            localTurn = value;
            localRotation = Quaternion.CreateFromYawPitchRoll(value.Y * Radian, value.X * Radian, value.Z * Radian);
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (!IsAlive)
                return;

            localRotation = Quaternion.Normalize(value);
            localTurn = ToTurn(localRotation);
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (!IsAlive || !IsFinite(value))
                return;

            localScale = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? Vector3.Transform(value, parent.FromWorld) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * localRotation : localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>Degrees in the world.</summary>
    public Vector3 Turn
    {
        get => Parent is null ? localTurn : ToTurn(Rotation);
        set => Rotation = Quaternion.CreateFromYawPitchRoll(value.Y * Radian, value.X * Radian, value.Z * Radian);
    }

    /// <summary>All scales from the root on, multiplied.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * localScale : localScale;

    /// <summary>From this object's own space into the world.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            if (isCurrent)
                return toWorld;

            var now = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation) * Matrix4x4.CreateTranslation(LocalPosition);
            if (Parent is { } parent)
                now *= parent.ToWorld;

            isCurrent = true;
            if (now == toWorld)
                return toWorld;

            toWorld = now;
            isInverseCurrent = false;
            var frame = thing.Loop.Clocks.FrameNumber;
            if (firstFrame == 0)
                firstFrame = frame;

            // Until it is seen for the first time it is only being put up.
            movedInFrame = frame == firstFrame ? 0 : frame;
            return toWorld;
        }
    }

    /// <summary>It stands where it stood in the last frame.</summary>
    public bool Rests => isCurrent && movedInFrame < thing.Loop.Clocks.FrameNumber;

    public Matrix4x4 FromWorld
    {
        get
        {
            var there = ToWorld;
            if (!isInverseCurrent)
                isInverseCurrent = Matrix4x4.Invert(there, out fromWorld);

            return fromWorld;
        }
    }

    /// <summary>The position that is kept and moved: from the parent, or on the canvas from the anchors.</summary>
    private protected Vector3 Spot { get; set; }

    /// <summary>Place, turn and scale in the world, to be kept while the object changes its parent.</summary>
    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) World
    {
        get => (Position, Rotation, WorldScale);
        set
        {
            Rotation = value.Rotation;
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Divide(value.Scale.X, above.X), Divide(value.Scale.Y, above.Y), Divide(value.Scale.Z, above.Z));
            Position = value.Position;
        }
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 FromWorldPoint(Vector3 world) => Vector3.Transform(world, FromWorld);

    internal void Die() => IsAlive = false;

    void IStepped.ShowAt(Vector3 position) => ShowAt(position);

    void IStepped.LoseTrack() => track = null;

    internal virtual void ParentChanged() => Invalidate();

    /// <summary>A child came, went, or was switched on or off.</summary>
    internal virtual void ChildrenChanged()
    {
    }

    internal virtual void CopyFrom(Place original)
    {
        Spot = original.Spot;
        localTurn = original.localTurn;
        localRotation = original.localRotation;
        localScale = original.localScale;
    }

    /// <summary>A component of the object came or went.</summary>
    internal virtual void PartChanged(Component part)
    {
    }

    /// <summary>A component of the object is about to be switched on or off.</summary>
    internal virtual void PartSwitching(Component part)
    {
    }

    private protected void MoveTo(Vector3 spot)
    {
        if (!IsAlive || !IsFinite(spot))
            return;

        if (thing.Loop.IsInFixedStep)
            (track ??= thing.Loop.Between.Follow(this, Spot)).To = spot;
        else
            track = thing.Loop.Between.Forget(track);

        ShowAt(spot);
    }

    void ShowAt(Vector3 spot)
    {
        Spot = spot;
        Invalidate();
    }

    internal void Invalidate()
    {
        if (!isCurrent)
            return;

        isCurrent = false;
        var children = thing.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Place.Invalidate();
    }

    private protected static bool IsFinite(Vector3 value) => float.IsFinite(value.X) && float.IsFinite(value.Y) && float.IsFinite(value.Z);

    static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    static Vector3 ToTurn(Quaternion turn)
    {
        var m = Matrix4x4.CreateFromQuaternion(turn);
        var sine = Math.Clamp(-m.M32, -1, 1);
        var x = MathF.Asin(sine);
        var (y, z) = MathF.Abs(sine) < 0.99999f
            ? (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22))
            : (MathF.Atan2(-m.M13, m.M11), 0);

        return new Vector3(x, y, z) / Radian;
    }
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Looks at the world without perspective. What it sees fills the stage, or a sheet of its own. A turn about x makes it look down.
/// </summary>
public sealed class ViewCamera : Component, IStepped
{
    float size = 5;
    [NotCopied] BetweenSteps.Track? track;

    /// <summary>Cameras with a lower depth draw first.</summary>
    public int Depth
    {
        get;
        set
        {
            field = value;
            if (!IsRunning)
                return;

            Loop.Visuals.Remove(this);
            Loop.Visuals.Add(this);
        }
    }

    /// <summary>One bit for each render layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Changes the colours of everything it sees that has no look of its own.</summary>
    public Look? Grade { get; set; }

    /// <summary>Where the picture goes instead of the stage.</summary>
    public RenderSheet? Sheet { get; set; }

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float Size
    {
        get => size;
        set
        {
            if (!IsAlive || !(value > 0) || !float.IsFinite(value))
                return;

            if (Loop.IsInFixedStep)
                (track ??= Loop.Between.Follow(this, new Vector3(size))).To = new Vector3(value);
            else
                track = Loop.Between.Forget(track);

            size = value;
        }
    }

    /// <summary>In stage units, or in the pixels of its sheet.</summary>
    public Vector2 PixelSize => Sheet is null ? Loop.Stage.Size : new Vector2(Sheet.Width, Sheet.Height);

    /// <summary>The same with what the window shows beside the stage.</summary>
    public Area SeenArea => Sheet is null ? Loop.Stage.Window : new Area(0, 0, Sheet.Width, Sheet.Height);

    /// <summary>How many of these a world unit covers.</summary>
    public float PixelsPerWorldUnit => PixelSize.Y / (2 * Size);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Place.Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Place.Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Place.Rotation);

    /// <summary>Where a point of the world is seen.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world - Place.Position, Quaternion.Conjugate(Place.Rotation));
        return new Vector2(seen.X, seen.Y) * PixelsPerWorldUnit + PixelSize / 2;
    }

    /// <summary>The point of the world that is seen there, at a distance from the camera.</summary>
    public Vector3 ToWorld(Vector2 screen, float distance = 0)
    {
        var flat = (screen - PixelSize / 2) / PixelsPerWorldUnit;
        return Place.Position + Vector3.Transform(new Vector3(flat, distance), Place.Rotation);
    }

    /// <summary>The point of the ground (or of a plane above it) that is seen there.</summary>
    public Vector3 ToGround(Vector2 screen, float height = 0)
    {
        var (start, forward) = (ToWorld(screen), Forward);
        return MathF.Abs(forward.Y) < 1e-5f ? start : start + forward * ((height - start.Y) / forward.Y);
    }

    /// <summary>
    /// From an object's own space to the screen, as if it were a card that faces the camera: its height and turns to the side are kept, and seen from behind it is mirrored.
    /// </summary>
    public Matrix3x2 ToCard(Place place)
    {
        var world = place.ToWorld;
        var at = ToScreen(world.Translation);
        var scale = PixelsPerWorldUnit;
        var up = new Vector2(world.M21, world.M22);
        var (width, height) = (new Vector3(world.M11, world.M12, world.M13).Length(), new Vector3(world.M21, world.M22, world.M23).Length());
        if (up.LengthSquared() < 1e-8f)
            return new Matrix3x2(width * scale, 0, 0, height * scale, at.X, at.Y);

        up = Vector2.Normalize(up);
        var side = IsSeenFromBehind(world) ? -width : width;
        return new Matrix3x2(up.Y * side * scale, -up.X * side * scale, up.X * height * scale, up.Y * height * scale, at.X, at.Y);
    }

    /// <summary>Such a card is mirrored.</summary>
    internal static bool IsSeenFromBehind(in Matrix4x4 world) => world.M11 * world.M22 - world.M12 * world.M21 < 0;

    /// <summary>Takes a picture of what it sees now, in the pixels of its size.</summary>
    public Photo Photograph()
    {
        var size = PixelSize;
        return Photo.Take(Loop, (int)size.X, (int)size.Y, list => Loop.Visuals.Draw(list, this));
    }

    void IStepped.ShowAt(Vector3 value) => size = value.X;

    void IStepped.LoseTrack() => track = null;

    protected internal override void OnEnabled() => Loop.Visuals.Add(this);

    protected internal override void OnDisabled() => Loop.Visuals.Remove(this);
}

using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Leads the view to where this item stands, and nearer or farther. The actor is the camera, what carries it, or nobody: then it is the main camera that moves.
/// </summary>
public sealed class CameraShot : Passage
{
    /// <summary>Half the height of what is seen then; none leaves it.</summary>
    public float? viewSize;

    [NotCopied] ICameraRig? rig;
    [NotCopied] (Vector3 Target, float Size) start;

    protected override void Begin()
    {
        rig = FindRig();
        start = rig is null ? default : (rig.Target, rig.Size);
    }

    protected override void Show(float share)
    {
        if (rig is null)
            return;

        rig.Target = Vector3.Lerp(start.Target, Place.Position, share);
        if (viewSize is { } wanted)
            rig.Size = start.Size + (wanted - start.Size) * share;
    }

    ICameraRig? FindRig()
    {
        var carrier = Group.actor.Existing();
        if ((carrier is null ? Loop.Visuals.MainCamera?.Object.GetAbove<ICameraRig>() : carrier.GetBelow<ICameraRig>()) is { } found)
            return found;

        var camera = carrier is null ? Loop.Visuals.MainCamera : carrier.GetBelow<ViewCamera>();
        if (camera is not null)
            return new PlainRig((carrier ?? camera.Object).Place, camera);

        Log.Warning($"{this} finds no camera.");
        return null;
    }

    sealed class PlainRig(Place carrier, ViewCamera camera) : ICameraRig
    {
        public Vector3 Target { get => carrier.Position; set => carrier.Position = value; }
        public float Size { get => camera.Size; set => camera.Size = value; }
    }
}

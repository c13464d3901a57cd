using System.Numerics;

namespace Petalwheel.DevTools;

/// <summary>Tells what lies under the right mouse button, and where that is.</summary>
public sealed class Test_hit : Component
{
    /// <summary>With all that it belongs to; empty over the bare ground.</summary>
    public string Thing { get; private set; } = "";

    /// <summary>On the ground.</summary>
    public Vector3 Position { get; private set; }

    protected override void Update()
    {
        if (!Loop.Pointer.RightWentDown || MapManager.Camera is not { } camera)
            return;

        Position = camera.ToGround(Loop.Pointer.Position);
        Thing = Loop.Touchables.At(Loop.Pointer.Position)?.Object.Path ?? "";
        if (Thing != "")
            Log.Info(Thing);
    }
}

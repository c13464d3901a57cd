using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A flat figure that lives in the world: it always faces the viewer, mirrored when its object looks to the left.</summary>
public sealed class SideView : Component
{
    bool looksLeft;

    /// <summary>Whether a figure must be mirrored that was drawn looking to the right.</summary>
    /// <param name="looksLeft">Where it looked before; that stays while it looks towards the viewer or away.</param>
    internal static bool IsMirrored(Place thing, Place figure, ref bool looksLeft)
    {
        const float leastSideways = 0.1f;
        if (thing.Object.Loop.Visuals.MainCamera is { } camera
            && Vector3.Dot(Vector3.Transform(Vector3.UnitZ, thing.Rotation), camera.Right) is var sideways && MathF.Abs(sideways) > leastSideways)
            looksLeft = sideways < 0;

        return looksLeft != ViewCamera.IsSeenFromBehind(figure.ToWorld);
    }

    protected internal override void UpdateLate()
    {
        if (Object.GetBelow<SheetFigure>() is { } figure)
            figure.FlipX = IsMirrored(Place, figure.Place, ref looksLeft);
    }
}

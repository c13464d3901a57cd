using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Signs that hang over places of the villa.</summary>
static class VillaSign
{
    /// <summary>So near to the top and the sides of the screen stand counters and buttons: a sign goes away before it comes under them.</summary>
    const float Hidden = 110, Whole = 160;

    public static void HangOver(this Box sign, Vector3 place)
    {
        if (MapManager.Camera is not { } camera)
            return;

        var screen = sign.Object.Parent!.Box;
        var (at, area) = (screen.FromStage(camera.ToScreen(place)), screen.Area);
        var inside = Math.Min(area.Top - at.Y, Math.Min(at.X - area.Left, area.Right - at.X));
        (sign.AnchoredPosition, sign.Object.Place.LocalScale) = (at, new Vector3(Math.Clamp((inside - Hidden) / (Whole - Hidden), 0, 1)));
    }
}

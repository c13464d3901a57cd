using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Signs that hang over places of the villa.</summary>
static class VillaSign
{
    /// <summary>So near to the top of the screen and the sides of the window stand counters and buttons: a sign goes away before it comes under them.</summary>
    const float Hidden = 110, Whole = 160;

    /// <summary>So high reach the large buttons along the lower edge: a sign stays above them while its place is behind them.</summary>
    const float Lowest = 220;

    /// <summary>What is smaller than this part of its size cannot be read.</summary>
    const float Smallest = 0.4f;

    public static void HangOver(this Box sign, Vector3 place)
    {
        if (MapManager.Camera is not { } camera)
            return;

        var screen = sign.Object.Parent!.Box;
        var (at, area) = (screen.FromStage(camera.ToScreen(place)), screen.Area);
        var beside = sign.Object.Loop.Stage.Window.Right - sign.Object.Loop.Stage.Size.X;
        var inside = Math.Min(Math.Min(area.Top - at.Y, at.Y - area.Bottom + Hidden), Math.Min(at.X - area.Left, area.Right - at.X) + beside);
        var scale = Math.Min(1, (inside - Hidden) / (Whole - Hidden));
        (sign.AnchoredPosition, sign.Object.Place.LocalScale) = (at with { Y = Math.Max(at.Y, area.Bottom + Lowest) }, new Vector3(scale < Smallest ? 0 : scale));
    }
}

namespace Petalwheel.Ui;

/// <summary>The villa fills the whole window. Where a page covers it, and in levels, what is shown goes on at both sides of the stage.</summary>
public sealed class WindowSides : Component
{
    const float Seconds = 0.25f;

    [Bind] StageSides sides = null!;

    protected override void Update()
    {
        var step = (float)Clocks.RealStep / Seconds;
        sides.Alpha = Loop.Visuals.MainCamera is null ? 1 : Math.Clamp(sides.Alpha + (UIManager.Instance.IsVillaCovered ? step : -step), 0, 1);
    }
}

namespace Petalwheel.DevTools;

/// <summary>Tells on its text how many frames there were in each second, twice a second.</summary>
public sealed class FPSComponent : Component
{
    const double UpdateShowDeltaTime = 0.5;

    [Bind] Text fpsText = null!;

    double lastUpdateShowTime;
    int frameUpdate;

    protected override void Update()
    {
        frameUpdate++;
        var passed = Loop.Clocks.Real - lastUpdateShowTime;
        if (passed < UpdateShowDeltaTime)
            return;

        fpsText.Value = $"{frameUpdate / passed:0}";
        (lastUpdateShowTime, frameUpdate) = (Loop.Clocks.Real, 0);
    }
}

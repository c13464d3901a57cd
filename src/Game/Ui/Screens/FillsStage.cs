namespace Petalwheel.Ui;

/// <summary>Its object hides the villa, which stays there behind it: a film, a card between two scenes.</summary>
public sealed class FillsStage : Component
{
    protected override void OnEnabled() => Count(1);

    protected override void OnDisabled() => Count(-1);

    static void Count(int more)
    {
        if (UIManager.Instance is { } screens)
            screens.CoverCount += more;
    }
}

namespace Petalwheel.Ui;

/// <summary>Stands at the left or right edge of the window instead of the stage's, whichever is nearer.</summary>
public sealed class AtWindowSide : Component
{
    [NotCopied] int fitted = -1;

    protected override void OnEnabled() => Fit();

    protected override void Update() => Fit();

    void Fit()
    {
        if (fitted == Loop.Stage.Version)
            return;

        fitted = Loop.Stage.Version;
        var edge = (Box.AnchorMin.X < 0.5f ? Loop.Stage.Window.Left : Loop.Stage.Window.Right) / Loop.Stage.Size.X;
        (Box.AnchorMin, Box.AnchorMax) = (Box.AnchorMin with { X = edge }, Box.AnchorMax with { X = edge });
    }
}

namespace Petalwheel.Ui;

/// <summary>A panel is as high as the list in it needs: at least this, and at most as its template says.</summary>
public sealed class FitsContent : Component
{
    public float least = 460;

    [NotCopied] ScrollArea area = null!;
    [NotCopied] float most;

    protected override void OnCreated() => (area, most) = (Object.GetBelow<ScrollArea>()!, Box.Height);

    protected override void OnEnabled() => Fit();

    protected override void UpdateLate() => Fit();

    void Fit()
    {
        if (area is not { Content: { } content, Window: { } window })
            return;

        var height = Math.Clamp(Box.Height - window.Height + content.Height, least, most);
        if (MathF.Abs(height - Box.Height) > 1)
            Box.Height = height;
    }
}

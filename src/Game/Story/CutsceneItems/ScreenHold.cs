namespace Petalwheel.Story;

/// <summary>
/// Opens a screen and holds the cutscene until that screen has closed. Each hold counts for itself, so the last screen to close lets the cutscene go on.
/// A screen that does not open holds nothing.
/// </summary>
public abstract class ScreenHold : TimelineItem
{
    [NotCopied] BaseUI? baseUI;

    /// <summary>What it opens, or nothing.</summary>
    protected abstract BaseUI? Open();

    protected sealed override void Trigger()
    {
        if (UIManager.Instance is null || Open() is not { } screen)
            return;

        baseUI = screen;
        screen.closedEvent += () => Release(screen);
        Timeline?.Pause();
    }

    /// <summary>The cutscene is over; the screen stays with the player but holds nothing any more.</summary>
    protected override void Stop() => baseUI = null;

    void Release(BaseUI closed)
    {
        if (baseUI != closed)
            return;

        baseUI = null;
        Timeline?.Play(onlyWhenPaused: true);
    }
}

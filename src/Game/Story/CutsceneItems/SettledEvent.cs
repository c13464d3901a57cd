namespace Petalwheel.Story;

/// <summary>The cutscene waits until what was built or chosen stands in its place and people have been glad of it.</summary>
public sealed class SettledEvent : TimelineItem
{
    /// <summary>Seconds of quiet before it goes on.</summary>
    public double rest = 0.3;

    [NotCopied] double restsUntil;
    [NotCopied] bool isWaiting;

    protected override void Trigger()
    {
        if (MapManager.IsSettled)
            return;

        isWaiting = true;
        Timeline?.Pause();
    }

    protected override void Reverse() => isWaiting = false;

    protected override void Stop() => isWaiting = false;

    protected override void Update()
    {
        if (!isWaiting)
            return;

        if (!MapManager.IsSettled)
            restsUntil = Clocks.Game + rest;
        else if (Clocks.Game >= restsUntil)
        {
            isWaiting = false;
            Timeline?.Play(onlyWhenPaused: true);
        }
    }
}

namespace Petalwheel.Story;

/// <summary>The music of the villa begins again, also when the cutscene ends before its time.</summary>
public sealed class PlayBGMusicEvent : TimelineItem
{
    [NotCopied] bool hasBegun;

    protected override void Trigger()
    {
        hasBegun = true;
        MapManager.PlayMusic();
    }

    protected override void Stop()
    {
        if (!hasBegun)
            Trigger();
    }
}

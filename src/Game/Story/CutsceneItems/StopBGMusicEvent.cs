namespace Petalwheel.Story;

/// <summary>The music falls silent.</summary>
public sealed class StopBGMusicEvent : TimelineItem
{
    protected override void Trigger() => SoundPlay.StopMusic();
}

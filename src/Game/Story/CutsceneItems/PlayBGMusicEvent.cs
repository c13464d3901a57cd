namespace Petalwheel.Story;

/// <summary>The music of the villa begins again.</summary>
public sealed class PlayBGMusicEvent : TimelineItem
{
    protected override void Trigger() => MapManager.PlayMusic();
}

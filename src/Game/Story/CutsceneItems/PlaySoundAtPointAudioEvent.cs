namespace Petalwheel.Story;

/// <summary>A sound or a piece of music, by its name in the sound table.</summary>
public sealed class PlaySoundAtPointAudioEvent : TimelineItem
{
    public string Clip = "";
    public bool IsMusic;

    protected override void Trigger()
    {
        if (IsMusic)
            SoundPlay.PlayMusic(Clip);
        else
            SoundPlay.PlaySFX(Clip);
    }
}

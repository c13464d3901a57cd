namespace Petalwheel.Engine;

/// <summary>A sound is heard once. Nobody hears it when the play head only jumps over it.</summary>
public sealed class PlaySound : TimelineItem
{
    public string sound = "";
    public float volume = 1;
    public float pitch = 1;

    public PlaySound() => skippable = true;

    protected internal override void Trigger()
    {
        if (Loop.Sounds.Get(sound) is { } clip)
            Loop.Speaker.Play(clip, volume: volume, pitch: pitch);
    }
}

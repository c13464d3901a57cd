/*
 * Swaps the loop's music for a named piece or silence, and brings the former piece back on
 * reversing.
 */
namespace Petalwheel.Engine;

/// <summary>Another piece of music takes over, or silence when none is named.</summary>
public sealed class PlayMusic : TimelineItem
{
    public string music = "";

    [NotCopied] SoundClip? before;

    protected internal override void Trigger()
    {
        before = Loop.Speaker.Music?.Clip;
        // Only an empty name silences; a name for which no sound is found leaves the present music
        // running.
        if (music == "")
            Loop.Speaker.StopMusic();
        else if (Loop.Sounds.Get(music) is { } clip)
            Loop.Speaker.PlayMusic(clip);
    }

    protected internal override void Reverse()
    {
        if (before is null)
            Loop.Speaker.StopMusic();
        else
            Loop.Speaker.PlayMusic(before);
    }
}

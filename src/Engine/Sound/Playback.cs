namespace Petalwheel.Engine;

/// <summary>A sound that was started. It runs by the real clock, whether or not anybody can hear it.</summary>
public sealed class Playback
{
    readonly Clocks clocks;
    readonly double begins;
    readonly double speed;

    internal Playback(SoundClip clip, Clocks clocks, bool loops, double delay, double speed, Action? ended, double from)
    {
        (Clip, Loops, Ended, this.clocks, this.speed) = (clip, loops, ended, clocks, speed);
        begins = clocks.Real + delay - from / speed;
    }

    public SoundClip Clip { get; }
    public bool Loops { get; }
    public bool IsPlaying { get; internal set; } = true;

    /// <summary>Seconds into the sound; below 0 while it waits for its moment.</summary>
    public double Position
    {
        get
        {
            var place = (clocks.Real - begins) * speed;
            return !Loops || place < Clip.LoopEnd ? Math.Min(place, Clip.LoopEnd) : Clip.LoopStart + (place - Clip.LoopStart) % (Clip.LoopEnd - Clip.LoopStart);
        }
    }

    internal Action? Ended { get; }
    internal bool IsOver => !Loops && (clocks.Real - begins) * speed >= Clip.Length;
    internal MixerVoice? Voice { get; init; }
}

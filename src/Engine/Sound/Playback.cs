namespace Petalwheel.Engine;

/// <summary>A sound that was started. It runs by the real clock, whether or not anybody can hear it.</summary>
public sealed class Playback
{
    readonly Clocks clocks;
    readonly double started, begins, speed;

    internal Playback(SoundClip clip, Clocks clocks, bool loops, double delay, double speed, Action? ended, double from)
    {
        (Clip, Loops, Ended, this.clocks, this.speed) = (clip, loops, ended, clocks, speed);
        started = clocks.Real;
        begins = started + delay - from / speed;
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

    /// <summary>Seconds since it was asked for.</summary>
    internal double Age => clocks.Real - started;
    internal Action? Ended { get; }
    internal bool IsOver => !Loops && (clocks.Real - begins) * speed >= Clip.Length;
    internal MixerVoice? Voice { get; init; }
}

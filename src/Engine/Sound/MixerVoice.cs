namespace Petalwheel.Engine;

/// <summary>One sound in the mixer. Its samples may still be in the making; an effect that would come much too late is left out.</summary>
sealed class MixerVoice(SoundClip clip, MixerChannel channel, bool loops, double delay, float volume, double speed, double fadeIn, double from)
{
    /// <summary>Shorter fades click.</summary>
    const double ShortestFade = 0.008;
    const double Patience = 0.25;

    /// <summary>The end of a sound is faded, whatever still rings.</summary>
    const double ClosingFrames = 400;

    readonly float rise = (float)(1 / (Math.Max(fadeIn, ShortestFade) * Tape.Rate));
    int waiting = Tape.FrameAt(delay), late;
    double place = Tape.FrameAt(from);

    /// <summary>A loop may begin in the middle of a tone: where it was left, or with what rings over from its end.</summary>
    float gain = loops || fadeIn > 0 ? 0 : 1;
    volatile float fall;

    public bool IsOver { get; private set; }

    /// <summary>Called on the game's thread.</summary>
    public void FadeOut(double seconds) => fall = (float)(1 / (Math.Max(seconds, ShortestFade) * Tape.Rate));

    public void AddTo(Span<float> samples)
    {
        var frames = samples.Length / 2;
        var first = Math.Min(waiting, frames);
        waiting -= first;
        if (first == frames)
        {
            IsOver = fall > 0;
            return;
        }

        if (clip.Samples is not { } sound)
        {
            late += frames;
            IsOver = fall > 0 || (!loops && late > Patience * Tape.Rate);
            return;
        }

        Mix(sound, samples[(first * 2)..], channel.Gain + channel.Slope * first);
    }

    void Mix(short[] sound, Span<float> samples, float channelGain)
    {
        var end = Math.Min(sound.Length / 2, Tape.FrameAt(loops ? clip.LoopEnd : clip.Length));
        var back = Math.Min(end, Tape.FrameAt(clip.LoopEnd) - Tape.FrameAt(clip.LoopStart));
        for (var i = 0; i < samples.Length; i += 2)
        {
            if (loops && back > 0 && place >= end)
                place -= back;

            gain = fall > 0 ? gain - fall : Math.Min(1, gain + rise);
            if (place >= end || gain <= 0)
            {
                IsOver = true;
                return;
            }

            var at = (int)place;
            var next = at + 1 < end ? at + 1 : loops ? end - back : at;
            var share = (float)(place - at);
            var loud = gain * volume * Math.Clamp(channelGain, 0, 1) / short.MaxValue;
            if (!loops)
                loud *= (float)Math.Min(1, (end - place) / ClosingFrames);

            samples[i] += (sound[at * 2] + (sound[next * 2] - sound[at * 2]) * share) * loud;
            samples[i + 1] += (sound[at * 2 + 1] + (sound[next * 2 + 1] - sound[at * 2 + 1]) * share) * loud;
            channelGain += channel.Slope;
            place += speed;
        }
    }
}

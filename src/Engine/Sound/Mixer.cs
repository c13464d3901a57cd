namespace Petalwheel.Engine;

/// <summary>Adds up everything that is playing. The game adds voices on its thread; a sound device takes samples on its own.</summary>
public sealed class Mixer
{
    /// <summary>Up to here sounds add up as they are; above they are pressed together, which is kinder than to cut them off.</summary>
    const float Knee = 0.8f;

    /// <summary>About half a second.</summary>
    const int FramesToLeave = 20000;

    readonly List<MixerVoice> voices = [];
    readonly List<MixerVoice> fresh = [];

    /// <summary>Samples a second.</summary>
    public static int Rate => Tape.Rate;

    /// <summary>A device takes the samples; without one none are made.</summary>
    public bool IsHeard { get; set; }
    public float Volume { get; set; } = 1;

    internal MixerChannel Music { get; } = new();
    internal MixerChannel Effects { get; } = new();
    internal MixerChannel Everything { get; } = new(FramesToLeave);

    /// <summary>Writes the next moments: left and right in turn, -1 to 1. For the device's thread.</summary>
    public void Fill(Span<float> samples)
    {
        lock (fresh)
        {
            voices.AddRange(fresh);
            fresh.Clear();
        }

        samples.Clear();
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            voices[i].AddTo(samples);
            if (voices[i].IsOver)
                voices.RemoveAt(i);
        }

        Music.Follow(samples.Length / 2);
        Effects.Follow(samples.Length / 2);
        for (var i = 0; i < samples.Length; i++)
            samples[i] = Press(samples[i] * Volume * Math.Clamp(Everything.Gain + Everything.Slope * (i / 2), 0, 1));

        Everything.Follow(samples.Length / 2);
    }

    internal void Add(MixerVoice voice)
    {
        lock (fresh)
            fresh.Add(voice);
    }

    static float Press(float sample)
    {
        var over = MathF.Abs(sample) - Knee;
        return over <= 0 ? sample : MathF.CopySign(Knee + (1 - Knee) * over / (over + 1 - Knee), sample);
    }
}

/// <summary>Music or effects as a whole. Muting takes a moment, so that nothing clicks.</summary>
sealed class MixerChannel(int fadeFrames = 1500)
{
    public bool IsMuted { get; set; }

    /// <summary>At the beginning of what is being written, and how it changes with each frame.</summary>
    public float Gain { get; private set; } = 1;
    public float Slope => (IsMuted ? -1f : 1f) / fadeFrames;

    public void Follow(int frames) => Gain = Math.Clamp(Gain + Slope * frames, 0, 1);
}

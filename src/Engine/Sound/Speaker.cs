namespace Petalwheel.Engine;

/// <summary>Plays music, one piece at a time, and effects, as many as there are. Without a sound device everything runs on in silence.</summary>
public sealed class Speaker
{
    /// <summary>Within which the same effect, begun again, is one sound: five at once are not richer, only too loud.</summary>
    const double OneMoment = 0.03;

    readonly GameLoop loop;
    readonly List<Playback> effects = [];

    /// <summary>Where pieces of music were left; they go on there.</summary>
    readonly Dictionary<SoundClip, double> left = [];

    /// <summary>Only for the ear: chance that the game relies on must not depend on sounds.</summary>
    readonly Random variation = new(1);

    internal Speaker(GameLoop loop) => this.loop = loop;

    /// <summary>What a sound device asks for samples.</summary>
    public Mixer Mixer { get; } = new();

    public Playback? Music { get; private set; }

    /// <summary>Plays what the player hears of a button, for every one that is silent otherwise.</summary>
    public Action? Tap { get; set; }

    internal int EffectsBegun { get; private set; }

    /// <summary>Seconds in which one piece of music gives way to the next.</summary>
    public double CrossFade { get; set; } = 1;

    /// <summary>0 to 1, for everything.</summary>
    public float Volume
    {
        get => Mixer.Volume;
        set => Mixer.Volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Muted sounds run on and are heard again when the mute ends.</summary>
    public bool MutesMusic
    {
        get => Mixer.Music.IsMuted;
        set => Mixer.Music.IsMuted = value;
    }

    public bool MutesEffects
    {
        get => Mixer.Effects.IsMuted;
        set => Mixer.Effects.IsMuted = value;
    }

    /// <summary>Takes the place of the present music. A piece that runs on and on does so where it was left.</summary>
    public Playback PlayMusic(SoundClip clip, bool loops = true, Action? ended = null)
    {
        StopMusic();
        return Music = Start(clip, Mixer.Music, loops, 0, 1, 1, CrossFade, ended, loops ? left.GetValueOrDefault(clip) : 0);
    }

    /// <param name="pitch">2 is an octave higher and twice as fast.</param>
    /// <param name="ended">Called when it has run to its end, not when it is stopped.</param>
    public Playback Play(SoundClip clip, bool loops = false, double delay = 0, float volume = 1, float pitch = 1, Action? ended = null)
    {
        EffectsBegun++;
        if (!loops && ended is null && effects.Find(other => other.Clip == clip && !other.Loops && Math.Abs(other.Position + delay) < OneMoment) is { } same)
            return same;

        var playback = Start(clip, Mixer.Effects, loops, delay, volume, pitch, 0, ended);
        effects.Add(playback);
        return playback;
    }

    /// <param name="fade">Seconds; without them it takes as long as <see cref="CrossFade"/>.</param>
    public void StopMusic(double? fade = null)
    {
        if (Music is { } music)
            Stop(music, fade ?? CrossFade);
    }

    public void StopEffects()
    {
        while (effects.Count > 0)
            Stop(effects[^1]);
    }

    public void StopAll()
    {
        StopMusic();
        StopEffects();
    }

    public void Stop(Playback? playback) => Stop(playback, playback == Music ? CrossFade : 0);

    /// <summary>What has hardly begun goes as quickly as it came.</summary>
    void Stop(Playback? playback, double fade)
    {
        if (playback is null)
            return;

        playback.IsPlaying = false;
        playback.Voice?.FadeOut(Math.Min(fade, playback.Age));
        effects.Remove(playback);
        if (Music != playback)
            return;

        if (playback.Loops)
            left[playback.Clip] = playback.Position;

        Music = null;
    }

    /// <summary>Once a frame: ends what has run out, and hushes a game that the player has put away.</summary>
    internal void Advance()
    {
        Mixer.Everything.IsMuted = loop.App.IsMinimised;
        if (Music is { IsOver: true } music)
            End(music);

        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (i < effects.Count && effects[i].IsOver)
                End(effects[i]);
        }
    }

    void End(Playback playback)
    {
        playback.IsPlaying = false;
        effects.Remove(playback);
        if (Music == playback)
            Music = null;

        if (playback.Ended is { } ended)
            GameLoop.Guard(null, ended);
    }

    Playback Start(SoundClip clip, MixerChannel channel, bool loops, double delay, float volume, float pitch, double fadeIn, Action? ended, double from = 0)
    {
        MixerVoice? voice = null;
        if (Mixer.IsHeard)
        {
            loop.Sounds.Prepare(clip);
            var speed = pitch * Math.Pow(2, clip.Variation * (variation.NextDouble() * 2 - 1) / 12);
            voice = new MixerVoice(clip, channel, loops, delay, volume, speed, fadeIn, from);
            Mixer.Add(voice);
        }

        return new Playback(clip, loop.Clocks, loops, delay, pitch, ended, from) { Voice = voice };
    }
}

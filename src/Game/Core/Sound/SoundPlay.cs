namespace Petalwheel.Core;

/// <summary>Plays music and effects by the names of the sound table, and keeps the player's two switches. Silent until the game has started.</summary>
public static class SoundPlay
{
    const string MusicOpen = "MusicOpen", SoundOpen = "SoundOpen";

    /// <summary>Clips whose names contain one of these are there before anything is downloaded.</summary>
    static readonly string[] basicNames = ["entergame", "se_kaishi"];

    /// <summary>Steps of a row of bells, in semitones. None of them leaves the key of the music.</summary>
    static readonly int[] steps = [0, 3, 5, 8, 10, 12, 15];

    /// <summary>In which a press, what it opens, and that panel's own sound are one thing.</summary>
    const double OneMoment = 0.1;

    /// <summary>Who wants no music for a time.</summary>
    static readonly LoopLocal<HashSet<object>> restedBy = new(static () => []);

    /// <summary>When the last effect began.</summary>
    static readonly LoopLocal<double> heardAt = new(static () => double.MinValue);
    static readonly LoopLocal<bool> inited = new(), hushed = new();

    public static bool isMusicOpen
    {
        get => CPlayerPrefs.GetInt(MusicOpen, 1) == 1;
        set
        {
            CPlayerPrefs.SetBool(MusicOpen, value);
            Apply();
        }
    }

    public static bool isSoundOpen
    {
        get => CPlayerPrefs.GetInt(SoundOpen, 1) == 1;
        set
        {
            CPlayerPrefs.SetBool(SoundOpen, value);
            Apply();
        }
    }

    /// <summary>Nothing is heard for a time. What the player has switched on or off stays as it is.</summary>
    public static bool IsHushed
    {
        get => hushed.Value;
        set
        {
            hushed.Value = value;
            Apply();
        }
    }

    static Speaker Speaker => GameLoop.Current.Speaker;

    public static void Init()
    {
        if (inited.Value)
            return;

        inited.Value = true;
        Apply();
        Speaker.Tap = CommonUtil.PlayCommonBtnSound;
    }

    /// <summary>Steps that have all effects made beside the title, since a fanfare that comes late is none, and then the music that a new player hears next.</summary>
    public static Action[] Preparations()
    {
        var loop = GameLoop.Current;
        if (!loop.Speaker.Mixer.IsHeard)
            return [];

        var effects = loop.Assets.PathsOf(AssetKind.Sound).Where(static path => !path.Contains("/BGM_", StringComparison.Ordinal));
        var music = new[] { Table.Sound.BGM_boats_left, Table.Sound.BGM_home, Table.Sound.BGM_play1 }.Select(static name => PathOf("Music", name));
        return [.. effects.Concat(music).Select(path => (Action)(() => loop.Sounds.PrepareAhead(path)))];
    }

    public static void PlayMusic(string name, bool looping = true)
    {
        if (inited.Value && Load("Music", name) is { } clip)
            Speaker.PlayMusic(clip, looping);
    }

    /// <summary>The handle stops the effect; none when there is nothing to stop.</summary>
    public static Playback? PlaySFX(string name, bool looping = false, float delay = 0, float volume = 1, float pitch = 1)
    {
        if (!inited.Value || Load("Sound", name) is not { } clip)
            return null;

        heardAt.Value = GameLoop.Current.Clocks.Real;
        return Speaker.Play(clip, looping, delay, volume, pitch);
    }

    /// <summary>How much higher the next of several equal bells is.</summary>
    public static float PitchOf(int bell) => MathF.Pow(2, steps[Math.Min(bell, steps.Length - 1)] / 12f);

    /// <summary>A panel comes or goes. When something else is heard at this moment, such as the button that was pressed for it, that is enough.</summary>
    public static void PlayPanel(string name) => GameLoop.Current.Routines.After(0, () =>
    {
        if (GameLoop.Current.Clocks.Real > heardAt.Value + OneMoment)
            PlaySFX(name);
    });

    /// <summary>Lets the music run on unheard until everybody who wanted it so has taken that back.</summary>
    public static void RestMusic(object by, bool isResting)
    {
        if (isResting ? restedBy.Value.Add(by) : restedBy.Value.Remove(by))
            Apply();
    }

    /// <summary>It fades out in so many seconds, or as slowly as one piece gives way to the next.</summary>
    public static void StopMusic(float? fade = null) => Speaker.StopMusic(fade);

    /// <summary>A level is won: its music gives way to the fanfare.</summary>
    public static Playback? PlayFanfare()
    {
        const float musicFades = 0.3f;
        StopMusic(musicFades);
        return PlaySFX(Table.Sound.sfx_level_win);
    }

    public static void Stop()
    {
        if (inited.Value)
            Speaker.StopAll();
    }

    public static void StopSFX()
    {
        if (inited.Value)
            Speaker.StopEffects();
    }

    public static void StopSFX(Playback? effect) => Speaker.Stop(effect);

    public static void SetVolume(float volume) => Speaker.Volume = volume;

    public static void SetBGMusicCrossDuration(float seconds) => Speaker.CrossFade = seconds;

    static void Apply() => (Speaker.MutesMusic, Speaker.MutesEffects) = (IsHushed || restedBy.Value.Count > 0 || !isMusicOpen, IsHushed || !isSoundOpen);

    static SoundClip? Load(string kind, string name)
    {
        var path = PathOf(kind, name);
        var clip = GameLoop.Current.Assets.Get<SoundClip>(path);
        if (clip is null)
            Log.Error($"{kind} [{path}] is not exist ");

        return clip;
    }

    /// <param name="kind">"Music" or "Sound"</param>
    public static string PathOf(string kind, string name) => $"Audios/{(Array.Exists(basicNames, name.Contains) ? "Base" : kind)}/{name}";
}

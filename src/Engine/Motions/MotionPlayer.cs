namespace Petalwheel.Engine;

/// <summary>
/// Plays motions on the things below its object: <c>player.Play("Appear").Then(Open)</c>. It writes only what the motion keys, after steps and
/// tweens, and leaves it alone once the motion has ended.
/// </summary>
public sealed class MotionPlayer : Component, IPrepared, IAnimated
{
    /// <summary>What many frames may lack of a second, through rounding.</summary>
    const double Hair = 1e-9;

    readonly Dictionary<string, float> parameters = [];
    [NotCopied] readonly List<MotionPlay> plays = [];
    MotionBinding? binding;
    EngineObject?[] things = [];

    /// <summary>The name of each motion that has played to its end.</summary>
    public Signal<string> Ended = new();

    public MotionSet? Motions
    {
        get;
        set
        {
            field = value;
            binding = null;
        }
    }

    /// <summary>Played anew each time the object appears, after everything has gone back to what the template says.</summary>
    public string Start { get; set; } = "";

    /// <summary>Below 0 motions run backwards, from their end if they are begun so.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>The motion of the lowest layer; it stays the present one after its end.</summary>
    public MotionPlay? Current => plays.Count > 0 ? plays[0] : null;

    /// <summary>A stored number. "speed" is <see cref="Speed"/>.</summary>
    public float this[string parameter]
    {
        get => parameter == "speed" ? (float)Speed : parameters.GetValueOrDefault(parameter);
        set
        {
            if (parameter == "speed")
                Speed = value;
            else
                parameters[parameter] = value;
        }
    }

    public bool Has(string name) => Motions?.Find(name) is not null;

    /// <summary>Plays a motion from its start, in place of the one on the same layer. Higher layers write over lower ones.</summary>
    /// <param name="from">Where to begin, 0 to 1.</param>
    /// <param name="fade">Seconds in which things come from where they are.</param>
    public MotionPlay Play(string name, double from = 0, double fade = 0, int layer = 0)
    {
        var motion = Motions?.Find(name);
        if (motion is null)
            Log.Warning($"{Object.Path} has no motion '{name}'{Spelling.Hint(name, Motions?.All.Select(static one => one.Name) ?? [])}");

        Bind(Log.Error);
        var bound = motion is null ? null : binding![motion];
        var play = new MotionPlay(name, motion, layer)
        {
            Bound = bound,
            Seconds = from * (motion?.Length ?? 0),
            Born = Clocks.FrameNumber,
            IsBackwards = Speed < 0,
            FadeSeconds = fade,
            Before = fade > 0 && bound is not null ? Array.ConvertAll(bound.Tracks, Read) : [],
        };
        foreach (var replaced in plays)
            replaced.IsDone |= replaced.Layer == layer;

        plays.RemoveAll(other => other.Layer == layer);
        var at = plays.FindIndex(other => other.Layer > layer);
        plays.Insert(at < 0 ? plays.Count : at, play);
        Write(play);
        return play;
    }

    /// <summary>Ends everything, without telling anybody, and puts things back to what the template says.</summary>
    public void Stop(bool keep = false)
    {
        foreach (var play in plays)
            play.IsDone = true;

        plays.Clear();
        if (!keep)
            binding?.Reset(things);
    }

    protected internal override void OnCreated() => Bind(Log.Error);

    protected internal override void OnEnabled()
    {
        Loop.Animations.Add(this);
        if (Start == "")
            return;

        Stop();
        Play(Start);
    }

    protected internal override void OnDisabled() => Loop.Animations.Remove(this);

    void IPrepared.Prepare(Action<string> report)
    {
        Bind(report);
        if (Start != "" && !Has(Start))
            report($"there is no motion '{Start}' to start with{Spelling.Hint(Start, Motions?.All.Select(static one => one.Name) ?? [])}");
    }

    void IAnimated.Advance(double seconds)
    {
        for (var i = 0; i < plays.Count; i++)
            Advance(plays[i], seconds * Math.Abs(Speed));
    }

    void Bind(Action<string> report)
    {
        if (binding is not null || Motions is null)
            return;

        binding = new MotionBinding(Motions, Object, report);
        things = binding.Targets;
    }

    void Advance(MotionPlay play, double seconds)
    {
        var before = play.HasBegun ? play.Seconds : play.Seconds - Hair;
        play.HasBegun = true;
        if (play.Born == Clocks.FrameNumber)
            seconds = 0;

        play.Seconds += seconds;
        if (Math.Abs(play.Seconds - play.Length) < Hair)
            play.Seconds = play.Length;

        play.FadedFor += seconds;
        if (play.IsDone && play.Motion is not { Loops: true })
            return;

        Write(play);
        if (play.Bound is { Moments.Length: > 0 } && !play.IsBackwards)
            CallMoments(play, before);

        if (play.IsDone || play.Seconds < play.Length || !plays.Contains(play))
            return;

        play.Finish(this);
        Ended.Raise(play.Name);
    }

    void Write(MotionPlay play)
    {
        if (play.Bound is null)
            return;

        var length = play.Length;
        var time = play.Motion!.Loops && length > 0 ? play.Seconds % length : Math.Min(play.Seconds, length);
        if (play.IsBackwards)
            time = length - time;

        var share = play.FadeSeconds > 0 ? Math.Min(1, play.FadedFor / play.FadeSeconds) : 1;
        for (var i = 0; i < play.Bound.Tracks.Length; i++)
        {
            var track = play.Bound.Tracks[i];
            if (things[track.Slot.Thing] is not { IsAlive: true } thing)
                continue;

            if (track.Slot.Target.Value is not { } value)
            {
                track.Slot.Target.WriteThing(thing, track.Keys.ThingAt(time));
                continue;
            }

            var numbers = track.Keys.NumbersAt(time);
            value.Write(thing, share < 1 ? Amounts.Between(play.Before[i], numbers, share) : numbers);
        }
    }

    /// <summary>Calls what lies between the last time and now, in each pass.</summary>
    void CallMoments(MotionPlay play, double before)
    {
        var (length, now) = (play.Length, play.Seconds);
        var passes = play.Motion!.Loops && length > 0 ? (int)(now / length) : 0;
        for (var pass = play.Motion.Loops && length > 0 ? (int)(Math.Max(0, before) / length) : 0; pass <= passes; pass++)
        {
            foreach (var moment in play.Bound!.Moments)
            {
                var due = pass * length + moment.Time;
                if (due > before && due <= now && things[moment.Thing] is Component { IsAlive: true } component)
                    Call(moment, component);

                if (!plays.Contains(play))
                    return;
            }
        }
    }

    static void Call(BoundMoment moment, Component component)
    {
        try
        {
            moment.Call(component);
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    Amounts Read(BoundTrack track) =>
        track.Slot.Target.Value is { } value && things[track.Slot.Thing] is { IsAlive: true } thing ? value.Read(thing) : default;
}

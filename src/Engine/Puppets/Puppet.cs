using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Shows a jointed figure, on the canvas or in the world, and plays its animations: <c>puppet.Play(0, "appear").Completed += Open</c>.
/// The figure's origin stands at the object's place. Tracks above 0 lay themselves over the lower ones.
/// </summary>
[MakesObject]
public sealed class Puppet : Graphic, IFilling, IAnimated
{
    [NotCopied] readonly List<PuppetPlay> playing = [], waiting = [];
    [NotCopied] readonly HashSet<string> missed = [];
    [NotCopied] PuppetPose? pose;
    [NotCopied] bool isPosed;
    [NotCopied] long steps;

    /// <summary>So long ago the play ended whose end is being told: what is begun now began then.</summary>
    [NotCopied] double sinceEnd;

    /// <summary>Told after the play's own handlers.</summary>
    public Signal<PuppetPlay> Completed = new();

    /// <summary>The name of a moment that an animation marks.</summary>
    public Signal<string> Happened = new();

    /// <summary>The figure; none shows nothing and forgets what was playing.</summary>
    public PuppetData? Data
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            pose = null;
            ClearTracks();
            Object?.Place.PartChanged(this);
        }
    }

    /// <summary>Which clothes it wears; those it was drawn in for a name that it does not know.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value ?? "";
            isPosed = false;
        }
    } = "";

    /// <summary>Animations that it knows besides its own.</summary>
    public MotionSet? Motions { get; set; }

    /// <summary>Played when it first appears, and how.</summary>
    public string Start { get; set; } = "";
    public bool Loops { get; set; } = true;

    public double Speed { get; set; } = 1;
    public bool FlipX { get; set; }

    /// <summary>There is a figure that can be asked and played.</summary>
    public bool HasState => Data is not null;

    /// <summary>Asks for the pixels of all that it shows, as drawing it does. False as long as some of it cannot be seen.</summary>
    public bool IsReady => Data is null || Posed().IsReady;

    public override Area Bounds => Object.IsOnCanvas ? Box.Area : Scaled(Data?.Bounds ?? default, 1 / Visuals.PictureUnits);

    public bool Has(string name) => Data?.Find(name, Motions) is not null;

    /// <summary>Seconds of an animation; 0 when there is none.</summary>
    public double Length(string name) => Data?.Find(name, Motions)?.Motion.Length ?? 0;

    /// <summary>What runs on a track, or has ended there and still holds its pose.</summary>
    public PuppetPlay? Current(int track = 0) => playing.Find(play => play.Track == track);

    /// <summary>Plays an animation from its start, in place of what was on the track. One that does not exist keeps the pose and completes once in the next frame.</summary>
    public PuppetPlay Play(int track, string name, bool loop = false)
    {
        waiting.RemoveAll(play => play.Track == track);
        var play = Make(track, name, loop, 0);
        Begin(play);
        return play;
    }

    /// <summary>Plays an animation after the last one on the track, which then ends with its present loop.</summary>
    public PuppetPlay Then(int track, string name, bool loop = false, double delay = 0)
    {
        var play = Make(track, name, loop, delay);
        if (Current(track) is null)
            Begin(play);
        else
            waiting.Add(play);

        return play;
    }

    /// <summary>Ends everything, and stands as it was drawn.</summary>
    public void ClearTracks()
    {
        foreach (var play in playing)
            play.IsDone = true;

        playing.Clear();
        waiting.Clear();
        isPosed = false;
    }

    /// <summary>Ends what is on a track, and lets the lower ones be seen.</summary>
    public void Clear(int track)
    {
        if (Current(track) is { } play)
            play.IsDone = true;

        playing.RemoveAll(play => play.Track == track);
        waiting.RemoveAll(play => play.Track == track);
        isPosed = false;
    }

    /// <summary>Moves on by hand, at once.</summary>
    public void Advance(double seconds) => Advance(seconds, born: -1);

    /// <summary>As large as the figure was drawn. It stays where it is.</summary>
    public void TakeNativeSize()
    {
        if (Data is not { Bounds: { IsEmpty: false } bounds })
            return;

        Box.Pivot = -new Vector2(bounds.Left, bounds.Bottom) / bounds.Size;
        Box.Size = bounds.Size;
    }

    /// <summary>Where a joint stands now, seen from the object; none for a bone that the figure lacks.</summary>
    public Vector2? PlaceOf(string bone)
    {
        if (Data?.BoneOf(bone) is not (>= 0 and var number))
            return null;

        var place = Vector2.Transform(Data.Bones[number].Joint, Posed().PlaceOf(number)) * (Object.IsOnCanvas ? 1 : 1 / Visuals.PictureUnits);
        return FlipX ? place with { X = -place.X } : place;
    }

    public float MeasureWidth() => Data?.Bounds.Width ?? 0;

    public float MeasureHeight(float width) => Data?.Bounds.Height ?? 0;

    protected internal override void OnEnabled()
    {
        Loop.Animations.Add(this);
        if (!Object.IsOnCanvas)
            Loop.Visuals.Add(this);

        if (Start != "" && playing.Count == 0 && Data is not null)
            Play(0, Start, Loops);
    }

    protected internal override void OnDisabled()
    {
        Loop.Animations.Remove(this);
        Loop.Visuals.Remove(this);
    }

    protected override void Fill(DrawList list, in Brush brush)
    {
        if (Data is null)
            return;

        var unit = Object.IsOnCanvas ? 1 : 1 / Visuals.PictureUnits;
        var own = brush;
        own.Place = Matrix3x2.CreateScale(FlipX ? -unit : unit, unit) * brush.Place;
        Posed().Draw(list, own);
    }

    void IAnimated.Advance(double seconds) => Advance(seconds, Clocks.FrameNumber);

    /// <param name="born">What was begun in this frame waits for the next one.</param>
    void Advance(double seconds, long born)
    {
        steps++;
        for (var i = 0; i < playing.Count; i++)
        {
            var play = playing[i];
            if (play.Step == steps || play.Born == born)
                continue;

            play.Step = steps;
            Advance(play, seconds * Speed);
        }

        isPosed &= playing.Count == 0;
    }

    static Area Scaled(Area area, float by) => new(area.Left * by, area.Bottom * by, area.Right * by, area.Top * by);

    PuppetPlay Make(int track, string name, bool loop, double delay)
    {
        var motion = Data?.Find(name, Motions);
        if (motion is null && missed.Add(name))
            Log.Warning($"{Data?.Name ?? Object.Path} has no animation '{name}'");

        return new PuppetPlay(name, motion, track, loop, delay);
    }

    void Begin(PuppetPlay play)
    {
        isPosed = false;
        (play.Step, play.Born, play.Time) = (steps, Clocks.FrameNumber, sinceEnd);
        var at = playing.FindIndex(other => other.Track >= play.Track);
        if (at >= 0 && playing[at].Track == play.Track)
        {
            playing[at].IsDone = true;
            playing[at] = play;
        }
        else
            playing.Insert(at < 0 ? playing.Count : at, play);
    }

    void Advance(PuppetPlay play, double seconds)
    {
        var before = play.HasBegun ? play.Time : -1e-9;
        play.HasBegun = true;
        play.Time += seconds;
        if (!play.IsDone)
        {
            TellMoments(play, before);
            TellEnds(play, before);
        }

        if (!play.IsDone || !playing.Contains(play) || NextOn(play.Track) is not { } next || play.Time + 1e-9 < play.EndedAt + next.Delay)
            return;

        waiting.Remove(next);
        Begin(next);
        next.Time = Math.Max(0, play.Time - play.EndedAt - next.Delay);
    }

    /// <summary>Each loop ends by itself. With another one waiting, the present loop is the last.</summary>
    void TellEnds(PuppetPlay play, double before)
    {
        var length = play.Length;
        if (length > 0 ? PassesOf(play.Time, length) <= PassesOf(before, length) : play.Loops && play.Motion is not null)
            return;

        play.IsDone = !play.Loops || play.Motion is null || NextOn(play.Track) is not null;
        play.EndedAt = length > 0 ? PassesOf(play.Time, length) * length : play.Time;
        sinceEnd = Math.Max(0, play.Time - play.EndedAt);
        play.Completed.Raise(play);
        Completed.Raise(play);
        sinceEnd = 0;
    }

    PuppetPlay? NextOn(int track)
    {
        foreach (var play in waiting)
        {
            if (play.Track == track)
                return play;
        }

        return null;
    }

    void TellMoments(PuppetPlay play, double before)
    {
        if (play.Motion is not { Motion.Moments: { Count: > 0 } moments })
            return;

        foreach (var moment in moments)
        {
            var isDue = play.Loops && play.Length > 0
                ? PassesOf(play.Time - moment.Time, play.Length) > PassesOf(before - moment.Time, play.Length)
                : moment.Time > before && moment.Time <= play.Time;
            if (isDue)
                Happened.Raise(moment.Call);
        }
    }

    static long PassesOf(double time, double length) => (long)Math.Floor((time + 1e-9) / length);

    PuppetPose Posed()
    {
        pose ??= new PuppetPose(Data!);
        if (isPosed)
            return pose;

        isPosed = true;
        pose.Reset(Skin);
        foreach (var play in playing)
        {
            if (play.Motion is { } motion)
                pose.Apply(motion, play.Phase);
        }

        return pose;
    }
}

/*
 * Play records how every bone stands and looks up the clip by name, bound to this skeleton; from
 * then on Advance adds time and Show sets the bones. Show blends from the recorded poses to the
 * clip's pose until the fade is over. Poses are offsets from each bone's rest, so zero means rest.
 * Setting Time on the current play goes through Show as well.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Moves the skeleton on its object by the clips of a motion file. They key bones by name (x, y, turn), so that one walk serves everybody:
/// <c>Bip001 Head.turn: 0 0; 1 3; 2 0</c>
/// </summary>
public sealed class BoneClips : Component, IClipPlayer, IAnimated
{
    /// <summary>
    /// Misses are kept as null, so a name is looked up only once.
    /// </summary>
    [NotCopied] readonly Dictionary<string, BoundClip?> bound = [];
    [NotCopied] readonly Dictionary<Bone, Pose> from = [];
    [NotCopied] BoundClip? playing;
    [NotCopied] double fade;

    public MotionSet? Motions { get; set; }

    /// <summary>Played from the moment when the figure appears.</summary>
    public string Start { get; set; } = "";

    [NotCopied] public ClipPlay? Current { get; private set; }

    Skeleton Skeleton => Get<Skeleton>() ?? throw new InvalidOperationException($"{Object.Path} has clips for bones, but no Skeleton");

    public Clip? Find(string key) => Bound(Clip.NameOf(key))?.Clip;

    public ClipPlay Play(Clip clip, double fade = 0)
    {
        // Must be read before Show moves the bones, since the fade starts here, even in the middle
        // of another clip.
        from.Clear();
        foreach (var bone in Skeleton.Bones.Values)
            from.Add(bone, Pose.Of(bone));

        (playing, this.fade) = (Bound(clip.Name), fade);
        var play = new Playing(clip, this);
        Current = play;
        Show(0);
        return play;
    }

    /// <summary>
    /// Bones stay as they were last set, and Ended is not raised.
    /// </summary>
    public void Stop() => (Current, playing) = (null, null);

    protected internal override void OnEnabled()
    {
        Loop.Animations.Add(this);
        // A clip that was playing when the object was disabled goes on from its old time; Start is
        // for when there is none.
        if (Current is null && Start != "" && Find(Start) is { } clip)
            Play(clip);
    }

    protected internal override void OnDisabled() => Loop.Animations.Remove(this);

    void IAnimated.Advance(double seconds)
    {
        if (Current is not Playing play)
            return;

        var before = play.Total;
        play.Total += seconds;
        Show(play.Total);
        // A looping clip raises this at most once a step, even if several passes went by; any
        // other only on leaving pass 0. The pose is set first, so a handler may call Play.
        if (PassOf(play.Total) > PassOf(before) && (play.Clip.Loops || PassOf(before) == 0))
            play.Ended?.Invoke();

        // With length 2, going from 1.9 to 2.1 leads from pass 0 to 1. The tiny addend lets a sum
        // that rounding left just short of the end count as complete.
        long PassOf(double time) => play.Clip.Length > 0 ? (long)Math.Floor((time + 1e-9) / play.Clip.Length) : time > 0 ? 1 : 0;
    }

    void Show(double time)
    {
        if (playing is not { } shown)
            return;

        var share = fade > 0 ? (float)Math.Min(1, time / fade) : 1;
        foreach (var (bone, start) in from)
        {
            // Bones without keys in this clip get the zero pose, and so return to rest.
            var goal = shown.PoseAt(bone, shown.Clip.Loops && shown.Clip.Length > 0 ? time % shown.Clip.Length : Math.Min(time, shown.Clip.Length));
            Pose.Between(start, goal, share).Set(bone);
        }
    }

    BoundClip? Bound(string name)
    {
        if (!bound.TryGetValue(name, out var known))
            bound.Add(name, known = Motions?.Find(name) is { } motion ? new BoundClip(motion, Skeleton, Loop.Assets) : null);

        return known;
    }

    /// <summary>How a bone stands, as its clip keys it: in the canvas's units and degrees.</summary>
    readonly record struct Pose(float X, float Y, float Turn)
    {
        public static Pose Of(Bone bone)
        {
            var way = (bone.Place.LocalPosition - bone.Rest) * Visuals.PictureUnits;
            // Undoes Set for turns about z alone: 90 degrees gives Z = W = 0.707, so 2 * 45.
            return new Pose(way.X, way.Y, 2 * MathF.Atan2(bone.Place.LocalRotation.Z, bone.Place.LocalRotation.W) * 180 / MathF.PI);
        }

        /// <summary>
        /// Turns blend as plain numbers: 350 to 10 passes through 180.
        /// </summary>
        public static Pose Between(Pose one, Pose other, float share) =>
            new(float.Lerp(one.X, other.X, share), float.Lerp(one.Y, other.Y, share), float.Lerp(one.Turn, other.Turn, share));

        public void Set(Bone bone)
        {
            bone.Place.LocalPosition = bone.Rest + new Vector3(X, Y, 0) / Visuals.PictureUnits;
            bone.Place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Turn * MathF.PI / 180);
        }
    }

    sealed class BoundClip
    {
        readonly Dictionary<Bone, List<(string Value, KeyedValue Keys)>> tracks = [];

        public BoundClip(Motion motion, Skeleton skeleton, AssetSource assets)
        {
            Clip = new Clip(motion.Name, motion.Length, motion.Loops);
            foreach (var track in motion.Tracks)
            {
                // A bad track is logged and skipped; the others still play.
                if (skeleton.Find(track.Path) is not { } bone || track.Property is not ("x" or "y" or "turn"))
                {
                    Log.Error($"{motion.Name}, line {track.Line}: a skeleton has no '{track.Path}.{track.Property}'{Spelling.Hint(track.Path, skeleton.Bones.Keys)}");
                    continue;
                }

                if (!tracks.TryGetValue(bone, out var values))
                    tracks.Add(bone, values = []);

                values.Add((track.Property, new KeyedValue(assets, track.Keys, typeof(float), default)));
            }
        }

        public Clip Clip { get; }

        public Pose PoseAt(Bone bone, double time)
        {
            var pose = default(Pose);
            if (!tracks.TryGetValue(bone, out var values))
                return pose;

            foreach (var (name, keys) in values)
            {
                var value = (float)keys.NumbersAt(time).A;
                // The constructor admits three properties, so the rest is "turn".
                pose = name switch { "x" => pose with { X = value }, "y" => pose with { Y = value }, _ => pose with { Turn = value } };
            }

            return pose;
        }
    }

    sealed class Playing(Clip clip, BoneClips owner) : ClipPlay(clip)
    {
        /// <summary>Over all passes.</summary>
        public double Total { get; set; }

        public override double Time
        {
            get => Clip.Loops && Clip.Length > 0 ? Total % Clip.Length : Math.Min(Total, Clip.Length);
            set
            {
                Total = value;
                // A replaced play only stores its time and leaves the bones alone.
                if (owner.Current == this)
                    owner.Show(value);
            }
        }
    }
}

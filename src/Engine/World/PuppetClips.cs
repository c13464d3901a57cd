namespace Petalwheel.Engine;

/// <summary>
/// Lets the jointed figure on or below its object live in the world: it always faces the viewer, mirrored when its object looks to the left, and
/// answers to the clips of people, where a clip "walkloop" is its animation "walk", over and over.
/// </summary>
public sealed class PuppetClips : Component, IClipPlayer
{
    const string LoopMark = "loop";

    [NotCopied] readonly Dictionary<string, Clip?> clips = [];
    [NotCopied] PuppetData? figure;
    bool looksLeft;

    /// <summary>Played from the moment when the figure appears.</summary>
    public string Start { get; set; } = "idleloop";

    [NotCopied] public ClipPlay? Current { get; private set; }

    Puppet? Puppet => Object.GetBelow<Puppet>();

    public Clip? Find(string key)
    {
        if (figure != Puppet?.Data)
        {
            clips.Clear();
            figure = Puppet?.Data;
        }

        var name = Clip.NameOf(key);
        return clips.TryGetValue(name, out var known) ? known : clips[name] = Make(name);
    }

    public ClipPlay Play(Clip clip, double fade = 0)
    {
        var play = new Playing(clip, Puppet?.Play(0, AnimationOf(clip.Name), clip.Loops));
        Current = play;
        return play;
    }

    public void Stop()
    {
        Current = null;
        Puppet?.ClearTracks();
    }

    protected internal override void OnStarted()
    {
        if (Current is null && Find(Start) is { } clip)
            Play(clip);
    }

    protected internal override void UpdateLate()
    {
        if (Puppet is { } puppet)
            puppet.FlipX = SideView.IsMirrored(Place, puppet.Place, ref looksLeft);
    }

    string AnimationOf(string name) => name.EndsWith(LoopMark) && Puppet?.Has(name) != true ? name[..^LoopMark.Length] : name;

    Clip? Make(string name) =>
        Puppet is { } puppet && AnimationOf(name) is var animation && puppet.Has(animation) ? new Clip(name, puppet.Length(animation), name.EndsWith(LoopMark)) : null;

    sealed class Playing : ClipPlay
    {
        readonly PuppetPlay? play;

        public Playing(Clip clip, PuppetPlay? play) : base(clip)
        {
            this.play = play;
            if (play is not null)
                play.Completed += _ => Ended?.Invoke();
        }

        public override double Time
        {
            get => play?.Time ?? 0;
            set
            {
                if (play is not null)
                    play.Time = value;
            }
        }
    }
}

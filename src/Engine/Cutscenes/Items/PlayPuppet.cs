namespace Petalwheel.Engine;

/// <summary>Every jointed figure of the actor plays an animation, and may change its clothes.</summary>
public sealed class PlayPuppet : TimelineItem, IActorItem
{
    public string animation = "";

    /// <summary>What follows it, over and over.</summary>
    public string then = "";

    /// <summary>None leaves it as it is.</summary>
    public string? skin;
    public bool loops;
    public int track;

    [NotCopied] (Puppet Puppet, PuppetPlay? Play, string Skin)[] before = [];

    protected internal override void Trigger()
    {
        before = [.. WakeActor().GetAllBelow<Puppet>().Select(puppet => (puppet, puppet.Current(track), puppet.Skin))];
        foreach (var (puppet, _, _) in before)
        {
            puppet.Skin = skin ?? puppet.Skin;
            if (animation != "")
                puppet.Play(track, animation, loops);

            if (then != "")
                puppet.Then(track, then, loop: true);
        }
    }

    protected internal override void Reverse()
    {
        foreach (var (puppet, play, worn) in before)
        {
            puppet.Skin = worn;
            if (play is null)
                puppet.Clear(track);
            else
                puppet.Play(track, play.Name, play.Loops);
        }
    }
}

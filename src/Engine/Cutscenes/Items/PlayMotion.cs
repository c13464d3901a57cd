namespace Petalwheel.Engine;

/// <summary>The actor's state animation goes into a motion.</summary>
public sealed class PlayMotion : TimelineItem, IActorItem
{
    public string motion = "";

    /// <summary>Seconds in which things come from where they are.</summary>
    public float fade;
    public int layer;

    string? before;

    protected internal override void Trigger()
    {
        if (WakeActor().GetBelow<MotionPlayer>() is not { } player)
        {
            Log.Warning($"{this}: {Actor.Path} has no motions.");
            return;
        }

        before = player.Current?.Name;
        player.Play(motion, fade: fade, layer: layer);
    }

    protected internal override void Reverse()
    {
        var player = Actor.GetBelow<MotionPlayer>();
        if (before is null)
            player?.Stop();
        else
            player?.Play(before);
    }
}

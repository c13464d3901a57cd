/*
 * Starts a named clip on the clip player found below the actor, and on reversing returns to the
 * clip that ran before.
 */
namespace Petalwheel.Engine;

/// <summary>The actor, a person of the map, plays a clip.</summary>
public sealed class PlayClip : TimelineItem, IActorItem
{
    public string clip = "";
    public float fade = 0.1f;

    [NotCopied] Clip? before;

    protected internal override void Trigger()
    {
        var player = WakeActor().GetBelow<IClipPlayer>();
        if (player?.Find(clip) is not { } found)
        {
            Log.Warning($"{this}: {Actor.Path} has no clip {clip}.");
            return;
        }

        // Must be read before Play replaces it; null means that nothing was playing, and Reverse
        // then stops the player.
        before = player.Current?.Clip;
        player.Play(found, fade);
    }

    protected internal override void Reverse()
    {
        var player = Actor.GetBelow<IClipPlayer>();
        if (before is null)
            player?.Stop();
        else
            player?.Play(before, fade);
    }
}

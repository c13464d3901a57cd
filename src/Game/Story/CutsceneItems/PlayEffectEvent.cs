namespace Petalwheel.Story;

/// <summary>Starts the emitters of one thing in the cutscene.</summary>
public sealed class PlayEffectEvent : TimelineItem
{
    public SceneObject? ps;

    protected override void Trigger()
    {
        if (ps.Exists())
            Emitter.PlayAll(ps);
    }
}

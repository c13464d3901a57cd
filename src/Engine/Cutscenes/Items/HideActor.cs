namespace Petalwheel.Engine;

/// <summary>The actor disappears and stays away.</summary>
public sealed class HideActor : TimelineItem, IActorItem
{
    bool wasShown;

    /// <summary>Hides an actor and goes on from here: what lies between is passed over.</summary>
    public void TriggerSkipCG(SceneObject actor)
    {
        actor.Active = false;
        Timeline?.SetRunningTime(at);
    }

    protected internal override void Trigger()
    {
        wasShown = Actor.Active;
        Actor.Active = false;
    }

    protected internal override void Reverse() => Actor.Active = wasShown;
}

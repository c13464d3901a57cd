/*
 * Starts a walk to the stored pose and, with willPause, holds the timeline until the agent reports
 * arrival. A field agent that is not null means the walk is still open, which Stop uses to finish
 * it at once.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The actor walks to where this item stands, and the cutscene may wait for it. If the cutscene ends before, it is there at once.</summary>
public sealed class SetDestinationEvent : TimelineItem, IActorItem
{
    public bool willPause;

    [NotCopied] MapAgent? agent;
    [NotCopied] Vector3 target;
    [NotCopied] Quaternion rotation;

    protected override void Initialize() => (target, rotation) = (Place.Position, Place.Rotation);

    protected override void Trigger()
    {
        // Drops the subscription of an earlier walk, so that Arrive is not attached twice.
        Forget();
        agent = WakeActor().Get<MapAgent>();
        if (agent?.SetDestination(target) != true)
        {
            // Without an agent or a path there is no walk: nothing pauses, and Stop leaves the
            // actor alone.
            agent = null;
            return;
        }

        agent.Arrived += Arrive;
        if (willPause && Object.GetAbove<Cutscene>() is not { IsHurried: true })
            Timeline?.Pause();
    }

    protected override void Stop()
    {
        if (agent is not null)
            StandAtTarget();
    }

    protected override void OnDestroyed() => Forget();

    void Arrive()
    {
        StandAtTarget();
        if (willPause)
            Timeline?.Play(onlyWhenPaused: true);
    }

    void StandAtTarget()
    {
        agent?.StopMoving();
        agent?.SetPositionImmediate(target);
        Actor.Place.Rotation = rotation;
        Forget();
    }

    void Forget()
    {
        if (agent is not null)
            agent.Arrived -= Arrive;

        agent = null;
    }
}

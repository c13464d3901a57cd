namespace Petalwheel.Engine;

/// <summary>
/// Something that happens at a time of a cutscene. Its own object's place is often its target; the object that it acts on is the actor of its group.
/// </summary>
[MakesObject]
public abstract class TimelineItem : Component
{
    /// <summary>Seconds from the beginning.</summary>
    public float at;

    /// <summary>Left out when the play head is set, and never replayed.</summary>
    public bool skippable;

    /// <summary>Applied again when a finished cutscene's outcome is put onto the map.</summary>
    public bool replayable;

    /// <summary>A long frame does not jump over its time together with the next one's.</summary>
    public bool segmentationRunTime = true;

    public TrackGroup Group => Object.GetAbove<TrackGroup>() ?? throw new InvalidOperationException($"{this} belongs to no group.");

    /// <summary>The actor of the group; only items that act on one may ask.</summary>
    protected SceneObject Actor => Group.actor!;

    /// <summary>What plays it.</summary>
    protected ITimeline? Timeline => Object.GetAbove<ITimeline>();

    /// <summary>Switches the actor on, so that what it is told can be seen.</summary>
    protected SceneObject WakeActor()
    {
        Actor.Active = true;
        return Actor;
    }

    /// <summary>Once for each player, after its references have been resolved.</summary>
    protected internal virtual void Initialize()
    {
    }

    protected internal abstract void Trigger();

    /// <summary>Takes back what <see cref="Trigger"/> did, when the play head goes back.</summary>
    protected internal virtual void Reverse()
    {
    }

    /// <summary>The cutscene has been stopped, or has ended.</summary>
    protected internal virtual void Stop()
    {
    }
}

/// <summary>An item that lasts a while.</summary>
public abstract class TimelineSpan : TimelineItem
{
    public float length = 5;

    public float EndsAt => at + length;

    internal bool IsUnderWay { get; set; }

    /// <summary>The play head has come back to it from beyond its end.</summary>
    protected internal virtual void Resume() => Trigger();

    /// <summary>Each frame, with the seconds since its beginning and since the last step.</summary>
    protected internal virtual void Step(float time, float delta)
    {
    }

    /// <summary>The play head has been set to so many seconds after its beginning.</summary>
    protected internal virtual void SetTime(float time) => Step(time, 0);

    protected internal virtual void End()
    {
    }
}

/// <summary>Marks items that act on the actor of their group. Without a living actor they do nothing.</summary>
public interface IActorItem;

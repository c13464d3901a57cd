namespace Petalwheel.Map;

/// <summary>What an event puts into the villa while it runs.</summary>
public abstract class BaseDynamicMap : Component
{
    [WrittenAs("event")] public ActivityId ActivityTypeId;

    /// <summary>Comes before the player's eyes.</summary>
    public virtual void Init() => Refresh();

    /// <summary>Comes, goes, or stays as it is.</summary>
    public abstract void Refresh();

    /// <summary>Goes, if it is there.</summary>
    public abstract void Leave();
}

namespace Petalwheel.Engine;

/// <summary>A call that comes later, once or again and again.</summary>
public sealed class ScheduledCall : Due
{
    internal ScheduledCall(Action action, EngineObject? owner, double interval) : base(owner) => (Action, Interval) = (action, interval);

    public Action Action { get; }

    /// <summary>Seconds between repeated calls; 0 for a single one.</summary>
    public double Interval { get; }
    public bool IsWaiting => !IsOver;

    /// <summary>Takes it back, also when it is due in this very frame.</summary>
    public void Stop() => IsOver = true;

    internal override void Fire()
    {
        if (IsOver)
            return;

        if (Interval > 0)
            At += Interval;
        else
            IsOver = true;

        GameLoop.Guard(Owner, Action);
    }

    internal override void Cancel() => Stop();
}

/// <summary>Something that the loop calls at a time.</summary>
public abstract class Due(EngineObject? owner)
{
    internal EngineObject? Owner => owner;
    internal bool IsOver { get; private protected set; }

    /// <summary>The moment on its own clock.</summary>
    internal double At { get; set; }
    internal bool IsReal { get; set; }
    internal long Number { get; set; }

    /// <summary>The frame in which the wait began.</summary>
    internal long Since { get; set; }

    internal abstract void Fire();
    internal abstract void Cancel();
}

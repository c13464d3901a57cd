namespace Petalwheel.Boot;

/// <summary>Something in memory that may go once nobody uses it.</summary>
public abstract class IdleClass
{
    bool idle;
    double idleTime;

    /// <summary>When it was last found unused, in seconds of the fixed steps.</summary>
    public double IdleTime => idleTime;

    public virtual bool Idle
    {
        get => idle;
        set
        {
            idle = value;
            if (value)
                idleTime = GameLoop.Current.Clocks.Tick * Clocks.FixedStep;
        }
    }

    public virtual void CheckIdle() => Idle = false;
}

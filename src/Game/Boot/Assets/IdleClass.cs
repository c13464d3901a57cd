namespace Petalwheel.Boot;

/// <summary>Something in memory that may go once nobody uses it.</summary>
public abstract class IdleClass
{
    bool _idle;
    double _idleTime;

    /// <summary>When it was last found unused, in seconds of the fixed steps.</summary>
    public double IdleTime => _idleTime;

    public virtual bool Idle
    {
        get => _idle;
        set
        {
            _idle = value;
            if (value)
                _idleTime = GameLoop.Current.Clocks.Tick * Clocks.FixedStep;
        }
    }

    public virtual void CheckIdle() => Idle = false;
}

namespace Petalwheel.Engine;

/// <summary>What can be destroyed. Afterwards it is inert: every call on it does nothing and returns a neutral value.</summary>
public abstract class EngineObject
{
    /// <summary>False from the moment of destruction on.</summary>
    public bool IsAlive { get; private protected set; } = true;
}

using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Engine;

/// <summary>What can be destroyed. Afterwards it is inert: every call on it does nothing and returns a neutral value.</summary>
public abstract class EngineObject
{
    /// <summary>False from the moment of destruction on.</summary>
    public bool IsAlive { get; private protected set; } = true;
}

public static class EngineObjectTests
{
    /// <summary>True for an object that is there and has not been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? thing) => thing is { IsAlive: true };

    /// <summary>The object, or null once it has been destroyed.</summary>
    public static T? Existing<T>(this T? thing) where T : EngineObject => thing is { IsAlive: true } ? thing : null;
}

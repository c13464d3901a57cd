using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Engine;

public static class EngineObjectExtensions
{
    /// <summary>True for an object that is there and has not been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? thing) => thing is { IsAlive: true };

    /// <summary>The object, or null once it has been destroyed.</summary>
    public static T? Existing<T>(this T? thing) where T : EngineObject => thing is { IsAlive: true } ? thing : null;
}

namespace Petalwheel.Core;

/// <summary>What all managers have in common: they live as long as the game, and a test can begin anew without them.</summary>
public static class Managers
{
    /// <summary>Raised when all managers are forgotten; what keeps static state beside them lets go of it here.</summary>
    public static event Action Forgotten = () => { };

    public static void ForgetAll() => Forgotten();
}

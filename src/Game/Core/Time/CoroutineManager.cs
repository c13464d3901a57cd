namespace Petalwheel.Core;

/// <summary>Runs routines that belong to no screen: they outlive them all.</summary>
public sealed class CoroutineManager : D_MonoSingleton<CoroutineManager>
{
    public Routine StartCoroutine(IEnumerator<Wait> routine) => Run(routine);

    /// <summary>Runs it on a component instead, with which it ends.</summary>
    public Routine StartCoroutine(IEnumerator<Wait> routine, Component component) => component.Run(routine);
}

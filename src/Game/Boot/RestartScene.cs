namespace Petalwheel.Boot;

/// <summary>The scene in which another account comes in.</summary>
public sealed class RestartScene : Component
{
    protected override void OnStarted() => Run(StartUp.Insist(StartUp.Again));
}

namespace Petalwheel.Core;

/// <summary>What one part of the game tells all others without knowing them.</summary>
public static class GameEvents
{
    static GameEvents() => Managers.Forgotten += static () =>
    {
        LoadingEvents.StartLoadingSceneEvent.Dispose();
        LoadingEvents.EndLoadingSceneEvent.Dispose();
        CameraEvents.EnableMainCamera.Dispose();
    };

    public static class LoadingEvents
    {
        /// <summary>With the name of the scene.</summary>
        public static SafeAction<string> StartLoadingSceneEvent;
        public static SafeAction EndLoadingSceneEvent;
    }

    public static class CameraEvents
    {
        /// <summary>Switches the view of the villa off while a screen covers it.</summary>
        public static SafeAction<bool> EnableMainCamera;
    }
}

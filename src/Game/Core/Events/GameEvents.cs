namespace Petalwheel.Core;

/// <summary>What one part of the game tells all others without knowing them.</summary>
public static class GameEvents
{
    public static class LoadingEvents
    {
        static LoadingEvents() => Managers.Forgotten += static () =>
        {
            StartLoadingSceneEvent.Dispose();
            EndLoadingSceneEvent.Dispose();
        };

        /// <summary>With the name of the scene.</summary>
        public static SafeAction<string> StartLoadingSceneEvent;
        public static SafeAction EndLoadingSceneEvent;
    }

    public static class CameraEvents
    {
        static CameraEvents() => Managers.Forgotten += static () => EnableMainCamera.Dispose();

        /// <summary>Switches the view of the villa off while a screen covers it.</summary>
        public static SafeAction<bool> EnableMainCamera;
    }
}

namespace Petalwheel.Core;

/// <summary>What one part of the game tells all others without knowing them.</summary>
public static class GameEvents
{
    public static class LoadingEvents
    {
        static readonly LoopLocal<SafeAction<string>> start = new();
        static readonly LoopLocal<SafeAction> end = new();

        /// <summary>With the name of the scene.</summary>
        public static ref SafeAction<string> StartLoadingSceneEvent => ref start.Value;
        public static ref SafeAction EndLoadingSceneEvent => ref end.Value;
    }

    public static class CameraEvents
    {
        static readonly LoopLocal<SafeAction<bool>> enable = new();

        /// <summary>Switches the view of the villa off while a screen covers it.</summary>
        public static ref SafeAction<bool> EnableMainCamera => ref enable.Value;
    }
}

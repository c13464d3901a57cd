/*
 * Hands arrival and departure to MapManager; on departure the standing villa is released only if
 * this same scene comes next.
 */
namespace Petalwheel.Map;

/// <summary>The scene of the villa.</summary>
public sealed class MapScene : Component, IGameScene
{
    public void Enter(object?[] objs) => MapManager.EntryMap();

    public void Leave(string nextScene) => MapManager.ExitMap(isForce: nextScene == SceneName.MapScene);
}

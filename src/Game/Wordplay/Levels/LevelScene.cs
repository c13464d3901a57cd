namespace Petalwheel.Wordplay;

/// <summary>The scene in which levels are played. Without a screen to play on the player goes home again.</summary>
public sealed class LevelScene : Component, IGameScene
{
    public void Enter(object?[] objs)
    {
        try
        {
            LevelManager.InitGame(objs);
        }
        finally
        {
            GameEvents.LoadingEvents.EndLoadingSceneEvent.SafeInvoke();
            if (!(LevelManager.CurBasePlay as EngineObject).Exists())
                Run(GoHome());
        }
    }

    public void Leave(string nextScene) => LevelManager.UnLoadLevel();

    static IEnumerator<Wait> GoHome()
    {
        Log.Error("There is no level to play.");
        yield return Wait.Until(static () => !SceneLoadManager.Instance.IsChanging);

        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
    }
}

namespace Petalwheel.Wordplay;

/// <summary>A screen for a won level. What it still has to show waits in a queue, and each step calls for the next one when it is done.</summary>
public abstract class GameWinBase : BaseUI
{
    [NotCopied] protected readonly Queue<Action> _taskQueue = new();

    protected abstract void HandleTaskAnim();

    /// <summary>Back to the villa.</summary>
    protected static void ExitLevel()
    {
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        LevelManager.playType = PlayType.Null;
    }
}

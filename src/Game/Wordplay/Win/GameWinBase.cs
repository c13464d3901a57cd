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

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        UIManager.Instance.MaskUI(false, WinMask);
    }

    /// <summary>The key under which input is blocked from the last word until this screen comes.</summary>
    public const string WinMask = "level won";
}

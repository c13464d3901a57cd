namespace Petalwheel.Wordplay;

/// <summary>A screen for a won level. What it still has to show waits in a queue, and each step calls for the next one when it is done.</summary>
public abstract class GameWinBase : BaseUI
{
    [NotCopied] protected readonly Queue<Action> _taskQueue = new();

    protected abstract void HandleTaskAnim();

    /// <summary>Goes on with the next step, after a film if one is due. Before the fourth film of a day the player is offered quiet days.</summary>
    protected void LevelInterAd()
    {
        if (!SystemClock.Instance.CheckNetworkReachability() || !CommonUtil.TriggerInterstitialAd())
        {
            HandleTaskAnim();
            return;
        }

        if (!DataManager.userInfo.TipAdRecord(1))
        {
            ShowFilm();
            return;
        }

        Action<bool> answered = isQuiet => (isQuiet ? HandleTaskAnim : (Action)ShowFilm)();
        UIManager.Instance.ShowUI(UIModuleEnum.UIBuyAdTip, answered);
        DataManager.userInfo.TipAdRecord(2);
    }

    void ShowFilm() => AdManager.Instance.ShowInterstitialAd(
        () =>
        {
            HandleTaskAnim();
            DataManager.userInfo.TipAdRecord(2);
        },
        CommonUtil.AdFormatParams("LevelInterval", AdStep.Click, AdScene.Level, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, LevelManager.CurActivityId.field2, "", ""));

    /// <summary>Back to the villa.</summary>
    protected static void ExitLevel()
    {
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        LevelManager.playType = PlayType.Null;
    }
}

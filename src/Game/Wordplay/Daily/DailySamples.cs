using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class DailySamples
{
    [Sample("UIDailyPuzzlePlay")]
    static void Play()
    {
        DataManager.Instance.SetDefaultValue();
        LevelManager.StartDailyGame();
    }

    [Sample("UIDailyPuzzleWin")]
    static void Won() => UIManager.Instance.ShowUIFrom<BaseUI>(UIModuleEnum.UIDailyPuzzleWin, Const.LevelUIPath, 4, 18, 2);
}

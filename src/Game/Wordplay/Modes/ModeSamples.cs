using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class ModeSamples
{
    const string Failed = "Tips/UIGameFailed";

    [Sample("UISpaciousMainCollectPlay")]
    static void Collect()
    {
        LevelManager.MainCollectStorage.AlreadlyTip = true;
        Open(16);
    }

    [Sample("UIEnterLevelTip")]
    static void HowToCollect() => Explain("UIs/GameWord/1");

    [Sample("UILevelHardTip")]
    static void Hard() => UIManager.Instance.ShowUIFrom<BaseUI>("UILevelHardTip", Const.LevelUIPath, Table.LevelDegree.Get(60), null, false);

    [Sample(Failed)]
    static void Lose() => UIManager.Instance.ShowUI<UIGameFailed>(Failed)!.SetFailedData(4, 2, CommonUtil.GetItemSprite(163));

    static void Explain(string path) => UIManager.Instance.ShowUIFrom<BaseUI>("UIEnterLevelTip", Const.ActivityUIPath, path);

    static void Open(int level)
    {
        DataManager.Instance.SetDefaultValue();
        DataManager.userInfo.Level = level;
        LevelManager.InitGame(PlayType.COMMON);
    }
}

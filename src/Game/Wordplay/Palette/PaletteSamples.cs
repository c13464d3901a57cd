using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>Levels of a race that nobody has announced.</summary>
static class PaletteSamples
{
    const string Screens = "GameWord/UILevel/", Popups = "Activity/Championship/RankNormalLevel/";
    const int Run = 999;

    [Sample("UIPalettePlay")]
    static void Free() => Paint("UIPalettePlay", "PaletteLevels", level: 9, words: 4);

    [Sample("UIPaletteLimitPlay")]
    static void Ordered() => Paint("UIPaletteLimitPlay", "PaletteLimitLevels", level: 9, words: 4);

    [Sample("UIPalettePlayLayout")]
    static void Mosaic() => Paint("UIPalettePlayLayout", "PaletteLevels", level: 11, words: 3);

    [Sample("UIPalettePlayLayout/Eraser")]
    static void Erase()
    {
        Mosaic();
        var play = (PaletteLayoutPlay)LevelManager.CurBasePlay!;
        GameLoop.Current.Routines.After(0.8, () => play.SetErasing(true), play);
    }

    [Sample(Popups + "UISelectPaletteColor")]
    static void Choose()
    {
        Free();
        UIManager.Instance.ShowUI(Popups + "UISelectPaletteColor", new List<string> { "1", "2", "3", "4" }, (Action<string>)(static _ => { }), (Func<string, bool>)(static _ => true), (Action)(static () => { }), System.Numerics.Vector3.Zero);
    }

    [Sample(Popups + "UIGameWinPalette")]
    static void Win()
    {
        DataManager.userInfo.SetGoodsCount(138, 7);
        UIManager.Instance.ShowUI(Popups + "UIGameWinPalette", new List<Triangle<int, int, int>>(), new List<Triangle<int, int, int>>());
    }

    [Sample(UIModuleEnum.UIConfirmExitLevelTip)]
    static void Leave()
    {
        Free();
        LevelManager.CurBasePlay!.ExitLevel();
    }

    /// <summary>The brush is new, and free.</summary>
    [Sample(UIModuleEnum.UIGuide + "/Brush")]
    static void TeachBrush()
    {
        Paint("UIPalettePlayLayout", "PaletteLevels", level: 2, words: 1);
        UIManager.Instance.ShowUI(UIModuleEnum.UIGuide, 5008);
    }

    [Sample("UIEnterLevelTip/Palette")]
    static void ExplainFree() => Explain(15);

    [Sample("UIEnterLevelTip/PaletteOrder")]
    static void ExplainOrder() => Explain(16);

    [Sample("UIEnterLevelTip/PaletteMosaic")]
    static void ExplainMosaic() => Explain(17);

    static void Explain(int page) => UIManager.Instance.ShowUIFrom<BaseUI>("UIEnterLevelTip", Const.ActivityUIPath, $"UIs/GameWord/{page}");

    static void Paint(string screen, string sheet, int level, int words)
    {
        DataManager.Instance.SetDefaultValue();
        DataManager.userInfo.Level = 30;
        foreach (var guide in (int[])[10020, 10021, 10022, 52003])
            DataManager.userInfo.SaveGuide(guide);

        StorageManager.User.ActivityLevel[Run] = level;
        GMTable.ActivityConfig.Clear();
        GMTable.Init("ActivityConfig", $$"""[{"Id": {{Run}}, "LevelSheet": "{{sheet}}", "LevelUI": "{{Screens}}{{screen}}"}]""");
        LevelManager.InitGame(PlayType.PalettePlay, (int)ActivityId.Ball, Run);
        GameLoop.Current.Routines.After(0.3, () =>
        {
            for (var i = 0; i < words && LevelManager.CurBasePlay is ITeachesWords { NextWord: { } next }; i++)
                LevelManager.CurBasePlay.CheckAnswer(next);
        }, (BaseUI)LevelManager.CurBasePlay!);
    }
}

/*
 * Opens the win screens, the unlock tip and a level with made-up results, so that they can be
 * looked at without playing. The samples that depend on the player's progress write it into
 * DataManager.userInfo before they open anything, because the screens read it from there. That
 * data is shared, so the level stays changed after the sample.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>Levels that were just won.</summary>
static class WinSamples
{
    static TableGoodsId Ids => Table.GoodsId;

    [Sample(UIModuleEnum.UIGameWinNew)]
    static void Level()
    {
        UICommonLogic.Instance.Init();
        // The bars take Level - 1 as the level won, so 16 stands for a win of level 15.
        DataManager.userInfo.Level = 16;
        GameWinNew.Open(Goods((Ids.Star, 3), (Ids.Coin, 25), (Ids.Flower, 12)), Goods((Ids.Flower, 25)));
    }

    [Sample(UIModuleEnum.UIGameWinNew + "/TwoRows")]
    static void HardLevel()
    {
        UICommonLogic.Instance.Init();
        DataManager.userInfo.Level = 66;
        GameWinNew.Open(Goods((Ids.Star, 6), (Ids.Coin, 40), (Ids.Flower, 94)), Goods((Ids.Flower, 80), (Ids.RandomHint, 1)));
    }

    [Sample(UIModuleEnum.UIGameWinNew + "/Gift")]
    static void WhatTheGiftHolds()
    {
        Level();
        // The press waits half a second for the screen to be there; if the screen or its gift bar
        // is not found, nothing is pressed.
        GameLoop.Current.Routines.After(0.5, static () => UIManager.Instance.GetUI(UIModuleEnum.UIGameWinNew)?.Object.GetBelow<GameWinProgressBarReward>()?.Object.Child<Button>("Icon")!.Press());
    }

    [Sample("UIGameWinUpStep")]
    static void Chain()
    {
        UICommonLogic.Instance.Init();
        DataManager.userInfo.Level = 13;
        GameWin.Open("UIGameWinUpStep", coins: 0, flowers: 0, new(Ids.Star, 3));
    }

    [Sample("UIGameWin")]
    static void StraightOn()
    {
        UICommonLogic.Instance.Init();
        DataManager.userInfo.Level = 16;
        GameWin.Open("UIGameWin", 25, 12, new(Ids.Star, 3), 4, Table.LevelDegree.Get(9), []);
    }

    [Sample("UICommonPlayColorName")]
    static void PlayStraightOn()
    {
        DataManager.userInfo.Level = 24;
        // InitGame has to run between these two assignments: the first picks the screen for this
        // level, the last puts the usual one back for later levels.
        LevelManager.StoryScreen = "UICommonPlayColorName";
        LevelManager.InitGame(PlayType.COMMON);
        LevelManager.StoryScreen = UIModuleEnum.CommonPlay;
    }

    /// <summary>
    /// The arguments have the form of a milestone's FuncArg: kind, role, and index of the chapter.
    /// </summary>
    [Sample(UIModuleEnum.UIFuncUnlockTip)]
    static void Chapter() => UIFuncUnlockTip.Open(["501", "2", "0"]);

    [Sample(UIModuleEnum.UIFuncUnlockTip + "/Feature")]
    static void Feature() => UIFuncUnlockTip.Open(["Milestone_FlowerShop"]);

    static List<Goods> Goods(params ReadOnlySpan<(int Id, int Count)> goods)
    {
        var list = new List<Goods>();
        foreach (var (id, count) in goods)
            list.Add(new(id, count));

        return list;
    }
}

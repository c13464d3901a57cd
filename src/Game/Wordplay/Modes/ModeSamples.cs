/*
 * Prepares levels and single screens for viewing, each under the name in its Sample attribute.
 * Samples of a level reset the data, set the player's level and then call InitGame, either through
 * Open or by themselves; the others open one screen with fixed values. Win and Next first run
 * another sample and then act on the play it started.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

static class ModeSamples
{
    [Sample("UISpaciousMainCollectPlay")]
    static void Collect()
    {
        LevelManager.MainCollectStorage.AlreadlyTip = true;
        Open(16);
    }

    /// <summary>Something of an event lies there too.</summary>
    [Sample("UISpaciousMainCollectPlay/Event")]
    static void CollectBoth()
    {
        // Open is not used here, because the event has to be added between the reset and InitGame.
        DataManager.Instance.SetDefaultValue();
        var (events, teacups) = (ActivityManager.Instance, ActivityManager.Instance.AccumulationActivity);
        EventRehearsal.Begin(teacups);
        teacups.Collect.SetEnterLevelFinishTip();
        events.CollectActivities.Add(teacups.Collect);
        // MainCollectPlay sends its first butterfly at once when this is set; otherwise the enter
        // tip has to be closed first.
        LevelManager.MainCollectStorage.AlreadlyTip = true;
        DataManager.userInfo.Level = 25;
        LevelManager.InitGame(PlayType.COMMON);
    }

    /// <summary>
    /// Only the counter's animation is played; the count and the state of the level stay as they
    /// were.
    /// </summary>
    [Sample("UISpaciousMainCollectPlay/Won")]
    static void Win()
    {
        Collect();
        ((BasePlay)LevelManager.CurBasePlay!).Object.GetBelow<CollectPlayComponent>()!.PlayCollectSuccessAnim("idleFirefly2");
    }

    [Sample("UISeriaLLevelsPlay")]
    static void Rounds()
    {
        LevelManager.MainSerialLevelsStorage.AlreadlyTip = true;
        Open(20);
    }

    /// <summary>The first board is solved, and the next one comes.</summary>
    [Sample("UISeriaLLevelsPlay/Next")]
    static void Next()
    {
        Rounds();
        var play = (BasePlay)LevelManager.CurBasePlay!;
        // The play is fetched before the wait, so all answers go to the first board even if
        // another has become current. The list is copied in case an answer changes it.
        GameLoop.Current.Routines.After(0.3, () => play.GetAllWords().ToList().ForEach(word => play.CheckAnswer(word.answer)), play);
    }

    [Sample("UIEnterLevelTip")]
    static void HowToCollect() => Explain("UIs/GameWord/1");

    [Sample("UIEnterLevelTip/Rounds")]
    static void HowRoundsGo() => Explain("UIs/GameWord/4");

    [Sample("UIEnterLevelTip/Chain")]
    static void HowToClimb() => Explain("UIs/GameWord/5");

    [Sample("UILevelHardTip")]
    static void Hard() => UILevelHardTip.Open(Table.LevelDegree.Get(60)!, then: null, closesItself: false);

    /// <summary>
    /// The numbers are the target and what was gathered, in that order: 2 of 4.
    /// </summary>
    [Sample(UIModuleEnum.UIGameFailed)]
    static void Lose() => UIGameFailed.Open(null, null, null, UIGameFailed.TextKey.FAILED_introduce)!.SetFailedData(4, 2, CommonUtil.GetItemSprite(163));

    [Sample("UIGamePlayHelp")]
    static void Help()
    {
        DataManager.userInfo.Level = 24;
        UIGamePlayHelp.Open();
    }

    [Sample("UIGamePlayHelp/Levels")]
    static void HelpWithLevels()
    {
        DataManager.userInfo.Level = 24;
        UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, "ui_help_7");
    }

    [Sample(UIModuleEnum.UILimitTip)]
    static void Full() => UILimitTip.Open(null);

    [Sample(UIModuleEnum.UIGameFailed + "/Steps")]
    static void LoseSteps() => UIGameFailed.Open(null, null, null, UIGameFailed.TextKey.FAILED_introduce1, hasHelp: false);

    static void Explain(string path) => UIEnterLevelTip.Open(path);

    /// <summary>
    /// The level is set after the reset, which could overwrite it, and before InitGame, which
    /// starts the play.
    /// </summary>
    static void Open(int level)
    {
        DataManager.Instance.SetDefaultValue();
        DataManager.userInfo.Level = level;
        LevelManager.InitGame(PlayType.COMMON);
    }
}

/*
 * Puts the Butterfly Derby into chosen states and opens its screens, one for each Sample path. All
 * but Rules call Begin first, because they use the run that it puts into the calendar. They then
 * change the clock, the level count or the play state before the screen opens.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class ChampionshipSamples
{
    static RankChampionshipLogic Derby => ActivityManager.Instance.RankChampionshipLogic;

    [Sample("Activity/Championship/UIChampionshipActivity")]
    static void Twelfth()
    {
        Begin();
        Derby.Show();
    }

    [Sample("Activity/Championship/Over")]
    static void TheDerbyIsOver()
    {
        Begin();
        SystemClock.SetServerTime(Derby.GetRankActivityItem!.activity_end);
        Derby.GetRankActivityItem!.activity_show_end += SystemClock.secondsOfDay;
        // Begin filled the ranks while the run was still going, so they are filled again at its
        // end.
        RankSamples.Fill(Derby);
        Derby.Show();
    }

    [Sample("Activity/Championship/AllPlayed")]
    static void NoLevelIsLeft()
    {
        Begin();
        LevelManager.SetLevelCount(Derby.TypeID, Derby.ID, LevelManager.GetMaxLevel(Derby.TypeID, Derby.ID), passed: true);
        Derby.Show();
    }

    [Sample("UIActivityChampionshipPlay")]
    static void ButterfliesOnTheBoard()
    {
        Begin();
        // Otherwise the level would open the rules first, and the butterflies would wait for them.
        Derby.IsFinishEnterLevelTip = true;
        LevelManager.SetLevelCount(Derby.TypeID, Derby.ID, 1, passed: false);
        LevelManager.CurActivityId = new(Derby.TypeID, Derby.ID);
        LevelManager.InitGame(PlayType.ACTIVITY, Derby.TypeID, Derby.ID);
    }

    /// <summary>
    /// Needs no run, as it opens the tip by its path alone.
    /// </summary>
    [Sample("UIEnterLevelTip/Championship")]
    static void Rules() => UIEnterLevelTip.Open("UIs/ActivityUIs/CommonUI/Butterflies");

    [Sample("UITipActivity/Butterflies")]
    static void Announced()
    {
        Begin();
        UIManager.Instance.ShowUI(
            UIModuleEnum.UITipActivity, UITipActivity.About(Derby.Title, "Event_14_Text", Derby.GetRankActivityItem, null, "Texture/Activity/AnnouncementImage/Championship"));
    }

    static void Begin()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Derby);
        RankSamples.Fill(Derby);
    }
}

/*
 * Stages the theme for rehearsal: its page with five levels won and four marked as given, so that
 * a reward at level five waits to be claimed, or one of its levels.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class ThemeSamples
{
    [Sample("UITheme")]
    static void OneColourWeek()
    {
        var week = ActivityManager.Instance.ThemeActivity;
        EventRehearsal.Begin(week);
        week.SetCommonLevelCount(5);
        ((ITheme)week).TD_ACLevel_Data = 4;
        week.Show();
    }

    [Sample("UIActivityPlay")]
    static void ItsLevel()
    {
        EventRehearsal.Begin(ActivityManager.Instance.ThemeActivity);
        LevelManager.InitGame(PlayType.ACTIVITY, (int)ActivityId.Theme, ActivityManager.Instance.ThemeActivity.ID);
    }
}

using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class DailyChallengeSamples
{
    static DailyChallengeInfo Riddles => ActivityManager.Instance.DailyChallengeActivity;

    /// <summary>The first day is solved, the second was missed, and of the third one riddle is solved.</summary>
    [Sample("UIDailyChallengePanel")]
    static void ThirdDay()
    {
        EventRehearsal.Begin(Riddles, days: 14);
        Solve(DailyChallengeInfo.Days[0].LevelNum);
        Riddles.Collect(0);
        SystemClock.SetServerTime(SystemClock.ServerTime + 2 * SystemClock.secondsOfDay);
        Solve(1);
        UIManager.Instance.ShowUI(Riddles.Config!.UIName);
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }

    /// <summary>Its present is furniture, which can be looked at beforehand.</summary>
    [Sample("UIDailyChallengePanel/LastDay")]
    static void LastDay()
    {
        EventRehearsal.Begin(Riddles, days: 14);
        SystemClock.SetServerTime(SystemClock.ServerTime + 13 * SystemClock.secondsOfDay);
        UIManager.Instance.ShowUI(Riddles.Config!.UIName);
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }

    static void Solve(int riddles)
    {
        for (var i = 0; i < riddles; i++)
            EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, Riddles.ID, i, i + 1, new List<Goods>());
    }
}

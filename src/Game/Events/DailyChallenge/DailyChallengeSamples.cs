using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class DailyChallengeSamples
{
    [Sample("UIDailyChallengePanel")]
    static void FirstDay()
    {
        var riddles = ActivityManager.Instance.DailyChallengeActivity;
        EventRehearsal.Begin(riddles, days: 14);
        UIManager.Instance.ShowUI(riddles.Config!.UIName);
    }
}

/*
 * Stages the list of all events for a preview, with three that run and one that is only announced.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class HubSamples
{
    /// <summary>Three events run, and one comes tomorrow.</summary>
    [Sample("UIAllActivities")]
    static void SeveralEvents()
    {
        var events = ActivityManager.Instance;
        EventRehearsal.Begin(events.KeyChallengeActivityLogic, days: 11);
        EventRehearsal.Begin(events.AccumulationActivity, days: 2);
        EventRehearsal.Begin(events.RankActivityLogic, days: 6);
        // Its start lies a day ahead, so EventNotice.All can only list it after those that run.
        ServerDataManager.activityInfo.Add(new ActivityItem(700001, (int)ActivityId.Trade, SystemClock.ServerTime + SystemClock.secondsOfDay, SystemClock.secondsOfDay));
        DataManager.userInfo.Level = 25;
        UIManager.Instance.ShowUI(nameof(UIAllActivities));
    }
}

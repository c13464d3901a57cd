using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class PostcardSamples
{
    /// <summary>The third day; the second was missed.</summary>
    [Sample("Activity/DailySign/UIDailySignActivity")]
    static void ThirdDay()
    {
        var cards = ActivityManager.Instance.DailySignActivityLogic;
        EventRehearsal.Begin(cards, days: 7);
        cards.Claim();
        SystemClock.SetServerTime(SystemClock.ServerTime + 2 * SystemClock.secondsOfDay);
        cards.Show();
    }
}

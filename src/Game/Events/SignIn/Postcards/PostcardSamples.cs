/*
 * Stages the postcard event as two samples, each beginning a rehearsed run and then changing the
 * clock or the table before the cards show.
 */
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
        // Two days after the claim on day 1 is day 3.
        SystemClock.SetServerTime(SystemClock.ServerTime + 2 * SystemClock.secondsOfDay);
        cards.Show();
    }

    /// <summary>A shorter run, on its first day.</summary>
    [Sample("Activity/DailySign/UIDailySignActivity/Five")]
    static void FiveDays()
    {
        var cards = ActivityManager.Instance.DailySignActivityLogic;
        EventRehearsal.Begin(cards, days: 5);
        var week = GMTable.DailySign.GetAll();
        // Needs seven rows, or GetRange throws; indexes 5 and 6 return after Show.
        var others = week.GetRange(5, 2);
        week.RemoveRange(5, 2);
        cards.Show();
        week.InsertRange(5, others);
    }
}

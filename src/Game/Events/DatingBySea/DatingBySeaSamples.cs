/*
 * Rehearses the event with 17 levels won, takes whatever is due until nothing is left, then opens
 * the page.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class DatingBySeaSamples
{
    [Sample("Activity/DatingBySea/UIDatingBySea")]
    static void TwoLettersRead()
    {
        var letters = ActivityManager.Instance.DatingBySeaLogic;
        EventRehearsal.Begin(letters);
        letters.CurMainLvlNum = 17;
        while (letters.GetDue() is { } due)
            letters.Take(due);

        letters.Show();
    }
}

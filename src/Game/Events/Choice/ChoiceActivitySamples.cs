/*
 * Prepares the choice event through EventRehearsal and then opens its page as a sample for the
 * developer tools.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class ChoiceActivitySamples
{
    [Sample("Activity/Choice/UIChoiceActivity")]
    static void ThisSeason()
    {
        EventRehearsal.Begin(ActivityManager.Instance.ChoiceActivityLogic);
        ActivityManager.Instance.ChoiceActivityLogic.Show();
    }
}

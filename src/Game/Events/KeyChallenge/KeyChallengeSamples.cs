/*
 * Sets up two samples, the event's page and its key shop, each calling EventRehearsal.Begin before
 * anything opens.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class KeyChallengeSamples
{
    /// <summary>Two gifts are open, a third can be, and one mission is done.</summary>
    [Sample("Activity/KeyChallenge/UIKeyChallengeActivity")]
    static void SomeKeys()
    {
        var keys = ActivityManager.Instance.KeyChallengeActivityLogic;
        EventRehearsal.Begin(keys);
        DataManager.userInfo.SetGoodsCount(keys.CurrencyType, 8);
        // ToArray settles which two gifts are meant before GainAward changes which ones wait.
        foreach (var gift in keys.Awardlink.Take(2).ToArray())
            keys.GainAward(gift);

        // Called for its side effect: missions must be drawn before the level change below, which
        // brings them forward by 3.
        keys.GetCurChallengeList();
        DataManager.userInfo.Level++;
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 1, 4);
        keys.Show();
    }

    [Sample("Activity/KeyChallenge/UIBuyKeyTip")]
    static void Shop()
    {
        EventRehearsal.Begin(ActivityManager.Instance.KeyChallengeActivityLogic);
        KeyChallengeActivityLogic.ShowExchange();
    }
}

/*
 * Puts the album's windows into a known state for display. Both samples call Begin first, which
 * starts a rehearsal of the event and sets its progress counter, and only then open their window.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class BattlePassSamples
{
    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    /// <summary>Three pages are reached, and one present is taken.</summary>
    [Sample("Activity/BattlePass/UIBattlePass")]
    static void ThreePages()
    {
        Begin();
        Album.Take(BattlePassActivityLogic.Pages[0], isPaid: false);
        UIManager.Instance.ShowUI(Album.Config!.UIName);
        UITopBar.Instance.Show(TopBarType.ACoin | TopBarType.Coin, false);
    }

    [Sample("Activity/BattlePass/UIBattlePass_Buy")]
    static void Offer()
    {
        Begin();
        UIManager.Instance.ShowUI(Album.Config!.UIName + "_Buy");
    }

    static void Begin()
    {
        EventRehearsal.Begin(Album);
        // Progress equal to the third page's condition already counts as reached.
        CounterManager.Instance.SetCounterValue(Album.ID, BattlePassActivityLogic.Pages[2].UnlockCondition);
    }
}
